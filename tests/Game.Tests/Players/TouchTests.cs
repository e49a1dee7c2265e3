namespace Skeinvale.Game.Tests;

/// <summary>The whole game with nothing but fingers.</summary>
public class TouchTests
{
    static readonly string[] all =
    [
        .. TouchLayout.All.Where(static spot => spot.Name != TouchLayout.MoveArea).Select(static spot => spot.Name)
    ];
    static readonly Vector2 leftThumb = new(300, 300), forwards = new(300, 500), besideButtons = new(900, 700);

    /// <summary>A floor before a high wall, under a ceiling that a thread reaches.</summary>
    sealed class Hall : SceneScript
    {
        public override void Build(Stage stage)
        {
            Level.AddEssentials(stage, LevelMusic.Tutorial, (Vector3.Zero, 0), (new(6, 0, 0), 0), (new(-6, 0, 0), 0), (new(12, 0, 0), 0));
            stage.Add(Shell.Floor(300, 300), "floor");
            Block("wall", new(0, 30, 45), new(100, 60, 2));
            Block("ceiling", new(0, 61, 0), new(100, 2, 100));

            void Block(string name, Vector3 at, Vector3 size)
            {
                var it = stage.Root.Add(name, at);
                it.Layer = GameLayers.Ground;
                it.SolidBox(size);
            }
        }
    }

    static HeadlessGame Start(SceneScript? scene = null)
    {
        var game = new HeadlessGame(new SkeinvaleGame(), scene ?? new Hall());
        for (int i = 0; i < 60; i++)
        {
            game.StepFrames();
            Assert.False(Thumbs.Has("PauseButton"), "On a computer nobody sees them before the first finger.");
        }
        return game;
    }

    static PlayerContext Player => PlayerManager.Instance!.MainContext!;
    static BodyMovement Spider => Player.Player!;
    static WebBuilder Web => Player.Builder!;

    [Fact]
    public void One_thumb_walks_and_the_other_holds_a_thread_looks_and_jumps()
    {
        using var game = Start();
        game.Hold(0, leftThumb);        // the very first finger already steers
        game.Slide(0, forwards);
        var from = Spider.Transform.Position;
        game.Step(seconds: 0.5f);
        Assert.True(Spider.Transform.Position.Z - from.Z > 4);

        var aim = Thumbs.PlaceOf("AimStick");
        game.Hold(1, aim);
        Assert.True(Web.WebActive);
        var view = Player.CameraRig!.FollowCameraMouseLook.View;
        game.Slide(1, aim + new Vector2(80, 0));
        game.Step(seconds: 0.5f);
        var turned = Player.CameraRig.FollowCameraMouseLook.View;
        Assert.InRange(turned.X - view.X, 20, 90);
        game.Slide(1, aim + new Vector2(5, 0));     // back in the middle, and never lifted
        game.Step(seconds: 1);
        Assert.Equal((true, turned.X), (Web.WebActive, Player.CameraRig.FollowCameraMouseLook.View.X));
        game.Lift(1);
        Assert.False(Web.WebActive);

        game.Tap("JumpButton");
        Assert.Equal(BodyMovement.MovementState.Jumping, Spider.State);
        game.Step(seconds: 0.2f);
        game.Tap("JumpButton");
        Assert.True(Spider.Parachute.IsOpen);
        game.StepUntil(static () => Spider.State == BodyMovement.MovementState.Walking, within: 5);
    }

    [Fact]
    public void A_finger_moves_the_spider_in_the_same_frame_as_a_stick()
    {
        Assert.Equal(Walk(static game => game.Pad(0).Stick(0, 1)),
            Walk(static game => game.Finger(0).Move(forwards.X, forwards.Y)),
            tolerance: 0.001f);

        static float Walk(Action<HeadlessGame> push)
        {
            using var game = Start();
            game.Tap(0, "east");
            game.Step(seconds: 1);
            game.Hold(0, leftThumb);
            game.Step(seconds: 0.5f);
            push(game);
            game.StepFrames(9);
            return Spider.Transform.Position.Z;
        }
    }

