using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Skeinvale.Engine;

/// <summary>
/// Gives contacts their grip and bounce, and tells the game of them once a pair of bodies, however many pieces and points they touch with.
/// The solver finds them in another order in every run, so they wait until all of a step are there and are taken in the order
/// their pieces were made.
/// </summary>
internal sealed class ContactBook
{
    /// <summary>Slower than this (units per second) nothing bounces, so that things come to rest.</summary>
    const float Bouncing = 1;

    sealed class Pair
    {
        public SolverBody A = null!, B = null!;
        public Collider ColliderA = null!, ColliderB = null!;
        public Vector3 Point, Normal, Velocity, TurningA, TurningB;
        public float Speed, Weight, Impulse;
        public long Seen;
        public bool IsTold, IsFollowed;
    }

    readonly record struct LateBounce(SolverBody A, SolverBody B, JVector Normal, float Speed);

    readonly Dictionary<(ulong, ulong), Pair> known = [];
    readonly List<Pair> pairs = [];
    readonly Stack<Pair> spare = [];
    readonly List<LateBounce> late = [];
    readonly List<Arbiter> begun = [];

    public bool IsSilent { get; set; }

    public void Clear()
    {
        known.Clear();
        pairs.Clear();
        begun.Clear();
    }

    /// <summary>Two pieces have met.</summary>
    public void Begin(Arbiter contact) => begun.Add(contact);

    /// <summary>All that met in this solver step are known, and nothing was solved yet.</summary>
    public void TakeBegun()
    {
        if (begun.Count == 0) return;
        begun.Sort(static (a, b) =>
        {
            ArbiterKey one = a.Handle.Data.Key, two = b.Handle.Data.Key;
            return one.Key1 != two.Key1 ? one.Key1.CompareTo(two.Key1) : one.Key2.CompareTo(two.Key2);
        });
        foreach (var contact in begun) Take(contact);
        begun.Clear();
    }

    void Take(Arbiter contact)
    {
        ref var data = ref contact.Handle.Data;
        SolverBody a = (SolverBody)contact.Body1.Tag!, b = (SolverBody)contact.Body2.Tag!;
        Collider one = ColliderOf(a, data.Key), two = ColliderOf(b, data.Key);
        data.Friction = PhysicsMaterial.FrictionOf(one.Material, two.Material);
        data.Restitution = PhysicsMaterial.BounceOf(one.Material, two.Material);
        if (data.Restitution > 0) Bounce(a, b, ref data);
        if (!IsSilent && (Listens(a.Object) || Listens(b.Object))) Note(a, b, one, two, ref data);
    }

    static Collider ColliderOf(SolverBody body, in ArbiterKey key)
    {
        if (body.Standing is { } standing) return standing;
        var shapes = body.Inner.Shapes;
        for (int i = 0; i < shapes.Count; i++)
            if (shapes[i].ShapeId == key.Key1 || shapes[i].ShapeId == key.Key2) return ((Solid)shapes[i]).Owner;
        throw new InvalidOperationException("A contact without its collider.");
    }

    // The solver has worked out the bounce before it tells of the contact, so it is put right here.
    void Bounce(SolverBody a, SolverBody b, ref ContactData data)
    {
        var point = data.Contact0;
        float approach = -JVector.Dot(SpeedAt(point, a, b), point.Normal);
        if (approach < Bouncing) return;
        float back = approach * data.Restitution;
        var gap = b.Inner.Position + point.RelativePosition2 - a.Inner.Position - point.RelativePosition1;
        if (JVector.Dot(gap, point.Normal) > 0)
        {
            late.Add(new LateBounce(a, b, point.Normal, back));
            return;
        }
        if ((data.UsageMask & ContactData.MaskContact0) != 0) data.Contact0.Bias = back;
        if ((data.UsageMask & ContactData.MaskContact1) != 0) data.Contact1.Bias = back;
        if ((data.UsageMask & ContactData.MaskContact2) != 0) data.Contact2.Bias = back;
        if ((data.UsageMask & ContactData.MaskContact3) != 0) data.Contact3.Bias = back;
    }

    /// <summary>After every solver step: what was too fast to touch within it has arrived now, and bounces.</summary>
    public void AfterStep()
    {
        foreach (var (a, b, normal, speed) in late)
        {
            ref RigidBodyData one = ref a.Inner.Data, two = ref b.Inner.Data;
            var (light, other) = (Lightness(a), Lightness(b));
            float missing = speed - JVector.Dot(two.Velocity - one.Velocity, normal);
            if (missing <= 0 || light + other <= 0) continue;
            var push = normal * (missing / (light + other));
            one.Velocity -= push * light;
            two.Velocity += push * other;
        }
        late.Clear();
    }

    /// <summary>The second body's speed at the point, seen from the first, as they came.</summary>
    static JVector SpeedAt(in ContactData.Contact point, SolverBody a, SolverBody b) =>
        b.Velocity + b.Spin % point.RelativePosition2 - a.Velocity - a.Spin % point.RelativePosition1;

