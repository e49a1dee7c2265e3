namespace Skeinvale;

/// <summary>A corner of the television. Everybody on the couch waits for a logo that runs right into it.</summary>
public sealed class ScreenSaverCorner(int cornerIndex)
{
    public float perfectDistance = 5.515f;      // units to the middle of a logo of size 1 that lies right in it
    // Units; nobody sees from the couch how little is missing, and a large logo gains nothing by it.
    public float distanceThreshold = 2.83f;
    public float cooldownTime = 1;              // seconds

    public readonly int cornerIndex = cornerIndex;

    float cooldownTimer;

    /// <summary>On the screen.</summary>
    public Vector2 Place => new(cornerIndex % 2 * Movie.Wide, cornerIndex / 2 * Movie.High);

    /// <summary>Asked in every frame.</summary>
    /// <param name="size">Of new logos.</param>
    public bool IsHit(List<ScreenSaverLogo> logos, float size)
    {
        cooldownTimer -= Time.Delta;
        if (cooldownTimer > 0) return false;
        float near = perfectDistance * size;
        foreach (var logo in logos)
        {
            if (((logo.place - Place) / TvLivingRoom.PerUnit).LengthSquared() > near * near + distanceThreshold * distanceThreshold)
                continue;
            cooldownTimer = cooldownTime;
            return true;
        }
        return false;
    }
}
