namespace Skeinvale;

/// <summary>
/// Lets what swings tire of it: it rubs where it hangs. That takes so many units per second off each second, and the air a share.
/// A wild swing hardly feels it, a tired one stops.
/// </summary>
public sealed class SwingBrake : Component, IPhysicsStep
{
    public float rubbing = 5.5f;

    const float Tired = 1.6f, Air = 0.3f;

    readonly List<(RigidBody Body, Joint Hook, float Drag, float TurningDrag)> hung = [];

    public void Add(RigidBody body) => hung.Add((body, body.Object.Get<Joint>()!, body.LinearDamping, body.AngularDamping));

    public void PhysicsStep()
    {
        float fastest = 0;
        bool isAsleep = true;
        foreach (var (body, _, _, _) in hung)
        {
            if (body.IsAsleep) continue;
            isAsleep = false;
            fastest = MathF.Max(fastest, body.Velocity.Length());
        }
        if (isAsleep) return;
        float drag = Air + rubbing / (Tired + fastest);
        for (int i = hung.Count - 1; i >= 0; i--)
        {
            var (body, hook, free, freeTurning) = hung[i];
            bool isHung = hook.IsAlive();
            // Both: a body that turns less than it moves would tear at its hook.
            (body.LinearDamping, body.AngularDamping) = isHung ? (free + drag, freeTurning + drag) : (free, freeTurning);
            if (!isHung) hung.RemoveAt(i);
        }
    }
}
