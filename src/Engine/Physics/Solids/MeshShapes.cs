using System.Runtime.CompilerServices;
using Jitter2.Collision.Shapes;

namespace Skeinvale.Engine;

/// <summary>
/// What a <see cref="Mesh"/> or <see cref="Model"/> collides as, worked out once however many show it. May be asked from any thread.
/// </summary>
internal static class MeshShapes
{
    /// <summary>More corners than this are thinned out: nobody feels the difference, the solver does.</summary>
    const int EnoughCorners = 40;

    static readonly PerRun<ConditionalWeakTable<object, Face[]>> faces = new(static () => []);
    static readonly PerRun<ConditionalWeakTable<object, Hull[]>> hulls = new(static () => []);

    /// <summary>Makes the shapes of everything below an object.</summary>
    public static bool Prepare(SceneObject root)
    {
        foreach (var collider in root.GetAllBelow<MeshCollider>(inactive: true)) collider.Prepare();
        return true;
    }

    static Mesh MeshOf(object shape) => shape as Mesh ?? ((Model)shape).Glance(Model.Details - 1);

    public static Face[] FacesOf(object shape) => faces.Value.GetValue(shape, static shape => FaceMerger.Merge(MeshOf(shape)));

    /// <summary>None for what has no triangles.</summary>
    public static Hull[] HullOf(object shape) => hulls.Value.GetValue(shape, static shape =>
    {
        var mesh = MeshOf(shape);
        if (mesh.Triangles.Count == 0) return [];
        var all = new HashSet<Vector3>();
        foreach (var vertex in mesh.Vertices) all.Add(vertex.Position);
        for (int detail = 3; all.Count > EnoughCorners && detail > 0; detail--)
        {
            var points = all.Select(static point => point.ToSolver()).ToArray();
            var sampled = ShapeHelper.SampleHull(points, detail);
            all = [.. sampled.Select(static point => point.ToGame())];
        }
        return [new Hull([.. all])];
    });
}
