namespace Skeinvale;

/// <summary>Whoever aims at it means what hangs there: the drop at a pipe, and not the pipe, or one of a clock's thin hands.</summary>
public sealed class AimedThrough : Component
{
    public MovableObject? thing;
    /// <summary>Of these the one next to the place is meant.</summary>
    public MovableObject[] either = [];

    /// <returns>What a thread shot here gets hold of, and where.</returns>
    public (SceneObject Object, Vector3 Point)? Meant(Vector3 place)
    {
        if (thing.OrNull() is { } single) return (single.Object, single.Transform.Position);
        (SceneObject, Vector3)? meant = null;
        float nearest = float.MaxValue;
        foreach (var one in either)
        {
            var point = one.Object.Get<Collider>()!.ClosestPoint(place);
            float away = Vector3.Distance(point, place);
            if (away < nearest) (nearest, meant) = (away, (one.Object, point));
        }
        return meant;
    }
}
