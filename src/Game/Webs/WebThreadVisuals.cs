namespace Skeinvale;

/// <summary>Draws a thread from joint to joint.</summary>
public sealed class WebThreadVisuals : Component
{
    readonly Vector3[] points = new Vector3[2];
    LineRenderer line = null!;
    WebThread? thread;

    protected override void Created() => line = Object.Get<LineRenderer>()!;

    public void StartWeb(WebThread its, bool playAnimation)
    {
        thread = its;
        line.Width = its.WebThickness;
        DrawWeb();
    }

    public void SetColor(Color color) => (line.Start, line.End) = (color, color);

    public void StopWeb() => line.IsEnabled = false;

    public void DrawWeb()
    {
        if (thread == null || thread.IsBeingDeleted) return;
        Vector3 start = thread.WebJoints[0].Anchor.Position, end = thread.WebJoints[1].Anchor.Position;
        if (start == points[0] && end == points[1]) return;
        (points[0], points[1]) = (start, end);
        line.SetPoints(points);
    }
}
