using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Skeinvale.Engine;

// What lies on threads. Only loose things that are awake look for threads, never the other way round.
internal sealed partial class StrandNet
{
    /// <summary>One point at which a thing and a thread touch.</summary>
    struct Touch
    {
        /// <summary>Where along the thread.</summary>
        public float Share;
        /// <summary>Seen from the thing: toward the thread, to the point, and how it holds on sideways.</summary>
        public Vector3 Normal, Arm, Grip;
        public float Gap, Press, Weight, SideWeight;
        public bool IsOn;
    }

    /// <summary>A piece of a thing near a thread. What lies flat on it needs two points.</summary>
    sealed class Pair
    {
        public Strand Strand = null!;
        public Solid Solid = null!;
        public SolverBody Body = null!;
        public Touch One, Two;
        public float Friction;
        /// <summary>From the body's middle to the solid's furthest point.</summary>
        public float Reach;
        /// <summary>How far both may still move before they need to be measured again.</summary>
        public float Room;
        public int A, B;

        public int Line => Strand.Place;
        public bool IsTouching => One.IsOn || Two.IsOn;
    }

    readonly Dictionary<(ulong Solid, uint Strand), Pair> known = [];
    readonly Stack<Pair> spare = [];
    List<Pair> near = [], before = [];
    /// <summary>Layers that any thread meets.</summary>
    uint meeting;

    /// <summary>Before a physics step: which loose things could reach which threads within it.</summary>
    void FindNear(List<RigidBody> bodies)
    {
        (near, before) = (before, near);
        near.Clear();
        foreach (var it in before)
        {
            // Sleepers stay where they lie.
            if (IsThere(it) && !it.Body.IsAwake && it.IsTouching) near.Add(it);
            else known[(it.Solid.ShapeId, it.Strand.Number)] = it;
        }
        foreach (var thing in bodies)
            if (thing is { IsKinematic: false, Solver: { IsAwake: true } body }) FindNear(body);
        foreach (var it in known.Values)
        {
            (it.Strand, it.Solid, it.Body) = (null!, null!, null!);
            spare.Push(it);
        }
        known.Clear();
    }

    static bool IsThere(Pair it) => it.Line >= 0 && it.Body.Inner.IsValid && it.Solid.RigidBody == it.Body.Inner;

    void FindNear(SolverBody body)
    {
        var reach = new Vector3(0.1f + body.Inner.Data.Velocity.Length() * Time.Step);
        foreach (var shape in body.Inner.Shapes)
        {
            var solid = (Solid)shape;
            if ((meeting >> solid.Owner.Object.Layer & 1) == 0 || solid.Owner.IsTrigger) continue;
            var box = solid.WorldBoundingBox;
            Vector3 min = box.Min.ToGame() - reach, max = box.Max.ToGame() + reach;
            foreach (int i in tree.Find(new StrandTree.Around(min, max)))
            {
                ref var line = ref lines[i];
                var wide = new Vector3(line.Radius);
                if (!Passes(nodes[line.A].At, nodes[line.B].At, min - wide, max + wide)) continue;
                // It doesn't lie on threads that are tied to it.
                if (nodes[line.A].Body == body || nodes[line.B].Body == body) continue;
                if (MeetingFilter.Meet(solid.Owner, strandAt[i], Layers.Meeting)) near.Add(PairOf(solid, body, strandAt[i]));
            }
        }
    }

    Pair PairOf(Solid solid, SolverBody body, Strand strand)
    {
        if (known.Remove((solid.ShapeId, strand.Number), out var it)) return it;
        if (!spare.TryPop(out it)) it = new Pair();
        (it.Strand, it.Solid, it.Body, it.One, it.Two, it.Room) = (strand, solid, body, default, default, 0);
        var box = solid.WorldBoundingBox;
        it.Reach = ((box.Max - box.Min).Length() + (box.Max + box.Min - body.Inner.Data.Position * 2).Length()) / 2;
        it.Friction = PhysicsMaterial.FrictionOf(solid.Owner.Material, strand.Material);
        return it;
    }

    static bool Passes(Vector3 a, Vector3 b, Vector3 min, Vector3 max)
    {
        var way = b - a;
        float from = 0, to = 1;
        for (int i = 0; i < 3; i++)
        {
            if (MathF.Abs(way[i]) < 1e-6f)
            {
                if (a[i] < min[i] || a[i] > max[i]) return false;
                continue;
            }
            float one = (min[i] - a[i]) / way[i], two = (max[i] - a[i]) / way[i];
            (from, to) = (MathF.Max(from, MathF.Min(one, two)), MathF.Min(to, MathF.Max(one, two)));
        }
        return from <= to;
    }

