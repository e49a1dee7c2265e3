using System.Runtime.InteropServices;

namespace Skeinvale.Engine;

/// <summary>
/// The bodies inside its object's triggers. A cup has nine solids: it is in from the first that enters until the last has left.
/// What is destroyed is forgotten.
/// </summary>
public sealed class BodiesInside : Component, ITriggers
{
    readonly List<(Touch Touch, RigidBody Body)> solids = [];
    readonly List<RigidBody> bodies = [];

    public readonly Signal<RigidBody> onEntered = new(), onLeft = new();

    /// <summary>Those of an area's object; whatever else works there shares them.</summary>
    public static BodiesInside Of(Component area) => area.Object.Get<BodiesInside>() ?? area.Object.Add<BodiesInside>();

    /// <summary>In the order they came; good until the next body comes or leaves.</summary>
    public ReadOnlySpan<RigidBody> Bodies
    {
        get
        {
            Forget();
            return CollectionsMarshal.AsSpan(bodies);
        }
    }

    void ITriggers.TriggerEntered(in Touch touch)
    {
        if (touch.Other.IsTrigger || touch.Other.Body is not { } body) return;
        solids.Add((touch, body));
        if (bodies.Contains(body)) return;
        bodies.Add(body);
        onEntered.Raise(body);
    }

    void ITriggers.TriggerLeft(in Touch touch)
    {
        for (int i = 0; i < solids.Count; i++)
        {
            var (known, body) = solids[i];
            if (known != touch) continue;
            solids.RemoveAt(i);
            if (!IsIn(body) && bodies.Remove(body) && body.IsAlive()) onLeft.Raise(body);
            return;
        }
    }

    // Switched off, the whole area is empty: who is still there enters again later.
    protected override void Disabled()
    {
        solids.Clear();
        bodies.Clear();
    }

    void Forget()
    {
        int before = solids.Count;
        for (int i = before - 1; i >= 0; i--)
            if (solids[i] is var (touch, body) && (touch.Own.IsDead || touch.Other.IsDead || body.IsDead)) solids.RemoveAt(i);
        if (solids.Count == before) return;
        for (int i = bodies.Count - 1; i >= 0; i--)
            if (!IsIn(bodies[i])) bodies.RemoveAt(i);
    }

    bool IsIn(RigidBody body)
    {
        foreach (var solid in solids)
            if (solid.Body == body) return true;
        return false;
    }
}
