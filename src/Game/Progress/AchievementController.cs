namespace Skeinvale;

/// <summary>Knows which odd deeds were ever done, in all profiles together, and tells of each one once.</summary>
public sealed partial class AchievementController : Singleton<AchievementController>
{
    public readonly Signal<AchievementSo> OnAchievementUnlocked = new();

    readonly HashSet<string> known = [];
    readonly List<IAchievementBackend> backends = [];

    protected override void Created()
    {
        base.Created();
        if (!IsInstance) return;
        // After a reset nothing was done yet.
        Listen(ProfileController.Instance!.OnProfileChanged, known.Clear);
        SubscribeToEvents();
    }

    public bool IsAchievementUnlocked(string id)
    {
        if (known.Contains(id)) return true;
        if (GetAchievementSo(id) is not { } achievement || !IsSaved(achievement)) return false;
        known.Add(id);
        return true;
    }

    public void TryUnlockAchievement(string id)
    {
        if (IsAchievementUnlocked(id) || GetAchievementSo(id) is not { } achievement) return;
        Keep(achievement);
        Log.Info($"Achievement {Texts.In("en", achievement.DisplayName)} unlocked!");
        OnAchievementUnlocked.Raise(achievement);
        foreach (var backend in backends) backend.Unlock(achievement);
    }

    /// <summary>From when it is ready, both sides know what either knew before.</summary>
    public void AddBackend(IAchievementBackend backend)
    {
        backends.Add(backend);
        if (backend.IsReady) ReconcileWithBackend(backend);
        else backend.ReadyStateChanged.Add(BecameReady);

        void BecameReady()
        {
            backend.ReadyStateChanged.Remove(BecameReady);
            ReconcileWithBackend(backend);
        }
    }

    void ReconcileWithBackend(IAchievementBackend backend)
    {
        int granted = 0, pushed = 0;
        foreach (var achievement in AchievementSo.All)
        {
            bool isHere = IsAchievementUnlocked(achievement.Id);
            if (!backend.TryGetRemoteUnlockState(achievement, out bool isThere) || isHere == isThere) continue;
            if (isHere)
            {
                backend.Unlock(achievement);
                pushed++;
            }
            else
            {
                Keep(achievement);
                granted++;
            }
        }
        Log.Info($"[AchievementController] Backend sync complete: {granted} granted locally, {pushed} pushed to the backend.");
    }

    AchievementSo? GetAchievementSo(string id)
    {
        foreach (var achievement in AchievementSo.All)
            if (achievement.Id == id) return achievement;
        Log.Error($"Trying to unlock achievement with id {id} but no achievement with that id was found in the achievement list!", this);
        return null;
    }

    void Keep(AchievementSo achievement)
    {
        known.Add(achievement.Id);
        SaveController.Save(achievement.SavedUnder, true, SaveData.Achievements);
    }

    static bool IsSaved(AchievementSo achievement) => SaveController.Load(achievement.SavedUnder, false, SaveData.Achievements);
}