    [Theory]
    [InlineData("lifted", false)]
    [InlineData("other window", false)]
    [InlineData("break", false)]
    [InlineData("key", false)]
    [InlineData("slid away", true)]
    [InlineData("five fingers", true)]
    public void Nobody_runs_on_alone(string what, bool runsOn)
    {
        using var game = Start();
        game.Hold(0, leftThumb);
        game.Slide(0, forwards);
        game.Hold(1, Thumbs.PlaceOf("JumpButton"));
        game.Slide(1, besideButtons);
        switch (what)
        {
            case "lifted": game.Lift(0); break;
            case "other window": game.SetFocus(false); break;
            case "break": game.Tap(Thumbs.PlaceOf("PauseButton"), finger: 2); break;
            case "key": game.Keys.Press("f9"); break;
            case "slid away": game.Slide(0, new Vector2(1500, 900)); break;
            case "five fingers":
                for (int i = 2; i < 5; i++) game.Hold(i, leftThumb + new Vector2(20 * i, 0));
                for (int i = 1; i < 5; i++) game.Lift(i);
                break;
        }
        game.Step(seconds: 1);
        if (what == "break") GameController.Instance!.ContinueGame();
        game.Step(seconds: 1);
        var from = Spider.Transform.Position;
        game.Step(seconds: 0.5f);
        Assert.Equal(runsOn, Vector3.Distance(from, Spider.Transform.Position) > 1);
    }

    [Fact]
    public void Who_touches_the_screen_with_a_pad_in_hand_keeps_the_thread_and_plays_on_with_the_next_press()
    {
        using var game = Start();
        game.Pad(0).Press("rightTrigger");
        game.StepFrames(2);
        Assert.True(Web.WebActive);
        game.Tap(besideButtons);
        game.Tap("AimStick");
        Assert.Equal((true, true), (Thumbs.Has("JumpButton"), Web.WebActive));
        game.Pad(0).Press("north");
        game.StepFrames(2);
        Assert.Equal((false, true, true), (Thumbs.Has("JumpButton"), Web.WebActive, InputMode.IsGamepad));
        game.Pad(0).Release("rightTrigger");
        game.StepFrames(2);
        Assert.False(Web.WebActive);
    }

    /// <summary>Pixels, pixels in a unit of the system, pixels of a notch, players.</summary>
    [Theory]
    [InlineData(1920, 1080, 1.5f, 0, 1)]
    [InlineData(1280, 720, 1, 0, 1)]
    [InlineData(2340, 1080, 2.6f, 90, 1)]
    [InlineData(1080, 2340, 2.6f, 0, 1)]
    [InlineData(1366, 768, 1, 0, 2)]
    [InlineData(2560, 1080, 1, 0, 3)]
    [InlineData(1920, 1080, 1, 0, 4)]
    public void Every_button_can_be_hit_in_player_1s_part_of_any_screen(int width, int height, float unit, float notch, int players)
    {
        using var game = Start();
        if (players > 1) game.PlayTogether(players);
        game.Tap(besideButtons * 0.5f);
        GameController.Instance!.ToggleTaskListMobile();
        MobileControls.Instance!.SetTaskListButtonActive(true);
        game.Resize(width, height, unit, notch);
        game.StepFrames(3);
        MobileControls.Instance.ShowInteractButton(true);
        game.StepFrames();
        var view = Player.CameraRig!.MainCamera.Viewport * new Vector4(width, height, width, height);
        var discs = all.Append("PauseButton").Select(static name => Scenes.FindNamed(name)!.Get<Area>()!)
            .Select(static area => (area.Object.Name, At: area.ToScreen(default),
                Radius: area.ToScreen(new(area.Extent.X / 2, 0)).X - area.ToScreen(default).X))
            .ToList();
        foreach (var (name, at, radius) in discs)
        {
            Assert.True(2 * radius >= 48 * unit - 1, $"{name} is only {2 * radius} pixels wide.");
            Assert.True(
                at.X - radius >= MathF.Max(view.X, notch) - 1 && at.Y - radius >= view.Y - 1 && at.X + radius <= view.X + view.Z + 1
                && at.Y + radius <= view.Y + view.W + 1,
                $"{name} leaves the view.");
            foreach (var other in discs)
                if (other.Name != name)
                    Assert.True(Vector2.Distance(at, other.At) >= radius + other.Radius - 1,
                        $"{name} and {other.Name} lie over each other.");
        }
    }

    [Fact]
    public void Fingers_build_and_cut_webs()
    {
        using var game = Start();
        game.Tap(besideButtons);
        int Threads() => WebGraphManager.Instance!.WebThreadList.Count;
        game.Tap("QuickBuildButton");
        Assert.Equal(1, Threads());
        game.Tap("MovingAnchorButton");
        Look(new(0, 150));
        game.Tap("AimStick");
        Look(new(200, 0));
        game.Tap("QuickBuildButton");       // while one builds, both tie the next thread
        Assert.Equal(3, Threads());
        game.Tap("DeleteWebButton");        // ends the chain
        Assert.Equal((false, 3), (Web.WebAnchorActive, Threads()));
        game.Tap("DeleteWebButton");
        Assert.Equal(2, Threads());
        game.Tap("ToggleWebButton");
        game.Step(seconds: 0.5f);
        Assert.True(Web.WebActive);
        game.Tap("ToggleWebButton");
        Assert.False(Web.WebActive);

        void Look(Vector2 way)
        {
            game.Hold(2, besideButtons);
            game.Slide(2, besideButtons + way);
            game.Lift(2);
            game.Step(seconds: 0.3f);
        }
    }

