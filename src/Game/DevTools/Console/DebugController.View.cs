namespace Skeinvale;

// How the player sees the room.
public sealed partial class DebugController
{
    /// <summary>What only tells something lies no higher than this. Menus and talks do.</summary>
    const int HighestSign = 20;

    bool hidesUI;

    static CameraController? Rig => PlayerManager.MainCameraRig;
    static FollowTarget? Followed => Rig?.FollowCameraFollowTarget;

    [Command("SetZoom [value]")]
    public void SetZoom(float value) => Rig?.SetCameraZoom(value);

    [Command("SetMinZoom [value]")]
    public void SetMinZoom(float value) => Rig?.SetMinCameraZoom(value);

    [Command("SetMaxZoom [value]")]
    public void SetMaxZoom(float value) => Rig?.SetMaxCameraZoom(value);

    [Command("SetFollowCameraFOV [value]")]
    public void SetFollowCameraFOV(float value) => Rig?.SetFollowCameraFOV(Math.Clamp(value, 1, 179));

    [Command("SetFreeLookCameraFOV [value]")]
    public void SetFreeLookCameraFOV(float value)
    {
        if (Rig is { } rig) rig.driver.freeLookFieldOfView = Math.Clamp(value, 1, 179);
    }

    /// <summary>Who types can't fly, so the window closes.</summary>
    [Command("FreeLook")]
    public void FreeLook()
    {
        GameController.Instance?.ResumeLastState();
        Rig?.ToggleFreeLookCamera();
        Screen.CursorIsFree = false;
    }

    /// <summary>For pictures. Once more, and it is back.</summary>
    [Command("HideUI")]
    public void HideUI()
    {
        hidesUI = !hidesUI;
        foreach (var canvas in Scenes.FindAll<Canvas>(inactive: true))
            if (canvas is { IsInWorld: false, Sorting: <= HighestSign }) canvas.IsEnabled = !hidesUI;
    }

    [Command("SetWorldOffset [x] [y] [z]")]
    public void SetWorldOffset(float x, float y, float z) => Followed?.SetWorldOffset(x, y, z);

    [Command("SetSpiderOffset [x] [y] [z]")]
    public void SetSpiderOffset(float x, float y, float z) => Followed?.SetSpiderOffset(x, y, z);

    [Command("SetCameraOffset [x] [y] [z]")]
    public void SetCameraOffset(float x, float y, float z) => Followed?.SetCameraOffset(x, y, z);

    [Command("ResetCameraOffsets")]
    public void ResetCameraOffsets() => Followed?.ResetCameraOffsets();
}
