namespace Skeinvale.Engine.Tests;

public class JointTests
{
    sealed class Pusher : Component, IPhysicsStep
    {
        public RigidBody body = null!;
        public Vector3 push, twist;
        public void PhysicsStep()
        {
            body.Push(push);
            body.Twist(twist);
        }
    }

    static Pusher Push(RigidBody body, Vector3 push = default, Vector3 twist = default) =>
        body.Object.Add<Pusher>(pusher => (pusher.body, pusher.push, pusher.twist) = (body, push, twist));

    [Theory]
    [InlineData(1, 45)]
    [InlineData(-1, -45)]
    public void A_heavy_door_stops_at_its_limits_and_its_hinge_reads_the_angle(float way, float stop)
    {
        HingeJoint hinge = null!;
        RigidBody door = null!;
        using var game = PhysicsRoom.Start(stage =>
        {
            door = stage.Root.Box("door", new(5, 10, 0), new(10, 18, 0.5f), mass: 20);
            hinge = door.Object.Add<HingeJoint>(it => (it.Anchor, it.MinAngle, it.MaxAngle) = (new(-5, 0, 0), -45, 45));
        });
        Push(door, twist: new(0, 4000 * way, 0));
        game.Step(2);
        Assert.InRange(hinge.Angle, stop - 0.5f, stop + 0.5f);
        Assert.InRange(Turn.Between(Vector3.UnitX, door.Transform.Right, Vector3.UnitY), stop - 0.5f, stop + 0.5f);
        Assert.InRange(door.Position.Y, 9.95f, 10.05f);
    }

    /// <summary>What is stuck in a door must not load it like a spring: that would fling whoever stands on it.</summary>
    [Fact]
    public void A_jammed_door_never_bursts_open()
    {
        RigidBody door = null!;
        using var game = PhysicsRoom.Start(stage =>
        {
            door = stage.Root.Box("door", new(8, 9, 0), new(16, 18, 1.1f), mass: 20, static body => body.AngularDamping = 1.5f);
            door.Object.Add<HingeJoint>(it => (it.Anchor, it.MinAngle, it.MaxAngle) = (new(-8, -9, 0), -115, 0));
            stage.Root.Wall("beam in its way", new(1, 17, 4), new(1, 2.6f, 10));
        });
        float fastest = 0;
        for (int frame = 0; frame < 1200; frame++)
        {
            if (frame % 60 == 0) door.PushAt(new(0, 0, frame % 180 < 60 ? -40 : 40), new(12, 9, 0), PushKind.Impulse);
            game.StepFrames();
            fastest = MathF.Max(fastest, door.AngularVelocity.Length());
        }
        Assert.InRange(fastest, 0, 2);
    }

    [Fact]
    public void A_knob_counts_its_turns_and_stops_after_two()
    {
        HingeJoint hinge = null!;
        using var game = PhysicsRoom.Start(stage => hinge = stage.Root.Box("knob", new(0, 10, 0), Vector3.One)
            .Object.Add<HingeJoint>(it => (it.Axis, it.MinAngle, it.MaxAngle) = (Vector3.UnitZ, 0, 720)));
        hinge.Drive = new JointDrive(Speed: 400, MaxForce: 100);
        game.Step(1);
        Assert.InRange(hinge.Angle, 350, 410);
        game.Step(2);
        Assert.InRange(hinge.Angle, 719, 721);
        hinge.Object.IsActive = false;
        game.Step(0.1f);
        hinge.Object.IsActive = true;
        game.Step(0.1f);
        Assert.InRange(hinge.Angle, 719, 721);
        hinge.Drive = new JointDrive(Speed: -400, MaxForce: 100);
        game.Step(3);
        Assert.InRange(hinge.Angle, -1, 1);
    }

    [Fact]
    public void A_drawer_slides_stops_and_stays_in_line()
    {
        RigidBody drawer = null!;
        using var game = PhysicsRoom.Start(stage =>
        {
            drawer = stage.Root.Box("drawer", new(0, 10, 0), new(6, 2, 6), mass: 2);
            drawer.Object.Add<ConfigurableJoint>(it => it.Z = new(0, 5));
        });
        var hand = Push(drawer, new(0, 0, 40));
        game.Step(2);
        Assert.InRange(drawer.Position.Z, 4.9f, 5.1f);
        hand.push = new(30, 0, -40);
        game.Step(2);
        Assert.InRange(Vector3.Distance(drawer.Position, new(0, 10, 0)), 0, 0.1f);
    }

