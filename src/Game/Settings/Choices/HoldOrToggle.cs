namespace Skeinvale;

/// <summary>Whether a button works while held or switches. Save files hold the numbers.</summary>
public enum HoldOrToggle { Hold, Toggle }
