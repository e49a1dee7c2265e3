namespace Skeinvale;

/// <summary>Where the game begins: the title, one note about spiders, and home.</summary>
public sealed class MainMenu : Component, IFrame
{
    const string NoteKey = "ShowArachnophobiaPanel";

    PanelManager panelManager = null!;
    CanvasScaleController view = null!;
    SceneObject splashPanel = null!, trailerPanel = null!, phobiaPanel = null!, mainMenuPanel = null!, quitPanel = null!;
    Label prompts = null!, quitQuestion = null!;

    /// <summary>Coming out of a room, one knows the title.</summary>
    static bool IsFirstVisit => SceneController.Instance is not { } scenes || scenes.LastScene is "" or LevelList.Boot
        || scenes.LastScene == LevelList.FirstStart.SceneName;

    protected override void Created()
    {
        LevelPictures.Prepare();
        ProfilePictures.Prepare();
        Physics.Gravity = SettingsController.DefaultGravity;
        panelManager = Object.Add<PanelManager>();
        panelManager.onBack = Back;
        var canvas = Object.AddCanvas("menu").Area;
        view = canvas.Object.Add<CanvasScaleController>(static it => it.tall = it.narrow = it.wide);
        splashPanel = canvas.AddPanel<SplashPage>(page =>
        {
            page.OnContinued.Add(ContinueExternal);
            page.OnLeftAlone.Add(PlayTrailer);
        });
        trailerPanel = canvas.AddPanel<TrailerPage>(page => page.OnOver.Add(StopTrailer));
        phobiaPanel = canvas.AddPanel<PhobiaPage>(page => page.OnRead.Add(() => panelManager.OpenPanel(mainMenuPanel)));
        quitPanel = canvas.AddQuestion("quit", "Menu_Stay", out quitQuestion, "Menu_Quit", "door", SceneController.Instance!.ExitGame);
        quitQuestion.FitsText = true;
        mainMenuPanel = canvas.AddPanel<HomePage>(page => page.OnQuit.Add(AskToQuit));
        prompts = canvas.AddPrompts("Menu_Prompts");
        CanvasScaleController.Follow(prompts, view =>
        {
            bool isWhole = view == CanvasScaleController.View.Whole;
            if (isWhole) prompts.Area.Place(Corner.BottomLeft, 96, 40, 1200, 60);
            else prompts.Area.Place(Corner.BottomRight, 24, 6, 560, 46);
            prompts.Across = isWhole ? Align.Start : Align.End;
        });
    }

    protected override void FirstFrame()
    {
        // What is remembered here may be another profile's by the time a level begins.
        SceneController.Instance!.OverwriteIsStoryLevel(false);
        SettingsController.SetEventMode(0);
        Screen.CursorIsFree = true;
        MusicController.Instance?.StartMusic(LevelMusic.Menu);
        panelManager.OpenPanel(IsFirstVisit ? splashPanel : mainMenuPanel);
        if (Scenes.Find<SpiderGaze>() is { } spider && Scenes.Find<Camera>() is { } camera) spider.attraction = () => ChosenLine(camera);
        Dress();
        Listen(ProfileController.Instance!.OnProfileChanged, Dress);
    }

    /// <summary>The spider on the title page wears what its player chose: strangers thought their hat was lost.</summary>
    static void Dress()
    {
        if (Scenes.Find<SpiderCustomization>() is not { } spider) return;
        spider.ApplyOutfit(SaveController.Exists(RegisteredPlayer.OutfitKeyFor(0), SaveData.Wardrobe)
            ? CosmeticItemsController.Instance!.LoadWornOutfit(0)
            : SpiderLook.OfNewPlayer(0));
        spider.Refresh();
    }

    /// <summary>The title tells by itself what to press.</summary>
    public void Frame()
    {
        var panel = panelManager.PeekStack();
        // On a phone the settings bring their own.
        prompts.Object.IsActive = panel != splashPanel && panel != trailerPanel
            && (view.Shape == CanvasScaleController.View.Whole || panel?.Get<SettingsPage>() == null);
        prompts.Key = panel?.Get<CreditsPage>() == null ? "Menu_Prompts" : "Credits_Prompts";
    }

    public void PlayTrailer() => panelManager.OpenPanel(trailerPanel);

    public void StopTrailer()
    {
        if (panelManager.PeekStack() == trailerPanel) panelManager.GoBack();
    }

    /// <summary>From the title to the note, which is read once, and home.</summary>
    public void ContinueExternal()
    {
        if (panelManager.PeekStack() != splashPanel) return;
        panelManager.OpenPanel(SaveController.Load(NoteKey, true, SaveData.General) ? phobiaPanel : mainMenuPanel);
    }

    /// <summary>Whoever reached home has read it.</summary>
    public static void NoteIsRead() => SaveController.Save(NoteKey, false, SaveData.General);

    /// <summary>A full disk was told of once, perhaps an hour ago. Here is the last chance to make room.</summary>
    void AskToQuit()
    {
        quitQuestion.Key = SaveFile.LosesProgress ? "Menu_Quit Unsaved" : "Menu_Really Quit";
        panelManager.OpenPanel(quitPanel);
    }

    void Back()
    {
        var panel = panelManager.PeekStack();
        if (panel == splashPanel) SceneController.Instance!.ExitGame();
        else if (panel == mainMenuPanel) AskToQuit();
        else panelManager.GoBack();
    }

    /// <summary>Where the selected line hangs before the spider's eyes.</summary>
    Vector3? ChosenLine(Camera camera)
    {
        const float before = 11;   // units before the lens
        if (panelManager.Navigator.Selected is not { } chosen) return null;
        var (from, way) = camera.ToRay(chosen.Area.ToScreen(default) / Screen.Size);
        return from + way * before;
    }
}
