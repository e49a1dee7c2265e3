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
}
