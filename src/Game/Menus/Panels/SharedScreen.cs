namespace Skeinvale;

/// <summary>
/// A screen over all views, for shops, mirrors and machines: any player opens it and then steers it, and the world waits for them.
/// </summary>
public abstract class SharedScreen : Component
{
    const int Sorting = 55;     // over all players' own screens, under the one where friends join

    bool isOpen;

    protected PanelManager Panels { get; private set; } = null!;
    /// <summary>Whoever opened it.</summary>
    protected PlayerContext? Opener { get; private set; }
    /// <summary>What one sees first; ready once the screen has been created.</summary>
    protected abstract SceneObject FirstPanel { get; }

    /// <summary>Puts a screen that is still closed below an object of the level.</summary>
    protected static T Add<T>(SceneObject level, string name) where T : SharedScreen, new()
    {
        var screen = level.Add(name);
        screen.IsActive = false;
        screen.Add<HostOnlyMenuInput>();
        screen.Add<PanelManager>();
        return screen.AddCanvas("canvas", Sorting).Object.Add<T>();
    }

    /// <summary>Nothing happens while another screen is open. Without a player, the first one steers it.</summary>
    public void Open(PlayerContext? opener = null)
    {
        if (isOpen || GameController.Instance is not { State: GameController.GameState.Playing } game) return;
        isOpen = true;
        Opener = opener ?? PlayerManager.Instance?.MainContext;
        game.BeginSharedScreen();
        Opening();
        var screen = Object.Transform.Parent!.Object;
        screen.Get<HostOnlyMenuInput>()!.opener = Opener;
        screen.IsActive = true;
        Panels.OpenPanel(FirstPanel);
        Opened();
    }

    public void Close()
    {
        if (!isOpen) return;
        isOpen = false;
        Panels.ClearStack();
        Object.Transform.Parent!.Object.IsActive = false;
        Closing();
        GameController.Instance?.EndSharedScreen();
    }

    /// <summary>Draws the screen, when it is first opened.</summary>
    protected abstract void Build(Area canvas);
    /// <summary>Before anything of it is seen.</summary>
    protected virtual void Opening() { }
    protected virtual void Opened() { }
    protected virtual void Closing() { }

    protected sealed override void Created()
    {
        Panels = Object.GetAbove<PanelManager>()!;
        Panels.onBack = Close;
        Build(Object.Get<Area>()!);
    }
}
