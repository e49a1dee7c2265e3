namespace Skeinvale;

/// <summary>What is heard of a player's threads.</summary>
public sealed class WebTarget : Component
{
    // Heard where the spider is.
    public SoundEmitter buildThreadSound = null!, musicThreadSound = null!, cantBuildSound = null!, attachToPlayerSound = null!,
        releaseSound = null!, flightSound = null!, tensionSound = null!;
    // Heard where the thread ends.
    public SoundEmitter catchSound = null!, attachAnchorSound = null!, deleteThreadSound = null!;
}
