namespace Skeinvale;

/// <summary>Ties a balloon by the end of its string, until somebody fetches it with a thread.</summary>
public sealed class BalloonKnot() : BreakingLimit<ConfigurableJoint>(50);     // the balloon itself pulls with 18
