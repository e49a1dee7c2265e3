namespace Skeinvale;

/// <summary>One player's own copies of the settings that are each player's to choose.</summary>
/// <remarks>They are made when the first of them is asked for, all at once: what was never chosen starts from what all share at that
/// moment.</remarks>
public sealed class PlayerSettings(Func<string>? suffix)
{
    Setting?[]? copies;

    /// <summary>This player's copy, or the shared setting itself when players have no copies of it.</summary>
    public Setting<T> Of<T>(Setting<T> shared) where T : struct => shared.IsPerPlayer ? (Setting<T>)Copies[shared.Index]! : shared;

    /// <summary>The copy behind a settings row; none when all players share that row.</summary>
    public Setting? SettingFor(DefaultSettingType row) => Settings.For(row) is { IsPerPlayer: true } shared ? Copies[shared.Index] : null;

    /// <summary>The next one to ask gets new copies.</summary>
    public void Invalidate() => copies = null;

    Setting?[] Copies
    {
        get
        {
            if (copies != null) return copies;
            copies = new Setting?[Settings.All.Count];
            var ending = suffix?.Invoke() ?? "_P2";
            foreach (var shared in Settings.All)
                if (shared.IsPerPlayer) copies[shared.Index] = shared.CopyFor(ending);
            return copies;
        }
    }
}
