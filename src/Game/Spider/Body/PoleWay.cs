namespace Skeinvale;

/// <summary>
/// On a table's leg, a lamp's stand, whatever is thin and upright: who pushes roughly up or down means straight up or down. A degree beside
/// that would wind them round it.
/// </summary>
sealed class PoleWay(BodyMovement spider)
{
    const float Thick = 4.5f, Long = 3;     // units from side to side, and times that from end to end
    const float Upright = 0.7f;             // cosine; a rail one wants to cross
    const float Rough = 0.8f;               // cosine to the pole; who goes more to the side only brushed it, or wants to get round it

    public Vector3 Straighten(Vector3 way, Vector3 up)
    {
        if (spider.State != BodyMovement.MovementState.Walking || Axis(spider.Footing.Solid) is not { } axis) return way;
        axis = Turn.Unit(axis.OnPlane(up));
        float along = Vector3.Dot(way, axis);
        return MathF.Abs(along) > Rough ? axis * MathF.Sign(along) : way;
    }

    static Vector3? Axis(Collider? solid)
    {
        var (size, place) = solid switch
        {
            CapsuleCollider rod => (new Vector3(2 * rod.Radius, 2 * rod.Radius, rod.Height), rod.Transform),
            BoxCollider box => (box.Size, box.Transform),
            _ => default
        };
        if (place == null) return null;
        size *= place.WorldScale;
        float most = MathF.Max(size.X, MathF.Max(size.Y, size.Z));
        var axis = most == size.X ? place.Right : most == size.Y ? place.Up : place.Forward;
        float thick = most == size.X ? MathF.Max(size.Y, size.Z) : most == size.Y ? MathF.Max(size.X, size.Z) : MathF.Max(size.X, size.Y);
        return thick < Thick && most > Long * thick && MathF.Abs(axis.Y) > Upright ? axis : null;
    }
}
