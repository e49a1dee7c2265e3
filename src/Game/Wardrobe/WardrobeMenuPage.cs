namespace Skeinvale;

/// <summary>The way in: what is worn in each place, the body, a surprise, and the outfits that were put away.</summary>
public sealed class WardrobeMenuPage : WardrobePage
{
    static readonly (CosmeticItemType Type, string Key)[] places =
        [(CosmeticItemType.Hat, "Wardrobe_Hat"),
            (CosmeticItemType.Accessory, "Wardrobe_Accessory"),
            (CosmeticItemType.Shoe, "Wardrobe_Shoes"),
            (CosmeticItemType.Eye, "Wardrobe_Eyes")
        ];

    BodyPage body = null!;
    LegsPage legs = null!;
    WardrobeRandomization surprise = null!;
    OutfitController outfits = null!;

    protected override string Title => "Wardrobe_Title";

    protected override void Created()
    {
        var on = Object.GetAbove<WardrobeControllerV3>()!.Object.Get<Area>()!;
        (body, legs, surprise, outfits) = (on.AddPage<BodyPage>(wardrobe), on.AddPage<LegsPage>(wardrobe),
            on.AddPage<WardrobeRandomization>(wardrobe), on.AddPage<OutfitController>(wardrobe));
        base.Created();
    }

    protected override void Fill()
    {
        foreach (var (type, key) in places)
        {
            if (type == CosmeticItemType.Shoe && wardrobe.IsBall) continue;     // on what feet?
            var worn = Spider.Worn(type);
            var row = Rows.AddRowOf<Selectable>(key, null, Theme.Current.Row, 0.44f);
            row.OnSubmitted.Add(() => wardrobe.OpenItemPage(type));
            var name = row.Area.AddText(worn.displayName, Theme.Current.Small, FontWeight.Bold);
            (name.Area.AnchorMin, name.Area.AnchorMax) = (new Vector2(0.42f, 0), Vector2.One);
            (name.Area.Size, name.Area.Position, name.Across) = (new Vector2(-92, 0), new Vector2(-46, 0), Align.End);
            row.Area.AddArea("picture").Place(Corner.Right, 16, 0, 66, 66).Object
                .Add<Image>(image => (image.Picture, image.KeepsShape) = (worn.Picture, true));
        }
        AddWay("Wardrobe_Body", "heart", () => wardrobe.OpenPanel(body.Object));
        if (!wardrobe.IsBall) AddWay("Wardrobe_Legs", "star", () => wardrobe.OpenPanel(legs.Object));
        AddWay("Wardrobe_Surprise", "again", () => wardrobe.OpenPanel(surprise.Object));
        AddWay("Wardrobe_Outfits", "hat", () => wardrobe.OpenPanel(outfits.Object));
    }
}
