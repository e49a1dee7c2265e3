namespace Skeinvale;

/// <summary>Where the game begins: on with the story, a room to play in, whose story it is, and how everything should be.</summary>
public sealed class MainMenu : Component
{
    MenuPages pages = null!;
    Label story = null!, whereTo = null!, whose = null!;
    SceneObject home = null!;

    static SceneController Scenes => SceneController.Instance!;

    protected override void Created()
    {
        Physics.Gravity = SettingsController.DefaultGravity;
        pages = Object.Add<MenuPages>();
        var canvas = Object.AddCanvas("menu");
        var levels = Page<LevelPage>(canvas);
        var profiles = Page<ProfilePage>(canvas);
        var settings = Page<SettingsPage>(canvas);

        home = canvas.Area.AddArea("home").Object;
        var area = home.Get<Area>()!;
        area.AddGameTitle(Corner.TopLeft, 92, 70);
        // The card hangs from the name of the game.
        var card = area.AddCard("card", 580, 548, Theme.Current.CardStyle with { ThreadLength = 74 }).Place(Corner.TopLeft, 88, 290, 580, 548);
        var column = card.AddColumn("buttons");
        column.Stretch(40, 50, 40, 40);
        story = LabelOf(column.AddButton("Menu_Continue", "play", Scenes.LoadStoryLevel));
        column.AddButton("Menu_Levels", "map", () => pages.Open(levels));
        whose = LabelOf(column.AddButton("Menu_Profile", "people", () => pages.Open(profiles)));
        column.AddButton("Menu_Settings", "gear", () => pages.Open(settings));
        column.AddButton("Menu_Quit", "door", Scenes.ExitGame);

        var tag = area.AddCard("where to", 330, 84, Theme.Current.TagStyle).Place(Corner.TopLeft, 716, 334, 330, 84);
        tag.AddArea("thread").Place(Corner.Left, -60, 0, 60, 20).Object.Add<ThreadLine>(static line => (line.From, line.To, line.HasKnots) = (new(-30, 0), new(30, 0), true));
        whereTo = tag.AddText("", 32, FontWeight.Bold);
        whereTo.Color = Theme.Current.Light;
        whereTo.Area.Stretch(30, 0, 20, 0);
        canvas.Area.AddPrompts("Menu_Prompts").Area.Place(Corner.BottomLeft, 96, 40, 1200, 60);
    }

    protected override void FirstFrame()
    {
        // What is remembered here may be another profile's by the time a level begins.
        Scenes.OverwriteIsStoryLevel(false);
        SettingsController.SetEventMode(0);
        Screen.CursorIsFree = true;
        MusicController.Instance?.StartMusic(LevelMusic.Menu);
        Refresh();
        Listen(ProfileController.Instance!.OnProfileChanged, Refresh);
        Listen(Texts.OnLanguageChanged, Refresh);
        pages.Open(home);
    }

    void Refresh()
    {
        var saved = SaveController.Load("StoryLevel", "", SaveData.Game);
        story.Key = saved == "" ? "Menu_New Game" : "Menu_Continue";
        whereTo.Key = (LevelList.Find(saved) ?? LevelList.Tutorial).LevelName;
        whose.Text = $"{Texts.Get("Menu_Profile")} {ProfileController.CurrentProfile}";
    }

    SceneObject Page<T>(Canvas canvas) where T : Component, new()
    {
        var page = canvas.Area.AddArea(typeof(T).Name).Object;
        page.IsActive = false;
        page.Add<T>();
        return page;
    }

    static Label LabelOf(Selectable button) => button.Object.GetBelow<Label>()!;
}
