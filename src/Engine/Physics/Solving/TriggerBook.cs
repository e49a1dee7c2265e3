using Jitter2.Collision;
using Jitter2.DataStructures;

namespace Skeinvale.Engine;

/// <summary>
/// Knows what is inside which trigger. What moves is found by the solver's own search; what was switched on, set elsewhere
/// or resized is looked up, because sleepers and standing things would not notice.
/// </summary>
internal sealed class TriggerBook(PhysicsWorld world)
{
    sealed class Overlap
    {
        public Collider A = null!, B = null!;
        public long Since, Seen;
        public bool IsInside;
    }

    struct Found(List<Solid> solids) : ISink<IDynamicTreeProxy>
    {
        public readonly void Add(in IDynamicTreeProxy proxy) => solids.Add((Solid)proxy);
    }

    readonly Dictionary<(uint, uint), Overlap> known = [];
    readonly List<Overlap> overlaps = [];
    readonly Stack<Overlap> spare = [];
    readonly List<(Collider A, Collider B, bool Entered)> news = [];
    readonly List<Collider> changed = [];
    readonly List<Solid> nearby = [];
    readonly uint[] layers = Layers.Meeting;

    public bool IsSilent { get; set; }

    public void Changed(Collider collider) => changed.Add(collider);

    /// <summary>Two pieces are near each other and at least one is a trigger's.</summary>
    public void Meet(Solid a, Solid b)
    {
        if (IsSilent) return;
        lock (known) Note(a, b);
    }

    void Note(Solid a, Solid b)
    {
        Collider one = a.Owner, two = b.Owner;
        if (one.Number > two.Number) (one, two) = (two, one);
        bool isKnown = known.TryGetValue((one.Number, two.Number), out var overlap);
        if (isKnown && overlap!.Seen == world.Tick) return;
        if (!a.Overlaps(b)) return;
        if (!isKnown)
        {
            if (!spare.TryPop(out overlap)) overlap = new Overlap();
            (overlap.A, overlap.B, overlap.Since, overlap.IsInside) = (one, two, world.Tick, false);
            known[(one.Number, two.Number)] = overlap;
            overlaps.Insert(PlaceOf(overlap), overlap);
        }
        overlap!.Seen = world.Tick;
    }

    /// <summary>After all older ones. Those of one step are found in any order, and told in the order the colliders came.</summary>
    int PlaceOf(Overlap it)
    {
        int at = overlaps.Count;
        while (at > 0 && overlaps[at - 1] is var other && other.Since == it.Since
            && (it.A.Number, it.B.Number).CompareTo((other.A.Number, other.B.Number)) < 0) at--;
        return at;
    }

    /// <summary>What was inside it, or it inside of, is told that it left.</summary>
    public void SwitchedOff(Collider collider)
    {
        for (int i = overlaps.Count - 1; i >= 0; i--)
        {
            var overlap = overlaps[i];
            if (overlap.A != collider && overlap.B != collider) continue;
            if (overlap.IsInside) news.Add((overlap.A, overlap.B, false));
            overlaps.RemoveAt(i);
            Forget(overlap);
        }
    }

    public void Report(long tick)
    {
        for (int i = 0; i < changed.Count; i++) Search(changed[i]);
        changed.Clear();

        int kept = 0;
        for (int i = 0; i < overlaps.Count; i++)
        {
            var overlap = overlaps[i];
            if (IsOver(overlap, tick)) Forget(overlap);
            else overlaps[kept++] = overlap;
        }
        overlaps.RemoveRange(kept, overlaps.Count - kept);

        // Only now, for who is told may switch off or destroy anything.
        for (int i = 0; i < news.Count; i++)
        {
            var (a, b, entered) = news[i];
            Tell(a, b, entered);
            Tell(b, a, entered);
        }
        news.Clear();
    }

    void Forget(Overlap overlap)
    {
        known.Remove((overlap.A.Number, overlap.B.Number));
        overlap.A = overlap.B = null!;
        spare.Push(overlap);
    }

    void Search(Collider collider)
    {
        if (collider.Home is not { IsAwake: false } home) return;       // the solver's own search sees the others
        foreach (var solid in collider.Solids)
        {
            nearby.Clear();
            var found = new Found(nearby);
            world.Solver.DynamicTree.Query(ref found, solid.WorldBoundingBox);
            foreach (var other in nearby)
            {
                if (!collider.IsTrigger && !other.Owner.IsTrigger) continue;
                if (other.Owner.Home == home || (home.Moving == null && other.Owner.Home!.Moving == null)) continue;
                if (MeetingFilter.Meet(collider, other.Owner, layers)) Meet(solid, other);
            }
        }
    }

    bool IsOver(Overlap overlap, long tick)
    {
        Collider a = overlap.A, b = overlap.B;
        if (a.IsDead || b.IsDead || a.Home == null || b.Home == null) return true;
        if (overlap.Seen == tick)
        {
            if (overlap.IsInside) return false;
            overlap.IsInside = true;
            news.Add((a, b, true));
            return false;
        }
        // Between sleepers nothing changes, unless the game changed it.
        if (a.Home.SearchedAt < tick && b.Home.SearchedAt < tick && a.ChangedAt < tick && b.ChangedAt < tick) return false;
        if (overlap.IsInside) news.Add((a, b, false));
        return true;
    }

    static void Tell(Collider own, Collider other, bool entered)
    {
        if (own.IsDead || other.IsDead) return;
        Tell(own.Object, own, other, entered);
        if (own.Body is { } body && body.Object != own.Object) Tell(body.Object, own, other, entered);
    }

    static void Tell(SceneObject it, Collider own, Collider other, bool entered)
    {
        var touch = new Touch(own, other);
        if (entered) it.Tell(touch, static (ITriggers listener, Touch touch) => listener.TriggerEntered(touch));
        else it.Tell(touch, static (ITriggers listener, Touch touch) => listener.TriggerLeft(touch));
    }
}
