namespace Skeinvale;

/// <summary>
/// A spider of the house walks round players. Where no way leads round, it waits a moment and then squeezes past: nobody is held up
/// for good.
/// </summary>
sealed class Courtesy(BodyMovement spider)
{
    const float Apart = 2.5f;           // units between their middles; closer, a player's would step aside
    const float Ahead = 5;              // units from which it makes way
    const float SameGround = 1.5f;      // units above or below
    const float Step = 1.5f;            // units ahead, where it needs ground for its feet
    const float Patience = 6;           // seconds on the way round somebody
    const float Standing = 3;           // times as fast it loses that while it has to wait
    const float Squeezing = 2;          // seconds until it is past them

    static readonly float[] turns = [15, 30, 45, 60, 75, 90, 105];       // degrees

    readonly List<Vector3> others = [];         // from here
    float heldUp, squeezes;                     // seconds
    int side = 1;

    /// <returns>The way that is free; none while it waits.</returns>
    public Vector3 Round(Vector3 way)
    {
        FindOthers();
        squeezes -= Time.Step;
        if (squeezes > 0 || IsFree(way))
        {
            heldUp = 0;
            return way;
        }
        var aside = Aside(way);
        if ((heldUp += Time.Step * (aside == default ? Standing : 1)) > Patience) squeezes = Squeezing;
        return aside;
    }

    /// <summary>To the same side as before if there is a way, or it would dither.</summary>
    Vector3 Aside(Vector3 way)
    {
        for (int i = 0; i < 2; i++, side = -side)
            foreach (float turn in turns)
                if (Vector3.Transform(way, Turn.About(spider.Up, side * turn)) is var aside && IsFree(aside) && HasGround(aside))
                    return aside;
        return default;
    }

    void FindOthers()
    {
        others.Clear();
        foreach (var player in Pilot.All)
        {
            if (player.Player is not { } other || !other.IsAlive() || other.Transform == spider.FollowTarget) continue;
            var offset = other.Rb.Position - spider.Rb.Position;
            if (offset.Length() < Ahead && MathF.Abs(Vector3.Dot(offset, spider.Up)) < SameGround) others.Add(offset.OnPlane(spider.Up));
        }
    }

    bool IsFree(Vector3 way)
    {
        foreach (var other in others)
            if (Vector3.Dot(other, way) is > 0 and var along
                && Vector3.Distance(other, way * along) < MathF.Min(Apart, 0.98f * other.Length())) return false;
        return true;
    }

    bool HasGround(Vector3 way) =>
        spider.Feelers.FeelGround(spider.Rb.WorldCenterOfMass + way * Step, -spider.Up, 0.3f, 2, out var ground)
        && Vector3.Dot(ground.Normal, spider.Up) > 0.7f;
}
