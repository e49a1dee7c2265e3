namespace Skeinvale;

// The first games saved every part of a look under a key of its own.
public sealed partial class CosmeticItemsController
{
    static readonly string[] legacyKeys =
    [
        "BodyEnabled", "BodyColor", "BodyFluffiness", "AbdomenEnabled", "AbdomenColor", "AbdomenFluffiness", "LegsEnabled",
        .. Numbered(3, "LegColor", "LegFluffiness", "JointColor", "JointFluffiness"),
        "Eye", "EyeColorBase", "EyeColorLeft", "EyeColorRight", "Hat", "Accessory", "Shoe",
        .. Numbered(6, "EyeEffect", "HatColor", "HatEffect", "AccessoryColor", "AccessoryEffect", "ShoeColor", "ShoeEffect"),
    ];

    static IEnumerable<string> Numbered(int count, params string[] keys) =>
        Enumerable.Range(0, count).SelectMany(number => keys.Select(key => key + number));

    public static bool HasLegacyLook => Array.Exists(legacyKeys, static key => SaveController.Exists(key, SaveData.Wardrobe));

    /// <summary>The usual look with what such a game saved of it.</summary>
    public static Outfit BuildOutfitFromLegacyKeys()
    {
        var usual = DefaultOutfit();
        var outfit = new Outfit
        {
            version = Outfit.CurrentVersion,
            name = "Outfit",
            arachnophobiaMode = Settings.ArachnophobiaMode.Value,
            bodyEnabled = Old("BodyEnabled", usual.bodyEnabled),
            bodyColor = Old("BodyColor", usual.bodyColor),
            bodyFluffiness = Old("BodyFluffiness", usual.bodyFluffiness),
            abdomenEnabled = Old("AbdomenEnabled", usual.abdomenEnabled),
            abdomenColor = Old("AbdomenColor", usual.abdomenColor),
            abdomenFluffiness = Old("AbdomenFluffiness", usual.abdomenFluffiness),
            legsEnabled = Old("LegsEnabled", usual.legsEnabled),
            legColors = OldList("LegColor", usual.legColors),
            legSegmentFluffiness = OldList("LegFluffiness", usual.legSegmentFluffiness),
            jointColors = OldList("JointColor", usual.jointColors),
            jointSegmentFluffiness = OldList("JointFluffiness", usual.jointSegmentFluffiness),
            eyeIndex = GetValidEyeIndex(Old("Eye", 0)),
            eyeColorBase = Old("EyeColorBase", usual.eyeColorBase),
            eyeColorLeft = Old("EyeColorLeft", usual.eyeColorLeft),
            eyeColorRight = Old("EyeColorRight", usual.eyeColorRight),
            hatIndex = GetValidHatIndex(Old("Hat", 0)),
            accessoryIndex = GetValidAccessoryIndex(Old("Accessory", 0)),
            shoeIndex = GetValidShoeIndex(Old("Shoe", 0)),
        };
        outfit.eyeEffects = OldEffects("EyeEffect", GetEye(outfit.eyeIndex).eyeSo.eye);
        (outfit.hatColors, outfit.hatEffects) = OldItem("Hat", GetHat(outfit.hatIndex).hatSo.hat);
        (outfit.accessoryColors, outfit.accessoryEffects) = OldItem("Accessory", GetAccessory(outfit.accessoryIndex).accessorySo.accessory);
        (outfit.shoeColors, outfit.shoeEffects) = OldItem("Shoe", GetShoe(outfit.shoeIndex).shoeSo.shoe);
        return outfit.Mend();
    }

    /// <summary>They are part of an outfit now.</summary>
    public static void DeleteLegacyKeys()
    {
        foreach (var key in legacyKeys) SaveController.DeleteKey(key, SaveData.Wardrobe);
    }

    static (Color[], float[]) OldItem(string kind, DyedItem item) =>
        (OldList($"{kind}Color", Array.ConvertAll(item.colors, static color => color.defaultColor)), OldEffects($"{kind}Effect", item));

    static float[] OldEffects(string key, CosmeticItem item) =>
        OldList(key, Array.ConvertAll(item.effects, static effect => effect.defaultValue));

    static T[] OldList<T>(string key, T[] usual) => [.. usual.Select((value, number) => Old(key + number, value))];

    static T Old<T>(string key, T usual) => SaveController.Load(key, usual, SaveData.Wardrobe);
}