    /// <summary>What lay on a thread that is gone falls.</summary>
    void LetGo(Strand strand)
    {
        for (int i = near.Count - 1; i >= 0; i--)
        {
            if (near[i].Strand != strand) continue;
            if (near[i].Body.Inner.IsValid) near[i].Body.Wake();
            near.RemoveAt(i);
        }
    }

    /// <summary>Before each solver step: where exactly things touch threads.</summary>
    public void FindTouches(float step)
    {
        isWeighed = false;
        foreach (var it in near)
        {
            ref var line = ref lines[it.Line];
            (it.A, it.B) = (line.A, line.B);
            bool isAwake = it.Body.IsAwake;
            if (isAwake) Measure(it, line, step);
            it.Body.Trembles |= it.IsTouching;
            if (!it.IsTouching) continue;
            var web = webs[line.Web];
            if (isAwake && web.IsAsleep)
            {
                web.Wake();
                web.HasMoved = IsAwake = true;
            }
            if (isAwake || web.IsAsleep) continue;
            // A thing that sleeps on a thread wakes when the thread leaves it or shakes it.
            if (Vector3.Lerp(MotionOf(nodes[line.A]), MotionOf(nodes[line.B]), it.One.Share).LengthSquared() > 0.1f) it.Body.Wake();
        }
    }

    /// <summary>The middle of a thread as the solver's shapes are seen.</summary>
    readonly struct Axis(JVector a, JVector b) : ISupportMappable
    {
        public void SupportMap(in JVector direction, out JVector result) => result = direction * (b - a) > 0 ? b : a;
        public void GetCenter(out JVector point) => point = (a + b) * 0.5f;
    }

    void Measure(Pair it, in Line line, float step)
    {
        ref var data = ref it.Body.Inner.Data;
        ref Node one = ref nodes[line.A], two = ref nodes[line.B];
        // What was far a moment ago needs no exact answer, and what lies still keeps the one it has for a while.
        float moved = step * (data.Velocity.Length() + data.AngularVelocity.Length() * it.Reach
            + MathF.Max(one.Speed.Length(), two.Speed.Length()));
        it.Room -= moved;
        if (it.Room > 0) return;

        // Most are further off than the ball around the solid reaches.
        float reach = 0.05f + moved;
        var box = it.Solid.WorldBoundingBox;
        var middle = ((box.Min + box.Max) * 0.5f).ToGame();
        float apart = Vector3.Distance(middle,
            Vector3.Lerp(one.At, two.At, ShareAt(one.At, two.At, middle))) - (box.Max - box.Min).Length() / 2 - line.Radius;
        if (apart > reach)
        {
            it.One = it.Two = default;
            it.Room = apart - 0.05f;
            return;
        }

        var turn = data.Orientation.ToGame();
        var origin = data.Position.ToGame();
        Vector3 start = (one.At - origin).TurnedBack(turn), end = (two.At - origin).TurnedBack(turn), along = end - start;
        it.Room = 0.02f;
        if (!NarrowPhase.Distance(it.Solid, new Axis(start.ToSolver(), end.ToSolver()), JQuaternion.Identity, JVector.Zero,
            out _, out var onAxis, out var way, out float distance))
        {
            // The thread's very middle is inside: out by the way it came.
            if (it.One.IsOn) it.One.Gap = -line.Radius;
            if (it.Two.IsOn) it.Two.Gap = -line.Radius;
            return;
        }
        if (distance - line.Radius > reach)
        {
            it.One = it.Two = default;
            it.Room = distance - line.Radius - 0.05f;
            return;
        }
        // The answer is now one end and now the other of what lies flat, so each point keeps its place and its push.
        float share = ShareAt(start, end, onAxis.ToGame()), same = 0.3f / along.Length();
        bool isFirst = it.One.IsOn ? MathF.Abs(it.One.Share - share) <= same : !it.Two.IsOn || MathF.Abs(it.Two.Share - share) > same;
        ref var touch = ref isFirst ? ref it.One : ref it.Two;
        ref var other = ref isFirst ? ref it.Two : ref it.One;
        if (touch.IsOn && MathF.Abs(touch.Share - share) > same) touch = default;
        Set(ref touch, onAxis.ToGame(), way.ToGame(), distance, share, turn, line.Radius);
        if (!other.IsOn) return;
        var point = start + along * other.Share;
        float gap = it.Solid.Distance(point, out var side);
        if (gap - line.Radius > reach || gap <= 0 || MathF.Abs(other.Share - share) < same) other = default;
        else Set(ref other, point, side, gap, other.Share, turn, line.Radius);
    }

    static void Set(ref Touch touch, Vector3 point, Vector3 normal, float distance, float share, Quaternion turn, float radius)
    {
        (touch.IsOn, touch.Gap, touch.Share) = (true, distance - radius, share);
        touch.Normal = normal.Turned(turn);
        touch.Arm = (point - normal * distance).Turned(turn);
    }
}
