namespace Skeinvale.Engine;

/// <summary>
/// What moves a joint by itself: a motor that keeps a speed, or a spring towards a target. Hinges count speed and target in degrees.
/// </summary>
/// <param name="Speed">A motor's, per second.</param>
/// <param name="MaxForce">At most this; for a spring 0 is no limit.</param>
/// <param name="Spring">Force for each unit, or torque for each radian, away from the target.</param>
/// <param name="Damper">Force against each unit, or torque against each radian, per second.</param>
/// <param name="Target">Where the spring rests.</param>
public readonly record struct JointDrive(float Speed = 0, float MaxForce = 0, float Spring = 0, float Damper = 0, float Target = 0)
{
    internal bool IsSpring => Spring > 0 || Damper > 0;
    internal bool IsMotor => !IsSpring && MaxForce > 0;
    internal bool IsLike(JointDrive other) => IsSpring == other.IsSpring && IsMotor == other.IsMotor;
    internal float Strength => IsSpring && MaxForce <= 0 ? float.PositiveInfinity : MaxForce;

    // The solver's way of saying "force = spring * way + damper * speed", solved without ever overshooting.
    internal float Softness => 1 / (Damper + PhysicsWorld.SubstepSeconds * Spring);
    internal float Pull => PhysicsWorld.StepSeconds * Spring * Softness;
}
