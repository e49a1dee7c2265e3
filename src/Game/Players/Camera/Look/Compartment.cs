namespace Skeinvale;

/// <summary>
/// A drawer's hole, a shelf's box: closed round the spider but for one side, and too small for a camera. Only through that side one sees
/// where the spider is, also past a drawer or a door.
/// </summary>
/// <param name="Whole">What it is a part of.</param>
/// <param name="WayOut">Level, through the open side.</param>
/// <param name="Least">Degrees from the straight way in to the side and up, from where on one sees the spider past the rim.</param>
/// <param name="Most">The same up to where.</param>
readonly record struct Compartment(MeshRenderer Whole, Vector3 WayOut, Vector2 Least, Vector2 Most)
{
    // Units from side to side, and from the open side to its back. Into anything wider the camera goes, too: see Enclosure.
    const float Widest = 11, Deepest = 18;
    const float Over = 1.2f;                    // units above the spider's feet
    const float Nearest = 2;                    // units to the open side; who sits there can be looked at from wherever one likes
    const float Rim = 0.8f;                     // units beside a side to where one sees past it

    static readonly Hit[] hits = new Hit[12];

    /// <param name="pivot">What the camera turns about.</param>
    /// <param name="distance">From there to the camera.</param>
    public static Compartment? Round(BodyMovement spider, Vector3 pivot, float distance)
    {
        var body = spider.Transform.Position + spider.Up * Over;
        // So much aside the line of sight already is, for each unit towards the camera.
        var aslant = (pivot - body) / MathF.Max(1, distance);
        if (Side(body, Vector3.UnitY, Widest) is not { Thing: { } whole } above
            || Side(body, -Vector3.UnitY, Widest - above.Distance) is not { } below || below.Thing != whole) return null;
        var middle = body + Vector3.UnitY * ((above.Distance - below.Distance) / 2);
        var (ahead, right) = (Level(whole.Transform.Forward), Level(whole.Transform.Right));
        return Open(ahead) ?? Open(-ahead) ?? Open(right) ?? Open(-right);

        Compartment? Open(Vector3 way)
        {
            var across = Vector3.Cross(Vector3.UnitY, way);
            // At its back there may be the house's wall.
            if (Side(middle, way, Deepest) != null || Side(middle, across, Widest) is not { } one || one.Thing != whole
                || Side(middle, -across, Widest - one.Distance) is not { } other || other.Thing != whole
                || Side(middle, -way, Deepest) == null) return null;
            float rim = Vector3.Dot(whole.Bounds.Center - body, way) + Vector3.Dot(whole.Bounds.Size, Vector3.Abs(way)) / 2;
            if (rim < 0) return null;
            float deep = MathF.Max(rim, Nearest);
            return new(whole, way, -new Vector2(Angle(other.Distance, -across), Angle(above.Distance, Vector3.UnitY)),
                new(Angle(one.Distance, across), Angle(below.Distance, -Vector3.UnitY)));

            float Angle(float room, Vector3 towards) =>
                float.RadiansToDegrees(MathF.Atan((room - Rim) / deep - Vector3.Dot(aslant, towards)));
        }
    }

    static Vector3 Level(Vector3 way) => Turn.Unit(way with { Y = 0 });

    /// <summary>What does not move, and so belongs to the place.</summary>
    static (float Distance, MeshRenderer? Thing)? Side(Vector3 from, Vector3 way, float most)
    {
        int count = Physics.CastRay(from, way, most, GameLayers.Solid, hits);
        for (int i = 0; i < count; i++)
            if (hits[i].Collider.Body == null) return (hits[i].Distance, Obstacle.ThingOf(hits[i].Collider));
        return null;
    }
}
