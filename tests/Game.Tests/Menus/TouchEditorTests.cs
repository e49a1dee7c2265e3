namespace Skeinvale.Game.Tests;

/// <summary>Arranging the touch controls with a finger, and finding them there in a room.</summary>
public sealed class TouchEditorTests : IDisposable
{
    sealed class Menu : SceneScript
    {
        public override void Build(Stage stage) =>
            stage.Root.Add("menu").Add<PanelManager>().Object.AddCanvas("settings").Area.AddPanel("page");
    }

    readonly SaveFolder saves = new();
    readonly HeadlessGame game;

    public TouchEditorTests()
    {
        game = new HeadlessGame(new SkeinvaleGame(), new Menu(), userFolder: saves.Path);
        game.StepFrames(2);
        Scenes.Find<PanelManager>()!
            .OpenPanel(Scenes.FindAll<Area>(inactive: true).Find(static area => area.Object.Name == "page")!.Object);
        game.Step(seconds: 0.4f);
        Open();
    }

    public void Dispose()
    {
        game.Dispose();
        saves.Dispose();
    }

    void Open()
    {
        MobileUICustomizer.Open(Scenes.Find<PanelManager>()!);
        game.Step(seconds: 0.5f);
    }

    void Drag(string button, Vector2 to)
    {
        game.Hold(0, Thumbs.PlaceOf(button));
        game.Slide(0, to);
        game.Lift(0);
        game.StepFrames();
    }

    static void AssertAt(Vector2 place) =>
        Assert.True(Vector2.Distance(place, Thumbs.PlaceOf("JumpButton")) < 2,
            $"The button lies at {Thumbs.PlaceOf("JumpButton")}, not at {place}.");

    void Press(string button)
    {
        game.Tap(Scenes.FindAll<Selectable>().Find(it => it.Object.Name == button)!.Area.ToScreen(default));
        game.Step(seconds: 0.5f);
    }

    [Theory]
    [InlineData(2500, -300, 1856, 64)]
    [InlineData(700, 700, 700, 700)]
    [InlineData(70, 1060, 184, 1016)]       // beside the break's corner
    [InlineData(20, 930, 64, 896)]          // below it
    [InlineData(1200, 78, 1523, 78)]        // where it would hide another button it does not stay
    public void A_dragged_button_stays_whole_on_the_screen_and_hides_nothing(float x, float y, float endX, float endY)
    {
        if (x == 1200) (x, y) = (Thumbs.PlaceOf("InteractButton").X + 10, Thumbs.PlaceOf("InteractButton").Y);
        Drag("JumpButton", new(x, y));
        AssertAt(new(endX, endY));
    }

    [Fact]
    public void A_button_grows_until_it_reaches_the_edge_and_never_below_a_fingertip()
    {
        game.Resize(1920, 1080, unit: 2);
        game.StepFrames(2);
        game.Tap("ZoomButton");
        var slider = Scenes.Find<Slider>()!;
        var area = Scenes.FindNamed("ZoomButton")!.Get<Area>()!;
        slider.Value = 1000;
        game.StepFrames();
        float radius = area.ToScreen(new(area.Extent.X / 2, 0)).X - area.ToScreen(default).X;
        Assert.InRange(1080 - Thumbs.PlaceOf("ZoomButton").Y, radius - 1, radius + 1);
        slider.Value = 0;
        game.StepFrames();
        Assert.InRange(area.ToScreen(new(area.Extent.X, 0)).X - area.ToScreen(default).X, 95, 112);
        game.Tap(TouchLayout.MoveArea);     // moves, but stays as large as it is
        Assert.Null(Scenes.Find<Slider>());
    }

    [Fact]
    public void Only_what_was_saved_is_there_afterwards_on_a_screen_of_any_size()
    {
        var designed = Thumbs.PlaceOf("JumpButton");
        Drag("JumpButton", new(1500, 700));
        Scenes.Find<PanelManager>()!.GoBack();
        game.Step(seconds: 0.5f);
        Open();
        AssertAt(designed);

        Drag("JumpButton", new(1500, 700));
        Press("Touch_Save");
        Drag("EmoteButton", new(900, 900));
        Press("again");
        AssertAt(designed);
        game.FinishSaving();

        using var play = new HeadlessGame(new SkeinvaleGame(), new ClimbingRoom(), userFolder: saves.Path);
        play.Step(seconds: 0.5f);
        play.Tap(new Vector2(900, 600));
        AssertAt(new(1500, 700));
        play.Resize(1280, 720);
        play.StepFrames(2);
        AssertAt(new(1000, 466.7f));
        Assert.True(Thumbs.PlaceOf("EmoteButton").Y > 600);
    }
}
