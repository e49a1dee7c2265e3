namespace Skeinvale.Game.Tests;

public sealed class SocketTests : IDisposable
{
    readonly HeadlessGame game = new(new SkeinvaleGame(), new Workbench());
    readonly MagneticLock socket = Scenes.Find<MagneticLock>()!;
    readonly MagneticObject plug = Scenes.Find<MagneticObject>()!;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_plug_slides_into_its_socket_is_held_and_comes_out_when_pulled_hard()
    {
        BringNear();
        game.Step(0.4f);
        Assert.Equal(MagneticLock.MagneticLockState.Locked, socket.State);
        game.Step(1);
        Assert.InRange(Vector3.Distance(socket.Transform.Position, plug.MagneticAnchors[0].Position), 0, 0.1f);

        for (int i = 0; i < 10; i++)
        {
            plug.GetRigidbody().Push(new Vector3(0, 0, 600));
            game.StepFrames();
        }
        Assert.Equal(MagneticLock.MagneticLockState.Cooldown, socket.State);
        BringNear();
        game.Step(0.5f);
        Assert.False(plug.IsLocked, "it was caught again at once");
        game.Step(1);
        BringNear();
        game.Step(0.5f);
        Assert.True(plug.IsLocked);
    }

    [Fact]
    public void A_socket_that_moves_on_while_something_slides_into_it_holds_it_in_its_place()
    {
        BringNear();
        game.Step(0.1f);
        socket.Transform.Position += new Vector3(0, 2, 0);
        game.Step(0.5f);
        Assert.True(plug.IsLocked);
        Assert.InRange(Vector3.Distance(socket.Transform.Position, plug.MagneticAnchors[0].Position), 0, 0.1f);
    }

    [Theory]
    [InlineData(0.1f)]
    [InlineData(0.5f)]
    public void What_is_destroyed_in_a_socket_or_on_its_way_leaves_it_free(float after)
    {
        BringNear();
        game.Step(after);
        Assert.NotEqual(MagneticLock.MagneticLockState.Free, socket.State);
        plug.Object.Destroy();
        game.Step(1.5f);
        Assert.Equal(MagneticLock.MagneticLockState.Free, socket.State);
    }

    [Fact]
    public void Who_finds_it_hard_has_twice_the_reach_at_once()
    {
        plug.GetRigidbody().UseGravity = false;
        plug.GetRigidbody().Teleport(socket.Transform.Position + new Vector3(0, 0, 1.5f), socket.Transform.Rotation);
        game.Step(0.5f);
        Assert.False(plug.IsLocked);
        Settings.EasyMagneticLock.Set(true);
        game.Step(0.5f);
        Assert.True(plug.IsLocked);
    }

    void BringNear()
    {
        plug.GetRigidbody().Teleport(socket.Transform.Position + new Vector3(0, 0, 0.8f), socket.Transform.Rotation);
        (plug.GetRigidbody().Velocity, plug.GetRigidbody().AngularVelocity) = (default, default);
    }

    sealed class Workbench : SceneScript
    {
        public override void Build(Stage stage)
        {
            stage.Add(Shell.Floor(90, 90), "floor");
            var socket = stage.Root.Add("socket", new(0, 10, 0));
            socket.Add<UniqueID>();
            socket.Add<SphereCollider>(reach => (reach.IsTrigger, reach.Radius) = (true, 3));
            socket.Add<MagneticLock>(it =>
                (it.objectType, it.distanceThreshold, it.angleThreshold, it.breakForce) = (MagneticObjectType.PowerPlug, 1, 25, 400));
            var plug = stage.Add(Fruit.Lemon(), "plug", new(0, 3, 0)).Object;
            var anchor = plug.Add("anchor").Transform;
            plug.Add<MagneticObject>(it => (it.objectType, it.magneticAnchors) = (MagneticObjectType.PowerPlug, [anchor]));
        }
    }
}
