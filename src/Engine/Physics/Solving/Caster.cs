using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Skeinvale.Engine;

/// <summary>Looks through the solver's tree for what a ray, a moving ball or a volume meets. Allocates nothing.</summary>
internal static class Caster
{
    /// <summary>Parts of the tree still to be looked through. Things added in a row make it deep for a while.</summary>
    const int UsuallyOpen = 128;

    /// <summary>With room for one hit the nearest, else the nearest of each collider.</summary>
    public static int Cast(PhysicsWorld world, Vector3 from, float radius, Vector3 direction, float distance, LayerMask mask, Span<Hit> hits)
    {
        direction = Turn.Unit(direction);
        if (hits.Length == 0 || direction == Vector3.Zero || !(distance > 0)) return 0;
        world.Settle();
        var tree = world.Solver.DynamicTree;
        var nodes = tree.Nodes;
        if (tree.Root == DynamicTree.NullNode) return 0;
        var inverse = new Vector3(Inverse(direction.X), Inverse(direction.Y), Inverse(direction.Z));
        Span<int> open = stackalloc int[UsuallyOpen];
        open[0] = tree.Root;
        int left = 1, count = 0;
        while (left > 0)
        {
            ref readonly var node = ref nodes[open[--left]];
            if (!IsOnWay(node.ExpandedBox, from, inverse, radius, distance)) continue;
            if (node.Proxy == null)
            {
                if (left + 2 > open.Length) open = Widened(open);
                open[left++] = node.Left;
                open[left++] = node.Right;
                continue;
            }
            var solid = (Solid)node.Proxy;
            var collider = solid.Owner;
            if (!mask.Has(collider.Object.Layer) || !collider.StopsCasts) continue;
            ref var pose = ref solid.RigidBody.Data;
            var turn = pose.Orientation.ToGame();
            var origin = (from - pose.Position.ToGame()).TurnedBack(turn);
            if (!solid.Cast(origin, radius, direction.TurnedBack(turn), distance, out float travelled, out var normal)) continue;
            normal = normal.Turned(turn);
            count = Keep(new Hit(collider, from + direction * travelled - normal * radius, normal, travelled), hits, count);
            if (hits.Length == 1) distance = travelled;
        }
        return count;
    }

    static int Keep(in Hit hit, Span<Hit> hits, int count)
    {
        int furthest = 0;
        for (int i = 0; i < count; i++)
        {
            if (hits[i].Collider == hit.Collider)
            {
                if (hit.Distance < hits[i].Distance) hits[i] = hit;
                return count;
            }
            if (hits[i].Distance > hits[furthest].Distance) furthest = i;
        }
        if (count < hits.Length) hits[count++] = hit;
        else if (hit.Distance < hits[furthest].Distance) hits[furthest] = hit;
        return count;
    }

    static int[] Widened(Span<int> open)
    {
        var wider = new int[open.Length * 2];
        open.CopyTo(wider);
        return wider;
    }

    static float Inverse(float x) => 1 / (MathF.Abs(x) < 1e-12f ? MathF.CopySign(1e-12f, x) : x);

    static bool IsOnWay(in TreeBox box, Vector3 from, Vector3 inverse, float radius, float distance)
    {
        var wide = new Vector3(radius);
        Vector3 a = (box.Min.ToGame() - wide - from) * inverse, b = (box.Max.ToGame() + wide - from) * inverse;
        Vector3 enter = Vector3.Min(a, b), leave = Vector3.Max(a, b);
        float first = MathF.Max(0, MathF.Max(enter.X, MathF.Max(enter.Y, enter.Z)));
        float last = MathF.Min(distance, MathF.Min(leave.X, MathF.Min(leave.Y, leave.Z)));
        return first <= last;
    }

    /// <summary>Colliders that a convex shape touches.</summary>
    public static int Overlap<T>(
        PhysicsWorld world, in T shape, Vector3 at, Quaternion turned, Vector3 reach, LayerMask mask, Span<Collider> found, bool triggers)
        where T : ISupportMappable
    {
        world.Settle();
        var tree = world.Solver.DynamicTree;
        var nodes = tree.Nodes;
        if (tree.Root == DynamicTree.NullNode || found.Length == 0) return 0;
        var around = new JBoundingBox((at - reach).ToSolver(), (at + reach).ToSolver());
        Span<int> open = stackalloc int[UsuallyOpen];
        open[0] = tree.Root;
        int left = 1, count = 0;
        while (left > 0 && count < found.Length)
        {
            ref readonly var node = ref nodes[open[--left]];
            if (node.ExpandedBox.Disjoint(around)) continue;
            if (node.Proxy == null)
            {
                if (left + 2 > open.Length) open = Widened(open);
                open[left++] = node.Left;
                open[left++] = node.Right;
                continue;
            }
            var solid = (Solid)node.Proxy;
            var collider = solid.Owner;
            if (!mask.Has(collider.Object.Layer) || (collider.IsTrigger && !triggers) || found[..count].Contains(collider)) continue;
            ref var pose = ref solid.RigidBody.Data;
            if (NarrowPhase.Overlap(shape, solid, turned.ToSolver(), pose.Orientation, at.ToSolver(), pose.Position)) found[count++] = collider;
        }
        return count;
    }
}
