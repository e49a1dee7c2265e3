namespace Skeinvale.Engine;

/// <summary>Which way a layout goes.</summary>
public enum Flow { Row, Column, Grid }

/// <summary>Where content stands in space that is left over.</summary>
public enum Align { Start, Middle, End }

/// <summary>Sets the areas directly below it side by side, one under the other, or in a grid.</summary>
public sealed class Layout : Component
{
    Flow kind = Flow.Column;
    float gap = 16;
    Vector4 padding;
    bool fitsContent;
    Align across;
    int columns;
    Vector2 cell = new(100);

    readonly List<Area> children = [];

    public Flow Kind { get => kind; set => Set(ref kind, value); }
    /// <summary>Between two children.</summary>
    public float Gap { get => gap; set => Set(ref gap, value); }
    /// <summary>Left, bottom, right, top.</summary>
    public Vector4 Padding { get => padding; set => Set(ref padding, value); }
    /// <summary>The area becomes as large as its content needs: a row in width, a column or grid in height.</summary>
    public bool FitsContent { get => fitsContent; set => Set(ref fitsContent, value); }
    public Align Across { get => across; set => Set(ref across, value); }
    /// <summary>Of a grid; 0 = as many as fit.</summary>
    public int Columns { get => columns; set => Set(ref columns, value); }
    /// <summary>Size of a grid's cells.</summary>
    public Vector2 Cell { get => cell; set => Set(ref cell, value); }

    protected override void Enabled() => Object.Get<Area>()?.FindCanvas()?.StructureChanged();
    protected override void Disabled() => Object.Get<Area>()?.Canvas?.StructureChanged();

    internal void Begin() => children.Clear();
    internal void Take(Area child) => children.Add(child);

    /// <summary>Makes the area as large as its children, which already have their sizes.</summary>
    internal void Fit(Area area)
    {
        if (!fitsContent) return;
        var size = area.Size;
        switch (kind)
        {
            case Flow.Row: size.X = Sum().X + padding.X + padding.Z; break;
            case Flow.Column: size.Y = Sum().Y + padding.Y + padding.W; break;
            default:
                int across = CountColumns(area), rows = (children.Count + across - 1) / across;
                size.Y = rows * cell.Y + Math.Max(0, rows - 1) * gap + padding.Y + padding.W;
                break;
        }
        if (size != area.Size) area.Size = size;
    }

    internal void Arrange(Area area)
    {
        var min = area.Min + new Vector2(padding.X, padding.Y);
        var max = area.Max - new Vector2(padding.Z, padding.W);
        if (kind == Flow.Grid)
        {
            ArrangeGrid(area, min, max);
            return;
        }
        bool isRow = kind == Flow.Row;
        var needed = Sum();
        float grow = 0;
        foreach (var child in children) grow += child.Grows;
        float left = isRow ? max.X - min.X - needed.X : max.Y - min.Y - needed.Y;
        float pen = 0;
        foreach (var child in children)
        {
            var size = child.Size;
            float extra = grow > 0 ? MathF.Max(0, left) * child.Grows / grow : 0;
            Vector2 corner;
            if (isRow)
            {
                size.X += extra;
                size.Y = max.Y - min.Y;
                corner = new Vector2(min.X + pen, max.Y - size.Y - Share(across) * (max.Y - min.Y - size.Y));
                pen += size.X + gap;
            }
            else
            {
                size.Y += extra;
                size.X = max.X - min.X;
                corner = new Vector2(min.X + Share(across) * (max.X - min.X - size.X), max.Y - pen - size.Y);
                pen += size.Y + gap;
            }
            child.Put(corner + child.Pivot * size, size);
        }
    }

    void ArrangeGrid(Area area, Vector2 min, Vector2 max)
    {
        int count = CountColumns(area);
        float width = count * cell.X + (count - 1) * gap;
        float left = min.X + Share(across) * (max.X - min.X - width);
        for (int i = 0; i < children.Count; i++)
        {
            var corner = new Vector2(left + i % count * (cell.X + gap), max.Y - i / count * (cell.Y + gap) - cell.Y);
            children[i].Put(corner + children[i].Pivot * cell, cell);
        }
    }

    int CountColumns(Area area) =>
        columns > 0 ? columns : Math.Max(1, (int)((area.Extent.X - padding.X - padding.Z + gap) / (cell.X + gap)));

    Vector2 Sum()
    {
        var sum = new Vector2(Math.Max(0, children.Count - 1) * gap);
        foreach (var child in children) sum += child.Size;
        return sum;
    }

    static float Share(Align align) => (int)align / 2f;

    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Object?.Get<Area>()?.Canvas?.LayoutChanged();
    }
}
