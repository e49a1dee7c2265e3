using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Skeinvale.Engine;

/// <summary>The tight skin around a mesh, with its weight at density one: working that out is dear, and many things share a mesh.</summary>
internal sealed class Hull
{
    public readonly Vector3[] Corners;
    public readonly float Volume;
    public readonly Vector3 Middle;
    /// <summary>How far its weight lies from the middle: sums of x², y² and z², and of xy, xz and yz.</summary>
    public readonly Vector3 Squares, Products;

    public Hull(Vector3[] corners)
    {
        Corners = corners;
        var skin = new VertexSupportMap(corners.Select(static corner => corner.ToSolver()).ToArray());
        ShapeHelper.CalculateMassInertia(skin, out var inertia, out var middle, out Volume);
        Middle = middle.ToGame();
        var (x, y, z) = (Middle.X, Middle.Y, Middle.Z);
        Squares = new Vector3(inertia.Trace() / 2) - new Vector3(inertia.M11, inertia.M22, inertia.M33) - Volume * Middle * Middle;
        Products = -new Vector3(inertia.M12, inertia.M13, inertia.M23) - Volume * new Vector3(x * y, x * z, y * z);
    }
}
