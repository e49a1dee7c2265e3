namespace Skeinvale;

/// <summary>Draws a thread: it flies waving from its first end to its second, and is straight from then on.</summary>
public sealed class WebThreadVisuals : Component
{
    public enum WebThreadVisualState { Hidden, Attaching, Visible, Drawn }

    /// <summary>0.18 s: seen to fly, yet there before the pull is felt much.</summary>
    public const float WebAnimationDuration = 0.18f;

    readonly Vector3[] ends = new Vector3[2];
    LineRenderer line = null!;
    WebThread thread = null!;
    ThreadWave? wave;
    float t;

    public WebThreadVisualState State { get; private set; }
    public bool IsAttaching => State == WebThreadVisualState.Attaching;

    protected override void Created() => (line, thread) = (Object.Get<LineRenderer>()!, Object.Get<WebThread>()!);

    public void StartWeb(bool playAnimation)
    {
        (line.Width, line.Yarn) = (thread.WebThickness, thread.GetWebSo().yarn);
        // Out of a spider it comes without one.
        (line.HasKnotAtStart, line.HasKnotAtEnd) = (
            !WebTools.IsAnyPlayerWebJoint(thread.WebJoints[0]),
            !WebTools.IsAnyPlayerWebJoint(thread.WebJoints[1]));
        if (playAnimation)
        {
            State = WebThreadVisualState.Attaching;
            wave = new ThreadWave();
            wave.Start(thread.WebJoints[0].SeenAt);
        }
        else State = WebThreadVisualState.Visible;
        DrawWeb();
    }

    public void SetColor(Color color) => (line.Start, line.End) = (color, color);

    public void StopWeb()
    {
        line.IsEnabled = false;
        State = WebThreadVisualState.Hidden;
    }

    public void DrawWeb()
    {
        if (State is WebThreadVisualState.Hidden or WebThreadVisualState.Drawn) return;
        var (from, to) = (thread.WebJoints[0], thread.WebJoints[1]);
        if (!from.IsAlive() || !to.IsAlive()) return;
        from.Seat();
        to.Seat();
        Vector3 start = from.SeenAt, end = to.SeenAt;
        if (IsAttaching)
        {
            line.SetPoints(wave!.Bend(start, Vector3.Lerp(start, end, Ease.InOutQuad.At(t))));
            if ((t += Time.Delta / WebAnimationDuration) < 1) return;
            State = WebThreadVisualState.Visible;
            wave = null;
            WebGraphManager.Instance?.PlayAttached(end, thread.WebColor);
        }
        // What hangs between two walls is drawn once, what hangs still is left as it is.
        if (from.IsKinematic && to.IsKinematic && from.IsSeated && to.IsSeated) State = WebThreadVisualState.Drawn;
        else if (start == ends[0] && end == ends[1]) return;
        (ends[0], ends[1]) = (start, end);
        line.SetPoints(ends);
        thread.OnWebUpdated.Raise(Vector3.Distance(start, end));
    }
}
