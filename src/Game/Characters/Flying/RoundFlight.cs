namespace Skeinvale;

/// <summary>
/// Flies after a point that goes round a closed way. The point waits for it, so that it cuts no corner. Switched off, both stay where they
/// are.
/// </summary>
public sealed class RoundFlight : Component, IPhysicsStep
{
    public SplineFollower followTarget = null!;         // its Share is the place to keep in a save
    public float splineFollowerSpeed = 60, flyFollowSpeed = 40;     // units per second
    public float patience = 2;                          // units that the point may be ahead
    public float haste = 1;                             // share of both speeds

    const float Creeps = 0.1f;      // of its speed: what is held up somewhere gets past it in the end

    RigidBody body = null!;

    protected override void Created() => body = Object.Get<RigidBody>()!;
    protected override void Disabled() => followTarget.Speed = 0;

    public void PhysicsStep()
    {
        var way = followTarget.Transform.Position - body.Position;
        float ahead = way.Length();
        followTarget.Speed = haste * splineFollowerSpeed * Math.Clamp(2 - ahead / patience, Creeps, 1);
        if (ahead < 0.001f) return;
        body.Velocity = way / ahead * MathF.Min(haste * flyFollowSpeed, ahead / Time.Step);
        body.AngularVelocity = default;
        body.Face(Turn.Look(way / ahead, Vector3.UnitY));
    }

    /// <param name="way">Closed, in the space of the flyer's parent.</param>
    public static RoundFlight Add(SceneObject to, Spline way, double share = 0)
    {
        var point = to.Transform.Parent!.Object.Add($"{to.Name}'s way").Add<SplineFollower>(it => (it.Path, it.Share) = (way, share));
        return to.Add<RoundFlight>(flight => flight.followTarget = point);
    }
}
