namespace Skeinvale.Engine;

/// <summary>
/// The shape of a mesh. Standing things keep every hollow; convex ones, and all that belong to a body moved by forces, get a tight skin.
/// </summary>
public sealed class MeshCollider : Collider
{
    Mesh? mesh;
    Model? model;
    bool isConvex;

    public Mesh? Mesh
    {
        get => mesh ?? model?.Glance(Model.Details - 1);
        set { (mesh, model) = (value, null); Rebuild(); }
    }

    /// <summary>Collides as its coarsest level of detail.</summary>
    public Model? Model
    {
        get => model;
        set { (mesh, model) = (null, value); Rebuild(); }
    }

    public bool IsConvex { get => isConvex; set { isConvex = value; Rebuild(); } }

    bool IsHull => isConvex || Body is { IsKinematic: false };

    /// <summary>Whichever of the two is set.</summary>
    object? Shape => (object?)mesh ?? model;

    /// <summary>Works out the skin of what will be spawned later. May be called from any thread.</summary>
    public static void PrepareSkin(Model model) => MeshShapes.HullOf(model);

    internal void Prepare()
    {
        if (Shape is not { } shape) return;
        if (IsHull) MeshShapes.HullOf(shape);
        else MeshShapes.FacesOf(shape);
    }

    private protected override Solid[] Make()
    {
        if (Shape is not { } shape) return [];
        if (IsHull) return Array.ConvertAll(MeshShapes.HullOf(shape), hull => (Solid)new HullSolid(this, hull));
        var faces = MeshShapes.FacesOf(shape);
        var solids = new Solid[faces.Length];
        for (int i = 0; i < faces.Length; i++) solids[i] = new FaceSolid(this, faces[i]);
        return solids;
    }

    private protected override void Fit(Solid[] solids, in Placement at)
    {
        foreach (var solid in solids)
        {
            if (solid is HullSolid hull) hull.Place(at);
            else ((FaceSolid)solid).Place(at);
        }
    }
}
