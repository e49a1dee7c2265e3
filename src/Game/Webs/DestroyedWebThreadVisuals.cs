namespace Skeinvale;

/// <summary>What is left of a cut thread snaps back to the end that still holds it.</summary>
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
    public void StartWeb(Transform from, Vector3 to, WebThread like)
    {
        (startTransform, end) = (from, to);
        (line.Width, line.Yarn, line.Start, line.End) = (like.WebThickness, like.GetWebSo().yarn, like.WebColor, like.WebColor);
        wave.Start(from.Position);
        LateFrame();
    }

    public void LateFrame()
    {
        if (startTransform.IsAlive()) start = startTransform.Position;
        line.SetPoints(wave.Bend(start, Vector3.Lerp(start, end, Ease.InOutQuad.At(t))));
        if ((t -= Time.Delta / WebAnimationDuration) <= 0) Object.Destroy();
    }
}
