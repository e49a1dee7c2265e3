using Jitter2.Collision;

namespace Skeinvale.Engine;

/// <summary>
/// A thread between two knots. It pulls like a damped spring, carries loose things and is met by casts, yet is no body of the solver:
/// hundreds of them cost next to nothing. Its object lies along it; triggers don't notice it.
/// </summary>
public sealed class Strand : Collider
{
    Knot? from, to;
    float spring = 10, damper = 3.333f, slack, radius = 0.3f;

    internal StrandNet? Net { get; private set; }
    /// <summary>Where the net keeps it; less than 0: not yet, or an end is missing.</summary>
    internal int Place { get; set; } = -1;

    public Knot? From { get => from; set => Change(ref from, value); }
    public Knot? To { get => to; set => Change(ref to, value); }

    public float Spring { get => spring; set => Change(ref spring, value); }
    public float Damper { get => damper; set => Change(ref damper, value); }
    /// <summary>Only when longer than this it pulls.</summary>
    public float MaxDistance { get => slack; set => Change(ref slack, value); }
    public float Radius { get => radius; set => Change(ref radius, value); }

    /// <summary>Both ends are there.</summary>
    internal bool IsWhole => from is { Net: not null } && to is { Net: not null };

    public Vector3 Start => from?.Position ?? Transform.Position;
    public Vector3 End => to?.Position ?? Transform.Position;

    public float Length => Vector3.Distance(Start, End);

    public Vector3 VelocityAt(Vector3 point) => Vector3.Lerp(from?.Velocity ?? default, to?.Velocity ?? default, ShareAt(point));

    /// <summary>Loads it for the next physics step: what stands on it weighs on both knots.</summary>
    public void PushAt(Vector3 force, Vector3 point)
    {
        if (Place >= 0) Net?.Load(this, force, ShareAt(point));
    }

    float ShareAt(Vector3 point) => StrandNet.ShareAt(Start, End, point);

    void Change<T>(ref T what, T value)
    {
        if (EqualityComparer<T>.Default.Equals(what, value)) return;
        Net?.WakeEnds(this);
        what = value;
        Net?.WakeEnds(this);
    }

    public override Vector3 ClosestPoint(Vector3 point)
    {
        var onAxis = Vector3.Lerp(Start, End, ShareAt(point));
        var away = point - onAxis;
        float length = away.Length();
        return length <= radius ? point : onAxis + away * (radius / length);
    }

    public override Box Bounds
    {
        get
        {
            Vector3 a = Start, b = End, wide = new(radius);
            return Box.Between(Vector3.Min(a, b) - wide, Vector3.Max(a, b) + wide);
        }
    }

    internal override void Attach()
    {
        if (Net != null) return;
        Net = World!.Strands;
        Net.Add(this);
    }

    private protected override void Detach()
    {
        Net?.Remove(this);
        Net = null;
    }

    internal override void LayerChanged() => Net?.Changed();

    private protected override Solid[] Make() => [];
    private protected override void Fit(Solid[] solids, in Placement at) { }

    internal bool Overlaps<T>(in T shape, Vector3 at, Quaternion turned) where T : ISupportMappable
    {
        Vector3 a = Start, b = End;
        var own = SupportPrimitives.CreateCapsule(radius, Vector3.Distance(a, b) / 2);
        return NarrowPhase.Overlap(shape, own, turned.ToSolver(), Turn.FromTo(Vector3.UnitY, b - a).ToSolver(), at.ToSolver(),
            ((a + b) / 2).ToSolver());
    }
}
