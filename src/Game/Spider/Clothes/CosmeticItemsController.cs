namespace Skeinvale;

// The profile's chest: what it owns, and what the shop offers it.
public sealed partial class CosmeticItemsController
{
    const string UnlockedKey = "UnlockedItems", VisibleKey = "VisibleItems", NewsKey = "ShopHasNews";

    /// <summary>New things stand in a shop.</summary>
    public readonly Signal OnNewItemsAvailableInShop = new();
    /// <summary>Somebody looked at them.</summary>
    public readonly Signal OnNewsSeen = new();
    /// <summary>The profile is given something it did not have. Bought things come without a word.</summary>
    public readonly Signal<CosmeticItemSo> OnCosmeticItemUnlocked = new();

    Dictionary<int, bool> unlockedItems = [], visibleItems = [];

    protected override void Created()
    {
        base.Created();
        if (!IsInstance) return;
        LoadProfile();
        if (ProfileController.Instance is { } profiles) Listen(profiles.OnProfileChanged, LoadProfile);
        Listen(SettingsController.OnReset, ResetSpiderCustomization);
    }

    protected override void Enabled() => Listen(SceneController.OnSceneLoaded, () =>
    {
        AchievementEvents.CosmeticItemUnlocked();   // whether a shop is sold out may be known only now
        RequestReleaseUnusedModels();
    });

    void LoadProfile()
    {
        unlockedItems = Load(UnlockedKey, static item => item.unlockedAtStart);
        visibleItems = Load(VisibleKey, static item => item.visibleAtStart);
        outfitCounter = SaveController.Load(OutfitCounterKey, 0, SaveData.Wardrobe);
        HasNews = SaveController.Load(NewsKey, false, SaveData.Wardrobe);
    }

    /// <summary>What everybody has nobody loses, and what was added to the catalogue since is there too.</summary>
    Dictionary<int, bool> Load(string key, Func<CosmeticItemSo, bool> isAtStart)
    {
        var saved = SaveController.Load<Dictionary<int, bool>>(key, [], SaveData.Wardrobe);
        var now = new Dictionary<int, bool>();
        for (int i = 0; i < cosmeticItemsSo.Count; i++) now[i] = isAtStart(cosmeticItemsSo[i]) || saved.GetValueOrDefault(i);
        return now;
    }

    public bool IsItemUnlocked(CosmeticItemSo item) => unlockedItems.GetValueOrDefault(GetItemIndex(item));
    public bool IsItemVisible(CosmeticItemSo item) => visibleItems.GetValueOrDefault(GetItemIndex(item));

    /// <summary>What the profile can put on.</summary>
    public List<T> GetUnlockedItems<T>() where T : CosmeticItemSo => Sorted<T>(IsItemUnlocked);

    /// <summary>What the shop has for it.</summary>
    public List<T> GetVisibleShopItems<T>() where T : CosmeticItemSo => Sorted<T>(item => IsItemVisible(item) && !IsItemUnlocked(item));

    public List<CosmeticItemSo> GetUnlockedItems(CosmeticItemType type) =>
        Sorted<CosmeticItemSo>(item => item.Type == type && IsItemUnlocked(item));
    public List<CosmeticItemSo> GetVisibleShopItems(CosmeticItemType type) =>
        Sorted<CosmeticItemSo>(item => item.Type == type && IsItemVisible(item) && !IsItemUnlocked(item));

    /// <summary>Anything of a kind that the profile can put on.</summary>
    public CosmeticItemSo GetRandomUnlocked(CosmeticItemType type) =>
        GetUnlockedItems(type) is { Count: > 0 } all ? all[Chance.Index(all.Count)] : GetDefault(type);

    List<T> Sorted<T>(Func<T, bool> isWanted) where T : CosmeticItemSo =>
        [.. cosmeticItemsSo.OfType<T>().Where(item => !item.hideInGame && isWanted(item)).OrderBy(static item => item.positionInWardrobe)];

    /// <summary>Gives it as a present.</summary>
    public void Unlock(CosmeticItemSo item)
    {
        if (!IsItemUnlocked(item) && GetItemIndex(item) >= 0) OnCosmeticItemUnlocked.Raise(item);
        UnlockItem(item);
    }

    /// <summary>What a visitor of a fair may try: the hats of every day, and all threads.</summary>
    public void UnlockAllDemoItems()
    {
        foreach (var item in cosmeticItemsSo)
            if (item.Type == CosmeticItemType.Web || item is { Type: CosmeticItemType.Hat, rarity: CosmeticItemRarity.Standard })
                UnlockItem(item);
    }

    /// <summary>It is the profile's from now on.</summary>
    public void UnlockItem(CosmeticItemSo item)
    {
        if (Mark(unlockedItems, item, UnlockedKey)) AchievementEvents.CosmeticItemUnlocked();
    }

    /// <summary>False for what the catalogue lacks.</summary>
    bool Mark(Dictionary<int, bool> items, CosmeticItemSo item, string key)
    {
        int index = GetItemIndex(item);
        if (index < 0)
        {
            Log.Error($"The catalogue has no {item}.", this);
            return false;
        }
        items[index] = true;
        SaveController.Save(key, items, SaveData.Wardrobe);
        return true;
    }
}
