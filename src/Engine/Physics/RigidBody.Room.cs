using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Skeinvale.Engine;

// Finding a place in a room that is full already.
public sealed partial class RigidBody
{
    const int Tries = 16;
    const float Clear = 0.01f;      // units between it and what it came out of

    /// <summary>
    /// Moves what has just come into the room out of walls and furniture, to the side on which a free place lies: begun inside, it could
    /// leave them on the other.
    /// </summary>
    /// <returns>False: there is no room for it.</returns>
    public bool ComeOut(Vector3 free)
    {
        if (Solver == null) return true;
        World!.Settle();
        var from = WorldCenterOfMass;
        var at = from;
        Span<Hit> met = new Hit[8];
        for (int i = 0; i < Tries; i++)
        {
            if (WallBetween(free, at, met) is { } wall) at = wall.Point + wall.Normal * Clear;
            else if (Deepest(at, out var way)) at += way;
            else
            {
                if (at != from) Teleport(Position + at - from, Rotation);
                return true;
            }
        }
        return false;
    }

    Hit? WallBetween(Vector3 free, Vector3 at, Span<Hit> met)
    {
        int count = Caster.Cast(World!, free, 0, at - free, Vector3.Distance(at, free), LayerMask.All, met);
        for (int i = 0; i < count; i++)
            if (IsStoppedBy(met[i].Collider)) return met[i];
        return null;
    }

    /// <summary>The way out of what it would stand in most deeply, if its centre of mass were there.</summary>
    bool Deepest(Vector3 at, out Vector3 wayOut)
    {
        wayOut = default;
        float most = Clear / 2;
        var place = at.ToSolver();
        var turned = Solver!.Inner.Orientation;
        Span<int> open = stackalloc int[SolidSearch.UsuallyOpen];
        foreach (var shape in Solver.Inner.Shapes)
        {
            shape.CalculateBoundingBox(turned, place, out var box);
            var search = new SolidSearch(World!.Solver.DynamicTree, open);
            while (search.Next(new SolidSearch.Around(box)) is { } solid)
            {
                if (!IsStoppedBy(solid.Owner)) continue;
                ref var pose = ref solid.RigidBody.Data;
                if (!NarrowPhase.MprEpa(solid, (Solid)shape, pose.Orientation, turned, pose.Position, place, out _, out _, out var normal,
                    out float depth)
                    || depth <= most)
                    continue;
                most = depth;
                wayOut = normal.ToGame() * (depth + Clear);
            }
        }
        return wayOut != default;
    }

    bool IsStoppedBy(Collider other) =>
        !other.IsTrigger && other.Home is { IsLoose: false } home && home != Solver
        && MeetingFilter.Meet(((Solid)Solver!.Inner.Shapes[0]).Owner, other, Layers.Meeting);
}
