using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Skeinvale.Engine;

/// <summary>
/// Finds what a camera cannot see because walls, cupboards or a worktop stand before it. Their large flat sides are drawn here into a small
/// picture of distances: a room has more behind its doors than before them.
/// </summary>
internal sealed class BlindSpots
{
    /// <summary>Pixels of the whole screen's small picture. A view that has a part of the screen gets as many fewer.</summary>
    const int Widest = 160, Highest = 90;

    /// <summary>Distances are not exact to more than this share.</summary>
    const float Doubt = 0.002f;

    static readonly Vector256<float> signsX = Vector256.Create(-1f, 1, -1, 1, -1, 1, -1, 1),
        signsY = Vector256.Create(-1f, -1, 1, 1, -1, -1, 1, 1),
        signsZ = Vector256.Create(-1f, -1, -1, -1, 1, 1, 1, 1);

    readonly float[] near = new float[Widest * Highest];    // 1 / how far ahead the nearest large side is; 0 = none
    Matrix4x4 view;     // from the world to x and y in the picture, both times the distance, and that
    Vector3 eye;
    int width, height;
    float lens;     // what is nearer than this many units ahead is not drawn
    bool isFlat;    // without perspective: a small picture or a screen, not worth the trouble

    public void Begin(Camera camera)
    {
        (isFlat, lens, eye) = (camera.OrthographicSize > 0, camera.Near, camera.Transform.Position);
        width = Math.Clamp((int)(Widest * camera.Viewport.Z), 8, Widest);
        height = Math.Clamp((int)(Highest * camera.Viewport.W), 8, Highest);
        float x = width / 2f, y = height / 2f;
        view = camera.View * camera.Projection * new Matrix4x4(x, 0, 0, 0, 0, y, 0, 0, 0, 0, 0, 0, x, y, 1, 0);
        near.AsSpan(0, width * height).Clear();
    }

    /// <summary>A thing stands there that nobody sees through.</summary>
    /// <param name="sides">Four corners for each side, the last one twice for a triangle.</param>
    public void Add(in PlaceCache place, Vector3[] sides)
    {
        if (isFlat) return;
        var here = place.Matrix * view;
        var eye = place.ToModel(this.eye);
        Span<Vector2> shape = stackalloc Vector2[5];
        for (int i = 0; i < sides.Length; i += 4)
        {
            // Seen from behind.
            if (Vector3.Dot(Vector3.Cross(sides[i + 1] - sides[i], sides[i + 2] - sides[i]), eye - sides[i]) <= 0) continue;
            Vector3 a = Vector3.Transform(sides[i], here), b = Vector3.Transform(sides[i + 1], here),
                c = Vector3.Transform(sides[i + 2], here), d = Vector3.Transform(sides[i + 3], here);
            // 1 / distance changes evenly over the picture, by this much to the right and up.
            float facing = Vector3.Dot(a, Vector3.Cross(b, c));
            if (facing > -1e-3f || IsBeside(a, b, c, d)) continue;      // seen from its edge, or not at all
            var slope = (Vector3.Cross(a, b) + Vector3.Cross(b, c) + Vector3.Cross(c, a)) / facing;
            int corners = 0;
            Cut(a, b, shape, ref corners);
            Cut(b, c, shape, ref corners);
            Cut(c, d, shape, ref corners);
            Cut(d, a, shape, ref corners);
            if (corners >= 3) Fill(shape[..corners], slope);
        }
    }

    bool IsBeside(Vector3 a, Vector3 b, Vector3 c, Vector3 d)
    {
        Vector4 x = new(a.X, b.X, c.X, d.X), y = new(a.Y, b.Y, c.Y, d.Y), z = new(a.Z, b.Z, c.Z, d.Z);
        return Vector4.LessThanAll(x, default) || Vector4.LessThanAll(y, default) || Vector4.LessThanAll(z, new(lens))
            || Vector4.GreaterThanAll(x, z * width) || Vector4.GreaterThanAll(y, z * height);
    }

    /// <summary>Adds what of an edge lies ahead of the lens, without its end.</summary>
    void Cut(Vector3 a, Vector3 b, Span<Vector2> shape, ref int corners)
    {
        if (a.Z >= lens) shape[corners++] = OnPicture(a);
        if (a.Z >= lens != b.Z >= lens) shape[corners++] = OnPicture(Vector3.Lerp(a, b, (lens - a.Z) / (b.Z - a.Z)));
    }

    static Vector2 OnPicture(Vector3 seen) => new Vector2(seen.X, seen.Y) / seen.Z;

