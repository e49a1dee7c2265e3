namespace Skeinvale;

/// <summary>How the coin detector tells that a coin is near. Save files hold the numbers.</summary>
public enum CoinDetectorModeEnum { Sound, Visual, Both }
