namespace Skeinvale;

/// <summary>All that was kept of one room, the newest first: go on in one, begin anew, rename or delete.</summary>
public sealed class SaveFileCanvas : Component
{
    const float Height = 720, Empty = 290;

    readonly List<SaveSlot> saveSlots = [];
    PanelManager panelManager = null!;
    CanvasScaleController.View view;
    SceneObject saveSlotDeletionPanel = null!, saveSlotRenamingPanel = null!;
    Label heading = null!, deletionSaveSlotName = null!;
    Area card = null!, slotListContainer = null!;
    Selectable plusButton = null!;
    LevelData levelData = LevelList.Kitchen;
    SaveSlot? selectedSaveSlot;
    bool isNews;

    public void Open(LevelData level)
    {
        (levelData, isNews) = (level, true);
        Object.GetAbove<PanelManager>()!.OpenPanel(Object);   // the list is made once the panel is
    }

    protected override void Created()
    {
        panelManager = Object.GetAbove<PanelManager>()!;
        var area = Object.Get<Area>()!;
        area.AddExit();
        heading = area.AddHeading("");
        card = area.AddCard("card", 0, Height);
        CanvasScaleController.Follow(this, now =>
        {
            view = now;
            Arrange();
        });
        slotListContainer = card.AddScroll("slots", 46, 46, 46, 46);
        var canvas = Object.Transform.Parent!.Object.Get<Area>()!;
        saveSlotDeletionPanel = canvas.AddQuestion("delete slot", "Menu_Keep", out deletionSaveSlotName, "Menu_Delete", "bin",
            DeleteSaveSlot);
        deletionSaveSlotName.IsRich = false;   // players write what they like
        saveSlotRenamingPanel = canvas.AddPanel<NamePage>(page => page.rename = RenameSaveFile);
    }

    /// <summary>Coming from the rooms; from a question one returns to the same list.</summary>
    protected override void Enabled()
    {
        if (!isNews) return;
        isNews = false;
        GenerateSaveSlotList();
        SelectNeighbour(0);
    }

    void GenerateSaveSlotList()
    {
        heading.Key = levelData.LevelName;
        for (int i = slotListContainer.Transform.ChildCount - 1; i >= 0; i--) slotListContainer.Transform.Child(i).Object.Destroy();
        saveSlots.Clear();
        // Equal dates keep the order of the folder.
        foreach (var slot in SaveController.GetAllLevelSaveDataForLevel(levelData.SceneName).OrderByDescending(static slot => slot.date))
            saveSlots.Add(new SaveSlot(slotListContainer, levelData, slot, Load, ShowSaveSlotRenamingPanel, ShowSaveSlotDeletionPanel));
        plusButton = slotListContainer.AddButton(saveSlots.Count == 0 ? "Menu_First Slot" : "Menu_New Slot", "plus", AddNewSaveSlot);
        Arrange();
        if (saveSlots.Count > 0) return;
        var promise = slotListContainer.AddText("Menu_No Slots", 32, FontWeight.Bold);
        (promise.Wraps, promise.FitsText, promise.Across) = (true, true, Align.Middle);
    }

    void Arrange() => card.PlaceBelowHeading(view, saveSlots.Count > 0 ? Height : Empty);

    /// <summary>When the panel is seen again, this one is selected.</summary>
    void SelectNeighbour(int index) =>
        SelectionManager.Of(Object)
            .UpdateLastSelection(saveSlots.Count == 0 ? plusButton : saveSlots[Math.Clamp(index, 0, saveSlots.Count - 1)].Button);

    void Load(SaveSlot slot)
    {
        LevelSavingController.LoadLevelSaveData(slot.SaveData);
        SceneController.Instance?.LoadCreativeModeLevel(levelData.SceneName);
    }

    void AddNewSaveSlot()
    {
        LevelSavingController.GenerateNewLevelSaveData(levelData);
        SceneController.Instance?.LoadCreativeModeLevel(levelData.SceneName);
    }

    void ShowSaveSlotDeletionPanel(SaveSlot slot)
    {
        selectedSaveSlot = slot;
        deletionSaveSlotName.Text = Texts.Get("Menu_Really Delete Slot", slot.Name);
        panelManager.OpenPanel(saveSlotDeletionPanel);
    }

    void DeleteSaveSlot()
    {
        int index = saveSlots.IndexOf(selectedSaveSlot!);
        SaveController.DeleteSaveFile(levelData.SceneName, selectedSaveSlot!.SaveData.fileName);
        panelManager.GoBack();
        GenerateSaveSlotList();
        SelectNeighbour(index);
    }

    void ShowSaveSlotRenamingPanel(SaveSlot slot)
    {
        selectedSaveSlot = slot;
        saveSlotRenamingPanel.Get<NamePage>()!.Open(slot.Name);
    }

    bool RenameSaveFile(string to)
    {
        if (!SaveController.RenameSaveFile(levelData.SceneName, selectedSaveSlot!.SaveData.fileName, to)) return false;
        panelManager.GoBack();
        GenerateSaveSlotList();
        SelectNeighbour(saveSlots.FindIndex(slot => slot.SaveData.fileName == to.Trim()));
        return true;
    }
}
