namespace Skeinvale;

/// <summary>
/// Finds how far back a camera can stand. It slides along walls and furniture behind it; where something comes between all
/// at once it glides past, and a table leg may pass by. Smaller things are looked through: see <see cref="ClearView"/>.
/// </summary>
public sealed class CameraReach : Component
{
    public LayerMask obstacles;
    public float radius = 0.45f;           // room it keeps around itself
    public float nearest = 1.8f;           // it never comes closer to the pivot than this
    public float fastest = 20;             // units a second; what changes faster is glided over
    public float comeInTime = 0.18f, backAwayTime = 0.6f;   // seconds
    public float softness = 0.06f;         // seconds; takes the edge off uneven walls, yet stays in front of them
    public float narrow = 1.6f;            // units to each side; what is seen past on both hides the spider only for a moment
    public float patience = 0.35f;         // seconds a narrow thing may stand between

    float free, glide, glideVelocity, soft, softVelocity, rise = 1, riseVelocity, hiddenFor;
    bool isFresh = true;
    readonly Hit[] hits = new Hit[12];

    public void Forget() => isFresh = true;

    /// <param name="share">How much of the way from the spider to the pivot is free, 0 to 1.</param>
    public float Find(Vector3 spider, Vector3 pivot, Vector3 back, float distance, out float share)
    {
        var up = pivot - spider;
        float height = up.Length(), risen = 1;
        if (height > 0.01f && FirstInTheWay(spider, up / height, height) is { } above) risen = above / height;
        if (isFresh) (rise, riseVelocity) = (risen, 0);
        share = rise = Smoothing.Approach(rise, risen, ref riseVelocity, risen < rise ? comeInTime : backAwayTime, Time.Delta);

        float before = free;
        free = Look(spider + up * risen, back, distance);
        if (isFresh) (glide, glideVelocity, soft, softVelocity, hiddenFor) = (0, 0, free, 0, 0);
        else if (MathF.Abs(free - before) > fastest * Time.Delta) glide += before - free;
        isFresh = false;
        glide = Smoothing.Approach(glide, 0, ref glideVelocity, glide > 0 ? comeInTime : backAwayTime, Time.Delta);
        soft = Smoothing.Approach(soft, free + glide, ref softVelocity, softness, Time.Delta);
        return MathF.Max(0, soft);
    }

    /// <summary>As far towards a place nearby as nothing at all is in the way.</summary>
    public Vector3 Towards(Vector3 from, Vector3 to)
    {
        var way = to - from;
        return Physics.CastRay(from, way, way.Length() + radius, obstacles, out var hit) ? from + Turn.Unit(way) * MathF.Max(0, hit.Distance - radius) : to;
    }

    float Look(Vector3 from, Vector3 back, float distance)
    {
        if (distance <= nearest || FirstInTheWay(from, back, distance) is not { } hit)
        {
            hiddenFor = 0;
            return distance;
        }
        if (hiddenFor < patience && IsNarrow(from, back, distance))
        {
            hiddenFor += Time.Delta;
            return distance;
        }
        return MathF.Max(hit, nearest);
    }

    float? FirstInTheWay(Vector3 from, Vector3 way, float distance)
    {
        float? first = null;
        Take(Physics.CastSphere(from, radius, way, distance, obstacles, hits), 0);
        // The ball passes through what it already touches; a thread does not.
        Take(Physics.CastRay(from, way, distance, obstacles, hits), radius);
        return first;

        void Take(int count, float room)
        {
            for (int i = 0; i < count; i++)
                if (!(hits[i].Distance - room >= first) && !ClearView.IsSmall(hits[i].Collider)) first = MathF.Max(0, hits[i].Distance - room);
        }
    }

    /// <summary>The camera's place is free, and so is the view past both sides.</summary>
    bool IsNarrow(Vector3 from, Vector3 back, float distance)
    {
        var place = from + back * distance;
        if (Physics.CastRay(place, -back, radius * 2, obstacles, out _)) return false;
        var side = Turn.Unit(Vector3.Cross(back, Vector3.UnitY)) * narrow;
        return IsFree(side) && IsFree(-side);

        bool IsFree(Vector3 aside)
        {
            var way = place + aside - from;
            return FirstInTheWay(from, Turn.Unit(way), way.Length()) == null;
        }
    }
}
