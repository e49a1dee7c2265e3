using System.Runtime.CompilerServices;
using Jitter2.Collision.Shapes;

namespace Skeinvale.Engine;

/// <summary>What meshes collide as, worked out once for each mesh however many show it. May be asked from any thread.</summary>
internal static class MeshShapes
{
    /// <summary>More corners than this are thinned out: nobody feels the difference, the solver does.</summary>
    const int EnoughCorners = 40;

    static readonly PerRun<ConditionalWeakTable<Mesh, Face[]>> faces = new(static () => []);
    static readonly PerRun<ConditionalWeakTable<Mesh, Hull>> hulls = new(static () => []);

    /// <summary>Makes the shapes of everything below an object.</summary>
    public static bool Prepare(SceneObject root)
    {
        foreach (var collider in root.GetAllBelow<MeshCollider>(inactive: true)) collider.Prepare();
        return true;
    }

    public static Face[] FacesOf(Mesh mesh) => faces.Value.GetValue(mesh, static mesh => FaceMerger.Merge(mesh));

    public static Hull HullOf(Mesh mesh) => hulls.Value.GetValue(mesh, static mesh =>
    {
        var all = new HashSet<Vector3>();
        foreach (var vertex in mesh.Vertices) all.Add(vertex.Position);
        for (int detail = 3; all.Count > EnoughCorners && detail > 0; detail--)
        {
            var points = all.Select(static point => point.ToSolver()).ToArray();
            var sampled = ShapeHelper.SampleHull(points, detail);
            all = [.. sampled.Select(static point => point.ToGame())];
        }
        return new Hull([.. all]);
    });
}
