using Jitter2.Collision;

namespace Skeinvale.Engine;

/// <summary>Decides which pieces meet: by layer, by what a collider excludes, by joints. Triggers only take note.</summary>
internal sealed class MeetingFilter(TriggerBook triggers, uint[] layers) : IBroadPhaseFilter
{
    public bool Filter(IDynamicTreeProxy first, IDynamicTreeProxy second)
    {
        var (a, b) = ((Solid)first, (Solid)second);
        SolverBody one = a.Owner.Home!, two = b.Owner.Home!;
        if ((one.Moving == null && two.Moving == null) || (!one.IsAwake && !two.IsAwake)) return false;
        if (!Meet(a.Owner, b.Owner, layers)) return false;
        if (a.Owner.IsTrigger || b.Owner.IsTrigger)
        {
            triggers.Meet(a, b);
            return false;
        }
        return one.Apart.Count == 0 || !one.Apart.Contains(two);
    }

    public static bool Meet(Collider a, Collider b, uint[] layers)
    {
        int one = a.Object.Layer, two = b.Object.Layer;
        return (layers[one] >> two & 1) != 0 && !a.ExcludedLayers.Has(two) && !b.ExcludedLayers.Has(one);
    }
}
