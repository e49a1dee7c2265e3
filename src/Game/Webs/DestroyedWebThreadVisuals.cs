namespace Skeinvale;

/// <summary>What is left of a cut thread snaps back to the end that still holds it. One that was shot at nothing flies out first.</summary>
public sealed class DestroyedWebThreadVisuals : Component, ILateFrame
{
    const float WebAnimationDuration = 0.2f;

    public static readonly Template<DestroyedWebThreadVisuals> Prefab = new("cut thread", static it =>
    {
        it.Add<LineRenderer>();
        return it.Add<DestroyedWebThreadVisuals>();
    });

    readonly ThreadWave wave = new();
    LineRenderer line = null!;
    Transform? startTransform;
    Vector3 start, end;
    float t = 1;

    protected override void Created() => line = Object.Get<LineRenderer>()!;

    /// <param name="from">It follows this end while it moves.</param>
    public void StartWeb(Transform from, Vector3 to, Color color, float thickness, WebSo style, bool fliesOut = false)
    {
        (startTransform, end, t) = (from, to, fliesOut ? 2 : 1);
        (line.Width, line.Yarn, line.Start, line.End) = (thickness, style.yarn, color, color);
        wave.Start(from.Position);
        LateFrame();
    }

    public void LateFrame()
    {
        if (startTransform.IsAlive()) start = startTransform.Position;
        line.SetPoints(wave.Bend(start, Vector3.Lerp(start, end, Ease.InOutQuad.At(MathF.Min(t, 2 - t)))));
        if ((t -= Time.Delta / WebAnimationDuration) <= 0) Object.Destroy();
    }
}
