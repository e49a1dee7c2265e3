namespace Skeinvale;

/// <summary>Webs that somebody left in a room. They are as alive as those that players build.</summary>
public static class Cobwebs
{
    /// <summary>A first try, across an inner corner: its two walls run along +x and +y.</summary>
    public static Template<DefaultWeb> Corner(float size = 14) => Web($"corner web {size}", () =>
    {
        const int rays = 6, rings = 5;
        var lines = new List<Vector3[]>();
        for (int i = 0; i <= rays; i++) lines.Add([default, Along(i, 1.08f)]);
        for (int ring = 1; ring <= rings; ring++)
        {
            var points = new Vector3[2 * rays + 1];
            for (int i = 0; i <= rays; i++) points[2 * i] = Along(i, (ring + 0.25f * MathF.Sin(i * 2.3f + ring)) / rings);
            for (int i = 1; i < points.Length; i += 2) points[i] = (points[i - 1] + points[i + 1]) / 2 * 0.93f;
            lines.Add(points);
        }
        return lines;

        Vector3 Along(int ray, float share)
        {
            var (sin, cos) = MathF.SinCos(ray * MathF.PI / 2 / rays);
            float far = size * share * (1 - 0.22f * MathF.Sin(ray * MathF.PI / rays));
            return new Vector3(cos * far, sin * far, 0.15f * MathF.Sin(ray * 1.7f) * share);
        }
    });

    /// <summary>A master's work: a frame between these points, spokes, and one long spiral.</summary>
    public static Template<DefaultWeb> Orb(params Vector3[] frame) => Web("orb web", () =>
    {
        const int rounds = 6;
        var hub = frame.Aggregate(static (a, b) => a + b) / frame.Length;
        var rim = frame.SelectMany((at, i) => (Vector3[])[at, Vector3.Lerp(at, frame[(i + 1) % frame.Length], 0.5f) * 0.94f + hub * 0.06f])
            .ToArray();
        var lines = new List<Vector3[]> { (Vector3[])[.. rim, rim[0]] };
        foreach (var at in rim) lines.Add([hub, at]);
        var spiral = new Vector3[rounds * rim.Length];
        for (int i = 0; i < spiral.Length; i++) spiral[i] = Vector3.Lerp(hub, rim[i % rim.Length], 0.12f + 0.76f * i / spiral.Length);
        lines.Add(spiral);
        return lines;
    });

    /// <summary>Closes a round opening that faces +z: few threads, for somebody in a hurry.</summary>
    public static Template<DefaultWeb> Across(float radius) => Web($"web across {radius}", () =>
    {
        const int spokes = 6;
        var lines = new List<Vector3[]>();
        for (int i = 0; i < spokes; i++) lines.Add([default, At(i, 1.1f)]);
        foreach (float share in (float[])[0.45f, 0.85f]) lines.Add([.. Enumerable.Range(0, spokes + 1).Select(i => At(i % spokes, share))]);
        return lines;

        Vector3 At(int spoke, float share)
        {
            var (sin, cos) = MathF.SinCos(spoke * MathF.Tau / spokes + 0.2f);
            return new Vector3(cos, sin, 0) * radius * share;
        }
    });

    static Template<DefaultWeb> Web(string name, Func<List<Vector3[]>> draw) => new(name, it =>
    {
        it.Add<UniqueID>();
        return it.Add<DefaultWeb>(web => (web.lines, web.webThickness, web.webColor) = ([.. draw()], 0.16f, Color.Hex(Palette.Thread)));
    });
}
