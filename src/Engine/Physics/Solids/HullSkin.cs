using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;
using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Skeinvale.Engine;

/// <summary>
/// The corners of a convex shape. In a heap they are asked millions of times a second which of them lies furthest, so they are looked at by
/// fours.
/// </summary>
internal readonly struct HullSkin : ISupportMappable
{
    const int Four = 4, Group = 3 * Four;

    /// <summary>Four x, four y, four z, and so on. The last group is filled up with the last corner.</summary>
    readonly float[] corners;
    readonly JVector middle;

    public HullSkin(ReadOnlySpan<Vector3> placed)
    {
        corners = new float[(placed.Length + Four - 1) / Four * Group];
        var sum = Vector3.Zero;
        for (int i = 0; i < corners.Length / 3; i++)
        {
            var corner = placed[Math.Min(i, placed.Length - 1)];
            if (i < placed.Length) sum += corner;
            int at = i / Four * Group + i % Four;
            (corners[at], corners[at + Four], corners[at + 2 * Four]) = (corner.X, corner.Y, corner.Z);
        }
        middle = (sum / placed.Length).ToSolver();
    }

    public void GetCenter(out JVector point) => point = middle;

    public void SupportMap(in JVector direction, out JVector result)
    {
        ref float first = ref MemoryMarshal.GetArrayDataReference(corners);
        Vector128<float> x = Vector128.Create(direction.X), y = Vector128.Create(direction.Y), z = Vector128.Create(direction.Z);
        var furthest = Along(ref first, 0, x, y, z);
        var groups = Vector128<int>.Zero;
        for (int i = Group; i < corners.Length; i += Group)
        {
            var far = Along(ref first, i, x, y, z);
            var isFurther = Vector128.GreaterThan(far, furthest);
            furthest = Vector128.ConditionalSelect(isFurther, far, furthest);
            groups = Vector128.ConditionalSelect(isFurther.AsInt32(), Vector128.Create(i), groups);
        }
        int best = 0;
        float most = furthest.ToScalar();
        for (int i = 1; i < Four; i++)
        {
            float far = furthest.GetElement(i);
            best = far > most ? i : best;
            most = far > most ? far : most;
        }
        int at = groups.GetElement(best) + best;
        result = new JVector(corners[at], corners[at + Four], corners[at + 2 * Four]);
    }

    /// <summary>From where to where it reaches along three axes.</summary>
    public (Vector3 Min, Vector3 Max) Reach(Vector3 x, Vector3 y, Vector3 z)
    {
        var (fromX, toX) = Reach(x);
        var (fromY, toY) = Reach(y);
        var (fromZ, toZ) = Reach(z);
        return (new Vector3(fromX, fromY, fromZ), new Vector3(toX, toY, toZ));
    }

    (float From, float To) Reach(Vector3 axis)
    {
        ref float first = ref MemoryMarshal.GetArrayDataReference(corners);
        Vector128<float> x = Vector128.Create(axis.X), y = Vector128.Create(axis.Y), z = Vector128.Create(axis.Z);
        var near = Along(ref first, 0, x, y, z);
        var far = near;
        for (int i = Group; i < corners.Length; i += Group)
        {
            var here = Along(ref first, i, x, y, z);
            near = Vector128.MinNative(near, here);
            far = Vector128.MaxNative(far, here);
        }
        return (
            MathF.Min(MathF.Min(near[0], near[1]), MathF.Min(near[2], near[3])),
            MathF.Max(MathF.Max(far[0], far[1]), MathF.Max(far[2], far[3])));
    }

    static Vector128<float> Along(ref float first, int group, Vector128<float> x, Vector128<float> y, Vector128<float> z) =>
        Vector128.LoadUnsafe(ref first, (nuint)group) * x
        + Vector128.LoadUnsafe(ref first, (nuint)(group + Four)) * y
        + Vector128.LoadUnsafe(ref first, (nuint)(group + 2 * Four)) * z;
}
