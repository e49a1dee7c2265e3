namespace Skeinvale;

// Each room has a shop of its own. It opens after some tasks there, and brings out its best after some more.
public sealed partial class CosmeticItemsController
{
    public IEnumerable<CosmeticItemSo> GetLevelCosmeticItemsList(StoryLevel level) =>
        cosmeticItemsSo.Where(item => item.soldIn == level && item.rarity != CosmeticItemRarity.Exotic);
    public IEnumerable<CosmeticItemSo> GetLevelExoticItemsList(StoryLevel level) =>
        cosmeticItemsSo.Where(item => item.soldIn == level && item.rarity == CosmeticItemRarity.Exotic);

    public void MakeCosmeticItemsAvailableInShop(StoryLevel level) => MakeItemsVisibleInShop(GetLevelCosmeticItemsList(level));
    public void MakeExoticItemsAvailableInShop(StoryLevel level) => MakeItemsVisibleInShop(GetLevelExoticItemsList(level));

    /// <summary>False when it stood there already.</summary>
    public bool MakeItemVisibleInShop(CosmeticItemSo item) => !IsItemVisible(item) && Mark(visibleItems, item, VisibleKey);

    /// <summary>Announced once, however many are new.</summary>
    public void MakeItemsVisibleInShop(IEnumerable<CosmeticItemSo> items)
    {
        if (items.Count(MakeItemVisibleInShop) == 0) return;
        SetNews(true);
        OnNewItemsAvailableInShop.Raise();
    }

    /// <summary>New things stand in the shop, and nobody has been there since.</summary>
    public bool HasNews { get; private set; }

    public void SeeNews()
    {
        if (HasNews) SetNews(false);
    }

    void SetNews(bool areThere)
    {
        SaveController.Save(NewsKey, HasNews = areThere, SaveData.Wardrobe);
        if (!areThere) OnNewsSeen.Raise();
    }

    /// <summary>Something has been brought out for this profile, whether it is bought by now or not.</summary>
    public bool HasGoods => cosmeticItemsSo.Any(item => item.soldIn != null && IsItemVisible(item));

    /// <summary>No shop will ever have more of a kind for this profile.</summary>
    public bool HasAllGoods(CosmeticItemType type) =>
        cosmeticItemsSo.All(item => item.Type != type || item.soldIn == null || IsItemUnlocked(item));

    /// <summary>Nothing is left to buy there. Rooms without a shop are never sold out.</summary>
    public bool AreAllShopItemsBoughtForLevel(StoryLevel level)
    {
        var sold = cosmeticItemsSo.Where(item => item.soldIn == level).ToList();
        return sold.Count > 0 && sold.TrueForAll(IsItemUnlocked);
    }
}
