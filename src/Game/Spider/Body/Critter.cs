namespace Skeinvale;

/// <summary>Other animals to be: a crab walks sideways, and a centipede goes where its head looks.</summary>
public sealed class Critter(BodyMovement spider)
{
    public float crabBodyAngle = 90;    // degrees the model turns for a crab
    public CentipedeBody? centipedeBody;

    // Degrees a step at its usual pace; a head that turned on the spot would tread on its own body.
    const float CentipedeTurn = 16;
    const float LeastTurn = 0.3f;       // share of that, where something stops it: it must get out of a corner

    bool isReversed;
    int segments = -1;

    public CritterModeType ActiveCritterMode => spider.IsPlayer ? spider.OwnControlSettings.CritterMode : CritterModeType.Spider;
    public bool CrabModeActive => ActiveCritterMode == CritterModeType.Crab;
    public bool CentipedeModeActive => ActiveCritterMode == CritterModeType.Centipede;

    internal void Become()
    {
        spider.Root.LocalRotation = CrabModeActive ? Turn.Angles(0, crabBodyAngle, 0) : Quaternion.Identity;
        spider.LegController.InvalidateGait();
        segments = -1;
        if (!CentipedeModeActive) centipedeBody?.Rebuild(active: false, 0);
        else if (centipedeBody == null)
            Log.Warn(
                "BodyMovement: Critter Mode is Centipede but no Centipede Body is assigned on this spider, "
                + "so there is nothing to build the chain.",
                spider);
    }

    internal void KeepLength()
    {
        if (!CentipedeModeActive || segments == spider.OwnControlSettings.CentipedeSegments) return;
        segments = spider.OwnControlSettings.CentipedeSegments;
        centipedeBody?.Rebuild(active: true, segments);
    }

    /// <summary>A centipede goes where it looks, and comes round in a curve.</summary>
    internal Vector3 Way(Vector3 way)
    {
        if (!CentipedeModeActive || way == default) return way;
        float most = CentipedeTurn * Math.Clamp(spider.SurfaceSpeed / spider.movementSpeed, LeastTurn, 2);
        float aside = Math.Clamp(Turn.Between(spider.Forward, way, spider.Up), -most, most);
        return Vector3.Transform(spider.Forward, Turn.About(spider.Up, aside)) * way.Length();
    }

    /// <summary>A crab asked to go backward keeps its heading and walks backward.</summary>
    /// <returns>How much it turns to the side.</returns>
    internal float Steer(Vector2 move)
    {
        if (!CrabModeActive || move.Y > 0.05f) isReversed = false;
        else if (move.Y < -0.05f) isReversed = true;
        return isReversed ? -move.X : move.X;
    }
}
