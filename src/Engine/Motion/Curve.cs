namespace Skeinvale.Engine;

/// <summary>A smooth line through keys (x, value): flat at its ends, never past a key's value, and level beyond the ends.</summary>
public sealed class Curve
{
    readonly Vector2[] keys;
    readonly float[] slopes;

    public Curve(params ReadOnlySpan<Vector2> keys) : this(isRound: false, keys) { }

    /// <summary>Its end leads into its start, as in a walk: it is not flat there.</summary>
    internal static Curve Round(ReadOnlySpan<Vector2> keys) => new(isRound: true, keys);

    Curve(bool isRound, ReadOnlySpan<Vector2> keys)
    {
        if (keys.IsEmpty) throw new ArgumentException("A curve needs a key.", nameof(keys));
        this.keys = keys.ToArray();
        slopes = new float[keys.Length];
        for (int i = 1; i < keys.Length; i++)
            if (keys[i].X <= keys[i - 1].X)
                throw new ArgumentException("The keys of a curve stand in order, each at its own place.", nameof(keys));
        for (int i = 1; i < keys.Length - 1; i++) slopes[i] = SlopeBetween(Rise(i - 1), Rise(i));
        if (isRound && keys.Length > 2) slopes[0] = slopes[^1] = SlopeBetween(Rise(keys.Length - 2), Rise(0));
    }

    public float At(float x)
    {
        if (x <= keys[0].X) return keys[0].Y;
        if (x >= keys[^1].X) return keys[^1].Y;
        int next = 1;
        while (keys[next].X < x) next++;
        var (a, b) = (keys[next - 1], keys[next]);
        float width = b.X - a.X, t = (x - a.X) / width, rest = 1 - t;
        return a.Y * (1 + 2 * t) * rest * rest + b.Y * t * t * (3 - 2 * t)
            + width * t * rest * (slopes[next - 1] * rest - slopes[next] * t);
    }

    float Rise(int from) => (keys[from + 1].Y - keys[from].Y) / (keys[from + 1].X - keys[from].X);

    /// <summary>The harmonic mean keeps the line between its keys; where it turns round it is flat.</summary>
    static float SlopeBetween(float before, float after) => before * after <= 0 ? 0 : 2 * before * after / (before + after);
}
