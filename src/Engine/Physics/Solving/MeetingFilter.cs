using Jitter2.Collision;
using Jitter2.Dynamics;

namespace Skeinvale.Engine;

/// <summary>Decides which pieces meet: by layer, by what a collider excludes, by joints. Triggers only take note.</summary>
internal sealed class MeetingFilter(PhysicsWorld world, uint[] layers) : IBroadPhaseFilter
{
    /// <summary>
    /// True in the last three of a tick's four solver steps. What rests on each other then keeps the contact points it has:
    /// finding them anew is half the work of a heap.
    /// </summary>
    public bool IsBetween { get; set; }

    public bool Filter(IDynamicTreeProxy first, IDynamicTreeProxy second)
    {
        var (a, b) = ((Solid)first, (Solid)second);
        SolverBody one = a.Owner.Home!, two = b.Owner.Home!;
        if ((one.Moving == null && two.Moving == null) || (!one.IsAwake && !two.IsAwake)) return false;
        if (!Meet(a.Owner, b.Owner, layers)) return false;
        if (a.Owner.IsTrigger || b.Owner.IsTrigger)
        {
            world.Triggers.Meet(a, b);
            return false;
        }
        if (one.Apart.Count > 0 && one.Apart.Contains(two)) return false;
        return !IsBetween || !one.IsSlow || !two.IsSlow || !IsTouching(a, b);
    }

    bool IsTouching(Solid a, Solid b)
    {
        var (first, second) = a.ShapeId < b.ShapeId ? (a.ShapeId, b.ShapeId) : (b.ShapeId, a.ShapeId);
        return world.Solver.GetArbiter(first, second, out var contact)
            && (contact.Handle.Data.UsageMask & ContactData.MaskContactAll) != 0;
    }

    public static bool Meet(Collider a, Collider b, uint[] layers)
    {
        int one = a.Object.Layer, two = b.Object.Layer;
        return (layers[one] >> two & 1) != 0 && !a.ExcludedLayers.Has(two) && !b.ExcludedLayers.Has(one);
    }
}
