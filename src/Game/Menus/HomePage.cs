namespace Skeinvale;

/// <summary>Home: on with the story, a room to play in, whose story it is, and how everything should be.</summary>
public sealed class HomePage : Component
{
    public readonly Signal OnQuit = new();

    Label storyModeButtonText = null!, storyLevelText = null!, profileButtonText = null!;
    Image profileButtonImage = null!, storyModeButtonImage = null!;

    protected override void Created()
    {
        var panels = Object.GetAbove<PanelManager>()!;
        var area = Object.Get<Area>()!;
        var canvas = Object.Transform.Parent!.Object.Get<Area>()!;
        var levels = canvas.AddPanel<LevelCarousel>();
        var profiles = canvas.AddPanel<ProfilePage>();
        var settings = canvas.AddPanel<SettingsPage>();
        var credits = canvas.AddPanel<CreditsPage>();
        foreach (var page in (ReadOnlySpan<SceneObject>)[levels, profiles, settings, credits]) page.Get<Area>()!.AddExit();

        var title = area.AddGameTitle(Corner.TopLeft, 0, 0);
        // The card hangs from the name of the game.
        var card = area.AddCard("card", 580, 642, Theme.Current.CardStyle with { ThreadLength = 74 });
        var column = card.AddColumn("buttons");
        storyModeButtonText = LabelOf(column.AddButton("Menu_Continue", "play", TryLoadStoryLevel));
        column.AddButton("Menu_Levels", "house", () => panels.OpenPanel(levels));
        var profile = column.AddButton("Menu_Profile", "circle", () =>
        {
            SelectionManager.Of(profiles).Reset();   // on the one being played, wherever one left
            panels.OpenPanel(profiles);
        });
        profileButtonText = LabelOf(profile);
        // Covers the icon, which only keeps its place.
        profileButtonImage = profile.Area.AddArea("face").Place(Corner.Left, 17, 0, 58, 58).Object.Add<Image>();
        column.AddButton("Menu_Settings", "gear", () => panels.OpenPanel(settings));
        column.AddButton("Menu_Credits", "heart", () => panels.OpenPanel(credits));
        column.AddButton("Menu_Quit", "door", OnQuit.Raise);
        column.LinkInRing();

        // A postcard from the place where the story goes on, for those who cannot read yet.
        var postcard = area.AddCard("where to", 400, 300, Theme.Current.SmallCardStyle);
        postcard.AddArea("thread").Place(Corner.TopLeft, -68, 70, 68, 20).Object
            .Add<ThreadLine>(static line => (line.From, line.To, line.HasKnots) = (new(-34, 0), new(48, 0), true));
        storyModeButtonImage = postcard.AddArea("picture").Place(Corner.Top, 0, 28, 344, 194).Object
            .Add<Image>(static picture => picture.Radius = 18);
        storyLevelText = postcard.AddText("", 34, FontWeight.Bold);
        storyLevelText.Area.Place(Corner.Bottom, 0, 24, 340, 50);
        storyLevelText.Across = Align.Middle;

        var version = area.AddPrompts("version");
        (version.Text, version.Size, version.Across) = ($"v{BuildInfo.FullVersionString}", 22, Align.End);
        var dev = version.Object.Add<DevButton>();
        version.Object.Add<Selectable>(static it => it.IsAside = true).OnSubmitted.Add(dev.IncreaseCounter);
        title.StaysSafe = card.StaysSafe = postcard.StaysSafe = true;
        CanvasScaleController.Follow(this, Arrange);

        void Arrange(CanvasScaleController.View view)
        {
            bool isWhole = view == CanvasScaleController.View.Whole;
            if (isWhole)
            {
                title.Place(Corner.TopLeft, 92, 60, title.Size.X, title.Size.Y);
                card.Place(Corner.TopLeft, 88, 280, 580, 642);
                column.Stretch(40, 50, 40, 40);
                postcard.Place(Corner.TopLeft, 724, 290, 400, 300);
                version.Area.Place(Corner.BottomRight, 40, 36, 200, 40);
            }
            else
            {
                // The buttons need all the height; the name of the game stands beside them.
                title.Place(Corner.TopLeft, 600, 24, title.Size.X, title.Size.Y);
                card.Place(Corner.TopLeft, 40, 16, 500, 608);
                column.Stretch(32, 30, 32, 30);
                postcard.Place(Corner.TopLeft, 596, 160, 400, 300);
                version.Area.Place(Corner.TopRight, 16, 8, 200, 40);
            }
            title.Transform.LocalScale = new Vector3(isWhole ? 1 : 0.72f);
            postcard.Transform.LocalScale = new Vector3(isWhole ? 1 : 0.8f);
        }
    }

    protected override void Enabled()
    {
        MainMenu.NoteIsRead();
        Refresh();
        Listen(ProfileController.Instance!.OnProfileChanged, Refresh);
        Listen(Texts.OnLanguageChanged, Refresh);
        Listen(Settings.ArachnophobiaMode.OnChanged, Refresh);
    }

    public void TryLoadStoryLevel() => SceneController.Instance?.LoadStoryLevel();

    void Refresh()
    {
        var saved = SaveController.Load("StoryLevel", "", SaveData.Game);
        storyModeButtonText.Key = saved == "" ? "Menu_New Game" : "Menu_Continue";
        bool isCalm = Settings.ArachnophobiaMode.Value;
        var place = SceneController.GetLevelData(saved);
        (storyLevelText.Key, storyModeButtonImage.Picture) = (place.LevelName, LevelPictures.Of(place));
        profileButtonText.Text = $"{Texts.Get("Menu_Profile")} {ProfileController.CurrentProfile}";
        profileButtonImage.Picture = ProfilePictures.Of(ProfileController.CurrentProfile, isCalm);
    }

    static Label LabelOf(Selectable button) => button.Object.GetBelow<Label>()!;
}