    [Fact]
    public void A_tap_on_a_wheel_shows_a_feeling_or_takes_another_thread_and_one_beside_it_nothing()
    {
        using var game = Start();
        var shown = new List<string>();
        Player.Emote!.OnEmotePerformed.Add(shown.Add);
        game.Tap(besideButtons);
        var middle = Screen.Size / 2;
        game.Tap("EmoteButton");
        Assert.False(Thumbs.Has("JumpButton"));
        game.Tap(new Vector2(60, 600));
        Assert.Equal((PlayerState.Running, 0), (Player.PlayerState, shown.Count));
        game.Tap("EmoteButton");
        game.Tap("NextWheelButton");
        game.Tap(middle + new Vector2(0, 300));
        Assert.Equal(((EmoteSO)WheelOptions.Emotes[1][2]).EmoteName, Assert.Single(shown));
        game.Step(seconds: 5);
        int before = Web.WebColorIndex;
        game.Tap("WebColorButton");
        game.Tap(middle + new Vector2(300, 0));
        game.Tap("WebColorButton");
        game.Tap(middle + new Vector2(0, 300));
        Assert.NotEqual(before, Web.WebColorIndex);
    }

    [Fact]
    public void A_tap_anywhere_goes_on_with_a_talk_but_only_one_on_an_answer_gives_it()
    {
        using var game = Start(new KitchenScene());
        Spider.Respawn(Scenes.FindNamed("Peppercorn")!.Get<BodyMovement>()!.Rb.Position + new Vector3(0, 0, 3), Turn.Angles(0, 180, 0));
        game.Step(seconds: 1);
        game.Tap(besideButtons);
        game.Tap("InteractButton");
        Assert.True(Dialogue.IsRunning);
        for (int i = 0; i < 30 && Dialogue.Choices.Count == 0; i++) Read();
        Assert.NotEmpty(Dialogue.Choices);
        var question = Dialogue.Now;
        for (int i = 0; i < 3; i++) Read();
        Assert.Equal(question, Dialogue.Now);
        game.Tap(Scenes.FindNamed(Dialogue.Choices[0])!.Get<Area>()!.ToScreen(default));
        Assert.NotEqual(question, Dialogue.Now);

        void Read()
        {
            game.Tap(besideButtons);
            game.Step(seconds: 0.5f);
        }
    }

    [Fact]
    public void While_thumbs_steer_nothing_is_allocated()
    {
        using var game = Start();
        game.Hold(0, leftThumb);
        game.Slide(0, forwards);
        game.Hold(1, besideButtons);
        game.Step(seconds: 0.5f);
        long least = long.MaxValue;
        for (int round = 0; round < 5; round++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            for (int i = 0; i < 100; i++) MobileControls.Instance!.Frame();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        Assert.Equal(0, least);
    }

    [Fact]
    public void In_the_attic_each_button_comes_when_it_is_learned()
    {
        using var game = Start(new AtticScene());
        game.Tap(besideButtons);
        game.Step(seconds: 0.3f);
        Assert.Equal(["JumpButton", "TaskListButton", "EmoteButton", "ZoomButton"], all.Where(Thumbs.Has).Except(["InteractButton"]));
        WebAbilityGate.Grant(WebAbilityGate.WebAbility.Shooting, true);
        game.StepFrames(2);
        Assert.Equal((true, false), (Thumbs.Has("AimStick"), Thumbs.Has("QuickBuildButton")));
    }

    /// <summary>A toddler at the screen.</summary>
    [Fact]
    public void Any_number_of_fingers_anywhere_breaks_nothing()
    {
        using var game = Start();
        var dice = new Random(5);
        for (int i = 0; i < 1500; i++)
        {
            var finger = game.Finger(dice.Next(6));
            finger.Move(dice.Next(1920), dice.Next(1080));
            if (dice.Next(2) == 0) finger.Press();
            else finger.Release();
            game.StepFrames(dice.Next(4));
        }
        for (int i = 0; i < 6; i++) game.Lift(i);
        Assert.DoesNotContain(Scenes.FindAll<TouchWidget>(inactive: true), static widget => widget.IsHeld);
    }
}
