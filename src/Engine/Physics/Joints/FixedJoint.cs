using Jitter2.Dynamics.Constraints;
using Body = Jitter2.Dynamics.RigidBody;

namespace Skeinvale.Engine;

/// <summary>A weld.</summary>
public sealed class FixedJoint : Joint
{
    PointConstraint point = null!;
    FixedAngle angle = null!;

    private protected override void Make(Jitter2.World solver, Body other, Body own, Vector3 at, Quaternion turn)
    {
        point = Point(solver, other, own, at.ToSolver());
        angle = Part<FixedAngle>(solver, other, own);
        angle.Initialize();
        angle.Softness = TurningGive;
    }

    private protected override (float Force, float Torque) Strain() => IsMade
        ? (point.Impulse.Length() * PerStep, angle.Impulse.Length() * PerStep) : default;
}
