namespace Skeinvale;

/// <summary>Says that a room is not ready yet, and shows the way out; from the hallway also into the other rooms.</summary>
public sealed class PlaceholderSign : Component
{
    public LevelData level = LevelList.Hub;

    static SceneController Scenes => SceneController.Instance!;

    protected override void Created()
    {
        bool isHub = level == LevelList.Hub;
        var rooms = isHub ? LevelList.Creative : [];
        float height = 290 + rooms.Length * 94;
        var canvas = Object.AddCanvas("sign");
        var card = canvas.Area.AddCard("card", 620, height).Place(Corner.Left, 88, 0, 620, height);
        card.AddText(level.LevelName, Theme.Current.Title, FontWeight.Heavy).Area.Place(Corner.TopLeft, 48, 40, 530, 80);
        card.AddText("Level_Unfurnished").Area.Place(Corner.TopLeft, 48, 118, 530, 44);
        var ways = card.AddColumn("ways");
        ways.Stretch(40, 180, 40, 30);
        foreach (var room in rooms) ways.AddButton(room.LevelName, "door", () => Scenes.LoadSpecificStoryLevel(room.SceneName));
        // Leaving a story level leads here, so the way out of here must be another.
        ways.AddButton("Level_Leave", "back", isHub ? () => Scenes.LoadSpecificStoryLevel(LevelList.MainMenu.SceneName) : Scenes.ExitLevel);
        Object.Add<MenuPages>().Open(card.Object);
    }

    protected override void FirstFrame() => MusicController.Instance?.StartMusic(level.Music);
}
