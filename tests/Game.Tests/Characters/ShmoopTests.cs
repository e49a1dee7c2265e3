namespace Skeinvale.Game.Tests;

public sealed class ShmoopTests : IDisposable
{
    readonly HeadlessGame game = new(new SkeinvaleGame(), new Playpen());
    readonly SceneObject shmoop;
    readonly RigidBody body;

    public ShmoopTests()
    {
        game.Pad(0);
        game.Step(seconds: 0.6f);
        (shmoop, body) = (Scenes.FindNamed("shmoop 2")!, Scenes.FindNamed("shmoop 2")!.Get<RigidBody>()!);
        PlayerManager.MainPlayer!.Respawn(new(-33, 0.8f, -9), Quaternion.Identity);
        game.Step(seconds: 0.6f);
    }

    public void Dispose() => game.Dispose();

    bool Stands => body.Transform.Up.Y > 0.95f && shmoop.GetBelow<ShmoopGroundTrigger>()!.IsGrounded;

    [Theory, InlineData("shmoop 2"), InlineData("big shmoop"), InlineData("bauble")]
    public void Hit_it_turns_a_somersault_finds_its_feet_and_naps_once_nobody_is_near(string name)
    {
        var (it, feet) = (Scenes.FindNamed(name)!.Get<RigidBody>()!, Scenes.FindNamed(name)!.GetBelow<ShmoopGroundTrigger>()!);
        var ball = Toys.Ball().Spawn(at: it.Position + new Vector3(-9, 1, 0));
        ball.Velocity = new(60, 0, 0);
        game.StepUntil(() => it.Transform.Up.Y < 0, within: 2);
        game.StepUntil(() => it.Transform.Up.Y > 0.95f && feet.IsGrounded, within: 4);
        PlayerManager.MainPlayer!.Respawn(new(60, 0.8f, -40), Quaternion.Identity);
        game.StepUntil(() => it.IsAsleep);
        Assert.True(it.Transform.Up.Y > 0.9f);
    }

    [Fact]
    public void It_trips_over_the_edge_of_a_rug_and_runs_on()
    {
        int lost = 0;
        shmoop.GetBelow<ShmoopGroundTrigger>()!.OnGroundExit.Add(() => lost++);
        body.Teleport(new(-33, 0.8f, 8), Quaternion.Identity);
        game.StepUntil(() => lost > 0);
        game.StepUntil(() => Stands, within: 2);
        float from = body.Position.Z;
        game.StepUntil(() => body.Position.Z > from + 2);
    }

    [Fact]
    public void Carried_on_a_back_it_wriggles_free_after_a_while()
    {
        var thing = shmoop.Get<MovableObject>()!;
        game.AimAt(body.WorldCenterOfMass);
        game.Pad(0).Press("rightTrigger");
        game.Step(seconds: 2);
        Assert.True(thing.IsActivelyHeld);
        Assert.InRange(Vector3.Distance(body.Position, PlayerManager.MainPlayer!.Rb.Position), 0, 5);
        game.StepUntil(() => !thing.IsActivelyHeld, within: 3);
        game.StepUntil(() => Stands && Vector3.Distance(body.Position, PlayerManager.MainPlayer.Rb.Position) > 8, within: 4);
    }
}
