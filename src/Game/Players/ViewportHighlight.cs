namespace Skeinvale;

/// <summary>A white frame around one player's view, so that everybody sees who is meant.</summary>
public sealed class ViewportHighlight : Singleton<ViewportHighlight>, IFrame
{
    const int CanvasSortingOrder = 200;
    const float ThicknessFraction = 0.005f, MinThickness = 2;   // of the screen's height; pixels

    readonly Image[] edges = new Image[4];
    Canvas canvas = null!;
    int shownSlot = -1;

    /// <param name="slot">The player's place in the player manager's list.</param>
    public static void Show(int slot)
    {
        var it = Instance ?? Scenes.Kept.Add("ViewportHighlight").Add<ViewportHighlight>();
        it.shownSlot = slot;
        it.Frame();
    }

    public static void Hide(int slot)
    {
        if (Instance is not { } it || it.shownSlot != slot) return;
        it.shownSlot = -1;
        it.Frame();
    }

    protected override void Created()
    {
        base.Created();
        canvas = Object.AddCanvas("frame", CanvasSortingOrder);
        for (int i = 0; i < edges.Length; i++) edges[i] = canvas.Area.AddArea("Edge").Object.Add<Image>();
    }

    public void Frame()
    {
        var camera = PlayerManager.Instance?.GetContext(shownSlot)?.CameraRig.OrNull()?.MainCamera.OrNull();
        canvas.Object.IsActive = camera is { IsEnabled: true, Object.IsActiveInScene: true };
        if (!canvas.Object.IsActive) return;
        canvas.Within = camera;
        float thickness = MathF.Max(MinThickness, Screen.Size.Y * ThicknessFraction) / canvas.Scale;
        for (int i = 0; i < edges.Length; i++)
        {
            // Top, bottom, left, right: each hangs on its side and reaches inward.
            var (from, to) = i switch
            {
                0 => (new Vector2(0, 1), Vector2.One),
                1 => (Vector2.Zero, new Vector2(1, 0)),
                2 => (Vector2.Zero, new Vector2(0, 1)),
                _ => (new Vector2(1, 0), Vector2.One),
            };
            var area = edges[i].Area;
            (area.AnchorMin, area.AnchorMax, area.Pivot) = (from, to, i is 0 or 3 ? to : from);
            (area.Position, area.Size) = (Vector2.Zero, i < 2 ? new Vector2(0, thickness) : new Vector2(thickness, 0));
        }
    }
}
