namespace Skeinvale;

/// <summary>A loose thread that sinks to the floor, swaying, and gets thinner until it is gone.</summary>
public sealed class FallingThread : Component, ILateFrame
{
    const float Seconds = 2.2f, Sinks = 26, Sways = 1.2f, Sags = 0.5f;      // units a second at most; units

    static readonly Template<FallingThread> template = new("falling thread", static it =>
    {
        it.Add<LineRenderer>();
        return it.Add<FallingThread>();
    });

    readonly Vector3[] points = new Vector3[3];
    LineRenderer line = null!;
    Vector3 from, to;
    float width, age, own;

    /// <summary>Shows one in the place of another that is about to go.</summary>
    public static void LetFall(WebThread like)
    {
        var it = template.Spawn();
        (it.from, it.to, it.width, it.own) = (like.WebJoints[0].Anchor.Position, like.WebJoints[1].Anchor.Position, like.WebThickness,
            Chance.Range(0.8f, 1.2f));
        it.line = it.Object.Get<LineRenderer>()!;
        (it.line.Yarn, it.line.Start, it.line.End) = (like.GetWebSo().yarn, like.WebColor, like.WebColor);
        it.LateFrame();
    }

    public void LateFrame()
    {
        age += Time.Delta;
        if (age >= Seconds)
        {
            Object.Destroy();
            return;
        }
        // Air carries it: it is soon as fast as it gets.
        float sunk = Sinks * own * (age - 0.5f * (1 - MathF.Exp(-2 * age)));
        var aside = new Vector3(MathF.Sin(age * 3 * own + from.X), 0, MathF.Cos(age * 2.6f * own + from.Z)) * Sways * MathF.Min(age, 1);
        var down = aside - sunk * Vector3.UnitY;
        (points[0], points[1], points[2]) = (from + down, (from + to) / 2 + down - Sags * MathF.Min(age, 1) * Vector3.UnitY, to + down);
        line.Width = width * MathF.Min(1, 2 * (1 - age / Seconds));
        line.SetPoints(points);
    }
}
