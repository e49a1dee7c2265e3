using Jitter2;

namespace Skeinvale.Bench;

/// <summary>The physics library on its own, with as many steps, rounds and threads as the game asks of it.</summary>
static class BareWorld
{
    public const int Crowd = 150;       // awake bodies

    public static World New() =>
        new() { Gravity = new(0, -40, 0), SubstepCount = 2, SolverIterations = (4, 2), SolveMode = SolveMode.Deterministic };

    public static void Step(World world)
    {
        for (int i = 0; i < 4; i++) world.Step(Time.Step / 4, multiThread: world.RigidBodies.ActiveCount >= Crowd);
    }
}
