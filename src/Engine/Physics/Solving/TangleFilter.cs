using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;
using Body = Jitter2.Dynamics.RigidBody;

namespace Skeinvale.Engine;

/// <summary>
/// Parts what was pressed into each other: the walls of one cup through those of the next, a basket's into the floor, a toy wagon's between
/// floor and ramp. Each piece would push its own way, against the others and ever harder, until things fly about or shake for ever.
/// </summary>
internal sealed class TangleFilter(PhysicsWorld world) : INarrowPhaseFilter
{
    /// <summary>Units. In deeper than this, a thin wall may have come through to the other side.</summary>
    const float Deep = 0.1f;

    /// <summary>As deep counts whatever is tangled, so that it parts at three units a second.</summary>
    const float Parting = 0.07f;

    /// <summary>Until they touch no more, all pieces push the second this way and the first the other.</summary>
    /// <param name="GivesIn">A wall that does so only once the thing's middle is inside it.</param>
    sealed record Tangle(object One, SolverBody Two, JVector Way, bool GivesIn)
    {
        public long Seen { get; set; }
    }

    /// <summary>Two pieces that are deep in each other.</summary>
    readonly record struct Press(object One, SolverBody Two, JVector Push, ArbiterKey Pieces);

    readonly SeamFilter seams = new();
    readonly List<Tangle> tangles = [];
    readonly List<Press> deep = [];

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
            if (tangle.GivesIn && DistanceTo((Solid)one, (SolverBody)two, out _) > 0) return false;
            normal = isTurned ? -tangle.Way : tangle.Way;
            depth = Parting;
            JVector middle = (pointA + pointB) * 0.5f, half = normal * (Parting / 2);
            (pointA, pointB) = (middle + half, middle - half);
        }
        else if (depth > Deep)
        {
            lock (deep) deep.Add(new Press(one, (SolverBody)two, isTurned ? -normal : normal, new ArbiterKey(a.ShapeId, b.ShapeId)));
        }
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
        for (int i = tangles.Count - 1; i >= 0; i--)
            if (tangles[i].Seen < world.Tick - 1) tangles.RemoveAt(i);
        // The first two that press to and fro say how all will part, and they are found in any order.
        deep.Sort(static (a, b) => (a.Pieces.Key1, a.Pieces.Key2).CompareTo((b.Pieces.Key1, b.Pieces.Key2)));
        for (int i = 1; i < deep.Count; i++)
            for (int k = 0; k < i; k++)
                if (deep[i].Two == deep[k].Two && deep[i].Push * deep[k].Push < -0.3f) Tie(deep[i], deep[k]);
        deep.Clear();
    }

    void Tie(in Press a, in Press b)
    {
        if (a.One == b.One) Tie(a.One, a.Two, a.One is Solid wall ? WayToMiddle(wall, a.Two) : ShortestWay((SolverBody)a.One, a.Two));
        // Between two walls that leave no room for it, the smaller one gives in: the larger may be the room's own. But nobody walks through
        // a wall.
        else if (a.One is Solid one && b.One is Solid other && !a.Two.Moving!.IsHeld)
        {
            if (LengthOf(one) < LengthOf(other)) Tie(one, a.Two, WayOut(one, a.Two, b.Push), givesIn: true);
            else Tie(other, a.Two, WayOut(other, a.Two, a.Push), givesIn: true);
        }
    }

    static float LengthOf(Solid it) => (it.WorldBoundingBox.Max - it.WorldBoundingBox.Min).Length();

    void Tie(object one, SolverBody two, JVector way, bool givesIn = false)
    {
        if (Find(one, two) != null) return;
        tangles.Add(new Tangle(one, two, way, givesIn) { Seen = world.Tick });
        var other = one is Solid wall ? wall.RigidBody : ((SolverBody)one).Inner;
        foreach (var contact in two.Inner.Contacts)
            if (contact.Body1 == other || contact.Body2 == other) world.Solver.Remove(contact);
    }

    /// <summary>To the side of a wall on which most of it is: the middle of a thing never gets through.</summary>
    static JVector WayToMiddle(Solid wall, SolverBody thing)
    {
        DistanceTo(wall, thing, out var way);
        return JVector.Transform(way.ToSolver(), wall.RigidBody.Orientation);
    }

    /// <summary>From a wall to the middle of a thing.</summary>
    static float DistanceTo(Solid wall, SolverBody thing, out Vector3 way)
    {
        ref var pose = ref wall.RigidBody.Data;
        return wall.Distance(JVector.ConjugatedTransform(thing.Inner.Position - pose.Position, pose.Orientation).ToGame(), out way);
    }

    /// <summary>Along a side of one of them, where they are apart soonest, if their joints let either go there.</summary>
    static JVector ShortestWay(SolverBody one, SolverBody two)
    {
        var (best, least) = (JVector.UnitY, float.MaxValue);
        foreach (var body in (ReadOnlySpan<SolverBody>)[one, two])
            for (int i = 0; i < 6; i++)
            {
                var way = SideOf(body.Inner, i);
                float far = ReachOf(one, way) + ReachOf(two, -way);
                if (far < least && (HasRoom(one, -way, far) || HasRoom(two, way, far))) (best, least) = (way, far);
            }
        return best;
    }

    static bool HasRoom(SolverBody body, JVector way, float far) =>
        body.Moving!.Object.Get<Joint>()?.HasRoom(way.ToGame(), far) ?? true;

    /// <summary>Where a thing is out of a wall soonest, and not in the other one, which pushes it.</summary>
    static JVector WayOut(Solid wall, SolverBody thing, JVector push)
    {
        var (best, least) = (push, float.MaxValue);
        for (int i = 0; i < 6; i++)
        {
            var way = SideOf(wall.RigidBody, i);
            float far = ReachOf(wall, way) + ReachOf(thing, -way);
            if (way * push > -0.3f && far < least) (best, least) = (way, far);
        }
        return best;
    }

    static JVector SideOf(Body body, int index) =>
        JMatrix.CreateFromQuaternion(body.Orientation).GetColumn(index / 2) * (index % 2 * 2 - 1);

    static float ReachOf(SolverBody body, JVector way)
    {
        float most = float.MinValue;
        foreach (var shape in body.Inner.Shapes) most = MathF.Max(most, ReachOf((Solid)shape, way));
        return most;
    }

    static float ReachOf(Solid solid, JVector way)
    {
        ref var pose = ref solid.RigidBody.Data;
        var local = JVector.ConjugatedTransform(way, pose.Orientation);
        solid.SupportMap(local, out var far);
        return far * local + pose.Position * way;
    }
}
