namespace Skeinvale;

/// <summary>
/// A cat's bed, a carton, a bucket: the spider is in it, with open air above. One looks at it over the rim, and while a part of the rim is
/// glass, its floor and its far side stay. Into a tub of water the camera dives.
/// </summary>
sealed class Hollow
{
    const float Over = 1.5f, Furthest = 60;     // units over the spider's feet, and to a side
    const int LeastSides = 3;

    static readonly Vector3[] ways = [Vector3.UnitX, -Vector3.UnitX, Vector3.UnitZ, -Vector3.UnitZ];

    readonly Hit[] hits = new Hit[12];

    /// <summary>What the spider is in, if it is in any.</summary>
    public MeshRenderer? Thing { get; private set; }
    /// <summary>What lies below it is under its floor.</summary>
    public Plane Floor { get; private set; }

    public void Find(BodyMovement? spider)
    {
        Thing = null;
        if (spider is not { State: BodyMovement.MovementState.Walking }
            || Obstacle.GroundOf(spider)?.Object.GetAbove<MeshRenderer>() is not { } thing) return;
        var within = spider.Transform.Position + Over * spider.Up;
        if (!thing.Bounds.Contains(within) || Obstacle.WaterIn(thing.Transform) != null
            || Distance(thing, within, -Vector3.UnitY) is not { } deep || Distance(thing, within, Vector3.UnitY) != null) return;
        int sides = 0;
        foreach (var way in ways)
            if (Distance(thing, within, way) != null) sides++;
        if (sides >= LeastSides) (Thing, Floor) = (thing, new(Vector3.UnitY, deep - within.Y));
    }

    float? Distance(MeshRenderer thing, Vector3 from, Vector3 way)
    {
        int count = Physics.CastRay(from, way, Furthest, GameLayers.Solid, hits);
        for (int i = 0; i < count; i++)
            if (hits[i].Collider.Transform.IsWithin(thing.Transform)) return hits[i].Distance;
        return null;
    }
}
