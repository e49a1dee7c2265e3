namespace Skeinvale;

/// <summary>
/// What stands close before the lens and takes much of the picture, though the spider is seen beside it: half a toaster, a printer's wall
/// from within its slot.
/// </summary>
sealed class LargeBefore(ClearView view)
{
    public float most = 0.4f, least = 0.25f;    // of the picture: from when on it goes, and until when
    // Seconds: what one runs up to should not fade away, but through a window in what one climbs on one sees nothing else.
    public float patience = 0.5f, onGround = 0.12f;
    public float near = 0.6f;                   // of the way to the spider; what one climbs on counts up to there

    // The same shares are larger by so much for what one climbs on: the rim round a floor with a window in it looks better than none, but
    // whoever rides wants to see where to.
    public float onFloor = 0.25f, onFlank = 0.08f, onRide = -0.15f;

    const int Across = 6, High = 4, Turns = 4;  // lines through the picture, so many frames for all of them
    const float Level = 0.7f;                   // the cosine to what one looks along: what one stands on, and a worktop below that

    readonly MeshRenderer?[] met = new MeshRenderer?[Across * High];
    readonly Collider[] touched = new Collider[8];
    readonly Hit[] hits = new Hit[8];
    int turn;
    float takesFor;     // seconds

    public void Find(Vector3 eye, Vector3 body, float delta)
    {
        var camera = view.Rig.MainCamera;
        var up = view.Rig.OwnerPlayer!.Up;
        // Past a bear's leg one looks at whoever is below it: that leg is no ground. A meadow is.
        bool isBehind = Plane.DotCoordinate(view.Kept.Footing, eye) < 0;
        float away = Vector3.Distance(eye, body), deep = camera.ToViewport(body).Z;
        for (int i = turn = (turn + 1) % Turns; i < met.Length; i += Turns)
        {
            var (from, way) = camera.ToRay(new((i % Across + 0.5f) / Across, (i / Across + 0.5f) / High));
            float ahead = MathF.Max(deep, 0) / MathF.Max(0.1f, Vector3.Dot(way, camera.Transform.Forward));
            // Both ways: from within a lamp's shade a line does not notice it.
            bool isFloor = false;
            met[i] = Meets(from, way, ahead, isBack: false, ref isFloor)
                ?? Meets(from + way * ahead, -way, ahead, isBack: true, ref isFloor);
        }
        int taken = 0, climbed = 0;
        foreach (var thing in met)
        {
            if (thing == null) continue;
            taken++;
            if (view.Kept.IsUnderfoot(thing)) climbed++;
        }
        bool isGround = 2 * climbed > taken;
        float waits = isGround ? onGround : patience, room = !isGround ? 0 : view.Covers.IsRiding ? onRide : up.Y < Level ? onFlank : onFloor;
        takesFor = taken > ((takesFor > waits ? least : most) + room) * met.Length ? takesFor + delta : 0;
        FindGroundRound(eye, body);
        if (takesFor <= waits) return;
        foreach (var thing in met)
            if (thing.IsAlive()) SeePast(thing, eye, body);

        MeshRenderer? Meets(Vector3 from, Vector3 way, float ahead, bool isBack, ref bool isFloor)
        {
            if (!Physics.CastRay(from, way, ahead, view.things, out var hit) || Obstacle.IsHouse(hit.Collider)
                || Obstacle.ThingOf(hit.Collider) is not { } thing || view.LooksInto(thing)) return null;
            // Who looks down on a table with something on it sees nothing of its underside, unless the spider is below that. Nor does who
            // looks at a safe's side from outside see what is in there.
            if (isBack && isFloor && (hit.Point.Y < body.Y || !isBehind && Plane.DotCoordinate(view.Kept.Footing, hit.Point) < 0))
                return null;
            isFloor = MathF.Max(Vector3.Dot(hit.Normal, up), hit.Normal.Y) >= Level
                && !(isBehind && view.Kept.IsUnderfoot(thing) && view.Covers.Find(thing) is { IsSlight: true });
            return !isFloor && ((isBack ? ahead - hit.Distance : hit.Distance) < near * away && !view.Kept.IsCarried(thing)
                || view.Kept.IsUnderfoot(thing) && !view.Kept.IsOnlyBelow(thing) && !IsRound(thing, eye, body)) ? thing : null;
        }
    }

    /// <summary>From within a bed's rim one sees nothing but shards of it. The land round a hill that the lens is in stays.</summary>
    void FindGroundRound(Vector3 eye, Vector3 body)
    {
        int count = Physics.OverlapSphere(eye, 0.05f, view.things, touched);
        for (int i = 0; i < count; i++)
            if (Obstacle.ThingOf(touched[i]) is { } thing && thing.Bounds.Contains(eye) && view.Kept.IsUnderfoot(thing))
                SeePast(thing, eye, body);
    }

    /// <summary>But large furniture beside one is how a room looks, and so is a basin or a village that both are in.</summary>
    void SeePast(MeshRenderer thing, Vector3 eye, Vector3 body)
    {
        var cover = view.Covers.Of(thing);
        if (!cover.IsSlight && (!view.Kept.IsUnderfoot(thing) || IsRound(thing, eye, body))) return;
        (cover.FreeFor, cover.FillsView) = (0, true);
    }

    /// <summary>
    /// Both are in there: a mouse's room looks like any other, unless its wall is right before the lens. So does a basin over whose rim or
    /// through whose wall one looks.
    /// </summary>
    bool IsRound(MeshRenderer thing, Vector3 eye, Vector3 body)
    {
        const float behind = 6;     // units
        var box = thing.Bounds;
        return box.Contains(eye) && box.Contains(body) && !IsApart(thing, eye, body)
            || (box with { Size = box.Size + new Vector3(2 * behind) }).Contains(eye) && view.Kept.IsBasin(thing);
    }

    /// <summary>One of a shelf's boards is between the two: but for a window round the spider one would see nothing else.</summary>
    bool IsApart(MeshRenderer thing, Vector3 eye, Vector3 body)
    {
        int count = Physics.CastRay(eye, body - eye, Vector3.Distance(eye, body), view.things, hits);
        for (int i = 0; i < count; i++)
            if (Obstacle.IsBoard(hits[i].Collider) && Obstacle.ThingOf(hits[i].Collider) == thing) return true;
        return false;
    }
}
