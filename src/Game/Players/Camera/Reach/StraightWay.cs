namespace Skeinvale;

/// <summary>Tells how far a camera gets on a straight way, and which wall ends it.</summary>
sealed class StraightWay(CameraReach reach)
{
    public float nearestFurniture = 8;     // units: it comes no closer for the sake of furniture, which is seen through

    readonly Hit[] hits = new Hit[12];
    readonly Collider[] touched = new Collider[6];

    /// <summary>The normal of the wall or floor that ended the last way; none when something else did, or nothing.</summary>
    public Vector3 Wall { get; private set; }
    /// <summary>The same of what the spider clings to.</summary>
    public Vector3 Front { get; private set; }

    public float? End(Vector3 from, Vector3 way, float distance)
    {
        float? first = null;
        Wall = Front = default;
        Take(Physics.CastSphere(from, reach.radius, way, distance, reach.obstacles, hits), 0);
        // The ball passes through what it already touches; a thread does not.
        Take(Physics.CastRay(from, way, distance, reach.obstacles, hits), reach.radius);
        return first;

        void Take(int count, float room)
        {
            for (int i = 0; i < count; i++)
            {
                bool isHouse = reach.Barriers.IsHouse(hits[i].Collider);
                if (!isHouse && reach.Barriers.IsSeenPast(hits[i].Collider)) continue;
                float least = isHouse || reach.Barriers.IsPicture ? 0 : MathF.Min(nearestFurniture, distance);
                float free = MathF.Max(0, hits[i].Distance - room);
                bool isFront = !isHouse && reach.Barriers.IsFront(hits[i].Collider);
                // The steeper one looks out through that, the less is won by coming in for it.
                if (free < least) free = isFront ? float.Lerp(distance, least, free / least) : least;
                if (!(free >= first)) (first, Wall, Front) = (free, isHouse ? hits[i].Normal : default, isFront ? hits[i].Normal : default);
            }
        }
    }

    /// <summary>
    /// With a wall at its back the camera makes up for the room along it: above a spider on the floor, below one on a ceiling. In a corner
    /// there are two.
    /// </summary>
    public Vector3 AlongWall(Vector3 place, Vector3 way, float missing)
    {
        for (int walls = 0; walls < 2 && Wall != default; walls++)
        {
            way = way.OnPlane(Wall);
            float length = missing * MathF.Min(1, way.Length());
            var along = Turn.Unit(way);
            float free = End(place + Wall * RoomSides.Clear, along, length) ?? length;
            (place, missing) = (place + along * free, missing - free);
        }
        return place;
    }

    /// <summary>Nor does it get into the spider's hair where one looks along what that clings to.</summary>
    public Vector3 AlongFront(Vector3 place, Vector3 way, float missing)
    {
        way = way.OnPlane(Front) * missing;
        float length = way.Length();
        var along = Turn.Unit(way);
        return place + along * (End(place + Front * RoomSides.Clear, along, length) ?? length);
    }

    /// <summary>
    /// As far towards a place nearby as nothing is in the way but what can be pushed: before that it would end up in the pusher's own head.
    /// </summary>
    public Vector3 Towards(Vector3 from, Vector3 to)
    {
        var way = to - from;
        int count = Physics.CastRay(from, way, way.Length() + reach.radius, reach.obstacles, hits);
        for (int i = 0; i < count; i++)
            if (hits[i].Collider.Body is null or { IsKinematic: true })
                return from + Turn.Unit(way) * MathF.Max(0, hits[i].Distance - reach.radius);
        return to;
    }

    /// <summary>A cup may stand before the spider, but the camera not in it; and a portrait is taken from this side of the cup.</summary>
    public Vector3 BeforeLens(Vector3 spider, Vector3 place)
    {
        const float portrait = 6, nearest = 2;       // units from the spider
        float distance = Vector3.Distance(spider, place);
        int near = Physics.OverlapSphere(place, reach.radius, reach.obstacles, touched);
        if (near == 0 && distance > portrait) return place;
        int count = Physics.CastRay(spider, place - spider, distance + reach.radius, reach.obstacles, hits);
        for (int i = 0; i < count; i++)
        {
            bool isInTheWay = distance <= portrait || Array.IndexOf(touched, hits[i].Collider, 0, near) >= 0;
            if (isInTheWay && hits[i].Distance > nearest) return spider + Turn.Unit(place - spider) * (hits[i].Distance - reach.radius);
        }
        return place;
    }
}
