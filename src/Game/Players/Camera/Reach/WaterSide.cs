namespace Skeinvale;

/// <summary>
/// Keeps a camera on its spider's side of the water's surface: it dives after a diver, and sees everybody else from above. If it stood
/// wherever one looks to, each nod would change all that there is to see.
/// </summary>
sealed class WaterSide
{
    const float Clear = 0.5f;       // units from lens to surface: no picture shows both sides of it
    const float Deep = 3.5f, Shallow = 2;           // units below the surface from which on it dives, and comes up again
    const float DivesAfter = 1, RisesAfter = 0.2f;  // seconds; whoever hops about in the water is seen from above
    const float Speed = 25;         // units a second
    const float Wide = 14, High = 7;                // units; in less water there is no room for it
    const float Aloof = 6;          // units from a diver: below the surface it goes aside instead of up

    static readonly LayerMask layer = new(1u << GameLayers.Water);

    readonly Collider[] found = new Collider[1];
    Collider? water;                // that the spider is in, if there is room for a camera
    Vector3 before, left;           // left of the way to the other side
    int side;
    float changes;
    bool dives;

    public Vector3 Keep(BodyMovement? spider, Vector3 body, Vector3 place, bool atOnce)
    {
        Note(spider, body, atOnce);
        var goal = !water.IsAlive() ? Beside(body, place) : dives ? Below(water.Bounds, body, place) : Above(water, place);
        int now = MathF.Sign(goal.Y - place.Y);
        if (atOnce) left = default;
        else if (now != side) left = before - goal;
        side = now;
        left -= Turn.Unit(left) * MathF.Min(left.Length(), Speed * Time.Delta);
        return before = goal + left;
    }

    /// <summary>Moved for other reasons it does not get to the other side.</summary>
    public Vector3 Stay(Vector3 place) =>
        !water.IsAlive() ? place
        : before.Y > water.Bounds.Max.Y ? Above(water, place)
        : place with { Y = MathF.Min(place.Y, water.Bounds.Max.Y - Clear) };

    void Note(BodyMovement? spider, Vector3 body, bool atOnce)
    {
        var now = spider?.Diving.WaterOver(body);
        if (now?.Bounds.Size is not { X: > Wide, Y: > High, Z: > Wide }) now = null;
        bool isDeep = now != null && body.Y < now.Bounds.Max.Y - (dives ? Shallow : Deep);
        changes = isDeep == dives ? 0 : changes + Time.Delta;
        if (atOnce || changes > (dives ? RisesAfter : DivesAfter)) dives = isDeep;
        if (now != null || !dives) water = now;
    }

    static Vector3 Below(Box water, Vector3 body, Vector3 place)
    {
        Vector3 room = new(Clear), least = water.Min + room, most = water.Max - room;
        var goal = Vector3.Clamp(place, least, most);
        float high = goal.Y - body.Y, away = MathF.Sqrt(MathF.Max(0, Aloof * Aloof - high * high));
        var aside = (place - body) with { Y = 0 };
        if (goal.Y < place.Y && aside.Length() < away) goal = body + Turn.Unit(aside) * away + Vector3.UnitY * high;
        return Vector3.Clamp(goal, least, most);
    }

    static Vector3 Above(Collider water, Vector3 place) => place with { Y = MathF.Max(place.Y, water.Bounds.Max.Y + Clear) };

    /// <summary>Whoever is out of the water, or in a bucket.</summary>
    Vector3 Beside(Vector3 body, Vector3 place)
    {
        if (Physics.OverlapSphere(place, 2 * Clear, layer, found, triggers: true) == 0) return place;
        float surface = found[0].Bounds.Max.Y;
        if (body.Y > surface - Shallow) return Above(found[0], place);
        // Once below it stays there a little longer, or it would bob up and down.
        return place.Y < surface + (side < 0 ? 2 * Clear : Clear) ? place with { Y = MathF.Min(place.Y, surface - Clear) } : place;
    }
}
