namespace Skeinvale;

/// <summary>What the coin detector sounds like. Save files hold the numbers.</summary>
public enum CoinDetectorSoundEnum
{
    Beeping, Clicking, Clicking2, RubberDuck, Fly, Guitar, BouncyBall, Look, CarHorn, TappingGlass, Shmoop, Keyboard
}
