namespace Skeinvale;

/// <summary>Outfits that were put away: wear one, put away what is worn now, give one another name, or let it go.</summary>
public sealed class OutfitController : WardrobePage
{
    const float Beside = 74;

    SceneObject outfitDeletionPanel = null!, outfitEditPanel = null!, spidersPanel = null!;
    Label deletionSaveOutfitName = null!;
    Outfit? selectedOutfit;

    protected override string Title => "Wardrobe_Outfits";

    protected override void Created()
    {
        base.Created();
        var canvas = Object.Transform.Parent!.Object.Get<Area>()!;
        outfitDeletionPanel = canvas.AddQuestion("let outfit go", "Menu_Keep", out deletionSaveOutfitName, "Menu_Delete", "bin",
            DeleteOutfit);
        deletionSaveOutfitName.IsRich = false;      // players write what they like
        spidersPanel = canvas.AddQuestion("spiders again", "Setting_Row_Arachnophobia", out var spiders, "Wardrobe_Spiders Again", "web",
            () =>
            {
                wardrobe.GoBack();
                ApplyOutfit(selectedOutfit!);
            });
        spiders.Key = "Wardrobe_Really Spiders";
        outfitEditPanel = canvas.AddPanel<NamePage>(page => page.rename = RenameOutfit);
    }

    protected override void Fill()
    {
        AddWay("Wardrobe_Save Outfit", "plus", SaveCurrentOutfit);
        AddWay("Wardrobe_Default Outfit", "house", ApplyDefaultOutfit).Nodding();
        foreach (var outfit in SaveController.LoadAllOutfits()) AddRow(outfit);
    }

    void AddRow(Outfit outfit)
    {
        var row = Rows.AddRow(outfit.name, 8);
        var name = Part("wear", () => Wear(outfit)).Nodding();
        name.Area.Grows = 1;
        AddSwatch(name.Area, outfit.bodyColor, 44).Place(Corner.Left, 18, 0, 44, 44);
        var label = name.Area.AddText("name", 30, FontWeight.Bold);
        (label.IsRich, label.Text) = (false, NameOf(outfit));
        label.Area.Stretch(76, 0, 12, 0);
        Part("rename", () => Rename(outfit)).Area.AddIcon("pen", 36);
        Part("delete", () => AskToDelete(outfit)).Area.AddIcon("bin", 38);

        Selectable Part(string part, Action pressed) => row.AddPatch($"{outfit.name} {part}", new(Beside, 0), pressed);
    }

    /// <summary>Whoever has no keyboard reads "Outfit 1" for what is kept as "Outfit_0".</summary>
    public static string NameOf(Outfit outfit) =>
        Utils.RunningNumber(outfit.name, "Outfit") is { } number ? Texts.Get("Wardrobe_Outfit Number", number) : outfit.name;

    /// <summary>Who plays alone is what the whole house is, and an outfit may be older than the wish to see no spiders.</summary>
    void Wear(Outfit outfit)
    {
        selectedOutfit = outfit;
        if (Settings.ArachnophobiaMode.Value && !outfit.arachnophobiaMode && !MultiplayerRegistry.IsMultiplayer)
            wardrobe.OpenPanel(spidersPanel);
        else ApplyOutfit(outfit);
    }

    void ApplyOutfit(Outfit outfit)
    {
        PlayerManager.ControlSettingsFor(this).SetArachnophobiaMode(outfit.arachnophobiaMode);
        wardrobe.Wear(outfit, isChosen: true);
        wardrobe.Please();
        AchievementEvents.CosmeticItemChanged();
    }

    void ApplyDefaultOutfit()
    {
        var plain = SpiderLook.OfNewPlayer(wardrobe.Owner?.PlayerId ?? 0);
        plain.arachnophobiaMode = wardrobe.IsBall;
        ApplyOutfit(plain);
    }

    void SaveCurrentOutfit()
    {
        CosmeticItemsController.Instance!.SaveCurrentOutfit(Spider);
        MusicController.Instance?.PageChangeSound();
        Refill();
    }

    void AskToDelete(Outfit outfit)
    {
        selectedOutfit = outfit;
        deletionSaveOutfitName.Text = Texts.Get("Wardrobe_Really Delete", NameOf(outfit));
        wardrobe.OpenPanel(outfitDeletionPanel);
    }

    void Rename(Outfit outfit)
    {
        selectedOutfit = outfit;
        outfitEditPanel.Get<NamePage>()!.Open(NameOf(outfit));
    }

    bool RenameOutfit(string to)
    {
        if (!SaveController.RenameOutfit(selectedOutfit!.name, to)) return false;
        selectedRow = $"{to.Trim()} wear";
        wardrobe.GoBack();
        return true;
    }

    void DeleteOutfit()
    {
        var outfits = SaveController.LoadAllOutfits();
        int at = Array.FindIndex(outfits, outfit => outfit.name == selectedOutfit!.name);
        SaveController.DeleteOutfit(selectedOutfit!.name);
        // The next one, or the last.
        if (outfits.Length > 1) selectedRow = $"{outfits[at + 1 < outfits.Length ? at + 1 : at - 1].name} wear";
        wardrobe.GoBack();
    }
}
