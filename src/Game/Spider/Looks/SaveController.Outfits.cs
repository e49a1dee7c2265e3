namespace Skeinvale;

// Outfits that players put away: a file each, named as they like.
public static partial class SaveController
{
    public static void SaveOutfit(Outfit outfit) => OutfitFile(outfit.name).Set("Outfit", outfit);

    /// <summary>Ask <see cref="OutfitExists"/> first: one that is missing or cannot be read is an error.</summary>
    public static Outfit LoadOutfit(string outfitName) =>
        Find(outfitName) ?? throw new IOException($"There is no outfit named {outfitName}.");

    public static Outfit[] LoadAllOutfits()
    {
        var outfits = new List<Outfit>();
        foreach (var name in SaveFile.List(OutfitFolder))
        {
            if (FindOrNone(name) is not { } outfit)
            {
                Log.Warn($"The outfit {name} cannot be read and is left out.");
                continue;
            }
            outfits.Add(outfit);
            if (outfit.version >= Outfit.CurrentVersion) continue;
            // Before version 2 every spider had its body.
            outfit.bodyEnabled = true;
            outfit.version = Outfit.CurrentVersion;
            SaveOutfit(outfit);
        }
        return [.. outfits];
    }

    public static bool OutfitExists(string? outfitName) =>
        outfitName != null && SaveFile.TryName(outfitName, out var plain) && SaveFile.Exists(OutfitPath(plain));

    /// <summary>Where it cannot be deleted it stays, and the player is told.</summary>
    public static void DeleteOutfit(string outfitName)
    {
        if (!OutfitExists(outfitName) || !Try(() => SaveFile.DeleteFile(OutfitPath(outfitName)))) return;
        Log.Info($"Deleted outfit '{outfitName}'!");
    }

    public static bool RenameOutfit(string oldOutfitName, string newOutfitName)
    {
        if (!Rename(OutfitFolder, oldOutfitName, ref newOutfitName, "", "Renaming outfit failed: source not found",
            "Renaming outfit failed: destination already exists"))
            return false;
        if (newOutfitName == oldOutfitName) return true;
        Log.Info($"Renamed outfit {oldOutfitName} -> {newOutfitName}");
        SaveOutfit(LoadOutfit(newOutfitName));
        return true;
    }

    /// <summary>The file's name wins: the one inside may be missing, or from before a renaming that was cut short.</summary>
    static Outfit? Find(string name)
    {
        if (!OutfitFile(name).TryGet<Outfit?>("Outfit", out var outfit) || outfit == null) return null;
        outfit.name = name;
        return outfit.Mend();
    }

    static Outfit? FindOrNone(string name)
    {
        try { return Find(name); }
        catch (IOException) { return null; }
    }

    static string OutfitFolder => $"{FolderOf()}/Outfits";
    static string OutfitPath(string name) => FileIn(OutfitFolder, name);
    static SaveFile OutfitFile(string name) => SaveFile.Open(OutfitPath(name), compressed: false);
}
