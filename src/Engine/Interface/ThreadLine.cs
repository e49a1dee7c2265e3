namespace Skeinvale.Engine;

/// <summary>A thread from one point of its area to another, hanging through in the middle.</summary>
public sealed class ThreadLine : Visual
{
    const int Pieces = 20;

    Vector2 from, to;
    float sag, width = 4;
    Color? color;
    bool hasKnots;

    /// <summary>Counted from the area's middle.</summary>
    public Vector2 From { get => from; set => Set(ref from, value); }
    public Vector2 To { get => to; set => Set(ref to, value); }
    /// <summary>How far the middle hangs below the straight line.</summary>
    public float Sag { get => sag; set => Set(ref sag, value); }
    public float Width { get => width; set => Set(ref width, value); }
    /// <summary>Null: the theme's light.</summary>
    public Color? Color { get => color; set => Set(ref color, value); }
    public bool HasKnots { get => hasKnots; set => Set(ref hasKnots, value); }

    internal override void Paint(OverlayPainter painter)
    {
        var theme = Theme.Current;
        var shown = color ?? theme.Light;
        var middle = (Area.Min + Area.Max) / 2;
        int pieces = sag == 0 ? 1 : Pieces;
        for (int pass = 0; pass < 2; pass++)
        {
            var drop = new Vector2(0, pass == 0 ? -3 : 0);
            var before = middle + from + drop;
            for (int i = 1; i <= pieces; i++)
            {
                float share = (float)i / pieces;
                var at = middle + drop + Vector2.Lerp(from, to, share) - new Vector2(0, 4 * sag * share * (1 - share));
                painter.Line(before, at, pass == 0 ? width + 2 : width, pass == 0 ? theme.Ink with { A = 0.2f } : shown);
                before = at;
            }
        }
        if (!hasKnots) return;
        painter.Knot(middle + from, shown);
        painter.Knot(middle + to, shown);
    }
}
