namespace Skeinvale;

/// <summary>The point a player's camera looks at: above the spider, or between two who talk.</summary>
public sealed class FollowTarget : Component, ILateFrame
{
    public enum FollowType { Null = 0, Spider = 1, Root = 2, Dialogue = 3, VisualRoot = 4, Camera = 5 }

    public Vector3 defaultWorldOffset;
    public Vector3 defaultSpiderOffset = new(0, 3, 0);
    public Vector3 defaultCameraOffset;
    public Transform? cameraController;      // whose axes the camera offset counts along
    public FollowType followFollowType = FollowType.VisualRoot;
    public DialogueFocus? dialogueTarget;
    /// <summary>Seconds the point needs to catch up sideways of its target's own motion: edges are walked over without a jerk.</summary>
    public float offsetSmoothTime = 0.18f;

    Transform? target;
    Vector3 worldOffset, spiderOffset, cameraOffset, overwriteOffset;
    Vector3 smoothOffset, smoothVelocity;
    bool isOverwrite, isFresh = true;
    CameraController? rig;

    protected override int Order => FrameOrder.FollowPoint;

    public CameraController? Rig => (rig ??= Object.GetAbove<CameraController>()).OrNull() ?? PlayerManager.MainCameraRig;
    public BodyMovement? OwnerPlayer => PlayerRoot.For(this)?.Player.OrNull() ?? GameController.Instance?.Player;

    protected override void FirstFrame()
    {
        SetFollowType(followFollowType);
        ResetCameraOffsets();
    }

    public void SetFollowType(FollowType type)
    {
        followFollowType = type;
        if (type == FollowType.Dialogue) dialogueTarget?.UpdateDialogueConversant();
        target = type switch
        {
            FollowType.Spider => OwnerPlayer?.Transform,
            FollowType.Root => OwnerPlayer?.Root,
            FollowType.VisualRoot => OwnerPlayer?.VisualRoot,
            FollowType.Camera => Rig?.MainCamera.OrNull()?.Transform,
            FollowType.Dialogue => dialogueTarget?.Transform,
            _ => null,
        };
    }

    public void ResetCameraOffsets()
    {
        isOverwrite = false;
        UpdateOffsets();
    }

    public void UpdateOffsets() => (worldOffset, spiderOffset, cameraOffset) = (defaultWorldOffset, defaultSpiderOffset, defaultCameraOffset);

    public void ChangeCameraOffset(Vector3 offset) => (overwriteOffset, isOverwrite) = (offset, true);
    public void SetWorldOffset(float x, float y, float z) => worldOffset = new Vector3(x, y, z);
    public void SetSpiderOffset(float x, float y, float z) => spiderOffset = new Vector3(x, y, z);
    public void SetCameraOffset(float x, float y, float z) => cameraOffset = new Vector3(x, y, z);

    /// <summary>The next place is taken at once, for instance after a respawn.</summary>
    public void Jump() => isFresh = true;

    public void LateFrame()
    {
        if (GameController.CurrentState == GameController.GameState.Cutscene || !target.IsAlive()) return;
        var offset = isOverwrite ? overwriteOffset : worldOffset + Vector3.Transform(spiderOffset, Facing) + AlongCamera(cameraOffset);
        smoothOffset = isFresh ? offset : Smoothing.Approach(smoothOffset, offset, ref smoothVelocity, offsetSmoothTime, Time.Delta);
        if (isFresh) smoothVelocity = default;
        isFresh = false;
        Transform.Position = target.Position + smoothOffset;
    }

    // The smooth rotation: the point does not shake with the legs.
    Quaternion Facing => followFollowType == FollowType.VisualRoot && OwnerPlayer is { } spider ? spider.StableVisualRotation : target!.Rotation;

    Vector3 AlongCamera(Vector3 offset) =>
        cameraController == null ? default : cameraController.Right * offset.X + cameraController.Up * offset.Y + cameraController.Forward * offset.Z;
}
