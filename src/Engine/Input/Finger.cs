namespace Skeinvale.Engine;

/// <summary>A finger on the screen, or the mouse where it does a finger's work. The place is in pixels from the lower left.</summary>
public readonly record struct Finger(long Id, Vector2 Position, bool IsDown);
