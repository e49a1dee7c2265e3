namespace Skeinvale;

/// <summary>A run for points or against the clock, as conversations and breaks know it.</summary>
public interface IMinigame
{
    string Name { get; }
    /// <summary>From three-two-one to the end.</summary>
    bool IsMinigameActive { get; }
    /// <summary>Somebody dares the player. What begins at a place only shows it.</summary>
    void Offer();
    void RestartMinigame();
    /// <summary>Somebody gave up, or went away: nothing counts.</summary>
    void CancelMinigame();
}
