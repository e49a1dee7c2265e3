namespace Skeinvale;

/// <summary>Says that a room is not ready yet and how to leave it; in the hallway it leads into the others.</summary>
public sealed class PlaceholderSign : Component
{
    const float ReadingTime = 6;

    public LevelData level = LevelList.Hub;

    static SceneController Controller => SceneController.Instance!;

    protected override void Created()
    {
        var canvas = Object.AddCanvas("sign");
        if (level == LevelList.Hub) AddDoors(canvas);
        else AddNote(canvas);
    }

    /// <summary>The hallway has no players yet, and so nobody else who plays its music.</summary>
    protected override void FirstFrame()
    {
        if (level == LevelList.Hub) MusicController.Instance?.StartMusic(level.Music);
    }

    void AddNote(Canvas canvas)
    {
        var note = canvas.Area.AddCard("note", 760, 76, Theme.Current.TagStyle).Place(Corner.Top, 0, 40, 760, 76);
        var text = note.AddText("Level_Unfurnished", 30, FontWeight.Bold);
        text.Area.Stretch(30, 0, 30, 0);
        (text.Color, text.Across) = (Theme.Current.Light, Align.Middle);
        var group = note.Object.Add<Group>();
        After(ReadingTime, () => Tween.Fade(group, 0, 1));
        // This one stays: the story begins in such a room, and nobody should wonder where the game is.
        canvas.Area.AddPrompts("Level_Way Out").Area.Place(Corner.BottomLeft, 96, 40, 1200, 60);
    }

    void AddDoors(Canvas canvas)
    {
        var rooms = LevelList.Creative;
        float height = 290 + rooms.Length * 94;
        var card = canvas.Area.AddCard("card", 620, height).Place(Corner.Left, 88, 0, 620, height);
        card.AddText(level.LevelName, Theme.Current.Title, FontWeight.Heavy).Area.Place(Corner.TopLeft, 48, 40, 530, 80);
        card.AddText("Level_Unfurnished").Area.Place(Corner.TopLeft, 48, 118, 530, 44);
        var ways = card.AddColumn("ways");
        ways.Stretch(40, 180, 40, 30);
        foreach (var room in rooms) ways.AddButton(room.LevelName, "door", () => Controller.LoadSpecificStoryLevel(room.SceneName));
        ways.AddButton("Level_Leave", "back", PauseMenu.LeaveRoom);
        Object.Add<PanelManager>().OpenPanel(card.Object);
    }
}
