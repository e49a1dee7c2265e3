namespace Skeinvale;

/// <summary>
/// Finds how far back a camera can stand. It slides along walls and furniture behind it; where something comes between all
/// at once it glides past, and a table leg may pass by. Smaller things are looked through: see <see cref="ClearView"/>.
/// </summary>
public sealed class CameraReach : Component
{
    public LayerMask obstacles;
    public float radius = 0.45f;           // room it keeps around itself
    public float wallRoom = 0.35f;         // as much of it as walls and floors always get
    public float aloof = 4.5f;             // units from the spider, beside a wall or floor
    public float nearest = 1.8f;           // it never comes closer to the pivot than this
    public float fastest = 20;             // units a second; what changes faster is glided over
    public float comeInTime = 0.18f, backAwayTime = 0.6f;   // seconds
    public float softness = 0.06f;         // seconds; takes the edge off uneven walls, yet stays in front of them
    public float narrow = 1.6f;            // units to each side; what is seen past on both hides the spider only for a moment
    public float patience = 0.35f;         // seconds a narrow thing may stand between

    const float leap = 30;   // units a second; no turn of the view is as fast

    Vector3 push, passing, passingVelocity;
    float free, glide, glideVelocity, soft, softVelocity, rise = 1, riseVelocity, hiddenFor;
    bool isFresh = true;
    readonly Hit[] hits = new Hit[12];

    public void Forget()
    {
        isFresh = true;
        push = passing = passingVelocity = default;
    }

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

    /// <summary>
    /// The place itself, or beside the ground or wall it would lie in: who looks up from the floor lies on it.
    /// There it keeps away from the spider, which would fill the picture.
    /// </summary>
    public Vector3 Outside(Vector3 spider, Vector3 up, Vector3 place, float distance)
    {
        var before = push;
        push = Beside(spider, place, up, MathF.Min(aloof, distance)) - place;
        // The spider went round an edge: the ground is suddenly between the two.
        if (Vector3.Distance(push, before) > leap * Time.Delta) passing += before - push;
        passing = Smoothing.Approach(passing, default, ref passingVelocity, comeInTime, Time.Delta);
        return Beside(spider, place + push + passing);
    }

    /// <param name="up">With it the ground counts below a spider that stands so, and not only the house.</param>
    Vector3 Beside(Vector3 spider, Vector3 place, Vector3 up = default, float away = 0)
    {
        for (int surface = 0; surface < 3; surface++)     // a corner has three
        {
            var way = place - spider;
            int count = Physics.CastSphere(spider, wallRoom, way, way.Length(), obstacles, hits), first = 0;
            while (first < count && !ClearView.IsHouse(hits[first].Collider) && (Vector3.Dot(hits[first].Normal, up) < 0.7f || ClearView.IsSmall(hits[first].Collider))) first++;
            if (first == count) break;
            var (touch, normal) = (spider + Turn.Unit(way) * hits[first].Distance, hits[first].Normal);
            place -= normal * Vector3.Dot(place - touch, normal);
            var aside = (place - spider).OnPlane(normal);
            float missing = away - aside.Length();
            if (missing > 0) place += Turn.Unit(aside) * (FirstInTheWay(place, Turn.Unit(aside), missing) ?? missing);
        }
        return place;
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
