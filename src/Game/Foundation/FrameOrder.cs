namespace Skeinvale;

/// <summary>Who runs before whom within one moment of a frame. Nothing else may be relied on.</summary>
public static class FrameOrder
{
    // Before anybody reads it.
    public const int BackButton = -10000;

    // First who plays, then the level they play in: everybody else may ask these from the first moment on.
    public const int PlayerManager = -1000;
    public const int PlayerSpawner = -900;
    public const int GameController = -500;

    /// <summary>Thumbs on the screen, before spider and camera ask where to go.</summary>
    public const int Touch = -100;

    /// <summary>What takes the ground from under a spider, before the spider's own step holds on to it.</summary>
    public const int Footing = -10;

    /// <summary>Late in a frame threads are drawn to where everything else has gone by then.</summary>
    public const int Webs = 50;

    // Late in a frame: the camera's pivots turn, the point they follow moves, then the camera is placed and looks past what is in its way.
    public const int LookPivot = 100;
    public const int FollowPoint = 110;
    public const int CameraDriver = 120;
    public const int ClearView = 130;
}
