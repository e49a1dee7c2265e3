namespace Skeinvale;

/// <summary>
/// Takes the jerks out of motion: most of it approaches a moving value without overshooting, as a good spring with a damper does.
/// </summary>
public static class Smoothing
{
    /// <summary>Arrives in about <paramref name="smoothTime"/> seconds; the velocity is the caller's to keep.</summary>
    public static float Approach(float now, float goal, ref float velocity, float smoothTime, float seconds)
    {
        float rate = 2 / MathF.Max(smoothTime, 0.0001f), decay = MathF.Exp(-rate * seconds);
        float offset = now - goal, drift = (velocity + rate * offset) * seconds;
        velocity = (velocity - rate * drift) * decay;
        return goal + (offset + drift) * decay;
    }

    /// <summary>
    /// Follows something on its way: evenly also when the frames are uneven, which sampling its places alone would not give.
    /// </summary>
    /// <param name="ride">The velocity of what carries both: it leaves nobody behind.</param>
    public static Vector3 Follow(Vector3 now, Vector3 goalBefore, Vector3 goal, ref Vector3 velocity, float smoothTime, float seconds,
        Vector3 ride = default)
    {
        if (seconds <= 0) return now;
        var way = (goal - goalBefore) / seconds;
        var lag = (way - ride) * smoothTime;   // where it stays behind a goal that moves steadily
        velocity -= way;
        var rest = Approach(now - goalBefore + lag, default, ref velocity, smoothTime, seconds);
        velocity += way;
        return goal - lag + rest;
    }

    public static Vector2 Approach(Vector2 now, Vector2 goal, ref Vector2 velocity, float smoothTime, float seconds)
    {
        float x = Approach(now.X, goal.X, ref velocity.X, smoothTime, seconds);
        return new Vector2(x, Approach(now.Y, goal.Y, ref velocity.Y, smoothTime, seconds));
    }

    public static Vector3 Approach(Vector3 now, Vector3 goal, ref Vector3 velocity, float smoothTime, float seconds)
    {
        float x = Approach(now.X, goal.X, ref velocity.X, smoothTime, seconds),
            y = Approach(now.Y, goal.Y, ref velocity.Y, smoothTime, seconds);
        return new Vector3(x, y, Approach(now.Z, goal.Z, ref velocity.Z, smoothTime, seconds));
    }

    /// <param name="turning">Radians a second about each axis of the world.</param>
    public static Quaternion Approach(Quaternion now, Quaternion goal, ref Vector3 turning, float smoothTime, float seconds)
    {
        var left = Approach((now * Quaternion.Conjugate(goal)).ToRotationVector(), default, ref turning, smoothTime, seconds);
        return Quaternion.Normalize(Turn.About(Turn.Unit(left), float.RadiansToDegrees(left.Length())) * goal);
    }

    /// <summary>From 0 to 1 like the share itself, but it sets off and arrives gently.</summary>
    public static float Gently(float share) => share * share * (3 - 2 * share);
}
