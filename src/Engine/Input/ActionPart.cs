namespace Skeinvale.Engine;

/// <summary>What a control does for its action: all of it, or one direction, as the W of WASD.</summary>
public enum ActionPart { Whole, Up, Down, Left, Right }
