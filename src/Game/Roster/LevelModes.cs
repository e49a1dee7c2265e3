namespace Skeinvale;

/// <summary>Kinds of level.</summary>
[Flags]
public enum LevelModes { None = 0, Sandbox = 1, Story = 2, Everywhere = 3 }
