namespace Skeinvale;

/// <summary>
/// Finds how far back a camera can stand. It slides along what is behind it; where something comes between all at once
/// it glides past, and a table leg may pass by.
/// </summary>
public sealed class CameraReach : Component
{
    public LayerMask obstacles;            // what the camera does not go through
    public LayerMask looseThings;          // of these, only the big ones
    public float big = 3.5f;               // units, measured across the way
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
        if (height > 0.01f && Physics.CastSphere(spider, radius / 2, up / height, height, obstacles, out var above)) risen = above.Distance / height;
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

    float? FirstInTheWay(Vector3 from, Vector3 back, float distance)
    {
        float? first = null;
        int count = Physics.CastSphere(from, radius, back, distance, obstacles.With(looseThings), hits);
        for (int i = 0; i < count; i++)
            if (!(hits[i].Distance >= first) && (obstacles.Has(hits[i].Collider.Object.Layer) || IsBig(hits[i].Collider.Bounds.Size))) first = hits[i].Distance;
        return first;
    }

    /// <summary>In two directions: a long pencil is not.</summary>
    bool IsBig(Vector3 size) => (size.X > big ? 1 : 0) + (size.Y > big ? 1 : 0) + (size.Z > big ? 1 : 0) > 1;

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
            return !Physics.CastRay(from, Turn.Unit(way), way.Length(), obstacles, out _);
        }
    }
}
