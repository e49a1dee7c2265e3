using Body = Jitter2.Dynamics.RigidBody;

namespace Skeinvale.Engine;

/// <summary>A line or a strut: pulls beyond its longest, pushes within its shortest, and is slack between.</summary>
public sealed class SpringJoint : Joint
{
    float spring = 10, damper = 1, minDistance, maxDistance;
    SpringConstraint? line;

    /// <summary>Force for each unit beyond.</summary>
    public float Spring { get => spring; set { spring = value; Changed(); } }
    /// <summary>Force against each unit per second.</summary>
    public float Damper { get => damper; set { damper = value; Changed(); } }
    public float MinDistance { get => minDistance; set { minDistance = value; Changed(); } }
    public float MaxDistance { get => maxDistance; set { maxDistance = value; Changed(); } }

    /// <summary>From anchor to anchor.</summary>
    public float Distance => IsMade ? line!.Length : 0;

    private protected override void Make(Jitter2.World solver, Body other, Body own, Vector3 at, Quaternion turn)
    {
        line = Part<SpringConstraint>(solver, other, own);
        line.SetAnchors((at.ToSolver() - other.Position, other.Orientation), (at.ToSolver() - own.Position, own.Orientation));
        line.Set(spring, damper, minDistance, maxDistance);
    }

    void Changed()
    {
        if (!IsMade) return;
        line!.Set(spring, damper, minDistance, maxDistance);
        Wake();
    }

    private protected override bool MoveAnchors(Vector3 other, Vector3 own)
    {
        line!.SetLocalAnchors(other.ToSolver(), own.ToSolver());
        return true;
    }

    private protected override (float Force, float Torque) Strain() => IsMade ? (MathF.Abs(line!.Impulse) * PerStep, 0) : default;
}
