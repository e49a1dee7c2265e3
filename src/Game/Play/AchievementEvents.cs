namespace Skeinvale;

/// <summary>What happened that may count towards an achievement. Anybody raises these; nobody needs to listen.</summary>
public static class AchievementEvents
{
    static readonly PerRun<Signal> arachnophobiaMode = new(static () => new()), jumpIntoVoid = new(static () => new());
    static readonly PerRun<Signal<PlayerContext?>> playerLanded = new(static () => new());
    static readonly PerRun<Signal<float>> distanceCoveredFlying = new(static () => new());
    static readonly PerRun<Signal<int>> coinsCollected = new(static () => new());

    public static Signal OnArachnophobiaMode => arachnophobiaMode.Value;
    public static Signal OnJumpIntoVoid => jumpIntoVoid.Value;
    public static Signal<PlayerContext?> OnPlayerLanded => playerLanded.Value;
    /// <summary>Units of this flight so far.</summary>
    public static Signal<float> OnDistanceCoveredFlying => distanceCoveredFlying.Value;
    /// <summary>All that the profile has ever gained.</summary>
    public static Signal<int> OnCoinsCollected => coinsCollected.Value;

    public static void ArachnophobiaMode() => OnArachnophobiaMode.Raise();
    public static void JumpIntoVoid() => OnJumpIntoVoid.Raise();
    public static void PlayerLanded(PlayerContext? owner) => OnPlayerLanded.Raise(owner);
    public static void DistanceCoveredFlying(float distance) => OnDistanceCoveredFlying.Raise(distance);
    public static void CoinsCollected(int total) => OnCoinsCollected.Raise(total);
}
