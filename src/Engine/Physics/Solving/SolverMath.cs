using Jitter2.LinearMath;

namespace Skeinvale.Engine;

/// <summary>Turns the game's vectors into the solver's and back.</summary>
internal static class SolverMath
{
    public static JVector ToSolver(this Vector3 v) => new(v.X, v.Y, v.Z);
    public static Vector3 ToGame(this JVector v) => new(v.X, v.Y, v.Z);
    public static JQuaternion ToSolver(this Quaternion q) => new(q.X, q.Y, q.Z, q.W);
    public static Quaternion ToGame(this JQuaternion q) => new(q.X, q.Y, q.Z, q.W);

    public static Vector3 Turned(this Vector3 v, Quaternion by) => Vector3.Transform(v, by);
    public static Vector3 TurnedBack(this Vector3 v, Quaternion by) => Vector3.Transform(v, Quaternion.Conjugate(by));

    /// <summary>The turn as an axis times its angle in radians, by the shorter way.</summary>
    public static Vector3 ToRotationVector(this Quaternion turn)
    {
        if (turn.W < 0) turn = -turn;
        var axis = new Vector3(turn.X, turn.Y, turn.Z);
        float sine = axis.Length();
        return sine < 1e-7f ? axis * 2 : axis * (2 * MathF.Atan2(sine, turn.W) / sine);
    }
}
