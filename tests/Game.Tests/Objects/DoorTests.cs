namespace Skeinvale.Game.Tests;

public sealed class DoorTests : IDisposable
{
    readonly HeadlessGame game = new(new SkeinvaleGame(), new Showroom());

    public DoorTests() => game.Step(0.5f);
    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("cupboard", 35, 160)]
    [InlineData("fridge", 100, 400)]
    [InlineData("room door", 200, 600)]
    [InlineData("drawers", 12, 60)]
    public void What_opens_creaks_with_its_speed_and_shuts_as_loudly_as_it_is_slammed(string name, float gently, float hard)
    {
        var slow = OpenAndShut(name, gently);
        var fast = OpenAndShut(name, hard);
        Assert.InRange(slow.Creak, 0.01f, fast.Creak / 2);
        Assert.InRange(slow.Shut, 0.01f, fast.Shut / 2);
        Assert.False(Sound(name, "_move").IsPlaying, "it creaks at rest");
    }

    [Fact]
    public void A_shut_door_that_trembles_is_silent_and_so_is_one_torn_off()
    {
        var door = Part("cupboard");
        for (int i = 0; i < 120; i++)
        {
            Push(door, i / 6 % 2 == 0 ? 120 : -120);
            game.StepFrames();
            Assert.False(Sound("cupboard", "_move").IsPlaying || Sound("cupboard", "_shut").IsPlaying,
                $"heard at {door.Object.Get<HingeJoint>()!.Angle} degrees");
        }

        for (int i = 0; i < 60; i++) Step(door, 60);
        Assert.True(Sound("cupboard", "_move").IsPlaying);
        door.Object.Get<HingeJoint>()!.Destroy();
        Step(door, 60);
        Assert.True(door.AngularVelocity.Length() > 0.3f);
        Assert.False(Sound("cupboard", "_move").IsPlaying);
    }

    [Fact]
    public void A_door_flung_open_stays_open()
    {
        var door = Part("cupboard");
        var hinge = door.Object.Get<HingeJoint>()!;
        for (int i = 0; i < 300 && hinge.Angle > hinge.MinAngle + 10; i++) Step(door, 120);
        Assert.InRange(hinge.Angle, hinge.MinAngle - 10, hinge.MinAngle + 10);
        game.Step(3);
        Assert.InRange(hinge.Angle, hinge.MinAngle - 5, hinge.MinAngle + 45);
    }

    [Fact]
    public void A_handle_counts_one_try_a_press()
    {
        int tries = 0;
        AchievementEvents.OnTryToOpenDoor.Add(() => tries++);
        var handle = Scenes.FindNamed("room door")!.GetAllBelow<DoorHandle>().Single();
        for (int press = 1; press <= 2; press++)
        {
            for (int i = 0; i < 60; i++)
            {
                handle.Object.Get<RigidBody>()!.PushAt(new(0, -40, 0), handle.Transform.ToWorld(new(-6, 0, 3)));      // a spider sits on it
                game.StepFrames();
            }
            Assert.Equal((press, true), (tries, handle.IsDown));
            game.Step(1);
            Assert.Equal((press, false), (tries, handle.IsDown));
        }
    }

    (float Creak, float Shut) OpenAndShut(string name, float force)
    {
        var part = Part(name);
        float creak = 0;
        for (int i = 0; i < 40; i++)
        {
            Step(part, force);
            if (Sound(name, "_move").IsPlaying) creak = MathF.Max(creak, Sound(name, "_move").Get("velocity"));
        }
        var shut = Sound(name, "_shut");
        for (int i = 0; i < 600 && !shut.IsPlaying; i++) Step(part, -force);
        Assert.True(shut.IsPlaying, "it does not shut");
        game.StepUntil(() => part.IsAsleep);
        return (creak, shut.Get("volume"));
    }

    void Step(RigidBody part, float force)
    {
        Push(part, force);
        game.StepFrames();
    }

    static void Push(RigidBody part, float force) => part.PushAt(part.Transform.Forward * force,
        part.Object.Get<HingeJoint>() == null ? part.WorldCenterOfMass : part.Transform.ToWorld(new(12, 5, 1)));

    static RigidBody Part(string name) => Scenes.FindNamed(name)!.GetBelow<RigidBody>()!;
    static SoundEmitter Sound(string name, string end) =>
        Part(name).Object.GetAllBelow<SoundEmitter>().First(sound => sound.Path.EndsWith(end, StringComparison.Ordinal));

    sealed class Showroom : SceneScript
    {
        public override void Build(Stage stage)
        {
            stage.Add(Shell.Floor(300, 90), "floor");
            stage.Add(Cabinets.Cupboard(16, 15, 11), "cupboard", new(-80, 0, 0));
            stage.Add(FridgeTemplate.In(), "fridge", new(-40, 0, 0));
            stage.Add(Doors.Room(), "room door", new(20, 0, 0));
            stage.Add(Cabinets.Drawers(), "drawers", new(80, 0, 0));
        }
    }
}