    void Note(SolverBody a, SolverBody b, Collider one, Collider two, ref ContactData data)
    {
        var key = (a.Inner.RigidBodyId, b.Inner.RigidBodyId);
        if (key.Item1 > key.Item2) key = (key.Item2, key.Item1);
        if (!known.TryGetValue(key, out var pair))
        {
            pair = spare.TryPop(out var old) ? old : new Pair();
            (pair.A, pair.B, pair.Speed, pair.Impulse, pair.Seen, pair.IsTold) = (a, b, float.NegativeInfinity, 0, 0, false);
            // Hardly anybody wants to know in every step, and telling nobody took a twentieth of a crowded one.
            pair.IsFollowed = a.Object.Get<ILastingContacts>() != null || b.Object.Get<ILastingContacts>() != null;
            known[key] = pair;
            pairs.Add(pair);
        }
        if (pair.IsTold) return;
        // Of all that met in this step, the hardest blow is told.
        var velocity = SpeedAt(data.Contact0, a, b);
        float speed = -JVector.Dot(velocity, data.Contact0.Normal);
        if (speed <= pair.Speed) return;
        bool isTurned = pair.A != a;
        (pair.ColliderA, pair.ColliderB) = isTurned ? (two, one) : (one, two);
        pair.Point = (data.Body1.Data.Position + data.Contact0.RelativePosition1).ToGame();
        pair.Normal = data.Contact0.Normal.ToGame() * (isTurned ? -1 : 1);
        pair.Velocity = velocity.ToGame() * (isTurned ? -1 : 1);
        pair.Speed = speed;
        Vector3 turningA = (a.Spin % data.Contact0.RelativePosition1).ToGame(),
            turningB = (b.Spin % data.Contact0.RelativePosition2).ToGame();
        (pair.TurningA, pair.TurningB) = isTurned ? (turningB, turningA) : (turningA, turningB);
        float resistance = Lightness(a) + Lightness(b);
        pair.Weight = resistance > 0 ? (1 + data.Restitution) / resistance : 0;
    }

    static float Lightness(SolverBody body) => body.Moving is { IsKinematic: false } moving ? 1 / moving.Mass : 0;

    /// <summary>After a physics step: tells who began, stays and ended.</summary>
    public void Report(long tick)
    {
        int kept = 0;
        for (int i = 0; i < pairs.Count; i++)
        {
            var pair = pairs[i];
            if (IsOver(pair, tick))
            {
                known.Remove(KeyOf(pair));
                (pair.A, pair.B, pair.ColliderA, pair.ColliderB) = (null!, null!, null!, null!);
                spare.Push(pair);
            }
            else pairs[kept++] = pair;
        }
        pairs.RemoveRange(kept, pairs.Count - kept);
    }

    static (ulong, ulong) KeyOf(Pair pair)
    {
        ulong a = pair.A.Inner.RigidBodyId, b = pair.B.Inner.RigidBodyId;
        return a < b ? (a, b) : (b, a);
    }

    static bool IsOver(Pair pair, long tick)
    {
        bool isHere = pair.A.Inner.IsValid && pair.B.Inner.IsValid;
        if (pair.ColliderA.IsDead || pair.ColliderB.IsDead) return true;
        if (!pair.IsTold)
        {
            pair.IsTold = true;
            pair.Seen = tick;
            Tell(pair, Moment.Began);
            return false;
        }
        if (isHere && !pair.A.IsAwake && !pair.B.IsAwake) return false;
        if (isHere && Touching(pair, out float impulse))
        {
            pair.Seen = tick;
            pair.Impulse = impulse;
            if (pair.IsFollowed) Tell(pair, Moment.Stays);
            return false;
        }
        // What slides or trembles lets go for a moment and touches again: that is one contact.
        if (isHere && tick - pair.Seen < 2) return false;
        Tell(pair, Moment.Ended);
        return true;
    }

    static bool Touching(Pair pair, out float impulse)
    {
        double sum = 0;     // so exact that the order doesn't show
        bool found = false;
        var (from, to) = pair.A.Inner.Contacts.Count <= pair.B.Inner.Contacts.Count ? (pair.A, pair.B) : (pair.B, pair.A);
        foreach (var contact in from.Inner.Contacts)
        {
            if (contact.Body1 != to.Inner && contact.Body2 != to.Inner) continue;
            ref var data = ref contact.Handle.Data;
            if ((data.UsageMask & ContactData.MaskContactAll) == 0) continue;
            found = true;
            if ((data.UsageMask & ContactData.MaskContact0) != 0) sum += data.Contact0.Impulse;
            if ((data.UsageMask & ContactData.MaskContact1) != 0) sum += data.Contact1.Impulse;
            if ((data.UsageMask & ContactData.MaskContact2) != 0) sum += data.Contact2.Impulse;
            if ((data.UsageMask & ContactData.MaskContact3) != 0) sum += data.Contact3.Impulse;
        }
        impulse = (float)sum * PhysicsWorld.SolvesPerTick;      // the solver remembers only the last one
        return found;
    }

    enum Moment { Began, Stays, Ended }

    static void Tell(Pair pair, Moment moment)
    {
        Tell(pair.A.Object, Seen(pair, moment, pair.ColliderA, pair.ColliderB, -pair.Normal, -pair.Velocity, pair.TurningA), moment);
        Tell(pair.B.Object, Seen(pair, moment, pair.ColliderB, pair.ColliderA, pair.Normal, pair.Velocity, pair.TurningB), moment);
    }

    static Contact Seen(Pair pair, Moment moment, Collider own, Collider other, Vector3 normal, Vector3 velocity, Vector3 turning)
    {
        var approach = velocity - turning;
        float impulse = moment == Moment.Began ? pair.Weight * MathF.Max(0, -Vector3.Dot(approach, normal)) : pair.Impulse;
        return new Contact(own, other, pair.Point, normal, velocity, approach, impulse);
    }

    static void Tell(SceneObject it, in Contact contact, Moment moment)
    {
        if (moment == Moment.Began) it.Tell(contact, static (IContacts listener, Contact contact) => listener.ContactBegan(contact));
        else if (moment == Moment.Stays)
            it.Tell(contact, static (ILastingContacts listener, Contact contact) => listener.ContactStays(contact));
        else it.Tell(contact, static (IContacts listener, Contact contact) => listener.ContactEnded(contact));
    }

    static bool Listens(SceneObject it)
    {
        foreach (var component in it.Components)
            if (component is IContacts) return true;
        return false;
    }
}
