/*
 * Searches for a walkable way by trying eight directions from each foothold, cheapest expected
 * total first. Next feels for a wall, a floor or the far side of an edge, and Stand turns what it
 * hit into a step with its cost. Of sorts steps into cells, so that a place is taken up again only
 * when reached more cheaply. Each step points to the one before, and Find follows these links back
 * to build the list.
 */
namespace Skeinvale.Bench;

/// <summary>Finds a spider's way over floors, walls, ceilings and edges, a few legs' lengths at a time.</summary>
sealed class Ways(LayerMask solid)
{
    const float Stride = 2.5f, Lift = 1.3f, Room = 0.9f;
    const int Most = 60000;     // places looked at

    readonly record struct Place((int, int, int) Cell, int Side);
    sealed record Step(Vector3 At, Vector3 Up, Step? Before, float Cost, bool IsNarrow);

    readonly Collider[] near = new Collider[8];

    /// <summary>The way there, or as near as one can walk; no foothold, no way.</summary>
    public List<(Vector3 At, Vector3 Up)> Find(Vector3 from, Vector3 up, Vector3 to, float within)
    {
        var open = new PriorityQueue<Step, float>();
        var cheapest = new Dictionary<Place, float>();
        var nearest = new Step(from, up, null, 0, IsNarrow(from, up));
        open.Enqueue(nearest, 0);
        for (int looked = 0; looked < Most && open.TryDequeue(out var here, out _); looked++)
        {
            // A place can wait in the queue several times; entries since beaten by a cheaper one
            // are dropped here, though they still count towards Most.
            if (cheapest.TryGetValue(Of(here), out float known) && known < here.Cost) continue;
            if (Vector3.Distance(here.At, to) < Vector3.Distance(nearest.At, to)) nearest = here;
            if (Vector3.Distance(here.At, to) <= within) break;
            // The cross product with a nearly parallel axis would vanish, so floors and ceilings
            // use X instead of Y.
            Vector3 ahead = Turn.Unit(Vector3.Cross(here.Up, MathF.Abs(here.Up.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX)),
                aside = Vector3.Cross(here.Up, ahead);
            for (int i = 0; i < 8; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 8);
                if (Next(here, ahead * cos + aside * sin) is not { } next) continue;
                if (cheapest.TryGetValue(Of(next), out known) && known <= next.Cost) continue;
                cheapest[Of(next)] = next.Cost;
                // The factor 1.05 rates the rest slightly above its straight length, which draws
                // the search to the goal but may give up the very cheapest way.
                open.Enqueue(next, next.Cost + 1.05f * Vector3.Distance(next.At, to));
            }
        }
        var way = new List<(Vector3, Vector3)>();
        // The start has no step before it and is left out, so the list is empty when nothing
        // nearer was found.
        for (var step = nearest; step.Before != null; step = step.Before) way.Insert(0, (step.At, step.Up));
        return way;
    }

    Step? Next(Step here, Vector3 way)
    {
        var from = here.At + here.Up * Lift;
        if (Physics.CastRay(from, way, Stride + Lift, solid, out var wall)) return Stand(here, wall);
        var beyond = from + way * Stride;
        // Starts 1.3 above the surface and reaches 3.2 down, so it finds ground up to 1.9 lower.
        if (Physics.CastRay(beyond, -here.Up, 2 * Lift + 0.6f, solid, out var floor)) return Stand(here, floor);
        // Nothing below means an edge: from 0.9 under the surface the ray goes back and finds the
        // side to climb down on.
        return Physics.CastRay(beyond - here.Up * (Lift + 0.9f), -way, Stride + 0.2f, solid, out var side) ? Stand(here, side) : null;
    }

    Step? Stand(Step before, in Hit hit)
    {
        // Out of a gap, but never into one.
        bool isNarrow = IsNarrow(hit.Point, hit.Normal);
        if (hit.Object.GetAbove<InstantKillSurface>() != null || isNarrow && !before.IsNarrow) return null;
        // Round a corner the spider is slower than the way is long.
        float corner = 1 - Vector3.Dot(before.Up, hit.Normal);
        // Going on over level ground adds 0 for the corner, a right angle 1, and a turn to the
        // opposite face 2.
        return new(hit.Point, hit.Normal, before, before.Cost + Vector3.Distance(before.At, hit.Point) + corner, isNarrow);
    }

    bool IsNarrow(Vector3 at, Vector3 up) => Physics.OverlapSphere(at + up * (Room + 0.25f), Room, solid, near) > 0;

    static Place Of(Step step)
    {
        var up = Vector3.Abs(step.Up);
        // The side keeps the two faces of a thin board apart when both lie in one cell. On equal
        // parts Y wins over X, and X over Z.
        int side = up.Y >= up.X && up.Y >= up.Z ? step.Up.Y > 0 ? 0 : 1 : up.X >= up.Z ? step.Up.X > 0 ? 2 : 3 : step.Up.Z > 0 ? 4 : 5;
        // Rounds down rather than towards zero, so -0.5 falls into cell -1 and 0.5 into cell 0.
        return new(((int)MathF.Floor(step.At.X / 1.6f), (int)MathF.Floor(step.At.Y / 1.6f), (int)MathF.Floor(step.At.Z / 1.6f)), side);
    }
}
