namespace Skeinvale;

/// <summary>How much room there is round a spider that climbs, and whether what it climbs on is worth a turn of the view.</summary>
static class NarrowPlace
{
    const float Low = 26, Slim = 8, Crawl = 1.2f;   // units
    const float Deep = 6;               // units from a side into what it is a side of
    const float Tall = 3, Broad = 2;    // units up and down, and to the sides

    /// <summary>What hangs on threads is no wall: the spider itself may carry it.</summary>
    static readonly LayerMask carried = new(1u << GameLayers.WebbedObject | 1u << GameLayers.WebbedObjectWithCameraCollision);

    /// <summary>A book, a bin, a chair's leg: it turns to glass, and the view need not turn over to show the spider behind it.</summary>
    public static bool IsSoonPast(BodyMovement spider) =>
        Obstacle.GroundOf(spider)?.Object.GetAbove<MeshRenderer>() is { Bounds.Size: var size }
        && (size.Y < Low || MathF.Max(size.X, size.Z) < Slim);

    /// <summary>
    /// It climbs out of a basket, which is done at once: who looked up meanwhile would see it from the floor outside, through both sides.
    /// </summary>
    public static bool IsInLow(BodyMovement spider, Vector3 up) =>
        Obstacle.GroundOf(spider)?.Object.GetAbove<MeshRenderer>() is { Bounds: var box }
        && box.Size.Y < Low && box.Contains(spider.Transform.Position + up * Deep);

    /// <summary>Units from a spider on a wall to the next at its back.</summary>
    public static float RoomBehind(BodyMovement spider, Vector3 up, float most) =>
        MathF.Abs(up.Y) < 0.5f
            && Physics.CastRay(spider.Transform.Position + up, up, most, spider.WhatIsGround.Without(carried), out var hit)
            ? hit.Distance
            : most;

    /// <summary>Below a pot on its stove: from underneath one would look out of the stove.</summary>
    public static bool IsRightAboveFloor(BodyMovement spider) => spider.Up.Y < -0.5f
        && Physics.CastRay(spider.Transform.Position + spider.Up, -Vector3.UnitY, Crawl, spider.WhatIsGround, out var hit)
        && hit.Normal.Y > 0.7f;

    /// <summary>What it climbs on goes on above and below it: beside a chair a table's rim makes no gap.</summary>
    public static bool IsOnTall(BodyMovement spider, Vector3 up) => GoesOn(spider, up, Vector3.UnitY * Tall);

    /// <summary>The same to both sides: a handle is soon past, too.</summary>
    public static bool IsOnBroad(BodyMovement spider, Vector3 up) =>
        GoesOn(spider, up, Turn.Unit(Vector3.Cross(up, Vector3.UnitY)) * Broad);

    static bool GoesOn(BodyMovement spider, Vector3 up, Vector3 aside)
    {
        return IsThere(aside) && IsThere(-aside);

        bool IsThere(Vector3 where) =>
            Physics.CastRay(spider.Transform.Position + up + where, -up, 2, spider.WhatIsGround, out _);
    }
}
