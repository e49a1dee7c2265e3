namespace Skeinvale;

/// <summary>Does what somebody types. What it changes ends with the room.</summary>
public sealed partial class DebugController : Singleton<DebugController>
{
    /// <summary>What "help" lists, from the top. The others are for whoever looks for them.</summary>
    static readonly string[] listed =
    [
        "help", "SetWebDistance", "SetGravityY", "SetGravity", "SetZoom", "SetMinZoom", "SetMaxZoom", "SetFollowCameraFOV",
        "SetFreeLookCameraFOV", "FreeLook",
        "Shmoop", "Shmoops", "SpawnGooglyEye", "SetWaterLevel", "StartHalloween", "StartChristmas", "ResetSnow",
    ];

    DebugConsole? console;
    bool isOpen;

    internal DebugConsole? Console => isOpen ? console : null;

    /// <summary>Wherever somebody plays, somebody can type.</summary>
    public static void JoinLevel() => GameController.Instance?.Object.Add("console").Add<DebugController>();

    protected override void Enabled()
    {
        var actions = PlayerActions.Shared;
        Listen(actions.openDebug.OnPressed, _ => OpenConsole());
        Listen(actions.closeDebug.OnPressed, _ => CloseConsole());
        Listen(PlayerManager.OnLocalPlayersChanged, () =>
        {
            if (PlayerManager.Instance is { DebugConsoleAllowed: false }) CloseConsole();
        });
        if (GameController.Instance is { } game) Listen(game.OnGameStateChanged, StateChanged);
        if (LevelSavingController.Instance is { } saving) Listen(saving.OnSaving, things.Restore);
    }

    protected override void Destroyed()
    {
        if (IsInstance) Physics.Gravity = SettingsController.DefaultGravity;
        RestoreFilters();
        base.Destroyed();
    }

    /// <summary>The world goes on meanwhile: who hangs on a thread swings on.</summary>
    public void OpenConsole()
    {
        if (GameController.Instance is not { State: GameController.GameState.Playing or GameController.GameState.FreeLook } game
            || SceneController.IsLoading)
            return;
        if (PlayerManager.Instance is not { DebugConsoleAllowed: true, MainContext: { PlayerState: PlayerState.Running, IsInMenu: false } })
            return;
        game.State = GameController.GameState.Debugging;
        game.SwitchInputMap(PlayerActions.Typing);
        isOpen = true;
        if (console == null) console = Object.AddCanvas("window", sorting: 950).Object.Add<DebugConsole>();
        else console.Object.IsActive = true;
    }

    public void CloseConsole()
    {
        if (isOpen) Run(RestoreStateAfterConsoleClose());
    }

    /// <summary>A frame later, or the key that closes would pause the game.</summary>
    IEnumerator<Wait> RestoreStateAfterConsoleClose()
    {
        console!.Object.IsActive = false;
        yield return Wait.Frame;
        if (GameController.Instance is { State: GameController.GameState.Debugging } game) game.ResumeLastState();
    }

    /// <summary>Also when something happens in the room that cannot wait, such as a talk.</summary>
    void StateChanged(GameController.GameState state)
    {
        if (!isOpen || state == GameController.GameState.Debugging) return;
        isOpen = console!.Object.IsActive = false;
        GameController.Instance!.SwitchInputMap(PlayerActions.Playing);
        if (state == GameController.GameState.FreeLook) Screen.CursorIsFree = false;
    }

    /// <summary>Empty for what "help" leaves out.</summary>
    internal static string Explain(ConsoleCommand command) =>
        listed.Contains(command.Name) ? Texts.Get($"Console_{command.Name}", WebConfigSo.Instance.DefaultWebDistance) : "";

    [Command("help")]
    public void Help()
    {
        Write("Console_List");
        console!.Write(" ");
        foreach (string name in listed)
        {
            var command = ConsoleCommand.Find(name)!;
            console.Write(command.Usage, Explain(command));
        }
    }

    void Write(string key, params ReadOnlySpan<object?> values) => console!.Write(Texts.Get(key, values));

    bool IsInKitchen(string refusal)
    {
        if (GameController.Instance is { Music: LevelMusic.Kitchen }) return true;
        Write(refusal);
        return false;
    }
}
