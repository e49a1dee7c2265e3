namespace Skeinvale;

/// <summary>
/// Over an edge with a deep drop behind it a spider feels its way. Whoever did not mean to go down there sees it in time, and lets go on
/// the rim instead of below the table.
/// </summary>
sealed class Brink(BodyMovement spider)
{
    const float Creep = 0.4f;               // share of its speed
    const float CreepTime = 0.5f;           // seconds: enough to see it and to let go
    const float EaseTime = 0.1f;            // seconds to full speed
    const float Decided = 5;                // seconds; who held on over one edge means to go down the next one too
    const float Deep = 9, Beyond = 3;       // units; over books and stairs it runs
    const float Top = 0.9f, Below = -0.6f;  // cosines, between which it is on the rim

    bool wasOnTop;
    float creeps, decided;

    /// <summary>Share of the speed that is left.</summary>
    internal float Pace { get; private set; } = 1;

    internal void Feel()
    {
        decided = spider.MoveVector == default ? 0 : decided - Time.Step;
        float up = spider.Up.Y;
        if (up is > Top or < Below) creeps = 0;
        else if (wasOnTop && IsDeep())
        {
            if (decided <= 0) creeps = CreepTime;
            decided = Decided;
        }
        wasOnTop = up > Top;
        if (spider.MoveVector != default) creeps -= Time.Step;
        Pace = creeps > 0 ? Creep : MathF.Min(1, Pace + Time.Step / EaseTime);
    }

    internal void LetGo() => (wasOnTop, creeps, Pace) = (false, 0, 1);

    bool IsDeep()
    {
        var away = Turn.Unit(spider.Up with { Y = 0 });
        return Vector3.Dot(spider.MoveIntent, away) > 0
            && !spider.Feelers.FeelGround(spider.Rb.WorldCenterOfMass + away * Beyond, -Vector3.UnitY, 0.5f, Deep, out _);
    }
}
