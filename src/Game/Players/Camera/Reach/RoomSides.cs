namespace Skeinvale;

/// <summary>Keeps a camera on the spider's side of walls, floors and worktops.</summary>
sealed class RoomSides(CameraReach reach)
{
    public const float Clear = 0.05f;      // units; a ball that touches a wall cannot be felt along it
    // Units to the spider: nearer, between a shelf and its wall, it looks down through the shelf, until it would have so much room again.
    public float cramped = 3.5f, roomy = 5.5f;

    readonly Hit[] hits = new Hit[12];

    bool passesShelves;

    public bool IsAtWall, IsOnGround, IsBelowRoof;

    /// <summary>Beside all that, but below no shelf where it would be in the spider's hair.</summary>
    public Vector3 Stand(Vector3 spider, Vector3 place, Vector3 up, Vector3 away)
    {
        float least = passesShelves ? roomy : cramped;
        passesShelves = false;
        var beside = Beside(spider, place, up, away);
        passesShelves = IsBelowRoof && Vector3.Distance(spider, Below(spider, spider, beside)) < least;
        if (!passesShelves) return beside;
        IsBelowRoof = false;
        return Beside(spider, place, up, away);
    }

    /// <summary>
    /// The place itself, or beside the ground or wall it would lie in: who looks up from the floor lies on it.
    /// There it keeps away from the spider, which would fill the picture.
    /// </summary>
    /// <param name="up">With it the ground counts below a spider that stands so, and not only the house.</param>
    /// <param name="away">Where it keeps away to, and how far.</param>
    public Vector3 Beside(Vector3 spider, Vector3 place, Vector3 up = default, Vector3 away = default)
    {
        for (int surface = 0; surface < 3; surface++)     // a corner has three
        {
            var way = place - spider;
            int count = Physics.CastSphere(spider, reach.radius, way, way.Length(), reach.obstacles, hits), first = 0;
            while (first < count && !IsHouse(first) && !(up != default && reach.Barriers.IsGround(hits[first], up)) && !IsRoof(first))
                first++;
            if (first == count) break;
            IsAtWall |= IsHouse(first);
            IsBelowRoof |= IsRoof(first);
            IsOnGround |= Vector3.Dot(hits[first].Normal, up) > 0.7f;
            place = Along(spider, spider + Turn.Unit(way) * hits[first].Distance, hits[first].Normal, place, away);
        }
        return place;

        // Who stands on the floor below a couch has the camera down there, too.
        bool IsRoof(int hit) => up.Y > 0.7f && KeepsDown(hit, spider);
    }

    /// <summary>
    /// Who looks up from a table's edge has the camera where it would lie if the top went on: from below, that would hide half the spider.
    /// </summary>
    public Vector3 OverEdge(FollowTarget spider, Vector3 place, Vector3 away)
    {
        float top = (spider.SmoothBody - spider.SmoothUp * spider.bodyHeight).Y + reach.radius;
        if (spider is not { SmoothUp.Y: > 0.7f, OwnerPlayer.State: BodyMovement.MovementState.Walking } || place.Y >= top) return place;
        IsOnGround = true;
        return Along(spider.Body, place with { Y = top }, Vector3.UnitY, place, away);
    }

    Vector3 Along(Vector3 spider, Vector3 touch, Vector3 normal, Vector3 place, Vector3 away)
    {
        place -= normal * Vector3.Dot(place - touch, normal);
        var aside = Turn.Unit(away.OnPlane(normal));
        float missing = away.Length() - Vector3.Dot(place - spider, aside);
        return missing > 0 ? place + aside * (reach.Way.End(place + normal * Clear, aside, missing) ?? missing) : place;
    }

    /// <summary>
    /// On its way to a better place it does not dive through a table: only after a spider that is below, too, or comes up from there.
    /// </summary>
    public Vector3 Above(Vector3 spider, Vector3 from, Vector3 place)
    {
        var way = place - Vector3.UnitY * reach.radius - from;
        int count = Physics.CastRay(from, way, way.Length(), reach.obstacles, hits);
        for (int i = 0; i < count; i++)
            if (reach.Barriers.IsGround(hits[i], default) && spider.Y > hits[i].Point.Y)
                return place with { Y = hits[i].Point.Y + reach.radius };
        return place;
    }

    /// <summary>Lifted out of a carpet, which is too thin to turn the camera aside.</summary>
    public Vector3 OnTop(Vector3 place)
    {
        const float most = 0.7f, room = 0.1f, thick = 0.8f;
        int count = Physics.CastRay(place + Vector3.UnitY * most, -Vector3.UnitY, most + room + thick, reach.obstacles, hits);
        if (count == 0 || hits[0].Distance > most + room || hits[0].Collider.Body != null) return place;
        bool isFloor = false;      // or lies on it
        for (int i = 0; i < count; i++) isFloor |= Obstacle.IsHouse(hits[i].Collider) && hits[i].Distance < hits[0].Distance + thick;
        return isFloor ? place + Vector3.UnitY * (most + room - hits[0].Distance) : place;
    }

    /// <summary>Nor does it rise through what is over a spider on the floor.</summary>
    public Vector3 Below(Vector3 spider, Vector3 from, Vector3 place)
    {
        var way = place + Vector3.UnitY * reach.radius - from;
        int count = Physics.CastRay(from, way, way.Length(), reach.obstacles, hits);
        for (int i = 0; i < count; i++)
            if (KeepsDown(i, spider) && spider.Y < hits[i].Point.Y) return place with { Y = hits[i].Point.Y - reach.radius };
        return place;
    }

    /// <summary>
    /// Whatever was in the way, it ends on the spider's side of the walls: below a roof's slope one turn leads into the next.
    /// </summary>
    public Vector3 Inside(Vector3 spider, Vector3 place)
    {
        const float slight = 2;    // a hard landing presses the spider into the floor, and the camera with it
        for (int turn = 0; turn < 2; turn++)     // away from one slope it can end up behind the other
        {
            var way = place - spider;
            int count = Physics.CastRay(spider, way, way.Length(), reach.obstacles, hits);
            for (int i = 0; i < count; i++)
            {
                if (!IsHouse(i)) continue;
                float behind = Vector3.Dot(hits[i].Point - place, hits[i].Normal);
                if (behind > slight) return spider + Turn.Unit(way) * MathF.Max(0, hits[i].Distance - reach.radius);
                place += hits[i].Normal * (behind + reach.radius);
            }
        }
        return place;
    }

    bool KeepsDown(int hit, Vector3 spider) =>
        Barriers.IsRoof(hits[hit], spider) && !(passesShelves && Obstacle.IsBoard(hits[hit].Collider));

    bool IsHouse(int hit) => reach.Barriers.IsHouse(hits[hit].Collider);
}
