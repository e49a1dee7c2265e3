namespace Skeinvale;

/// <summary>How much the screen tells about the controls. Save files hold the numbers.</summary>
public enum ControlOverlay { None, TaskList, Full }
