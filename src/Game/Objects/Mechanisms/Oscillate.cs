namespace Skeinvale;

/// <summary>Bobs up and down, whoever stands on it.</summary>
public sealed class Oscillate : Component, IPhysicsStep
{
    public float amplitude = 1, period = 1;     // units, seconds

    Vector3 startPosition;
    RigidBody? body;

    protected override void FirstFrame() => (startPosition, body) = (Transform.Position, Object.Get<RigidBody>());

    public void PhysicsStep()
    {
        var at = startPosition + new Vector3(0, amplitude * MathF.Sin(MathF.Tau / period * Time.Now), 0);
        if (body != null) body.MoveTo(at, body.Rotation);
        else Transform.Position = at;
    }
}
