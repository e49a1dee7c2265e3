namespace Skeinvale.Game.Tests;

/// <summary>What belongs in one place of a machine, and in no other.</summary>
public sealed class PlugTests : IDisposable
{
    readonly HeadlessGame game = new(new SkeinvaleGame(), new Kitchenette());

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("large plug", "drain", true)]
    [InlineData("large plug", "overflow hole", false)]
    [InlineData("small plug", "overflow hole", true)]
    [InlineData("small plug", "drain", false)]
    [InlineData("lemon", "drain", false)]
    public void Each_hole_of_a_sink_takes_its_own_plug(string thing, string hole, bool fits)
    {
        var socket = Scenes.FindNamed(hole)!.GetBelow<MagneticLock>()!;
        Bring(thing, socket);
        Assert.Equal(fits, socket.State == MagneticLock.MagneticLockState.Locked);
    }

    [Fact]
    public void A_knob_that_came_off_clicks_back_onto_its_peg_and_lights_its_ring_again()
    {
        var (peg, knob) = (Scenes.FindNamed("peg")!.Get<MagneticLock>()!, Scenes.FindNamed("knob 1")!.Get<HingeJoint>()!);
        int lit = -1;
        Scenes.Find<GasStove>()!.onAreaTurnedOn.Add(ring => lit = ring);
        game.Step(1);
        Bring("knob 1", peg);
        game.Step(1);
        knob.TurnTo(1);
        game.Step(0.5f);
        Assert.Equal(0, lit);
        Assert.InRange(Vector3.Distance(peg.Transform.Position, knob.Transform.Position), 0, 0.1f);
    }

    [Theory]
    [InlineData("runs into it", "plug", "", 0.5f, true)]
    [InlineData("pulls at its cord", "plug", "link 2", 0.5f, false)]
    [InlineData("drags its machine on and on", "plug", "", 3, false)]
    [InlineData("walks on and on against the sink's", "large plug", "", 3, true)]
    [InlineData("pulls at the sink's", "large plug", "large plug", 0.5f, false)]
    public void A_plug_comes_out_only_for_who_wants_it_out(string who, string thing, string pulled, float seconds, bool holds)
    {
        game.Step(1);
        Bring("large plug", Scenes.FindNamed("drain")!.GetBelow<MagneticLock>()!);
        var plug = Scenes.FindNamed(thing)!;
        if (pulled != "") Scenes.FindNamed(pulled)!.Get<MovableObject>()!.MainWebAttached(0);
        for (int i = 0; i < 60 * seconds; i++)
        {
            plug.Get<RigidBody>()!.Push(plug.Transform.Forward * 800);
            game.StepFrames();
        }
        Assert.True(holds == plug.Get<MagneticObject>()!.IsLocked, who);
    }

    [Fact]
    public void Who_brings_a_plug_by_its_cord_lets_go_of_it()
    {
        game.Pad(0);
        var (socket, link) = (Scenes.FindNamed("socket")!.GetBelow<MagneticLock>()!, Scenes.FindNamed("link 2")!);
        socket.DisableMagneticLock();
        game.Step(1.5f);
        PlayerManager.MainPlayer!.Respawn(link.Transform.Position + new Vector3(9, 0, 3), Quaternion.Identity);
        game.Step(0.5f);
        game.AimAt(link.Transform.Position);
        game.Pad(0).Press("rightTrigger");
        game.Step(0.3f);
        Assert.True(link.Get<MovableObject>()!.MainWebIsAttached);
        socket.EnableMagneticLock();
        Bring("plug", socket);
        Assert.True(Scenes.FindNamed("plug")!.Get<MagneticObject>()!.IsLocked);
        Assert.False(link.Get<MovableObject>()!.MainWebIsAttached);
    }

    void Bring(string thing, MagneticLock socket)
    {
        var body = Scenes.FindNamed(thing)!.Get<RigidBody>()!;
        body.Teleport(socket.Transform.Position + socket.Transform.Up * 1.5f, socket.Transform.Rotation * Turn.Angles(10, 40, 0));
        (body.Velocity, body.AngularVelocity) = (default, default);
        game.Step(0.5f);
    }

    sealed class Kitchenette : SceneScript
    {
        public override void Build(Stage stage)
        {
            stage.Add(Shell.Floor(190, 90), "floor");
            stage.Add(SinkTemplate.In(), "sink", new(-40, 0, 0));
            SinkTemplate.Fit(stage.Root, "drain", stage.Add(SinkTemplate.Plug(), "large plug", new(-10, 0, 0)));
            SinkTemplate.Fit(stage.Root, "overflow hole", stage.Add(SinkTemplate.Plug(size: 0.7f), "small plug", new(0, 0, 0)));
            stage.Add(Fruit.Lemon(), "lemon", new(10, 0, 0));
            PowerCords.Lay(stage, "cord",
                stage.Add(Cookware.Kettle(), "kettle", new(80, 0, 0)),
                new(0, 2, -5), Palette.Cream,
                stage.Add(WallThings.Socket(), "socket", new(80, 5, -20)),
                new Vector3(80, 0, -10));
            Level.AddEssentials(stage, LevelMusic.Kitchen, (new(90, 0.2f, 30), 0));
            var cooker = stage.Add(CookerTemplate.In(), "cooker", new(40, 0, 0)).Object;
            cooker.GetAllBelow<HingeJoint>().Find(static it => it.Object.Name == "knob 1")!.ComeOff(new(5, 0, 20));
        }
    }
}
