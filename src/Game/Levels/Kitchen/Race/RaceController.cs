namespace Skeinvale;

/// <summary>Along the lamps on one long swing. It waits for whoever flies by, and touching down anywhere ends it where it began.</summary>
public sealed class RaceController() : Race("LampRace")
{
    protected override bool IsAlwaysOpen => true;

    protected override void FirstFrame()
    {
        base.FirstFrame();
        Listen(AchievementEvents.OnPlayerLanded, CancelRace);
    }

    public void ActivateRace() => ShowFrom(0);

    /// <summary>Its first hoop would only confuse whoever races round the whole room.</summary>
    public void DeactivateRace() => ShowFrom(checkpoints.Length);

    void CancelRace(PlayerContext? player)
    {
        if (!IsOn) return;
        Sounds.Play("event:/game/general/quest_progress_decrement");
        RestartMinigame();
    }
}
