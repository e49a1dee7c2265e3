namespace Skeinvale.Engine;

/// <summary>Something that can be seen on a canvas.</summary>
public abstract class Visual : Component
{
    Area? area;

    private protected Visual() { }

    public Area Area => area ??= Object.Get<Area>() ?? Object.Add<Area>();

    protected override void Created() => _ = Area;
    protected override void Enabled() => Area.FindCanvas()?.StructureChanged();
    protected override void Disabled() => Area.Canvas?.StructureChanged();

    internal abstract void Paint(OverlayPainter painter);

    private protected void Repaint() => area?.Canvas?.Repaint();

    private protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Repaint();
    }
}