    [Theory]
    [InlineData(1, 0)]
    [InlineData(0, -1)]       // it hangs straight down: no link gives way to the side
    public void A_chain_of_twenty_links_swings_without_stretching(float x, float y)
    {
        var along = new Vector3(x, y, 0);
        RigidBody[] links = [];
        using var game = PhysicsRoom.Start(stage =>
        {
            links =
            [
                .. Enumerable.Range(0, 20)
                    .Select(i => stage.Root.Box($"link {i}", new Vector3(0, 50, 0) + along * (i + 0.5f),
                        new Vector3(0.3f) + 0.6f * Vector3.Abs(along), mass: 0.1f))
            ];
            links[^1].Mass = 0.5f;
            for (int i = 0; i < links.Length; i++)
            {
                links[i].Object.Add<ConfigurableJoint>(it =>
                {
                    it.Connected = i == 0 ? null : links[i - 1];
                    it.Anchor = along * -0.5f;
                    it.TurnX = it.TurnY = it.TurnZ = AxisLimit.Free;
                });
            }
        });
        links[^1].Wake();
        float longest = 0;
        for (int frame = 0; frame < 300; frame++)
        {
            game.StepFrames();
            longest = MathF.Max(longest, Vector3.Distance(links[^1].Position, new(0, 50, 0)));
        }
        Assert.InRange(longest, 19, 19.7f);       // its last link hangs 19.5 from the hook
    }

    sealed class Breakage : Component, IJointBreak
    {
        public float force;
        public void JointBroke(Joint joint, float force) => this.force = force;
    }

    [Fact]
    public void A_weld_holds_up_to_its_force_then_breaks_and_tells_its_object()
    {
        RigidBody weight = null!;
        FixedJoint weld = null!;
        using var game = PhysicsRoom.Start(stage =>
        {
            weight = stage.Root.Box("weight", new(0, 10, 0), Vector3.One, mass: 2);
            weld = weight.Object.Add<FixedJoint>(it => it.BreakForce = 200);
        });
        var breakage = weight.Object.Add<Breakage>();
        var hand = Push(weight, new(0, -110, 0));
        game.Step(1);
        Assert.InRange(weld.Force, 189, 191);       // 80 of weight, 110 of pull
        // Something glued to it moves its balance, and the weld still sits where it was.
        weight.Object.Add("glued", new(3, 0, 0)).Add<BoxCollider>();
        game.Step(0.5f);
        Assert.InRange(Vector3.Distance(weight.Position, new(0, 10, 0)), 0, 0.02f);
        hand.push.Y = -130;
        game.Step(1);
        Assert.InRange(breakage.force, 200, 230);
        Assert.False(weld.IsAlive());
        Assert.InRange(weight.Position.Y, -2, 3);
    }

    [Theory]
    [InlineData(5, 10, 20, 28)]         // hangs 40 / 5 below its longest
    [InlineData(5000, 5, 20, 20.01)]
    public void A_spring_hangs_as_deep_as_its_strength_says(float strength, float damper, float longest, float hangs)
    {
        SpringJoint spring = null!;
        using var game = PhysicsRoom.Start(stage => spring = stage.Root.Box("spider", new(0, 50, 0), Vector3.One)
            .Object.Add<SpringJoint>(it =>
            {
                it.ConnectedAnchor = new(0, 60, 0);
                (it.Spring, it.Damper, it.MaxDistance) = (strength, damper, longest);
            }));
        game.Step(12);
        Assert.InRange(spring.Distance, hangs - 0.1f, hangs + 0.1f);
    }

    [Fact]
    public void Keys_and_levers_spring_back_and_tilts_stop_where_they_may()
    {
        RigidBody key = null!, lever = null!, stick = null!;
        HingeJoint hinge = null!;
        using var game = PhysicsRoom.Start(stage =>
        {
            RigidBody Floating(string name, float x) =>
                stage.Root.Box(name, new(x, 10, 0), Vector3.One, set: body => body.UseGravity = false);
            (key, lever, stick) = (Floating("key", 0), Floating("lever", 10), Floating("stick", 20));
            key.Object.Add<ConfigurableJoint>(it => (it.Y, it.SlideDrive) = (new(-2, 2), new(Spring: 100, Damper: 10)));
            hinge = lever.Object.Add<HingeJoint>(it => (it.Axis, it.Drive) = (Vector3.UnitX, new(Spring: 20, Damper: 5, Target: 30)));
            stick.Object.Add<ConfigurableJoint>(it => (it.TurnX, it.TurnY, it.TurnZ) = (new(-10, 20), new(-30, 40), new(-50, 60)));
            stick.AngularDamping = 5;
        });
        var finger = Push(key, new(0, -50, 0));
        Push(lever, twist: new(5, 0, 0));
        var hand = Push(stick, twist: new(0, 0, 30));
        game.Step(4);
        Assert.InRange(key.Position.Y, 9.49f, 9.51f);               // 50 against 100 a unit
        Assert.InRange(hinge.Angle, 44, 44.7f);                     // 5 against 20 a radian, beyond 30
        Assert.InRange(Turn.Between(Vector3.UnitX, stick.Transform.Right, Vector3.UnitZ), 58, 64);
        finger.push = default;
        hand.twist = new(0, 0, -30);
        game.Step(4);
        Assert.InRange(key.Position.Y, 9.99f, 10.01f);
        Assert.InRange(Turn.Between(Vector3.UnitX, stick.Transform.Right, Vector3.UnitZ), -54, -48);
    }
}
