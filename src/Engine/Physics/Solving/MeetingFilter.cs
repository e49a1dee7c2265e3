using Jitter2.Collision;
using Jitter2.Dynamics;

namespace Skeinvale.Engine;

/// <summary>Decides which pieces meet: by layer, by what a collider excludes, by joints. Triggers only take note.</summary>
internal sealed class MeetingFilter(PhysicsWorld world, uint[] layers) : IBroadPhaseFilter
{
    /// <summary>
    /// True in the last three of a tick's four solver steps. Slow things then keep the contact points they have and find no new ones:
    /// they get no further than a hundredth of a unit, and looking again would be half the work of a heap.
    /// </summary>
    public bool IsBetween { get; set; }

    public bool Filter(IDynamicTreeProxy first, IDynamicTreeProxy second)
    {
        var (a, b) = (Solid.Of(first), Solid.Of(second));
        SolverBody one = a.Owner.Home!, two = b.Owner.Home!;
        if (IsBetween && one.IsSlow && two.IsSlow) return false;
        if ((one.Moving == null && two.Moving == null) || (!one.IsAwake && !two.IsAwake)) return false;
        if (!Meet(a.Owner, b.Owner, layers)) return false;
        // What is followed all the way may be far from what it will meet.
        if (!one.Inner.EnableCcd && !two.Inner.EnableCcd && Solid.IsApart(a, b)) return false;
        if (a.Owner.IsTrigger || b.Owner.IsTrigger)
        {
            world.Triggers.Meet(a, b);
            return false;
        }
        return (one.Apart.Count == 0 || !one.Apart.Contains(two)) && !(IsAtRest(one) && IsAtRest(two) && HaveMet(a, b));
    }

    /// <summary>What stands counts as awake while ever more falls on it.</summary>
    static bool IsAtRest(SolverBody it) => it.Moving == null || !it.IsAwake;

    /// <summary>
    /// A sleeper keeps the contacts it has. The solver makes room for new ones by moving those of sleepers about: whoever wrote to one
    /// meanwhile, on another thread, would write into somebody else's.
    /// </summary>
    bool HaveMet(Solid a, Solid b) => world.Solver.GetArbiter(Math.Min(a.ShapeId, b.ShapeId), Math.Max(a.ShapeId, b.ShapeId), out _);

    public static bool Meet(Collider a, Collider b, uint[] layers)
    {
        int one = a.Object.Layer, two = b.Object.Layer;
        return (layers[one] >> two & 1) != 0 && !a.ExcludedLayers.Has(two) && !b.ExcludedLayers.Has(one);
    }
}
