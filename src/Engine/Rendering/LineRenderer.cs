namespace Skeinvale.Engine;

/// <summary>
/// What a thread is spun of: plain cord; silk, fine and shining; or soft wool; a ribbon of all colours, or a cord of little lamps. Stitches
/// only show where a thread would run, in any light.
/// </summary>
public enum Yarn { Cord, Silk, Wool, Stitches, Ribbon, Lamps }

/// <summary>Shows a thread through some points of the world.</summary>
public sealed class LineRenderer : Renderer
{
    Vector3[] points = [];
    int count;
    float width = 0.1f;
    Color start = Color.White, end = Color.White;
    Yarn yarn;
    bool hasKnotAtStart, hasKnotAtEnd;

    /// <summary>Grows with every change, so that what stays as it is need not be sent again.</summary>
    internal int Version { get; private set; }

    /// <summary>Units.</summary>
    public float Width { get => width; set { width = value; Version++; } }
    public Yarn Yarn { get => yarn; set { yarn = value; Version++; } }
    /// <summary>A ball of yarn where it is tied.</summary>
    public bool HasKnotAtStart { get => hasKnotAtStart; set { hasKnotAtStart = value; Version++; } }
    public bool HasKnotAtEnd { get => hasKnotAtEnd; set { hasKnotAtEnd = value; Version++; } }
    public Color Start { get => start; set { start = value; Version++; } }
    public Color End { get => end; set { end = value; Version++; } }
    public ReadOnlySpan<Vector3> Points => points.AsSpan(0, count);

    public void SetPoints(ReadOnlySpan<Vector3> through)
    {
        if (points.Length < through.Length) points = new Vector3[through.Length];
        through.CopyTo(points);
        count = through.Length;
        Version++;
    }

    public override Box Bounds
    {
        get
        {
            if (count == 0) return new Box(Transform.Position, Vector3.Zero);
            var box = new Box(points[0], Vector3.Zero);
            foreach (var point in Points) box = box.With(new Box(point, new Vector3(Width)));
            return box;
        }
    }

    protected override void Enabled() => Stock.Add(Picture.Current.Stock.Lines, this);
    protected override void Disabled() => Stock.Remove(Picture.Current.Stock.Lines, this);
}
