namespace Skeinvale.Game.Tests;

/// <summary>What has knobs and switches, and no cord.</summary>
public sealed class MachineTests : IDisposable
{
    readonly HeadlessGame game = new(new SkeinvaleGame(), new KitchenScene());

    public MachineTests() => game.Step(0.5f);

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_dishwasher_gets_its_plates_clean_turns_its_knob_back_and_stops_at_once_when_somebody_else_does()
    {
        var machine = Scenes.Find<Dishwasher>()!;
        var plates = Scenes.FindNamed("dishwasher things")!.GetAllBelow<CleanableObject>();
        Assert.Equal(3, plates.Count(static plate => !plate.IsCleaned));

        machine.knob.TurnTo(1);
        game.Step(4);
        Assert.Equal((Dishwasher.DishwasherState.Cleaning, true), (machine.State, machine.cleaningArea.IsCleaning));
        Assert.True(machine.sprayArmHingeJoints[0].Angle > 180);
        machine.knob.TurnTo(0);
        game.Step(0.1f);
        Assert.Equal((Dishwasher.DishwasherState.SlowingDown, false), (machine.State, machine.cleaningArea.IsCleaning));
        float left = plates.Max(static plate => plate.DirtAmount);
        game.Step(4);
        Assert.Equal((Dishwasher.DishwasherState.Off, left), (machine.State, plates.Max(static plate => plate.DirtAmount)));

        machine.knob.TurnTo(1);
        game.Step(17);
        Assert.DoesNotContain(plates, static plate => !plate.IsCleaned);
        Assert.Equal((Dishwasher.DishwasherState.Off, 0), (machine.State, MathF.Round(machine.knob.Value(), 1)));
    }

    [Fact]
    public void Holding_a_button_of_the_ceiling_fan_speeds_it_up_in_steps()
    {
        var fan = Scenes.Find<CeilingFan>()!;
        fan.SetSpeed(0.25f);
        var button = Scenes.FindNamed("faster")!.Get<WeightButton>()!.button.Object.Get<RigidBody>()!;
        // Somebody leans against it for a second.
        for (int i = 0; i < 60; i++)
        {
            button.Push(-button.Transform.Up * 60);
            game.StepFrames();
        }
        Assert.Equal((true, 50 + 4 * 25), (fan.IsOn, fan.Speed));
        game.Step(4);
        Assert.Equal(150, fan.Speed);
        Assert.InRange(MathF.Abs(fan.joint.Object.Get<RigidBody>()!.AngularVelocity.Y), 1.8f, 2.8f);
    }

    [Fact]
    public void Switches_light_the_lamps_and_each_half_of_the_kitchen()
    {
        var dome = Scenes.Find<KitchenLight>()!.Object.Get<Light>()!;
        var lamp = Scenes.FindNamed("lamp 1")!.Get<HangingLamp>()!;
        Assert.Equal((0, true), (dome.Intensity, lamp.lightRay!.IsActive));
        foreach (var (name, light, ray) in ((string, float, bool)[])
            [("ceiling light switch 1", 0.5f, true), ("ceiling light switch 2", 1, true), ("lamp switch", 1, false),
                ("ceiling light switch 1", 0.5f, false), ("lamp switch", 0.5f, true)
            ])
        {
            // A thread pulls at its stick.
            var stick = Scenes.FindNamed(name)!.Get<SwitchLever>()!.lever.Object.Get<MovableObject>()!;
            stick.MainWebAttached(0);
            game.Step(0.5f);
            stick.MainWebReleased(0);
            game.Step(0.5f);
            Assert.Equal((light, ray), (dome.Intensity, lamp.lightRay.IsActive));
        }
    }
}
