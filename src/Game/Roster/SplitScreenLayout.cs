namespace Skeinvale;

/// <summary>The ways in which up to four players share one screen.</summary>
public static class SplitScreenLayout
{
    public enum Layout
    {
        Full = 0, VerticalSplit = 1, HorizontalSplit = 2, ThreeBigLeft = 3, ThreeBigRight = 4, ThreeSlices = 5, Quad = 6, FourSlices = 7,
        ThreeRows = 8, FourRows = 9,
    }

    public const int MaxPlayers = 4;
    /// <summary>Rows need a screen narrower than this, columns one wider than its inverse.</summary>
    public const float SquareBandAspect = 1.29f;

    const float Third = 1 / 3f, TwoThirds = 2 / 3f;

    static readonly Layout[] oneLayouts = [Layout.Full];
    static readonly Layout[] twoWide = [Layout.VerticalSplit, Layout.HorizontalSplit],
        twoTall = [Layout.HorizontalSplit, Layout.VerticalSplit];
    static readonly Layout[] threeWide = [Layout.ThreeBigLeft, Layout.ThreeBigRight, Layout.ThreeSlices, Layout.ThreeRows];
    static readonly Layout[] threeTall = [Layout.ThreeRows, Layout.ThreeBigLeft, Layout.ThreeBigRight, Layout.ThreeSlices];
    static readonly Layout[] fourWide = [Layout.Quad, Layout.FourSlices, Layout.FourRows],
        fourTall = [Layout.FourRows, Layout.Quad, Layout.FourSlices];

    static readonly PerRun<Layout> current = new(static () => Layout.Full);
    static readonly PerRun<Signal<Layout>> onChosen = new(static () => new Signal<Layout>());

    public static Layout Current { get => current.Value; set => current.Value = value; }
    /// <summary>Somebody wants to share the screen in another way.</summary>
    public static Signal<Layout> OnChosen => onChosen.Value;

    static float Aspect => Screen.Size.Y > 0 ? Screen.Size.X / Screen.Size.Y : 1;
    public static bool ScreenIsTall => Screen.Size.X < Screen.Size.Y;

    /// <summary>In the order in which they are offered; never empty.</summary>
    public static Layout[] LayoutsFor(int count)
    {
        var candidates = (Math.Clamp(count, 1, MaxPlayers), ScreenIsTall) switch
        {
            (1, _) => oneLayouts,
            (2, false) => twoWide,
            (2, true) => twoTall,
            (3, false) => threeWide,
            (3, true) => threeTall,
            (_, false) => fourWide,
            _ => fourTall,
        };
        float aspect = Aspect;
        var usable = Array.FindAll(candidates, layout => FitsScreen(layout, aspect));
        return usable.Length > 0 ? usable : candidates;
    }

    public static bool FitsScreen(Layout layout, float aspect) => layout switch
    {
        Layout.ThreeSlices or Layout.FourSlices => aspect >= 1 / SquareBandAspect,
        Layout.ThreeRows or Layout.FourRows => aspect <= SquareBandAspect,
        _ => true,
    };

    public static Layout DefaultFor(int count) => LayoutsFor(count)[0];
    public static int IndexOf(int count, Layout layout) => Math.Max(0, Array.IndexOf(LayoutsFor(count), layout));
    public static bool IsValidFor(int count, Layout layout) => Array.IndexOf(LayoutsFor(count), layout) >= 0;

    public static Layout NextLayout(int count, Layout current)
    {
        var usable = LayoutsFor(count);
        return usable[(Array.IndexOf(usable, current) + 1) % usable.Length];
    }

    public static string LocalizationKey(Layout layout) => "Setting_Split Screen_" + layout switch
    {
        Layout.VerticalSplit => "Side By Side",
        Layout.HorizontalSplit => "Stacked",
        Layout.ThreeBigLeft => "Big Left",
        Layout.ThreeBigRight => "Big Right",
        Layout.ThreeSlices or Layout.FourSlices => "Columns",
        Layout.Quad => "Quad",
        Layout.ThreeRows or Layout.FourRows => "Rows",
        _ => "Full",
    };

    /// <summary>Each player's part as shares of the screen: left, bottom, width, height. The first is player 1's.</summary>
    public static Vector4[] GetRects(int count, Layout layout)
    {
        if (!IsValidFor(count, layout)) layout = DefaultFor(count);
        return layout switch
        {
            Layout.VerticalSplit => [new(0, 0, 0.5f, 1), new(0.5f, 0, 0.5f, 1)],
            Layout.HorizontalSplit => [new(0, 0.5f, 1, 0.5f), new(0, 0, 1, 0.5f)],
            Layout.ThreeBigLeft => [new(0, 0, 0.5f, 1), new(0.5f, 0.5f, 0.5f, 0.5f), new(0.5f, 0, 0.5f, 0.5f)],
            Layout.ThreeBigRight => [new(0.5f, 0, 0.5f, 1), new(0, 0.5f, 0.5f, 0.5f), new(0, 0, 0.5f, 0.5f)],
            Layout.ThreeSlices => [new(0, 0, Third, 1), new(Third, 0, Third, 1), new(TwoThirds, 0, Third, 1)],
            Layout.Quad => [new(0, 0.5f, 0.5f, 0.5f), new(0.5f, 0.5f, 0.5f, 0.5f), new(0, 0, 0.5f, 0.5f), new(0.5f, 0, 0.5f, 0.5f)],
            Layout.FourSlices => [new(0, 0, 0.25f, 1), new(0.25f, 0, 0.25f, 1), new(0.5f, 0, 0.25f, 1), new(0.75f, 0, 0.25f, 1)],
            Layout.ThreeRows => [new(0, TwoThirds, 1, Third), new(0, Third, 1, Third), new(0, 0, 1, Third)],
            Layout.FourRows => [new(0, 0.75f, 1, 0.25f), new(0, 0.5f, 1, 0.25f), new(0, 0.25f, 1, 0.25f), new(0, 0, 1, 0.25f)],
            _ => [new(0, 0, 1, 1)],
        };
    }

    /// <summary>Draws each part back by half the divider wherever it meets a neighbour.</summary>
    public static void InsetForDivider(Vector4[] rects, float pixels, Vector2 screen)
    {
        if (pixels <= 0 || screen.X <= 0 || screen.Y <= 0) return;
        float x = pixels / 2 / screen.X, y = pixels / 2 / screen.Y;
        for (int i = 0; i < rects.Length; i++)
        {
            var r = rects[i];
            float left = r.X > 0.001f ? x : 0, right = r.X + r.Z < 0.999f ? x : 0, bottom = r.Y > 0.001f ? y : 0,
                top = r.Y + r.W < 0.999f ? y : 0;
            var inset = new Vector4(r.X + left, r.Y + bottom, r.Z - left - right, r.W - bottom - top);
            if (inset is { Z: > 0, W: > 0 }) rects[i] = inset;
        }
    }
}
