namespace Skeinvale;

/// <summary>Outfits that were put away: wear one, put away what is worn now, give one another name, or let it go.</summary>
public sealed class OutfitController : WardrobePage
{
    const float Beside = 74;

    SceneObject outfitDeletionPanel = null!, outfitEditPanel = null!;
    Label deletionSaveOutfitName = null!, editOutfitName = null!;
    TextField renamingInputField = null!;
    Outfit? selectedOutfit;

    protected override string Title => "Wardrobe_Outfits";

    protected override void Created()
    {
        base.Created();
        var canvas = Object.Transform.Parent!.Object.Get<Area>()!;
        outfitDeletionPanel = canvas.AddQuestion("let outfit go", "Menu_Keep", out deletionSaveOutfitName, "Menu_Delete", "bin", DeleteOutfit);
        deletionSaveOutfitName.IsRich = false;      // players write what they like
        outfitEditPanel = canvas.AddPanel("name outfit").Object;
        SelectionManager.Of(outfitEditPanel).alwaysSelectOnEnable = true;
        var card = outfitEditPanel.Get<Area>()!.AddCard("card", 900, 450);
        editOutfitName = card.AddText("", 42, FontWeight.Heavy);
        editOutfitName.Area.Place(Corner.Top, 0, 36, 800, 64);
        (editOutfitName.Across, editOutfitName.IsRich) = (Align.Middle, false);
        var rows = card.AddColumn("rows");
        rows.Place(Corner.Bottom, 0, 40, 800, 266);
        renamingInputField = rows.AddTextField("Menu_New Name", "", RenameOutfit);
        renamingInputField.EntersWhenLeft = false;
        rows.AddButton("Menu_Rename", "check", () => RenameOutfit(renamingInputField.Text));
        rows.AddButton("Menu_Keep Name", "heart", wardrobe.GoBack);
    }

    protected override void Fill()
    {
        AddWay("Wardrobe_Save Outfit", "plus", SaveCurrentOutfit);
        AddWay("Wardrobe_Default Outfit", "house", ApplyDefaultOutfit);
        foreach (var outfit in SaveController.LoadAllOutfits()) AddRow(outfit);
    }

    void AddRow(Outfit outfit)
    {
        var row = Rows.AddRow(outfit.name, 8);
        var name = Part("wear", () => ApplyOutfit(outfit));
        name.Area.Grows = 1;
        AddSwatch(name.Area, outfit.bodyColor, 44).Place(Corner.Left, 18, 0, 44, 44);
        var label = name.Area.AddText("name", 30, FontWeight.Bold);
        (label.IsRich, label.Text) = (false, NameOf(outfit));
        label.Area.Stretch(76, 0, 12, 0);
        Part("rename", () => Ask(outfit, outfitEditPanel)).Area.AddIcon("pen", 36);
        Part("delete", () => Ask(outfit, outfitDeletionPanel)).Area.AddIcon("bin", 38);

        Selectable Part(string part, Action pressed)
        {
            var area = row.AddArea($"{outfit.name} {part}");
            area.Size = new Vector2(Beside, 0);
            area.Object.Add<Image>(static image => image.Box = Theme.Current.RowStyle);
            var button = area.Object.Add<Selectable>();
            button.OnSubmitted.Add(pressed);
            return button;
        }
    }

    /// <summary>Whoever has no keyboard reads "Outfit 1" for what is kept as "Outfit_0".</summary>
    static string NameOf(Outfit outfit) => Utils.RunningNumber(outfit.name, "Outfit") is { } number ? Texts.Get("Wardrobe_Outfit Number", number) : outfit.name;

    void ApplyOutfit(Outfit outfit)
    {
        PlayerManager.ControlSettingsFor(this).SetArachnophobiaMode(outfit.arachnophobiaMode);
        wardrobe.Wear(outfit, isChosen: true);
        AchievementEvents.CosmeticItemChanged();
    }

    void ApplyDefaultOutfit()
    {
        var plain = CosmeticItemsController.DefaultOutfit();
        plain.arachnophobiaMode = wardrobe.IsBall;
        ApplyOutfit(plain);
    }

    void SaveCurrentOutfit()
    {
        CosmeticItemsController.Instance!.SaveCurrentOutfit(Spider);
        MusicController.Instance?.PageChangeSound();
        Refill();
    }

    void Ask(Outfit outfit, SceneObject panel)
    {
        selectedOutfit = outfit;
        deletionSaveOutfitName.Text = Texts.Get("Wardrobe_Really Delete", NameOf(outfit));
        editOutfitName.Text = NameOf(outfit);
        renamingInputField.Text = "";
        wardrobe.OpenPanel(panel);
    }

    void RenameOutfit(string to)
    {
        if (!outfitEditPanel.IsActive) return;
        if (SaveController.RenameOutfit(selectedOutfit!.name, to)) wardrobe.GoBack();
        else renamingInputField.Refuse();
    }

    void DeleteOutfit()
    {
        SaveController.DeleteOutfit(selectedOutfit!.name);
        wardrobe.GoBack();
    }
}
