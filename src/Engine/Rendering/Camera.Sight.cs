namespace Skeinvale.Engine;

public sealed partial class Camera
{
    /// <summary>
    /// Adds all that is drawn somewhere about the line from the lens to a place. Before the first picture of a scene nothing is known.
    /// </summary>
    public void FindTowards(Vector3 place, float about, List<MeshRenderer> found)
    {
        var eye = Transform.Position;
        var way = place - eye;
        float length = way.Length();
        way /= length;
        foreach (var thing in Picture.Current.Stock.Meshes)
        {
            var to = thing.Place.Center - eye;
            float along = Math.Clamp(Vector3.Dot(to, way), 0, length), reach = thing.Place.Radius + about;
            if ((to - along * way).LengthSquared() < reach * reach && Mask.Has(thing.Object.Layer) && thing.HiddenFrom != this)
                found.Add(thing);
        }
    }

    /// <summary>Tells where everything is now. Each picture does so by itself: this is for games that are played without any.</summary>
    public static void FollowThings()
    {
        foreach (var thing in Picture.Current.Stock.Meshes)
            if (thing.Model is { } model) thing.Place.Renew(thing.Transform, model);
    }

    /// <summary>Adds all that is drawn so near to a place.</summary>
    public void FindAround(Vector3 place, float about, List<MeshRenderer> found)
    {
        foreach (var thing in Picture.Current.Stock.Meshes)
        {
            float reach = thing.Place.Radius + about;
            if ((thing.Place.Center - place).LengthSquared() < reach * reach && Mask.Has(thing.Object.Layer) && thing.HiddenFrom != this)
                found.Add(thing);
        }
    }

    /// <summary>
    /// Whether a thing, by the shape it has from afar, is drawn between the lens and a place. What things are solid is another matter. Nobody
    /// minds glass.
    /// </summary>
    public bool IsBefore(MeshRenderer thing, Vector3 place) => IsBetween(thing, Transform.Position, place);

    /// <summary>The same for a lens that is elsewhere.</summary>
    public static bool IsBetween(MeshRenderer thing, Vector3 eye, Vector3 place)
    {
        if (thing.Model is not { } model || thing.LookAt(0).Shader.Pass != MeshPass.Solid) return false;
        // What somebody pushes would still be where it was in the last picture, right over them.
        thing.Place.Renew(thing.Transform, model);
        Vector3 from = thing.Place.ToModel(eye), to = thing.Place.ToModel(place);
        return model.Bounds.IsMet(from, to) && model.Silhouette?.IsMet(from, to) == true;
    }
}
