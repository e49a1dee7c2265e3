namespace Skeinvale;

/// <summary>The animal a player is. Save files hold the numbers.</summary>
public enum CritterModeType { Spider, Crab, Centipede }
