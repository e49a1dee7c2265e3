namespace Skeinvale;

/// <summary>All that is owned of one kind. What is moved onto is put on, and stays on.</summary>
public sealed class WardrobeSelector : OldSheet
{
    public CosmeticItemType cosmetic;

    readonly List<(CosmeticItemSo Item, Selectable Tile)> tiles = [];

    protected override void Fill()
    {
        tiles.Clear();
        var grid = AddGrid(104);
        foreach (var item in CosmeticItemsController.Instance!.GetUnlockedItems(cosmetic))
        {
            var tile = AddTile(grid, item.displayName, () => PutOn(item), () =>
            {
                Take(item);
                item.PlaySound();
                AchievementEvents.CosmeticItemChanged();
            });
            tile.Area.AddArea("picture").Stretch(8, 8, 8, 8).Object
                .Add<Image>(image => (image.Picture, image.KeepsShape) = (item.Picture, true));
            tiles.Add((item, tile));
        }
        Chosen = TileOf(wardrobeController.SpiderCustomizations[0].Worn(cosmetic));
        Mark(Chosen);
    }

    Selectable? TileOf(CosmeticItemSo item) => tiles.Find(it => it.Item == item).Tile;

    /// <summary>What is worn keeps its colours.</summary>
    void PutOn(CosmeticItemSo item)
    {
        if (wardrobeController.SpiderCustomizations[0].Worn(cosmetic) != item) Change(spider => spider.Wear(item));
    }

    void Take(CosmeticItemSo item)
    {
        PutOn(item);
        if (Object.IsActiveInScene) Mark(TileOf(item));
    }

    public void SetDefaultItem() => Take(CosmeticItemsController.GetDefault(cosmetic));

    /// <summary>But for the eyes: nobody would know it again.</summary>
    public void SetRandomItem()
    {
        var owned = CosmeticItemsController.Instance!.GetUnlockedItems(cosmetic);
        if (cosmetic == CosmeticItemType.Eye || owned.Count == 0) SetDefaultItem();
        else Take(owned[Chance.Index(owned.Count)]);
    }
}
