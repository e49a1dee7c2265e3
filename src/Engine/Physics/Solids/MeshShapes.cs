using System.Runtime.CompilerServices;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Skeinvale.Engine;

/// <summary>
/// What a <see cref="Mesh"/> or <see cref="Model"/> collides as, worked out once however many show it. May be asked from any thread.
/// </summary>
internal static class MeshShapes
{
    /// <summary>
    /// More corners than this are thinned out: the solver feels them. With fewer, feet would sink into a stuffed cushion, which has 82.
    /// </summary>
    const int EnoughCorners = 90;
    const int MostDetail = 3;

    static readonly JVector[][] directions = [.. Enumerable.Range(0, MostDetail + 1).Select(DirectionsOf)];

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
        for (int detail = MostDetail; all.Count > EnoughCorners && detail > 0; detail--)
        {
            var points = new VertexSupportMap(all.Select(static point => point.ToSolver()).ToArray());
            all.Clear();
            foreach (var direction in directions[detail])
            {
                points.SupportMap(direction, out var farthest);
                all.Add(farthest.ToGame());
            }
        }
        return [new Hull([.. all])];
    });

    /// <summary>Notes in which directions the solver's library looks for corners: it would do so six times in each.</summary>
    readonly struct Compass(HashSet<JVector> seen) : ISupportMappable
    {
        public void SupportMap(in JVector direction, out JVector result)
        {
            seen.Add(direction);
            result = direction;
        }

        public void GetCenter(out JVector point) => point = default;
    }

    static JVector[] DirectionsOf(int detail)
    {
        var seen = new HashSet<JVector>();
        if (detail > 0) ShapeHelper.SampleHull(new Compass(seen), detail);
        return [.. seen];
    }
}
