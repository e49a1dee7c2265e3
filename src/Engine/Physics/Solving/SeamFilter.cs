using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Skeinvale.Engine;

/// <summary>
/// Keeps things that slide over a standing mesh from tripping on the seams between its faces: a push that no real edge could
/// give becomes a push straight up from the face, or none.
/// </summary>
internal sealed class SeamFilter : INarrowPhaseFilter
{
    public bool Filter(RigidBodyShape a, RigidBodyShape b, ref JVector pointA, ref JVector pointB, ref JVector normal, ref float depth)
    {
        bool isFirst = a is FaceSolid;
        if ((isFirst ? a : b) is not FaceSolid face) return true;
        var thing = isFirst ? b : a;
        ref var wall = ref face.RigidBody.Data;
        ref var body = ref thing.RigidBody.Data;
        var turn = wall.Orientation.ToGame();
        Vector3 origin = wall.Position.ToGame(), push = (isFirst ? normal : -normal).ToGame().TurnedBack(turn);
        float straight = Vector3.Dot(push, face.Normal);
        if (straight > 0.9995f) return true;
        if (face.Height((body.Position.ToGame() - origin).TurnedBack(turn)) < -FaceSolid.Thickness) return false;

        var touched = ((isFirst ? pointA : pointB).ToGame() - origin).TurnedBack(turn);
        if (IsFromEdge(face, touched, push, straight)) return true;

        // The lowest point of the thing, if it is over this face, says how deep it really stands in it.
        var down = JVector.ConjugatedTransform((-face.Normal.Turned(turn)).ToSolver(), body.Orientation);
        thing.SupportMap(down, out var support);
        var lowest = (JVector.Transform(support, body.Orientation) + body.Position).ToGame();
        var above = (lowest - origin).TurnedBack(turn);
        float sunk = -face.Height(above);
        if (sunk < -0.01f || sunk > FaceSolid.Thickness || !face.IsOver(above, 0.005f)) return false;
        var up = face.Normal.Turned(turn);
        var onFace = (lowest + up * sunk).ToSolver();
        (pointA, pointB) = isFirst ? (onFace, lowest.ToSolver()) : (lowest.ToSolver(), onFace);
        normal = (isFirst ? up : -up).ToSolver();
        depth = sunk;
        return true;
    }

    static bool IsFromEdge(FaceSolid face, Vector3 touched, Vector3 push, float straight)
    {
        for (int i = 0; i < face.Corners.Length; i++)
        {
            if (!face.Edges[i].IsSharp) continue;
            var side = face.Corners[(i + 1) % face.Corners.Length] - face.Corners[i];
            var outward = Vector3.Normalize(Vector3.Cross(side, face.Normal));
            if (MathF.Abs(Vector3.Dot(touched - face.Corners[i], outward)) > 0.03f || Vector3.Dot(push, outward) <= 0) continue;
            // Between this face's normal and the neighbour's; where the surface ends, all the way round.
            float limit = Vector3.Dot(face.Edges[i].Beyond, face.Normal);
            if (straight >= (limit > 0.9999f ? -0.1f : limit) - 0.05f) return true;
        }
        return false;
    }
}
