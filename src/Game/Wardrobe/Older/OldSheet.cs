namespace Skeinvale;

/// <summary>One sheet of the older wardrobe, filled anew whenever it is shown.</summary>
public abstract class OldSheet : Component
{
    public WardrobeController wardrobeController = null!;

    protected Area Rows { get; private set; } = null!;
    /// <summary>Where it begins, if not at its top.</summary>
    protected Selectable? Chosen { get; set; }
    protected abstract void Fill();

    Area? mark;

    protected override void Created() => Rows = Object.Get<Area>()!.AddScroll("rows", gap: 10);

    protected override void Enabled() => Refill();

    protected void Refill()
    {
        for (int i = Rows.Transform.ChildCount - 1; i >= 0; i--) Rows.Transform.Child(i).Object.Destroy();
        Chosen = null;
        Fill();
        if ((Chosen ?? Rows.Object.GetBelow<Selectable>()) is not { } first) return;
        SelectionManager.Of(wardrobeController.Panel).UpdateLastSelection(first);
        MenuEventSystems.Select(first);
    }

    protected void Change(Action<SpiderCustomization> how)
    {
        foreach (var spider in wardrobeController.SpiderCustomizations) how(spider);
    }

    /// <summary>What was chosen last keeps its mark while one looks at others.</summary>
    protected void Mark(Selectable? tile)
    {
        if (mark.IsAlive()) mark.Object.Destroy();
        mark = tile == null ? null : WardrobePage.AddMark(tile.Area);
    }

    protected Area AddGrid(float cell)
    {
        var grid = Rows.AddArea("grid");
        grid.Object.Add<Layout>(layout =>
            (layout.Kind, layout.Cell, layout.Gap, layout.FitsContent) = (Flow.Grid, new Vector2(cell), 10, true));
        return grid;
    }

    protected static Selectable AddTile(Area grid, string name, Action tried, Action taken)
    {
        var face = grid.AddArea(name);
        face.Object.Add<Image>(static image => image.Box = Theme.Current.RowStyle with { Radius = 24 });
        var tile = face.Object.Add<Selectable>();
        tile.OnSelected.Add(tried);
        tile.OnSubmitted.Add(taken);
        return tile;
    }
}
