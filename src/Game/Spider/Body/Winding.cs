namespace Skeinvale;

/// <summary>Whoever holds the stick on a rod, a cord or a rim wants to get over it or along it, and not to spin round it.</summary>
sealed class Winding
{
    const float Most = 270;             // degrees round a thing: over it, and up its near side again
    const float Unwinds = 4;            // degrees a unit of way: round a table nobody spins
    const float Round = 0.97f;          // length of the mean normal below the feet, which is 1 where it is flat
    const float FlatTime = 0.15f;       // seconds until a surface counts as flat or round
    const float OtherSurface = 0.7f;    // cosine
    const float SameHand = 25;          // degrees by which stick and view may turn meanwhile

    Vector3 wound, surface;             // degrees about an axis; the last one only on the way along
    float flatness = 1, turned;

    /// <summary>The way leads along the thing, whatever the screen says.</summary>
    public bool IsAlong => surface != default;

    public void Forget() => (wound, surface, turned) = (default, default, 0);

    /// <param name="bend">How the surface turned since the last frame.</param>
    /// <param name="byHand">Degrees by which the player turned the way.</param>
    public Vector3 Follow(BodyMovement spider, Vector3 up, Quaternion bend, Vector3 way, float byHand, float time)
    {
        flatness = Utils.ExponentialDecay(flatness, spider.Feelers.GroundNormal.Length(), 1 / FlatTime, time);
        turned += MathF.Abs(byHand);
        if (turned > SameHand || IsAlong && (flatness > Round || Vector3.Dot(up, surface) < OtherSurface)) Forget();
        if (IsAlong) return way;
        var axis = new Vector3(bend.X, bend.Y, bend.Z);
        wound += Turn.Unit(axis) * float.RadiansToDegrees(2 * MathF.Atan2(axis.Length(), bend.W));
        float angle = wound.Length();
        wound *= MathF.Max(0, 1 - Unwinds * spider.PlannedSpeed * Time.Delta / MathF.Max(angle, 1));
        if (angle < Most || flatness > Round) return way;
        surface = up;
        var along = Turn.Unit(wound.OnPlane(up));
        return Vector3.Dot(along, way) < 0 ? -along : along;
    }
}
