namespace Skeinvale;

/// <summary>Where a spider wants to go in this step, or whether it only wants to turn.</summary>
sealed class WalkIntent(BodyMovement spider)
{
    /// <summary>Sideways and forward.</summary>
    public Vector2 Vector { get; private set; }
    public Vector3 Way { get; private set; }
    public bool TurnsOnly { get; private set; }

    public bool IsNone => Vector.LengthSquared() < 1e-10f;

    /// <summary>The legs stop; where it last wanted to go is still known.</summary>
    public void StandStill() => Vector = default;

    public void Forget() => (Vector, Way) = (default, default);

    /// <param name="haste">Share of its speed.</param>
    public void Go(Vector3 way, float haste)
    {
        Vector = Along(way) * haste;
        Way = way * haste;
        TurnsOnly = false;
    }

    /// <summary>Never faster than it can.</summary>
    /// <param name="distance">How strongly a little tilt of the stick counts.</param>
    public void Steer(Vector3 way, float distance)
    {
        Vector = Shortened(Along(way) * distance);
        Way = way.LengthSquared() > 1 ? Turn.Unit(way) : way;
        TurnsOnly = false;
    }

    public void TurnAside(float aside)
    {
        Vector = Shortened(new Vector2(aside, 0));
        TurnsOnly = true;
    }

    Vector2 Along(Vector3 way) => new(Vector3.Dot(way, spider.Right), Vector3.Dot(way, spider.Forward));

    static Vector2 Shortened(Vector2 v) => v.LengthSquared() > 1 ? Vector2.Normalize(v) : v;
}
