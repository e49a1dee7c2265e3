namespace Skeinvale;

/// <summary>What one player is busy with.</summary>
public enum PlayerState { Running = 0, SelectEmote = 1, PerformEmote = 2, Respawn = 3 }
