using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Skeinvale.Engine;

/// <summary>
/// Parts things that were pressed into each other: the walls of one cup through those of the next, a basket's into the floor. Each piece would
/// push its own way, against the others and ever harder, until both fly about for ever. So all push one way, until nothing touches any more.
/// </summary>
internal sealed class TangleFilter(PhysicsWorld world) : INarrowPhaseFilter
{
    /// <summary>Units. In deeper than this, a thin wall may have come through to the other side.</summary>
    const float Deep = 0.1f;

    /// <summary>As deep counts whatever is tangled, so that it parts at three units a second.</summary>
    const float Parting = 0.07f;

    /// <summary>The second is pushed this way, the first the other.</summary>
    sealed record Tangle(SolverBody One, SolverBody Two, JVector Way)
    {
        public long Seen { get; set; }
    }

    readonly SeamFilter seams = new();
    readonly List<Tangle> tangles = [];
    readonly List<(SolverBody One, SolverBody Two, JVector Push)> deep = [];

    public bool Filter(RigidBodyShape a, RigidBodyShape b, ref JVector pointA, ref JVector pointB, ref JVector normal, ref float depth)
    {
        // A mesh that stands has no inside: it lets out what got behind it.
        if (a is FaceSolid || b is FaceSolid) return seams.Filter(a, b, ref pointA, ref pointB, ref normal, ref depth);
        SolverBody one = ((Solid)a).Owner.Home!, two = ((Solid)b).Owner.Home!;
        bool isTurned = NumberOf(one) > NumberOf(two);
        if (isTurned) (one, two) = (two, one);
        if (Find(one, two) is { } tangle)
        {
            tangle.Seen = world.Tick;
            normal = isTurned ? -tangle.Way : tangle.Way;
            depth = Parting;
            JVector middle = (pointA + pointB) * 0.5f, half = normal * (Parting / 2);
            (pointA, pointB) = (middle + half, middle - half);
        }
        else if (depth > Deep) deep.Add((one, two, isTurned ? -normal : normal));
        return true;
    }

    static uint NumberOf(SolverBody it) => it.Moving?.Number ?? it.Standing!.Number;

    Tangle? Find(SolverBody one, SolverBody two)
    {
        foreach (var it in tangles)
            if (it.One == one && it.Two == two) return it;
        return null;
    }

    /// <summary>After every solver step: what is deep in something that pushes it to and fro is tangled.</summary>
    public void AfterStep()
    {
        if (tangles.Count > 0) tangles.RemoveAll(it => it.Seen < world.Tick - 1);
        for (int i = 1; i < deep.Count; i++)
            for (int k = 0; k < i; k++)
                if (deep[i].One == deep[k].One && deep[i].Two == deep[k].Two && deep[i].Push * deep[k].Push < -0.3f) Tie(deep[i].One, deep[i].Two);
        deep.Clear();
    }

    void Tie(SolverBody one, SolverBody two)
    {
        if (Find(one, two) != null) return;
        tangles.Add(new Tangle(one, two, ShortestWay(one, two)) { Seen = world.Tick });
        foreach (var contact in one.Inner.Contacts)
            if (contact.Body1 == two.Inner || contact.Body2 == two.Inner) world.Solver.Remove(contact);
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
