namespace Skeinvale;

/// <summary>A surface on which a player's spider dies, and where it comes back.</summary>
public sealed class InstantKillSurface : Component
{
    public Transform? respawnPosition;
    public readonly Signal onKillPlayerEvent = new();

    public Transform? RespawnPosition => respawnPosition;

    public void KillPlayer() => onKillPlayerEvent.Raise();
}
