namespace Skeinvale;

/// <summary>Where two who talk would be in the picture from some place. Words and answers cover much of it.</summary>
/// <param name="turn">From the world into the view.</param>
/// <param name="high">Half the picture's height, one unit ahead.</param>
readonly struct TalkPicture(Vector3 eye, Quaternion turn, float high, float aspect)
{
    /// <summary>Places in the picture, from its lower left corner, that nothing covers; faces fit in whole there.</summary>
    static readonly (Vector2 Min, Vector2 Max)[] free = [(new(0.08f, 0.38f), new(0.52f, 0.74f)), (new(0.08f, 0.64f), new(0.9f, 0.74f))];
    /// <summary>The same up to their edges.</summary>
    static readonly (Vector2 Min, Vector2 Max)[] whole = [(new(0, 0.24f), new(0.58f, 1)), (new(0, 0.54f), new(1, 1))];

    /// <summary>A share of the picture by which a face is away from where nothing covers it.</summary>
    public float OutOfSight(Vector3 face) => Outside(face, free, 0);

    /// <summary>The same for somebody's whole body. Whoever listens is near, and large.</summary>
    public float CutOff(Vector3 middle, float size) => Outside(middle, whole, size);

    float Outside(Vector3 who, (Vector2 Min, Vector2 Max)[] places, float size)
    {
        var seen = Vector3.Transform(who - eye, turn);
        if (seen.Z <= 0) return 1;
        var unit = new Vector2(1 / aspect, 1) / (2 * high * seen.Z);
        var at = new Vector2(0.5f) + new Vector2(seen.X, seen.Y) * unit;
        float outside = 1;
        foreach (var (min, max) in places)
        {
            var edge = Vector2.Min(size * unit, (max - min) / 2);
            outside = MathF.Min(outside, Vector2.Distance(at, Vector2.Clamp(at, min + edge, max - edge)));
        }
        return outside;
    }
}
