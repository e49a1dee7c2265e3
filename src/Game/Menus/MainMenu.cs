namespace Skeinvale;

/// <summary>Where the game begins: on with the story, a room to play in, whose story it is, and how everything should be.</summary>
public sealed class MainMenu : Component
{
    PanelManager panels = null!;
    Label story = null!, whereTo = null!, whose = null!;
    Image face = null!, room = null!;
    SceneObject home = null!;

    static SceneController Controller => SceneController.Instance!;

    protected override void Created()
    {
        Physics.Gravity = SettingsController.DefaultGravity;
        panels = Object.Add<PanelManager>();
        var canvas = Object.AddCanvas("menu");
        var levels = Page<LevelPage>(canvas);
        var profiles = Page<ProfilePage>(canvas);
        var settings = Page<SettingsPage>(canvas);

        home = canvas.Area.AddPanel("home").Object;
        var area = home.Get<Area>()!;
        area.AddGameTitle(Corner.TopLeft, 92, 70);
        // The card hangs from the name of the game.
        var card = area.AddCard("card", 580, 548, Theme.Current.CardStyle with { ThreadLength = 74 }).Place(Corner.TopLeft, 88, 290, 580, 548);
        var column = card.AddColumn("buttons");
        column.Stretch(40, 50, 40, 40);
        story = LabelOf(column.AddButton("Menu_Continue", "play", Controller.LoadStoryLevel));
        column.AddButton("Menu_Levels", "house", () => panels.OpenPanel(levels));
        var profile = column.AddButton("Menu_Profile", "circle", () =>
        {
            SelectionManager.Of(profiles).Reset();   // on the one being played, wherever one left
            panels.OpenPanel(profiles);
        });
        whose = LabelOf(profile);
        // Covers the icon, which only keeps its place.
        face = profile.Area.AddArea("face").Place(Corner.Left, 17, 0, 58, 58).Object.Add<Image>();
        column.AddButton("Menu_Settings", "gear", () => panels.OpenPanel(settings));
        column.AddButton("Menu_Quit", "door", Controller.ExitGame);

        // A postcard from the place where the story goes on, for those who cannot read yet.
        var postcard = area.AddCard("where to", 400, 300, Theme.Current.SmallCardStyle).Place(Corner.TopLeft, 724, 300, 400, 300);
        postcard.AddArea("thread").Place(Corner.TopLeft, -68, 70, 68, 20).Object.Add<ThreadLine>(static line => (line.From, line.To, line.HasKnots) = (new(-34, 0), new(48, 0), true));
        room = postcard.AddArea("picture").Place(Corner.Top, 0, 28, 344, 194).Object.Add<Image>(static picture => picture.Radius = 18);
        whereTo = postcard.AddText("", 34, FontWeight.Bold);
        whereTo.Area.Place(Corner.Bottom, 0, 24, 340, 50);
        whereTo.Across = Align.Middle;
        canvas.Area.AddPrompts("Menu_Prompts").Area.Place(Corner.BottomLeft, 96, 40, 1200, 60);
    }

    protected override void FirstFrame()
    {
        // What is remembered here may be another profile's by the time a level begins.
        Controller.OverwriteIsStoryLevel(false);
        SettingsController.SetEventMode(0);
        Screen.CursorIsFree = true;
        MusicController.Instance?.StartMusic(LevelMusic.Menu);
        Refresh();
        Listen(ProfileController.Instance!.OnProfileChanged, Refresh);
        Listen(Texts.OnLanguageChanged, Refresh);
        Listen(Settings.ArachnophobiaMode.OnChanged, Refresh);
        panels.OpenPanel(home);
        if (Scenes.Find<SpiderGaze>() is { } spider && Scenes.Find<Camera>() is { } camera) spider.attraction = () => ChosenLine(camera);
    }

    /// <summary>Where the selected line hangs before the spider's eyes.</summary>
    Vector3? ChosenLine(Camera camera)
    {
        const float before = 11;   // units before the lens
        if (panels.Navigator.Selected is not { } chosen) return null;
        var (from, way) = camera.ToRay(chosen.Area.ToScreen(default) / Screen.Size);
        return from + way * before;
    }

    void Refresh()
    {
        var saved = SaveController.Load("StoryLevel", "", SaveData.Game);
        story.Key = saved == "" ? "Menu_New Game" : "Menu_Continue";
        bool isCalm = Settings.ArachnophobiaMode.Value;
        var place = SceneController.GetLevelData(saved);
        (whereTo.Key, room.Picture) = (place.LevelName, LevelPictures.Of(place, isCalm));
        whose.Text = $"{Texts.Get("Menu_Profile")} {ProfileController.CurrentProfile}";
        face.Picture = ProfilePictures.Of(ProfileController.CurrentProfile, isCalm);
    }

    static SceneObject Page<T>(Canvas canvas) where T : Component, new()
    {
        var page = canvas.Area.AddPanel(typeof(T).Name).Object;
        page.Add<T>();
        return page;
    }

    static Label LabelOf(Selectable button) => button.Object.GetBelow<Label>()!;
}
