namespace Skeinvale.Game.Tests;

public sealed class LightAndSaucerTests : IDisposable
{
    readonly HeadlessGame game = new(new SkeinvaleGame(), new HobbyRoomScene());

    static BodyMovement Spider => PlayerManager.MainPlayer!;

    public LightAndSaucerTests()
    {
        game.Pad(0);
        game.Step(0.5f);
    }

    public void Dispose() => game.Dispose();

    /// <summary>Roughly: their feet click.</summary>
    [Fact]
    public void Three_mirrors_turned_right_make_ten_glasses_hum_until_something_stands_in_the_way()
    {
        var beam = Scenes.Find<LaserBeam>()!;
        int Humming() => Scenes.FindAll<HummingGlass>().Count(static glass => glass.Hums);
        Assert.Equal(0, Humming());
        float[] right = [135, 45, 315];
        for (int i = 0; i < right.Length; i++)
        {
            var mirror = Scenes.FindNamed($"turning mirror {i + 1}")!.GetBelow<TurningMirror>()!.Object.Get<RigidBody>()!;
            mirror.Teleport(mirror.Position, Turn.About(Vector3.UnitY, right[i] + 5));
        }
        game.Step(1);
        Assert.Equal(10, Humming());
        var wool = Scenes.FindNamed("wool 1")!.Get<RigidBody>()!;
        wool.Teleport(Vector3.Lerp(beam.Segments[0].StartPoint, beam.Segments[0].EndPoint, 0.5f) - new Vector3(0, 4, 0), wool.Rotation);
        wool.IsKinematic = true;
        game.Step(0.1f);
        Assert.Equal((0, 1), (Humming(), beam.Segments.Length));
        game.Step(5);
        Assert.True(wool.Object.Get<BurnableObject>()!.IsBurned);
    }

    [Fact]
    public void A_core_towed_at_a_walk_arrives_and_three_lift_the_saucer()
    {
        var saucer = Scenes.Find<RepairUFOHandler>()!;
        float onLegs = saucer.Transform.Position.Y;
        var generators = Scenes.FindAll<CoreGenerator>();
        foreach (var generator in generators)
        {
            var nest = saucer.coresReciver.Find(it => it.coreGenerator == generator)!;
            generator.OnWebButtonPressed();
            var core = generator.CurrentCore!;
            if (generator == generators[^1]) Tow(core, nest.Transform.Position);
            else core.Object.Get<RigidBody>()!.Teleport(nest.Transform.Position + new Vector3(0, 5, 0), Quaternion.Identity);
            game.StepUntil(() => core.IsLocked, within: 2);
            game.Step(0.1f);
            Assert.Null(generator.CurrentCore);
        }
        Assert.True(saucer.IsRepaired);
        game.Step(6);
        Assert.InRange(saucer.Transform.Position.Y, onLegs + 4, onLegs + 8);
    }

    void Tow(UFOCore core, Vector3 nest)
    {
        Spider.Respawn(core.Transform.Position + new Vector3(-14, -4.5f, -10), Quaternion.Identity);
        PlayerManager.MainCameraRig!.OnRespawn();
        game.Step(1);
        game.AimAt(core.Transform.Position);
        game.Pad(0).Press("rightTrigger");
        var goal = nest + new Vector3(-5, 0, -3);
        var roundTheCastle = new Vector3(-64, 0, 62);      // of stones on the floor, and round the table's leg
        game.StepUntil(() =>
        {
            var eye = PlayerManager.MainCameraRig!.MainCamera.Transform;
            var way = ((Spider.Transform.Position.X > -60 ? roundTheCastle : goal) - Spider.Transform.Position) with { Y = 0 };
            way = way.Length() < 2 ? default : Turn.Unit(way);
            game.Pad(0).Stick(Vector3.Dot(way, Turn.Unit(eye.Right with { Y = 0 })),
                Vector3.Dot(way, Turn.Unit(eye.Forward with { Y = 0 })));
            return core.IsLocked;
        }, within: 40);
        game.Pad(0).Stick(0, 0);
        game.Pad(0).Release("rightTrigger");
    }

    [Theory]
    [InlineData(12, false)]
    [InlineData(18, true)]
    public void A_core_bursts_when_it_is_knocked_too_hard_and_the_wheel_makes_another(float speed, bool bursts)
    {
        var generator = Scenes.FindAll<CoreGenerator>()[0];
        generator.OnWebButtonPressed();
        var core = generator.CurrentCore!.Object.Get<RigidBody>()!;
        core.Teleport(new(80, 12, 60), Quaternion.Identity);
        core.LinearDamping = 0;
        core.Velocity = new(0, -speed, 0);
        game.Step(2);
        Assert.Equal(bursts, generator.CurrentCore == null);
        generator.wheel.AngularVelocity = Vector3.Transform(new(0, 0, 8), generator.wheel.Rotation);
        game.StepUntil(
            () => generator.CurrentCore is { } next && Vector3.Distance(next.Transform.Position, generator.spawnPoint.Position) < 3,
            within: 3);
    }
}
