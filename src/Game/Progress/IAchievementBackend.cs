namespace Skeinvale;

/// <summary>A store's or console's own list of achievements. The game is complete without one.</summary>
public interface IAchievementBackend
{
    bool IsReady { get; }
    Signal ReadyStateChanged { get; }
    void Unlock(AchievementSo achievement);
    /// <summary>False: the service cannot tell.</summary>
    bool TryGetRemoteUnlockState(AchievementSo achievement, out bool isUnlocked);
}
