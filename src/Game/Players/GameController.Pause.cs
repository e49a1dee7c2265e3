namespace Skeinvale;

// One player's pause freezes the world; among several, only the one who pauses stops.
public sealed partial class GameController
{
    /// <summary>The player whose pause menu is open, or the main one.</summary>
    public static PlayerContext? PausingContext => Instance?.pausingContext ?? PlayerManager.Instance?.MainContext;
    public static bool SharedScreenOpen => Instance is { sharedScreenOpen: true };
    /// <summary>Everything holds still for a picture, also what never rests in a break, and the photographer has the camera.</summary>
    public static bool IsPosing => Instance is { isPosing: true };
    public void SetPosing(bool posing) => isPosing = posing;
    public static bool FreezesWorldOnPause() => PlayerManager.Instance is not { LocalPlayerCount: >= 2 };
    public static bool IsPausedFor(PlayerContext? context) => Instance is { state: GameState.Paused } || context is { IsInMenu: true };

    public void PauseGame() => PauseGame(null);

    public void PauseGame(PlayerContext? pauser)
    {
        // While a scene is on its way out, a pause would start the next one with its time standing still.
        if (state is not (GameState.Playing or GameState.FreeLook) || SceneController.IsLoading) return;
        pauser ??= PlayerManager.Instance?.MainContext;
        if (pauser is { IsInMenu: true }) return;
        pausingContext = pauser;
        pauser?.SetInMenu(true);
        if (FreezesWorldOnPause()) Freeze();
        SyncCursor();
        // Among friends one only stops for oneself, and the run goes on.
        if (FreezesWorldOnPause() && Scenes.FindAll<IMinigame>().Find(static it => it.IsMinigameActive) is { } run)
        {
            OnPauseMinigame.Raise(run);
            return;
        }
        onPause.Raise();
        OnPauseGame.Raise(pausingContext);
    }

    public void ContinueGame() => ContinueGame(null);

    public void ContinueGame(PlayerContext? closer)
    {
        if (sharedScreenOpen) return;
        closer ??= pausingContext;
        if (state != GameState.Paused && closer is not { IsInMenu: true }) return;
        if (closer == pausingContext) pausingContext = null;
        closer?.SetInMenu(false);
        if (state == GameState.Paused) Thaw();
        SyncCursor();
        onContinue.Raise();
        OnContinueGame.Raise(closer);
    }

    /// <summary>Opens a screen that all players share: everything stops.</summary>
    public void BeginSharedScreen()
    {
        if (sharedScreenOpen) return;
        sharedScreenOpen = true;
        OnSharedScreen.Raise(true);
        if (state != GameState.Paused) Freeze();
        Time.Scale = 0;
        SwitchInputMap(PlayerActions.InMenu);
        Screen.CursorIsFree = true;
    }

    public void EndSharedScreen()
    {
        if (!sharedScreenOpen) return;
        sharedScreenOpen = false;
        OnSharedScreen.Raise(false);
        if (!(FreezesWorldOnPause() && IsAnyoneInMenu())) Thaw();
        if (PlayerManager.Instance is { } players)
            foreach (var context in players.Contexts)
                context.SwitchActionMap(context.IsInMenu ? PlayerActions.InMenu : PlayerActions.Playing);
        SyncCursor();
    }

    void ForgetAbsentPauser()
    {
        if (pausingContext != null && PlayerManager.Instance?.Contexts.Contains(pausingContext) != true) pausingContext = null;
    }

    void Freeze()
    {
        State = GameState.Paused;
        MusicController.Instance?.Pause();
        Time.Scale = 0;
    }

    void Thaw()
    {
        // A talk may have ended meanwhile, because somebody joined.
        State = lastState == GameState.Dialogue && !Dialogue.IsRunning ? GameState.Playing : lastState;
        MusicController.Instance?.Continue();
        Time.Scale = 1;
    }

    static bool IsAnyoneInMenu() => PlayerManager.Instance?.Contexts.Any(static context => context.IsInMenu) ?? false;

    void SyncCursor()
    {
        bool menuWithMouse = PlayerManager.Instance?.Contexts.Any(static context =>
            context is { IsInMenu: true, InputIsKeyboardMouse: true })
            ?? false;
        Screen.CursorIsFree = state == GameState.Paused || menuWithMouse || InputMode.IsTouch;
    }
}
