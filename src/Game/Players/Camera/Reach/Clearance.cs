namespace Skeinvale;

/// <summary>
/// Keeps a camera above what it would pass through, but what stays in the picture: whatever its spider stands on. From within, a cat bed's
/// rim is nothing but shards, and through a clock on the wall one sees the spider's belly.
/// </summary>
sealed class Clearance(CameraReach reach)
{
    const float Clear = 2.2f;               // units around the camera
    const float Highest = 5, Steep = 0.5f;  // units it rises at most, and the same for each unit from the spider: that must stay in view
    const float Leaning = 0.7f;             // the sine up to which a wall is one
    const float Flat = 4;                   // units by which pictures and clocks stand out from their wall
    const float Thin = 6, Steeply = 0.7f;   // units across a railing, and the sine from which on one looks down behind it
    // Cosines: who looks further round looks away from the ground, or through it. Behind what is flat there is only a wall.
    const float ThisSide = -0.45f, ThisSideOfFlat = -0.7f;

    readonly Hit[] hits = new Hit[12];
    readonly Collider[] touched = new Collider[16];
    Transform ground = null!;
    bool isOnFront;         // or on a wall: the next cupboard's front is not passed through either

    /// <param name="back">From the spider, against the line of sight.</param>
    public Vector3 Above(FollowTarget spider, Vector3 back, Vector3 place)
    {
        var up = spider.SmoothUp;
        if (spider.OwnerPlayer is not { State: BodyMovement.MovementState.Walking } walker || Obstacle.GroundOf(walker) is not { } footing)
            return place;
        (ground, isOnFront) = (footing, up.Y < 0.7f);
        // Below a railing's top the spider leans, and out of its wall is still the way to the room.
        var outward = MathF.Abs(up.Y) < Leaning ? Turn.Unit(up with { Y = 0 }) : up;
        bool looksDown = back.Y > Steeply, isFlat = isOnFront && IsFlat(outward, looksDown ? Thin : Flat);
        if (isFlat) up = outward;
        var hollow = reach.Hollow.Thing;
        if (hollow != null) (up, isFlat) = (Vector3.UnitY, false);
        if (Vector3.Dot(back, up) < (isFlat ? ThisSideOfFlat : ThisSide)) return place;
        float height = Vector3.Dot(place - walker.Transform.Position, up);
        float most = Steep * (place - spider.Body).OnPlane(up).Length();
        bool rises = height is > -Thin and < Clear && isFlat && (looksDown || Hides(spider.Body, place));
        float rise = rises ? MathF.Min(Clear - height, most)
            : hollow != null && Hides(spider.Body, place) ? OverRim(hollow.Bounds, spider.Body, place, most)
            : 0;
        for (int part = 0; part < 3; part++)     // a rim is made of many
        {
            if (Touched(place + up * rise) is not { } within) break;
            int count = Physics.CastSphere(place + up * Highest, Clear, -up, Highest - rise, reach.obstacles, hits), first = 0;
            while (first < count && hits[first].Collider != within) first++;
            if (first == count) break;
            float over = Highest - hits[first].Distance + 0.05f;
            if (over >= most) break;
            rise = over;
        }
        return place + up * rise;
    }

    /// <summary>Units up to where one looks at somebody over the rim of what they are in.</summary>
    static float OverRim(Box rim, Vector3 body, Vector3 place, float most)
    {
        const float nearest = 0.1f;     // of the way to the place
        var way = place - body;
        float within = Math.Clamp(MathF.Min(Within(way.X, body.X, rim.Min.X, rim.Max.X), Within(way.Z, body.Z, rim.Min.Z, rim.Max.Z)),
            nearest, 1);
        return Math.Clamp((rim.Max.Y - body.Y) / within - way.Y, 0, MathF.Min(Highest, most));

        static float Within(float way, float from, float near, float far) =>
            MathF.Abs(way) < 0.01f ? 1 : ((way > 0 ? far : near) - from) / way;
    }

    bool IsFlat(Vector3 up, float than) => ground.Object.GetAbove<MeshRenderer>() is { } thing
        && Vector3.Dot(Vector3.Abs(up), thing.Bounds.Size) < than;

    bool Hides(Vector3 body, Vector3 place)
    {
        int count = Physics.CastRay(place, body - place, Vector3.Distance(place, body), reach.obstacles, hits);
        for (int i = 0; i < count; i++)
            if (Stays(hits[i].Collider)) return true;
        return false;
    }

    Collider? Touched(Vector3 place)
    {
        int count = Physics.OverlapSphere(place, Clear, reach.obstacles, touched);
        for (int i = 0; i < count; i++)
            if (Stays(touched[i])) return touched[i];
        return null;
    }

    bool Stays(Collider it) => !reach.Barriers.IsHouse(it) && Obstacle.ThingOf(it) is { } thing
        && (ground.IsWithin(thing.Transform) || isOnFront && (!Obstacle.IsSmall(it) || Obstacle.IsDoor(it)));
}
