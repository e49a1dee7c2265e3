namespace Skeinvale.Game.Tests;

public sealed class ChainTests : IDisposable
{
    const float Length = 18, Half = Length / 4 / 2;

    readonly HeadlessGame game = new(new SkeinvaleGame(), new Hook());
    readonly IReadOnlyList<RigidBody> links = Scenes.Find<Chain>()!.Links;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Four_who_swing_on_a_lamp_neither_stretch_its_chain_nor_tear_it()
    {
        var riders = new List<RigidBody>();
        for (int i = 0; i < 4; i++) riders.Add(HangOn(links[3 - i % 2], i));
        float widest = 0;
        for (int frame = 0; frame < 600; frame++)
        {
            if (frame % 45 == 0)
                foreach (var rider in riders)
                    rider.Push(new Vector3(MathF.Sin(frame * 7), 0, MathF.Cos(frame * 5)) * 50, PushKind.VelocityChange);
            game.StepFrames();
            for (int i = 1; i < links.Count; i++)
                widest = MathF.Max(widest,
                    Vector3.Distance(links[i - 1].Transform.ToWorld(new(0, -Half, 0)), links[i].Transform.ToWorld(new(0, Half, 0))));
        }
        Assert.InRange(widest, 0, 0.1f);
    }

    [Fact]
    public void One_touch_wakes_the_whole_chain_and_ten_seconds_later_it_sleeps()
    {
        game.Step(1);
        Assert.All(links, static link => Assert.True(link.IsAsleep));
        var below = Scenes.FindNamed("shade")!.Get<RigidBody>()!;
        below.Push(new(8, 0, 0), PushKind.VelocityChange);
        below.Wake();
        game.Step(0.2f);
        Assert.All(links, static link => Assert.False(link.IsAsleep));
        game.Step(10);
        Assert.All(links, static link => Assert.True(link.IsAsleep));
    }

    [Fact]
    public void When_a_link_is_lost_so_is_what_hung_on_it_and_the_lamp_falls()
    {
        var shade = Scenes.FindNamed("shade")!;
        links[1].Object.Get<MovableObject>()!.DestroySafely();
        game.Step(3);
        Assert.Equal([true, false, false, false], links.Select(static link => link.IsAlive()));
        Assert.InRange(shade.Transform.Position.Y, 0, 20);
    }

    /// <summary>A later version of the game may hang the lamp on more links. Webs are saved under the names the old ones had.</summary>
    [Fact]
    public void A_chain_that_grew_a_link_since_it_was_saved_still_answers_to_its_old_names()
    {
        var chain = Scenes.Find<Chain>()!;
        var saved = chain.GetSaveData();
        saved.chainLinkSaveDataList = [new() { id = "first" }, new() { id = "second" }, new() { id = "third" }];
        chain.Initialize(saved);
        Assert.True(LevelSavingController.TryGetUniqueObjectById("third", out var third));
        Assert.Equal(links[2].Object, third);
        Assert.Equal(["first", "second", "third", UniqueID.Of(links[3])],
            chain.GetSaveData().chainLinkSaveDataList.Select(static link => link.id));
    }

    /// <summary>As heavy as a spider, on a line like a spider's.</summary>
    static RigidBody HangOn(RigidBody link, int number)
    {
        var rider = Scenes.FindNamed("hook")!.Add($"rider {number}", new(number * 6 - 9, -30, 0));
        rider.SolidBall(0.6f);
        var body = rider.Add<RigidBody>();
        rider.Add<SpringJoint>(line =>
            (line.Connected, line.ConnectedAnchor, line.Spring, line.Damper, line.MaxDistance) = (link, Vector3.Zero, 4, 2.5f, 4));
        return body;
    }

    sealed class Hook : SceneScript
    {
        public override void Build(Stage stage)
        {
            stage.Add(Shell.Floor(90, 90), "floor");
            stage.Root.Add("hook", new(0, 80, 0));
            stage.Add(Lamps.OnChain(Length), "lamp", new(0, 80, 0));
        }
    }
}
