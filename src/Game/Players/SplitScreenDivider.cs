namespace Skeinvale;

/// <summary>Fills the gaps between the players' views. It outlives a level, as the players do.</summary>
public sealed class SplitScreenDivider : Singleton<SplitScreenDivider>, IFrame
{
    const int CanvasSortingOrder = -100;   // under everything else on the screen

    readonly List<Image> bars = [];
    Area barContainer = null!;
    int usedBars;

    static bool IsSplit => PlayerManager.Instance is { LocalPlayerCount: > 1 } && !GameController.SharedScreenOpen;

    /// <param name="cells">The players' parts of the screen: left, bottom, width, height.</param>
    /// <param name="insetCells">What is left of them for the views.</param>
    public static void Apply(Vector4[] cells, Vector4[] insetCells)
    {
        var it = Instance ?? Scenes.Kept.Add("SplitScreenDivider").Add<SplitScreenDivider>();
        it.usedBars = 0;
        for (int i = 0; i < cells.Length; i++)
        {
            var (outer, inner) = (Sides(cells[i]), Sides(insetCells[i]));
            it.AddBar(outer.X, outer.Y, inner.X, outer.W);
            it.AddBar(inner.Z, outer.Y, outer.Z, outer.W);
            it.AddBar(outer.X, outer.Y, outer.Z, inner.Y);
            it.AddBar(outer.X, inner.W, outer.Z, outer.W);
        }
        for (int i = it.usedBars; i < it.bars.Count; i++) it.bars[i].Object.IsActive = false;
        it.Frame();
    }

    protected override void Created()
    {
        base.Created();
        barContainer = Object.AddCanvas("bars", CanvasSortingOrder).Area;
    }

    public void Frame() => barContainer.Object.IsActive = usedBars > 0 && IsSplit;

    void AddBar(float left, float bottom, float right, float top)
    {
        if (left >= right || bottom >= top) return;
        if (usedBars == bars.Count)
        {
            var bar = barContainer.AddArea("Divider").Object.Add<Image>();
            bar.Tint = new Color(0, 0, 0);
            bars.Add(bar);
        }
        var area = bars[usedBars++].Area;
        (area.AnchorMin, area.AnchorMax) = (new Vector2(left, bottom), new Vector2(right, top));
        area.Object.IsActive = true;
    }

    static Vector4 Sides(Vector4 rect) => new(rect.X, rect.Y, rect.X + rect.Z, rect.Y + rect.W);
}
