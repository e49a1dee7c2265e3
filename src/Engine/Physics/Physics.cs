using Jitter2.Collision;

namespace Skeinvale.Engine;

/// <summary>Questions to the physics. Casts meet solids, and triggers that stop casts; what they start in does not count.</summary>
public static class Physics
{
    static PhysicsWorld World => PhysicsWorld.Current;

    /// <summary>Units per second, each second.</summary>
    public static Vector3 Gravity { get => World.Gravity; set => World.Gravity = value; }

    /// <summary>Bodies that are not asleep.</summary>
    public static int AwakeBodies => World.AwakeBodies;
    public static int Bodies => World.Bodies;

    public static bool CastRay(Vector3 from, Vector3 direction, float distance, LayerMask mask, out Hit nearest) =>
        CastSphere(from, 0, direction, distance, mask, out nearest);

    /// <summary>Everything on the way, nearest first: one hit a collider, the nearest ones when there is no room for all.</summary>
    public static int CastRay(Vector3 from, Vector3 direction, float distance, LayerMask mask, Span<Hit> hits) =>
        Caster.Cast(World, from, 0, direction, distance, mask, hits);

    public static bool CastSphere(Vector3 from, float radius, Vector3 direction, float distance, LayerMask mask, out Hit nearest)
    {
        nearest = default;
        return Caster.Cast(World, from, radius, direction, distance, mask, new Span<Hit>(ref nearest)) > 0;
    }

    public static int CastSphere(Vector3 from, float radius, Vector3 direction, float distance, LayerMask mask, Span<Hit> hits) =>
        Caster.Cast(World, from, radius, direction, distance, mask, hits);

    /// <summary>Threads beside a line of sight, in any order, and some that lie a little further off than that.</summary>
    public static int StrandsAlong(Vector3 from, Vector3 direction, float distance, float aside, Span<Strand> found) =>
        World.Strands.Along(from, Turn.Unit(direction), distance, aside, found);

    public static int OverlapSphere(Vector3 center, float radius, LayerMask mask, Span<Collider> found, bool triggers = false) =>
        Caster.Overlap(World, SupportPrimitives.CreateSphere(radius), center, Quaternion.Identity, new Vector3(radius), mask, found,
            triggers);

    public static int OverlapBox(Box box, LayerMask mask, Span<Collider> found, bool triggers = false) =>
        Caster.Overlap(World,
            SupportPrimitives.CreateBox((box.Size / 2).ToSolver()),
            box.Center, Quaternion.Identity, box.Size / 2, mask, found, triggers);

    /// <summary>A thick line between two points.</summary>
    public static int OverlapCapsule(Vector3 from, Vector3 to, float radius, LayerMask mask, Span<Collider> found, bool triggers = false)
    {
        var along = to - from;
        return Caster.Overlap(World, SupportPrimitives.CreateCapsule(radius, along.Length() / 2), (from + to) / 2,
            Turn.FromTo(Vector3.UnitY, along), Vector3.Abs(along) / 2 + new Vector3(radius), mask, found, triggers);
    }
}
