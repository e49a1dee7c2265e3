namespace Skeinvale;

/// <summary>Where it stands, whatever is loose and white takes colour. Nothing else does.</summary>
public sealed class PaintableThings : Singleton<PaintableThings>
{
    const float White = 0.63f, Mostly = 0.6f;       // brightness of its darkest channel, and share of its surface: cream is white, mint is not

    /// <summary>What was hit, ready for paint; none when it takes none.</summary>
    public static ColorableObject? Find(SceneObject hit)
    {
        if (hit.GetAbove<ColorableObject>() is { } known) return known;
        if (Instance == null || hit.GetAbove<MovableObject>() is not { } thing || thing.Object.Get<RigidBody>() == null || thing.Object.Get<Joint>() != null) return null;
        return IsWhite(thing.Object) ? thing.Object.Add<ColorableObject>() : null;
    }

    static bool IsWhite(SceneObject it)
    {
        if (it.Get<MeshRenderer>()?.Model is not { } model) return false;
        var mesh = model.At(Model.Details - 1);
        float white = 0, all = 0;
        for (int i = 0; i < mesh.Triangles.Count; i += 3)
        {
            var (a, b, c) = (mesh.Vertices[mesh.Triangles[i]], mesh.Vertices[mesh.Triangles[i + 1]], mesh.Vertices[mesh.Triangles[i + 2]]);
            float area = Vector3.Cross(b.Position - a.Position, c.Position - a.Position).Length();
            all += area;
            if (MathF.Min(a.Color.X, MathF.Min(a.Color.Y, a.Color.Z)) > White) white += area;
        }
        return white > all * Mostly;
    }
}
