using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Skeinvale.Engine;

/// <summary>
/// Parts what was pressed into each other: the walls of one cup through those of the next, a basket's into the floor, a toy wagon's between floor
/// and ramp. Each piece would push its own way, against the others and ever harder, until things fly about or shake for ever.
/// </summary>
internal sealed class TangleFilter(PhysicsWorld world) : INarrowPhaseFilter
{
    /// <summary>Units. In deeper than this, a thin wall may have come through to the other side.</summary>
    const float Deep = 0.1f;

    /// <summary>As deep counts whatever is tangled, so that it parts at three units a second.</summary>
    const float Parting = 0.07f;

    /// <summary>Until they touch no more, all pieces push the second this way and the first the other. No way: they let each other through.</summary>
    sealed record Tangle(object One, SolverBody Two, JVector? Way)
    {
        public long Seen { get; set; }
    }

    readonly SeamFilter seams = new();
    readonly List<Tangle> tangles = [];
    readonly List<(object One, SolverBody Two, JVector Push)> deep = [];

    public bool Filter(RigidBodyShape a, RigidBodyShape b, ref JVector pointA, ref JVector pointB, ref JVector normal, ref float depth)
    {
        // A mesh that stands has no inside: it lets out what got behind it.
        if (a is FaceSolid || b is FaceSolid) return seams.Filter(a, b, ref pointA, ref pointB, ref normal, ref depth);
        if (tangles.Count == 0 && depth <= Deep) return true;

        object one = PartOf((Solid)a), two = PartOf((Solid)b);
        bool isTurned = two is Solid || (one is SolverBody first && first.Moving!.Number > ((SolverBody)two).Moving!.Number);
        if (isTurned) (one, two) = (two, one);
        if (Find(one, two) is { } tangle)
        {
            tangle.Seen = world.Tick;
            if (tangle.Way is not { } way) return false;
            normal = isTurned ? -way : way;
            depth = Parting;
            JVector middle = (pointA + pointB) * 0.5f, half = normal * (Parting / 2);
            (pointA, pointB) = (middle + half, middle - half);
        }
        else if (depth > Deep) deep.Add((one, (SolverBody)two, isTurned ? -normal : normal));
        return true;
    }

    /// <summary>What moves is tangled as a whole; of what stands, each solid by itself.</summary>
    static object PartOf(Solid it) => it.Owner.Home! is { Moving.IsKinematic: false } moving ? moving : it;

    Tangle? Find(object one, object two)
    {
        foreach (var it in tangles)
            if (it.One == one && it.Two == two) return it;
        return null;
    }

    /// <summary>After every solver step: what is deep in things that push it to and fro is tangled.</summary>
    public void AfterStep()
    {
        if (tangles.Count > 0) tangles.RemoveAll(it => it.Seen < world.Tick - 1);
        for (int i = 1; i < deep.Count; i++)
            for (int k = 0; k < i; k++)
                if (deep[i].Two == deep[k].Two && deep[i].Push * deep[k].Push < -0.3f) Tie(deep[i].One, deep[k].One, deep[i].Two);
        deep.Clear();
    }

    void Tie(object one, object other, SolverBody thing)
    {
        if (one == other) Tie(one, thing, one is Solid wall ? WayToMiddle(wall, thing) : ShortestWay((SolverBody)one, thing));
        // Between two walls that leave no room for it, the smaller one gives in: the larger may be the room's own. But nobody walks through a wall.
        else if (one is Solid a && other is Solid b && !thing.Moving!.IsHeld) Tie(LengthOf(a) < LengthOf(b) ? a : b, thing, null);
    }

    static float LengthOf(Solid it) => (it.WorldBoundingBox.Max - it.WorldBoundingBox.Min).Length();

    void Tie(object one, SolverBody two, JVector? way)
    {
        if (Find(one, two) != null) return;
        tangles.Add(new Tangle(one, two, way) { Seen = world.Tick });
        var other = one is Solid wall ? wall.RigidBody : ((SolverBody)one).Inner;
        foreach (var contact in two.Inner.Contacts)
            if (contact.Body1 == other || contact.Body2 == other) world.Solver.Remove(contact);
    }

    /// <summary>To the side of a wall on which most of it is: the middle of a thing never gets through.</summary>
    static JVector WayToMiddle(Solid wall, SolverBody thing)
    {
        ref var pose = ref wall.RigidBody.Data;
        wall.Distance(JVector.ConjugatedTransform(thing.Inner.Position - pose.Position, pose.Orientation).ToGame(), out var way);
        return JVector.Transform(way.ToSolver(), pose.Orientation);
    }

    /// <summary>Along a side of one of them, where they are apart soonest.</summary>
    static JVector ShortestWay(SolverBody one, SolverBody two)
    {
        var (best, least) = (JVector.UnitY, float.MaxValue);
        foreach (var body in (ReadOnlySpan<SolverBody>)[one, two])
            for (int i = 0; i < 6; i++)
            {
                var way = JMatrix.CreateFromQuaternion(body.Inner.Orientation).GetColumn(i / 2) * (i % 2 * 2 - 1);
                float far = ReachOf(one, way) + ReachOf(two, -way);
                if (far < least) (best, least) = (way, far);
            }
        return best;
    }

    static float ReachOf(SolverBody body, JVector way)
    {
        var local = JVector.ConjugatedTransform(way, body.Inner.Orientation);
        float most = float.MinValue;
        foreach (var shape in body.Inner.Shapes)
        {
            shape.SupportMap(local, out var far);
            most = MathF.Max(most, far * local);
        }
        return most + body.Inner.Position * way;
    }
}
