namespace Skeinvale.Game.Tests;

public class PianoKeyTests
{
    sealed class MusicRoom : SceneScript
    {
        public override void Build(Stage stage)
        {
            stage.Add(Shell.Floor(200, 200), "floor");
            stage.Add(GrandPianoTemplate.In(), "grand");
            stage.Add(ToyMusic.Piano(), "toy", new(0, 0, 75));
            stage.Add(Fruit.Apple(), "apple", new(0, 0, -70));
            Level.AddEssentials(stage, LevelMusic.LivingRoom, (new(0, 0.2f, 95), 0));
        }
    }

    static (PianoKeys Keys, List<int> Pressed, List<int> Released) Listen(string piano)
    {
        var keys = Scenes.FindNamed(piano)!.GetBelow<PianoKeys>()!;
        List<int> pressed = [], released = [];
        keys.onKeyPressed.Add(pressed.Add);
        keys.onKeyReleased.Add(released.Add);
        return (keys, pressed, released);
    }

    /// <summary>In front lie white keys alone, further back black ones between them.</summary>
    [Theory]
    [InlineData("grand", 2.4f, 1)]
    [InlineData("grand", 8, 1)]
    [InlineData("grand", 8, 0.5f)]
    [InlineData("toy", 2.4f, 1)]
    [InlineData("toy", 7, 0.5f)]
    public void Whoever_walks_along_a_piano_plays_every_key_once(string piano, float fromFront, float speed)
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new MusicRoom());
        game.Pad(0);
        game.Step(1);
        var (keys, pressed, _) = Listen(piano);
        var start = keys.Transform.ToWorld(new(keys.Keys[4].Transform.LocalPosition.X, 1, -fromFront));
        PlayerManager.MainPlayer!.Respawn(start, Quaternion.Identity);
        game.Step(0.5f);
        game.AimAt(start - new Vector3(60, 1, 0));
        game.Pad(0).Stick(0, speed);
        game.Step(0.4f);
        pressed.Clear();
        game.Step(3);
        int first = pressed[0], last = pressed[^1];
        Assert.InRange(last - first, 8, 60);
        Assert.Equal(
            keys.Keys.Where(key => key.Number >= first && key.Number <= last && !(fromFront < 4 && key.IsBlack))
                .Select(static key => key.Number),
            pressed);
    }

    [Fact]
    public void A_dropped_apple_and_a_thread_each_hold_one_key()
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new MusicRoom());
        game.Pad(0);
        game.Step(1);
        var (keys, pressed, released) = Listen("toy");
        var apple = Scenes.FindNamed("apple")!.Get<RigidBody>()!;
        apple.Teleport(keys.Keys[12].Transform.ToWorld(new(0, 4, 8)), Quaternion.Identity);
        game.Step(2);
        Assert.Equal([13], pressed);
        game.AimAt(keys.Keys[19].Transform.ToWorld(new(0, 0, 9)));
        game.Pad(0).Press("rightTrigger");
        game.Step(1);
        Assert.Equal([13, 20], pressed);
        Assert.Empty(released);
        game.Pad(0).Release("rightTrigger");
        apple.Teleport(new(0, 1, -70), Quaternion.Identity);
        game.Step(1);
        Assert.Equal([13, 20], released.Order());
        Assert.Equal([13, 20], pressed);
    }

    [Fact]
    public void A_key_comes_up_again_when_what_lay_on_it_vanishes()
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new MusicRoom());
        game.Pad(0);
        game.Step(1);
        var (keys, pressed, released) = Listen("toy");
        var apple = Scenes.FindNamed("apple")!.Get<RigidBody>()!;
        apple.Teleport(keys.Keys[12].Transform.ToWorld(new(0, 4, 8)), Quaternion.Identity);
        game.Step(2);
        Assert.Equal([13], pressed);
        apple.Object.Destroy();
        game.Step(1);
        Assert.Equal([13], released);
    }
}
