namespace Skeinvale;

/// <summary>Marks the root of a player: spider, camera and screen all hang below it and find each other through it.</summary>
public sealed class PlayerRoot : Component
{
    BodyMovement? bodyMovement;
    CameraController? cameraRig;

    public BodyMovement? Player => bodyMovement ??= Object.GetBelow<BodyMovement>(inactive: true);
    public CameraController? CameraRig => cameraRig ??= Object.GetBelow<CameraController>(inactive: true);

    /// <summary>The spider leaves for whatever it stands on, so it is looked up while it is still at home.</summary>
    protected override void Created() => _ = (Player, CameraRig);

    public static PlayerRoot? For(Component? component) => component?.Object.GetAbove<PlayerRoot>();
}
