namespace Skeinvale;

/// <summary>
/// What can be changed about the hat, the accessory, the shoes or the eyes that are worn: another one, its colours, its ways.
/// </summary>
public sealed class CosmeticItemToggler : WardrobePage
{
    public CosmeticItemType cosmetic;

    protected override string Title => cosmetic switch
    {
        CosmeticItemType.Hat => "Wardrobe_Hat",
        CosmeticItemType.Accessory => "Wardrobe_Accessory",
        CosmeticItemType.Shoe => "Wardrobe_Shoes",
        _ => "Wardrobe_Eyes",
    };

    protected override float? SideOf(string? row) => wardrobe.SideOf(cosmetic);

    protected override void Fill()
    {
        var worn = Spider.Worn(cosmetic);
        AddItemButton(worn);
        var model = worn.Model!;
        for (int slot = 0; slot < model.NumberOfColors; slot++) AddColor(Colorable.Item(cosmetic, slot));
        for (int slot = 0; slot < model.NumberOfEffects; slot++) AddEffect(model.GetEffect(slot)!, slot);
    }

    void AddItemButton(CosmeticItemSo worn)
    {
        var button = Rows.AddButton(worn.displayName, null, () => wardrobe.OpenItemSelectorPanel(cosmetic));
        button.Object.Name = "other";
        button.Area.Size = new Vector2(0, 104);
        button.Area.AddArea("picture").Place(Corner.Right, 22, 0, 92, 92).Object
            .Add<Image>(image => (image.Picture, image.KeepsShape) = (worn.Picture, true));
    }

    void AddEffect(CosmeticItemEffect effect, int slot)
    {
        if (effect.mode == (wardrobe.IsBall ? SpiderMode.Normal : SpiderMode.Arachnophobia)) return;
        string key = $"Wardrobe_Generic_{(effect.name == "" ? $"{slot + 1}" : effect.name)}";
        var type = cosmetic;
        float now = Spider.GetEffect(type, slot);
        if (effect.type == CosmeticItemEffectType.Toggle)
            AddSwitch(key, now > 0.5f, (spider, isOn) => spider.SetEffect(type, slot, isOn ? 1 : 0));
        else if (effect.type == CosmeticItemEffectType.Slider)
            AddMeasure(key, now,
                (spider, value) => spider.SetEffect(type, slot, value),
                effect.minValue, effect.maxValue, effect.integerValuesOnly, MathF.Max(0, effect.sliderMoveStep));
    }
}
