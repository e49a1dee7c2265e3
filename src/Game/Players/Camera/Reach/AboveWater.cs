namespace Skeinvale;

/// <summary>
/// Whoever is out of the water, or just below its surface, is seen from above it: from down there one would see the basin, and of the
/// spider a few legs.
/// </summary>
sealed class AboveWater
{
    const float Clear = 0.5f;       // units from lens to surface: no picture shows both sides of it
    const float Deep = 2;           // units below the surface from which on the camera dives, too
    const float Speed = 25;         // units a second

    static readonly LayerMask water = new(1u << GameLayers.Water);

    readonly Collider[] found = new Collider[1];
    float lift;

    public Vector3 Lifted(Vector3 spider, Vector3 place, bool atOnce)
    {
        float goal = place.Y;
        if (Physics.OverlapSphere(place, 2 * Clear, water, found, triggers: true) > 0)
        {
            float surface = found[0].Bounds.Max.Y;
            if (spider.Y > surface - Deep) goal = MathF.Max(goal, surface + Clear);
            // Once below it stays there a little longer, or it would bob up and down.
            else if (goal < surface + (lift < 0 ? 2 * Clear : Clear)) goal = MathF.Min(goal, surface - Clear);
        }
        float most = atOnce ? float.MaxValue : Speed * Time.Delta;
        lift += Math.Clamp(goal - place.Y - lift, -most, most);
        return place + Vector3.UnitY * lift;
    }
}
