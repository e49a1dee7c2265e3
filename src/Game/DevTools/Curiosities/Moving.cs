using System.Globalization;

namespace Skeinvale;

/// <summary>Always goes the same way, whatever stands there.</summary>
public sealed class ConstantVelocity : Component, IPhysicsStep
{
    public Vector3 constantVelocity;

    RigidBody rb = null!;

    protected override void FirstFrame() => rb = Object.Get<RigidBody>()!;

    public void PhysicsStep() => rb.Velocity = constantVelocity;
}

/// <summary>Turns head over heels.</summary>
public sealed class RotationTest : Component, IFrame
{
    public float rotationSpeed = 90;        // degrees a second

    public void Frame() => Transform.LocalRotation *= Turn.About(Vector3.UnitX, rotationSpeed * Time.Delta);
}

/// <summary>Writes down how fast it goes, whenever that changes.</summary>
public sealed class TrainSpeed : Component, IFrame
{
    RigidBody rb = null!;
    Vector3 told = new(-1);

    protected override void FirstFrame() => rb = Object.Get<RigidBody>()!;

    public void Frame()
    {
        var now = Vector3.Round(rb.Velocity);
        if (now == told) return;
        told = now;
        Log.Info(string.Create(CultureInfo.InvariantCulture, $"train speed: {now}"));
    }
}
