namespace Skeinvale;

/// <summary>What the camera takes for "up" and where it sits. Save files hold the numbers.</summary>
public enum CameraModeType { Default, Spider, FirstPerson }
