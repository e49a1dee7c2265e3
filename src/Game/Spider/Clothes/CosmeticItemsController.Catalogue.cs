namespace Skeinvale;

/// <summary>What there is to wear, which of it this profile has, and how a spider looks that was never dressed.</summary>
// Here: the numbers of things. Only they are saved, so whatever a save says, something sensible comes of it.
public sealed partial class CosmeticItemsController : Singleton<CosmeticItemsController>
{
    /// <summary>The catalogue. A thing's place is its number, for ever.</summary>
    public IReadOnlyList<CosmeticItemSo> cosmeticItemsSo = [];

    static IReadOnlyList<CosmeticItemSo> Items => Instance!.cosmeticItemsSo;

    public static CosmeticItemSo GetCosmeticItem(int index) => Items[index];

    /// <summary>-1 for what the catalogue lacks.</summary>
    public static int GetItemIndex(CosmeticItemSo cosmeticItemSo)
    {
        for (int i = 0; i < Items.Count; i++)
            if (Items[i] == cosmeticItemSo) return i;
        return -1;
    }

    // Numbers that are none, or another kind's, mean the first of the kind asked for, which everybody has.
    public static int GetValidHatIndex(int index) => Valid<CosmeticItemHatSo>(index);
    public static int GetValidAccessoryIndex(int index) => Valid<CosmeticItemAccessorySo>(index);
    public static int GetValidShoeIndex(int index) => Valid<CosmeticItemShoeSo>(index);
    public static int GetValidEyeIndex(int index) => Valid<CosmeticItemEyeSo>(index);

    public static int GetDefaultHatIndex() => Valid<CosmeticItemHatSo>(0);
    public static int GetDefaultAccessoryIndex() => Valid<CosmeticItemAccessorySo>(0);
    public static int GetDefaultShoeIndex() => Valid<CosmeticItemShoeSo>(0);
    public static int GetDefaultEyeIndex() => Valid<CosmeticItemEyeSo>(0);

    public static CosmeticItemHatSo GetHat(int index) => Get<CosmeticItemHatSo>(index);
    public static CosmeticItemAccessorySo GetAccessory(int index) => Get<CosmeticItemAccessorySo>(index);
    public static CosmeticItemShoeSo GetShoe(int index) => Get<CosmeticItemShoeSo>(index);
    public static CosmeticItemEyeSo GetEye(int index) => Get<CosmeticItemEyeSo>(index);

    /// <summary>What is worn of a kind by whoever has nothing of it.</summary>
    public static CosmeticItemSo GetDefault(CosmeticItemType type) => Items.First(item => item.Type == type);

    static T Get<T>(int index) where T : CosmeticItemSo => (T)Items[Valid<T>(index)];

    static int Valid<T>(int index) where T : CosmeticItemSo
    {
        if (index > 0 && index < Items.Count && Items[index] is T) return index;
        for (int i = 0; i < Items.Count; i++)
            if (Items[i] is T) return i;
        throw new InvalidOperationException($"The catalogue holds no {typeof(T).Name}.");
    }
}
