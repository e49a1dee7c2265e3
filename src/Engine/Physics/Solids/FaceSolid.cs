/*
 * Makes a mesh's face into a thin slab that reaches back from its front. Place brings corners,
 * edges and normal into their placed position and has to run before any question is asked.
 * Distance, Height and IsOver measure from the front, while the support point and bounding box
 * also take in the back, which is the same outline moved by the thickness against the normal.
 */
using Jitter2.LinearMath;

namespace Skeinvale.Engine;

/// <summary>
/// One face of a standing mesh, with some thickness behind it. It is solid from the front only, so what got behind it can leave.
/// </summary>
internal sealed class FaceSolid(Collider owner, Face face) : Solid(owner)
{
    /// <summary>Thick enough to stop a plate of a millimetre, thin enough for a shelf's two sides.</summary>
    public const float Thickness = 0.2f;

    public readonly Vector3[] Corners = new Vector3[face.Corners.Length];
    public readonly FaceEdge[] Edges = new FaceEdge[face.Corners.Length];
    public Vector3 Normal { get; private set; }
    JVector middle;

    public override float Thinness => Thickness / 2;

    public void Place(in Placement at)
    {
        int count = Corners.Length;
        // A mirrored mesh has its corners the other way round.
        bool isMirrored = at.Scale.X * at.Scale.Y * at.Scale.Z < 0;
        var sum = Vector3.Zero;
        for (int i = 0; i < count; i++)
        {
            // Reversing the corners keeps their order as seen from the front, but an edge then
            // starts at its other end. With four corners they come as 3, 2, 1, 0 and the edges as
            // 2, 1, 0, 3: the first new edge, from 3 to 2, is the old one from 2 to 3.
            int from = isMirrored ? count - 1 - i : i, edge = isMirrored ? (2 * count - 2 - i) % count : i;
            Corners[i] = at.Of(face.Corners[from]);
            Edges[i] = face.Edges[edge] with { Beyond = Placed(face.Edges[edge].Beyond, at) };
            sum += Corners[i];
        }
        Normal = Placed(face.Normal, at);
        // Half the thickness behind the front, so that the centre lies within the slab.
        middle = (sum / count - Normal * (Thickness / 2)).ToSolver();
    }

    /// <summary>
    /// Dividing by the scale keeps a normal upright on its surface when the sides are scaled
    /// unevenly: stretched to twice its width, a slope's normal (1, 1, 0) becomes (0.5, 1, 0).
    /// </summary>
    static Vector3 Placed(Vector3 normal, in Placement at) => Turn.Unit(Vector3.Transform(normal / at.Scale, at.Rotation));

    public float Height(Vector3 point) => Vector3.Dot(point - Corners[0], Normal);

    /// <summary>True when the point lies over the face or at most this far beside it.</summary>
    public bool IsOver(Vector3 point, float beside)
    {
        for (int i = 0; i < Corners.Length; i++)
        {
            var side = Corners[(i + 1) % Corners.Length] - Corners[i];
            // The product is the distance from the edge times the edge's length, negative outside,
            // so the allowance is multiplied by that length too.
            if (Vector3.Dot(Vector3.Cross(side, point - Corners[i]), Normal) < -beside * side.Length()) return false;
        }
        return true;
    }

    /// <summary>
    /// Over the face this is the height, negative within the slab; beside it, the distance to the
    /// outline, which is never negative. Further behind than the thickness, the face counts as out
    /// of reach.
    /// </summary>
    public override float Distance(Vector3 point, out Vector3 normal)
    {
        normal = Normal;
        float height = Height(point);
        if (height < -Thickness) return float.MaxValue;
        if (IsOver(point, 0)) return height;
        var nearest = Vector3.Zero;
        float best = float.MaxValue;
        for (int i = 0; i < Corners.Length; i++)
        {
            Vector3 side = Corners[(i + 1) % Corners.Length] - Corners[i], away = point - Corners[i];
            away -= side * Math.Clamp(Vector3.Dot(away, side) / side.LengthSquared(), 0, 1);
            if (away.LengthSquared() >= best) continue;
            best = away.LengthSquared();
            nearest = away;
        }
        best = MathF.Sqrt(best);
        // Right at the outline the way to it is mostly rounding error, so the face's own normal
        // stays.
        if (best > 1e-3f) normal = nearest / best;
        return best;
    }

    public override bool Cast(Vector3 from, float radius, Vector3 direction, float length, out float travelled, out Vector3 normal)
    {
        (travelled, normal) = (0, Normal);
        // A cast that starts behind the front meets nothing, and then the values set above are the
        // result.
        return Height(from) >= 0 && base.Cast(from, radius, direction, length, out travelled, out normal);
    }

    public override void SupportMap(in JVector direction, out JVector result)
    {
        var way = direction.ToGame();
        int best = 0;
        float furthest = float.MinValue;
        for (int i = 0; i < Corners.Length; i++)
        {
            float far = Vector3.Dot(Corners[i], way);
            if (far <= furthest) continue;
            furthest = far;
            best = i;
        }
        // The back has the same corners, so the best one in front is also the best behind; only
        // the normal decides which of the two is further.
        result = (Vector3.Dot(Normal, way) < 0 ? Corners[best] - Normal * Thickness : Corners[best]).ToSolver();
    }

    public override void GetCenter(out JVector point) => point = middle;

    public override void CalculateBoundingBox(in JQuaternion orientation, in JVector position, out JBoundingBox box)
    {
        var turn = orientation.ToGame();
        // Min and max start inside out so that the first corner sets both.
        Vector3 min = new(float.MaxValue), max = new(float.MinValue), depth = Normal.Turned(turn) * Thickness;
        foreach (var corner in Corners)
        {
            var there = corner.Turned(turn);
            min = Vector3.Min(min, Vector3.Min(there, there - depth));
            max = Vector3.Max(max, Vector3.Max(there, there - depth));
        }
        box = new JBoundingBox(position + min.ToSolver(), position + max.ToSolver());
    }
}
