namespace Skeinvale.Game.Tests;

public class LargeButtonTests
{
    /// <summary>A platform with a button, which may drive across the floor.</summary>
    sealed class Yard(bool drives) : SceneScript
    {
        public ButtonWebAndPlayer button = null!;
        public RigidBody? deck;

        public override void Build(Stage stage)
        {
            stage.Add(Shell.Floor(120, 120), "floor");
            var it = stage.Root.Add("deck", new(0, 0, 8));
            it.MadeOf(EnvironmentMaterial.EnvironmentMat.Wood).SolidBlock(16, 2, 16);
            if (drives) deck = it.MakeLoose(40);
            else it.Layer = GameLayers.Ground;
            button = it.Add(ButtonWebAndPlayer.In(Palette.Leaf), "button", new(0, 2, 0));
            Level.AddEssentials(stage, LevelMusic.Kitchen, (new(0, 0.2f, -8), 0));
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void It_goes_down_under_feet_or_a_thread_and_comes_up_when_both_are_gone(bool drives)
    {
        var yard = new Yard(drives);
        using var game = new HeadlessGame(new SkeinvaleGame(), yard);
        game.Pad(0);
        game.Step(0.6f);
        var (presses, releases) = (0, 0);
        yard.button.OnActivate.Add(() => presses++);
        yard.button.OnDeactivate.Add(() => releases++);

        game.AimAt(yard.button.Transform.ToWorld(new(0, 0.8f, 0)));
        game.Pad(0).Press("rightTrigger");
        Drive(0.5f, down: true);
        game.Pad(0).Release("rightTrigger");
        Drive(0.5f, down: false);

        var spider = PlayerManager.MainPlayer!;
        spider.Respawn(yard.button.Transform.ToWorld(new(0.4f, 1.2f, 0)), Quaternion.Identity);
        Drive(1, down: true);
        var webs = WebGraphManager.Instance!;
        var end = webs.CreateWebJoint(yard.button.cap.Object, yard.button.Transform.ToWorld(new(0, 0.5f, 0)));
        webs.ConnectWebJoints(webs.CreateWebJoint(Scenes.FindNamed("deck"), yard.button.Transform.ToWorld(new(6, 0, 0))),
            end, playAnimation: false, CosmeticItemsController.GetDefaultWebIndex(),
            new(Color.White, 0.5f, WebStyles.Silk.webThread));
        Drive(0.3f, down: true);
        spider.Respawn(new(0, 0.2f, -30), Quaternion.Identity);
        Drive(1, down: true);
        webs.DestroyWebThread(end.AttachedWebThreads[0], playAnimation: false);
        Drive(1, down: false);
        Assert.Equal((2, 2), (presses, releases));

        void Drive(float seconds, bool down)
        {
            for (int i = 0; i < seconds * 60; i++)
            {
                if (yard.deck != null) yard.deck.Velocity = new(3, yard.deck.Velocity.Y, 0);
                game.StepFrames();
            }
            Assert.Equal(down, yard.button.Activated);
            Assert.InRange(yard.button.cap.LocalPosition.Y, down ? -0.01f : 0.45f, down ? 0.05f : 0.51f);
        }
    }

    [Fact]
    public void Whoever_walks_over_it_slowly_presses_it_once()
    {
        var yard = new Yard(drives: false);
        using var game = new HeadlessGame(new SkeinvaleGame(), yard);
        int presses = 0;
        yard.button.OnActivate.Add(() => presses++);
        for (int walk = 1; walk <= 4; walk++)
        {
            game.Pad(0).Stick(0, 0);
            PlayerManager.MainPlayer!.Respawn(new(0, 2.2f, 2), Quaternion.Identity);
            PlayerManager.MainCameraRig!.OnRespawn();
            game.Step(0.8f);
            game.Pad(0).Stick(0, 0.2f + 0.1f * walk);
            game.Step(4);
            Assert.Equal(walk, presses);
        }
    }
}
