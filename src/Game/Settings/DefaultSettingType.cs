namespace Skeinvale;

/// <summary>The selection rows of the settings screens. Menus and visibility rules hold the numbers, so none may move.</summary>
public enum DefaultSettingType
{
    None, Language, Arachnophobia, Resolution, Fullscreen, VSync, Quality,
    MouseInvertX, MouseInvertY, GamepadInvertX, GamepadInvertY,
    SprintMode, AutoZoom, WebShootMode, WaterWalking, Reserved4, EventMode, Reserved3, EventLanguage, DepthOfField,
    Reserved1, Reserved5, Reserved7, FrameMonitor, TouchInvertX, TouchInvertY, MobileJoystickInvertX, MobileJoystickInvertY,
    Reserved6, Snowflakes, Reserved2, CollectibleStyle, SMAA, MSAA, CoinDetectorMode, CoinDetectorSound, TargetFrameRate,
    ShowControls, AllowAnalytics, WebSnapping, Shadows, SplitScreenLayout, SplitScreenDividerWidth, WebSabotage,
    AerialAcrobatics, VariableJumpHeight, CameraMode, MovementInputMapping, SpiderCameraMode, DirectMovement,
    ShowSpiderInFirstPerson, SwingRicochet, EasyMagneticLock, CritterMode, CentipedeSegments, RicochetBounciness,
    RicochetSpeed, PreserveLandingSpeed, SpiderCameraRecenter, ScreenShake
}
