namespace Skeinvale;

/// <summary>The rooms to play in freely.</summary>
public sealed class LevelPage : Component
{
    protected override void Created()
    {
        var area = Object.Get<Area>()!;
        area.AddHeading("Menu_Where To");
        area.AddWashingLine(280);
        var line = area.AddRow("rooms", 28);
        line.Place(Corner.Top, 0, 360, 1744, 306);
        foreach (var level in LevelList.Creative) AddRoom(line, level);
    }

    static void AddRoom(Area line, LevelData level)
    {
        var card = line.AddPictureCard(level.SceneName, 326, () => Open(level));
        card.IsUsable = !level.ComingSoonSandbox;
        var picture = card.Area.AddArea("picture").Place(Corner.Top, 0, 32, 278, 157).Object.Add<Image>();
        (picture.Picture, picture.Radius) = (LevelPictures.Of(level, Settings.ArachnophobiaMode.Value), 18);
        var name = card.Area.AddText(level.LevelName, 32, FontWeight.Bold);
        name.Area.Place(Corner.Bottom, 0, 32, 278, 60);
        name.Across = Align.Middle;
    }

    /// <summary>As it was left last.</summary>
    static void Open(LevelData level)
    {
        if (SaveController.GetAllLevelSaveDataForLevel(level.SceneName).MaxBy(static slot => slot.date) is { } newest) LevelSavingController.LoadLevelSaveData(newest);
        else LevelSavingController.GenerateNewLevelSaveData(level);
        SceneController.Instance?.LoadCreativeModeLevel(level.SceneName);
    }
}
