namespace Skeinvale;

/// <summary>Keeps the sounds of the running level loaded, and those of the next one while it comes.</summary>
public static class LevelBankLoader
{
    /// <summary>A scene takes the first bank with a keyword in its name.</summary>
    public static readonly (string Bank, string[] Keywords)[] BankIdentifiers =
    [
        ("kitchen", ["kitchen"]),
        ("office", ["office"]),
        ("kids_room", ["kids"]),
        ("living_room", ["living"]),
        ("hobby_room", ["hobby", "basement"]),
        ("tutorial", ["tutorial"]),
        ("hub", ["hub"]),
        ("forest_island", ["forest"]),
        ("desert_island", ["desert", "canyon"]),
        ("menu", ["menu"]),
    ];

    static readonly PerRun<string?> currentLevelBank = new(static () => null);

    /// <summary>Before any scene.</summary>
    public static void Start() => Scenes.OnLoaded.Add(SwitchToBankOf);

    /// <summary>Called before a scene loads in the background.</summary>
    public static void PreloadBankForScene(string sceneName)
    {
        if (BankOf(sceneName) is { } bank) Sounds.LoadBank(bank, "[LevelBankLoader] Failed to preload bank '{0}': {1}");
    }

    public static bool IsBankReadyForScene(string sceneName) => BankOf(sceneName) is not { } bank || Sounds.IsBankReady(bank);
    public static bool SceneHasBank(string sceneName) => BankOf(sceneName) != null;

    /// <summary>What is heard in a room when nothing happens.</summary>
    public static string AmbienceOf(string sceneName) =>
        BankOf(sceneName) is { } bank ? $"event:/game/{bank}/ambience" : "event:/game/general/ambience";

    static void SwitchToBankOf(string sceneName)
    {
        string? bank = BankOf(sceneName), last = currentLevelBank.Value;
        if (bank == last) return;
        if (bank != null) Sounds.LoadBank(bank, "[LevelBankLoader] Failed to load bank '{0}': {1}");
        if (last != null) Sounds.UnloadBank(last);
        currentLevelBank.Value = bank;
        Acoustics.Enter(bank);
    }

    static string? BankOf(string sceneName)
    {
        foreach (var (bank, keywords) in BankIdentifiers)
            foreach (string keyword in keywords)
                if (sceneName.Contains(keyword, StringComparison.OrdinalIgnoreCase)) return bank;
        return null;
    }
}
