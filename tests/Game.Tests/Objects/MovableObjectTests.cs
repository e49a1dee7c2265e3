namespace Skeinvale.Game.Tests;

public class MovableObjectTests
{
    sealed class Yard : SceneScript
    {
        public MovableObject chair = null!, door = null!, can = null!;
        public MoveSound wheels = null!;

        public override void Build(Stage stage)
        {
            stage.Add(Shell.Floor(120, 120), "floor");
            var seat = stage.Add(Tables.Chair(), "chair");
            stage.AddOn(seat, Crockery.Mug(), "mug", x: 3, z: 2);
            chair = seat.Object.Get<MovableObject>()!;
            door = stage.Root.Add("door", new(40, 0, 0)).SolidBlock(20, 40, 1).MakeLoose(20).Swings(Vector3.UnitY, -90, 90).Object
                .Get<MovableObject>()!;
            can = stage.Add(Pantry.Tin(), "can", new(-40, 0, 0)).Object.Get<MovableObject>()!;
            wheels = stage.Add(Toys.Engine(), "engine", new(-20, 0, 40)).Object.Get<MoveSound>()!;
        }
    }

    readonly Yard yard = new();

    [Fact]
    public void A_heavy_thing_parks_when_it_is_still_and_wakes_at_a_touch_but_a_door_is_never_parked()
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), yard);
        int woke = 0;
        yard.chair.OnWoke.Add(() => woke++);
        game.Step(seconds: 4);
        Assert.Equal((true, false, 0), (yard.chair.IsParked, yard.door.IsParked, woke));
        Crockery.Jug().Spawn(at: yard.chair.Transform.Position + new Vector3(-4, 30, 0));
        game.StepUntil(() => woke > 0, within: 2);
        game.StepUntil(() => yard.chair.IsParked, within: 6);
    }

    [Fact]
    public void Hard_knocks_sound_at_most_twice_a_second()
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), yard);
        game.Step(seconds: 1);
        int knocks = 0, contacts = 0;
        yard.can.onCollisionEvent.Add(() => knocks++);
        yard.can.OnForwardCollisionCheck.Add(_ => contacts++);
        for (int i = 0; i < 10; i++)
        {
            yard.can.GetRigidbody()!.Teleport(new(-40, 4, 0), Quaternion.Identity);
            yard.can.GetRigidbody()!.Velocity = new(0, -30, 0);
            game.Step(seconds: 0.2f);
        }
        Assert.InRange(knocks, 3, 4);
        Assert.True(contacts >= 8);
    }

    [Fact]
    public void A_toy_engine_rolls_on_and_rattles_until_it_stands()
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), yard);
        game.Step(seconds: 1);
        var engine = yard.wheels.Object.Get<RigidBody>()!;
        var start = engine.Position;
        Assert.False(yard.wheels.moveSound!.IsPlaying);
        engine.Velocity = new(10, 0, 0);
        game.Step(seconds: 0.5f);
        Assert.True(yard.wheels.moveSound.IsPlaying);
        game.StepUntil(() => !yard.wheels.moveSound.IsPlaying, within: 8);
        Assert.InRange(engine.Position.X - start.X, 8, 30);
    }
}
