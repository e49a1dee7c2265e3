namespace Skeinvale;

/// <summary>Everything the player owns of one kind. What is moved onto is tried on; a press keeps it.</summary>
public sealed class ItemSelectorV3 : WardrobePage
{
    const float Tile = 118;
    const int Few = 4;      // a row: whoever owns no more than that is told where there is more

    public CosmeticItemType cosmetic;

    readonly List<(CosmeticItemSo Item, Selectable Tile)> buttons = [];
    Outfit? previousOutfit;
    Label? itemName;

    protected override string Title => cosmetic switch
    {
        CosmeticItemType.Hat => "Wardrobe_Choose Hat",
        CosmeticItemType.Accessory => "Wardrobe_Choose Accessory",
        CosmeticItemType.Shoe => "Wardrobe_Choose Shoes",
        _ => "Wardrobe_Choose Eyes",
    };

    protected override Selectable? FirstRow => TileOf(Spider.Worn(cosmetic));

    Selectable? TileOf(CosmeticItemSo item) => buttons.Find(button => button.Item == item).Tile;

    protected override float? SideOf(string? row) => wardrobe.SideOf(cosmetic);

    protected override void Fill()
    {
        previousOutfit ??= Spider.GenerateOutfit();
        buttons.Clear();
        itemName = Rows.AddText("", 30, FontWeight.Heavy);
        (itemName.Area.Size, itemName.Across) = (new Vector2(0, 44), Align.Middle);
        var grid = Rows.AddArea("grid");
        grid.Object.Add<Layout>(static layout =>
            (layout.Kind, layout.Cell, layout.Gap, layout.FitsContent, layout.Across) =
                (Flow.Grid, new Vector2(Tile), 12, true, Align.Middle));
        foreach (var item in CosmeticItemsController.Instance!.GetUnlockedItems(cosmetic))
        {
            var face = grid.AddArea(item.displayName);
            face.Object.Add<Image>(static image => image.Box = Theme.Current.RowStyle with { Radius = 26 });
            var tile = face.Object.Add<Selectable>();
            face.AddArea("picture").Stretch(8, 8, 8, 8).Object
                .Add<Image>(image => (image.Picture, image.KeepsShape) = (item.Picture, true));
            tile.OnSelected.Add(() => ChangeItem(item, saveItem: false));
            tile.OnSubmitted.Add(() => ChangeItem(item, saveItem: true));
            buttons.Add((item, tile));
        }
        if (buttons.Count <= Few)
        {
            var hint = Rows.AddText("Wardrobe_Where From", 28, FontWeight.Bold);
            (hint.Wraps, hint.FitsText, hint.Across) = (true, true, Align.Middle);
        }
        MarkWorn(TileOf(Spider.Worn(cosmetic)));
    }

    void ChangeItem(CosmeticItemSo item, bool saveItem)
    {
        itemName!.Key = item.displayName;
        // What is worn keeps the colours it was given.
        if (Spider.Worn(cosmetic) != item) wardrobe.Change(spider => spider.Wear(item), saveItem);
        else if (saveItem) wardrobe.Change(static _ => { });
        if (!saveItem) return;
        item.PlaySound();
        wardrobe.Please();
        AchievementEvents.CosmeticItemChanged();
        previousOutfit = Spider.GenerateOutfit();
        if (InputMode.IsTouch) MarkWorn(TileOf(item));
        else wardrobe.GoBack();
    }

    /// <summary>What was only tried comes off again.</summary>
    protected override void Disabled()
    {
        if (previousOutfit is { } before) wardrobe.Wear(before, isChosen: false);
        previousOutfit = null;
    }
}
