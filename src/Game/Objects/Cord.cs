namespace Skeinvale;

/// <summary>Shows the cord between two things, whatever moves them.</summary>
public sealed class Cord : Component, ILateFrame
{
    public Transform? from, to;
    public Vector3 fromPoint, toPoint;      // in their own space

    readonly Vector3[] ends = new Vector3[2];
    LineRenderer line = null!;

    protected override void Created() => line = Object.Get<LineRenderer>()!;

    public void LateFrame()
    {
        if (!from.IsAlive() || !to.IsAlive()) return;
        Vector3 a = from.ToWorld(fromPoint), b = to.ToWorld(toPoint);
        if (a == ends[0] && b == ends[1]) return;
        (ends[0], ends[1]) = (a, b);
        line.SetPoints(ends);
    }

    public static Cord Tie(SceneObject at, Transform from, Vector3 fromPoint, Transform to, Vector3 toPoint, uint color,
        float width = 0.25f)
    {
        var it = at.Add($"cord {at.Transform.ChildCount}");
        it.Add<LineRenderer>(line => (line.Width, line.Start, line.End) = (width, Color.Hex(color), Color.Hex(color)));
        return it.Add<Cord>(cord => (cord.from, cord.fromPoint, cord.to, cord.toPoint) = (from, fromPoint, to, toPoint));
    }
}
