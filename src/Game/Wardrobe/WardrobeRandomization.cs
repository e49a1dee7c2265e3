namespace Skeinvale;

/// <summary>
/// Throws everything the player owns into the air and dresses the spider in what comes down. Parts that are switched off stay as they are.
/// </summary>
public sealed class WardrobeRandomization : WardrobePage
{
    enum Part { Body, Legs, Joints, Eyes, Hat, Accessory, Shoes }

    readonly bool[] varies = [true, true, true, true, true, true, true];

    protected override string Title => "Wardrobe_Surprise";

    protected override void Fill()
    {
        var go = AddWay("Wardrobe_Surprise Me", "again", Randomize);
        go.Area.Size = new Vector2(0, 96);
        Heading("Wardrobe_May Change");
        foreach (var part in Enum.GetValues<Part>())
            if (!wardrobe.IsBall || part is not (Part.Legs or Part.Joints or Part.Shoes))
                Rows.AddToggle($"Wardrobe_Part {part}", varies[(int)part], isOn => varies[(int)part] = isOn);
    }

    /// <summary>Each value is drawn once, so both spiders end up the same.</summary>
    public void Randomize()
    {
        if (varies[(int)Part.Body]) VaryBody();
        if (!wardrobe.IsBall && varies[(int)Part.Legs])
            for (int i = 0; i < 3; i++)
                Vary(i, AnyColor, Any(0, 1),
                    static (spider, at, color) => spider.SetLegColor(at, color),
                    static (spider, at, fluff) => spider.SetLegFluffiness(at, fluff));
        if (!wardrobe.IsBall && varies[(int)Part.Joints])
            for (int i = 0; i < 3; i++)
                Vary(i, AnyColor, Any(0, 1),
                    static (spider, at, color) => spider.SetJointColor(at, color),
                    static (spider, at, fluff) => spider.SetJointFluffiness(at, fluff));
        if (varies[(int)Part.Eyes]) VaryEyes();
        if (varies[(int)Part.Hat]) VaryItem(CosmeticItemType.Hat);
        if (varies[(int)Part.Accessory]) VaryItem(CosmeticItemType.Accessory);
        if (varies[(int)Part.Shoes]) VaryItem(CosmeticItemType.Shoe);
        MusicController.Instance?.PageChangeSound();
        wardrobe.Please();
    }

    void VaryBody()
    {
        var (body, abdomen, leg, joint) = (AnyColor, AnyColor, AnyColor, AnyColor);
        var (fluff, tailFluff, hasTail, isBall) = (Any(0, 1), Any(0, 1), Chance.Index(2) == 1, wardrobe.IsBall);
        wardrobe.Change(spider =>
        {
            spider.SetBodyEnabled(true);
            spider.SetBodyColor(body);
            spider.SetBodyFluffiness(fluff);
            spider.SetAbdomenColor(abdomen);
            if (isBall)
            {
                spider.SetLegColor(0, leg);
                spider.SetJointColor(0, joint);
                return;
            }
            spider.SetAbdomenEnabled(hasTail);
            spider.SetAbdomenFluffiness(tailFluff);
        });
    }

    void Vary(int segment, Color color, float fluff, Action<SpiderCustomization, int, Color> dye,
        Action<SpiderCustomization, int, float> grow) => wardrobe.Change(spider =>
    {
        dye(spider, segment, color);
        grow(spider, segment, fluff);
    });

    void VaryItem(CosmeticItemType type)
    {
        var item = PutOnAny(type);
        for (int slot = 0; slot < item.Model!.NumberOfColors; slot++)
        {
            var (at, color) = (slot, AnyColor);
            wardrobe.Change(spider => spider.SetColor(type, at, color));
        }
    }

    void VaryEyes()
    {
        var item = PutOnAny(CosmeticItemType.Eye);
        var (common, left, right) = (AnyColor, AnyColor, AnyColor);
        wardrobe.Change(spider =>
        {
            spider.SetEyeColorBase(common);
            spider.SetEyeColorLeft(left);
            spider.SetEyeColorRight(right);
        });
        for (int slot = 0; slot < item.Model!.NumberOfEffects; slot++)
        {
            var effect = item.Model.GetEffect(slot)!;
            var (at, value) = (slot, effect.name is "Size" or "Distance" ? Any(0.75f, 1.25f) : effect.defaultValue);
            wardrobe.Change(spider => spider.SetEyeEffect(at, value));
        }
    }

    CosmeticItemSo PutOnAny(CosmeticItemType type)
    {
        var item = CosmeticItemsController.Instance!.GetRandomUnlocked(type);
        wardrobe.Change(spider => spider.Wear(item));
        return item;
    }

    static Color AnyColor => ColorPalette.Colors[Chance.Index(ColorPalette.Colors.Length)];
    static float Any(float from, float to) => Chance.Range(from, to);
}
