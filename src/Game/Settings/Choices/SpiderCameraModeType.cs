namespace Skeinvale;

/// <summary>When the camera turns along with the spider. Save files hold the numbers.</summary>
public enum SpiderCameraModeType { Walking, Jumping, Always }