    /// <summary>Every pixel whose middle lies in the shape.</summary>
    void Fill(ReadOnlySpan<Vector2> shape, Vector3 slope)
    {
        // An edge that runs up lies on the left: front faces are clockwise. Where each lies in the lowest row, and how far it moves from
        // row to row.
        Vector4 left = default, right = new(width), leftStep = default, rightStep = default;
        float lowest = float.MaxValue, highest = float.MinValue;
        int lefts = 0, rights = 0;
        for (int i = 0; i < shape.Length; i++)
        {
            Vector2 from = shape[i], to = shape[i + 1 == shape.Length ? 0 : i + 1];
            (lowest, highest) = (MathF.Min(lowest, from.Y), MathF.Max(highest, from.Y));
            if (from.Y == to.Y) continue;
            float step = (to.X - from.X) / (to.Y - from.Y), start = from.X + (0.5f - from.Y) * step;
            if (to.Y > from.Y) (left[lefts], leftStep[lefts++]) = (start, step);
            else (right[rights], rightStep[rights++]) = (start, step);
        }
        Vector<float> ramp = Vector.CreateSequence(0, slope.X), stride = new(slope.X * Vector<float>.Count);
        float furthest = slope.Z + (slope.X + slope.Y - MathF.Abs(slope.X) - MathF.Abs(slope.Y)) / 2;      // in the pixel, for that counts
        int end = Math.Min((int)MathF.Ceiling(highest - 0.5f), height);
        for (int y = Math.Max(0, (int)MathF.Ceiling(lowest - 0.5f)); y < end; y++)
        {
            Vector4 starts = left + leftStep * y, ends = right + rightStep * y;
            float from = float.MaxNative(float.MaxNative(starts.X, starts.Y), float.MaxNative(starts.Z, starts.W)),
                to = float.MinNative(float.MinNative(ends.X, ends.Y), float.MinNative(ends.Z, ends.W));
            int x = Math.Max(0, (int)MathF.Ceiling(from - 0.5f)), last = Math.Min((int)MathF.Ceiling(to - 0.5f), width) - 1;
            if (x > last) continue;
            var row = near.AsSpan(y * width, width);
            float there = furthest + y * slope.Y;
            for (var depths = new Vector<float>(there + x * slope.X) + ramp;
                x + Vector<float>.Count <= last + 1;
                x += Vector<float>.Count, depths += stride)
                Vector.MaxNative(new Vector<float>(row[x..]), depths).CopyTo(row[x..]);
            for (; x <= last; x++) row[x] = float.MaxNative(row[x], there + x * slope.X);
        }
    }

    static float Least(Vector256<float> of)
    {
        var four = Vector128.MinNative(of.GetLower(), of.GetUpper());
        var two = Vector128.MinNative(four, Vector128.Shuffle(four, Vector128.Create(2, 3, 0, 1)));
        return float.MinNative(two[0], two[1]);
    }

    /// <summary>Whether nothing of a box can be seen.</summary>
    public bool Hide(Vector3 center, Vector3 half)
    {
        if (isFlat) return false;
        // All eight corners at once: where they are in the picture, times how far ahead, and that.
        var middle = Vector3.Transform(center, view);
        Vector3 x = half.X * new Vector3(view.M11, view.M12, view.M13),
            y = half.Y * new Vector3(view.M21, view.M22, view.M23),
            z = half.Z * new Vector3(view.M31, view.M32, view.M33);
        var across = Vector256.Create(middle.X) + signsX * x.X + signsY * y.X + signsZ * z.X;
        var up = Vector256.Create(middle.Y) + signsX * x.Y + signsY * y.Y + signsZ * z.Y;
        var away = Vector256.Create(middle.Z) + signsX * x.Z + signsY * y.Z + signsZ * z.Z;
        if (Vector256.LessThanAll(across, Vector256<float>.Zero) || Vector256.GreaterThanAll(across, away * width)
            || Vector256.LessThanAll(up, Vector256<float>.Zero) || Vector256.GreaterThanAll(up, away * height)) return true;
        if (Vector256.LessThanAny(away, Vector256.Create(lens))) return false;
        var closeness = Vector256<float>.One / away;
        across *= closeness;
        up *= closeness;
        float left = Least(across), right = -Least(-across), bottom = Least(up), top = -Least(-up), nearest = -Least(-closeness);
        // A pixel more on each side: an edge may run through the pixel it ends in.
        int first = Math.Max(0, (int)(left - 1)), end = Math.Min(width, (int)right + 2), last = Math.Min(height - 1, (int)top + 1);
        // Numbers above 0 have the same order as the bits they are written in, and those can be looked through eight at a time.
        int limit = BitConverter.SingleToInt32Bits(nearest * (1 + Doubt));
        var known = MemoryMarshal.Cast<float, int>(near);
        for (int row = Math.Max(0, (int)(bottom - 1)); row <= last && first < end; row++)
            if (known.Slice(row * width + first, end - first).ContainsAnyInRange(0, limit)) return false;
        return true;
    }
}
