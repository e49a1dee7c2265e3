namespace Skeinvale;

/// <summary>Gives every player's camera its part of the screen.</summary>
public static class SplitScreenLayoutController
{
    sealed class Current
    {
        public SplitScreenLayout.Layout Layout;
        public Vector2 ScreenSize = new(-1);
    }

    static readonly PerRun<Current> current = new(static () => new Current());

    public static SplitScreenLayout.Layout CurrentLayout => current.Value.Layout;
    public static int PlayerCount => Math.Clamp(PlayerManager.Instance?.LocalPlayerCount ?? 1, 1, SplitScreenLayout.MaxPlayers);

    /// <summary>One that does not fit the players or the screen is replaced by the usual one.</summary>
    public static void Apply(SplitScreenLayout.Layout layout)
    {
        current.Value.ScreenSize = Screen.Size;
        if (PlayerManager.Instance is not { } players) return;
        int count = PlayerCount;
        if (!SplitScreenLayout.IsValidFor(count, layout)) layout = SplitScreenLayout.DefaultFor(count);
        current.Value.Layout = layout;
        var cells = SplitScreenLayout.GetRects(count, layout);
        var views = (Vector4[])cells.Clone();
        SplitScreenLayout.InsetForDivider(views, Settings.SplitScreenDividerWidth.Value, Screen.Size);
        SplitScreenDivider.Apply(cells, views);
        for (int i = 0; i < players.LocalPlayerCount && i < views.Length; i++)
            if (players.Contexts[i].CameraRig is { } rig) rig.MainCamera.Viewport = views[i];
    }

    public static void Refresh() => Apply(CurrentLayout);

    public static void RefreshIfScreenChanged()
    {
        if (Screen.Size != current.Value.ScreenSize) Refresh();
    }

    public static void ApplyDefaultForPlayerCount() => Apply(SplitScreenLayout.DefaultFor(PlayerCount));

    public static SplitScreenLayout.Layout CycleLayout()
    {
        Apply(SplitScreenLayout.NextLayout(PlayerCount, CurrentLayout));
        return CurrentLayout;
    }
}
