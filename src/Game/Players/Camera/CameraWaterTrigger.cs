namespace Skeinvale;

/// <summary>Tints one player's view while that player's camera is under water.</summary>
public sealed class CameraWaterTrigger : Component, IFrame
{
    const float Reach = 0.3f;   // the whole picture is under water, or none of it

    public PictureSettings underwaterLook = new(Filter: Color.Hex(0x74CED0), Saturation: -0.15f, Exposure: 0.1f);
    public int underwaterPriority = 100;

    readonly Collider[] found = new Collider[1];
    LayerMask water;
    PictureVolume volume = null!;
    CameraController rig = null!;

    protected override void FirstFrame()
    {
        water = LayerMask.Of("Water");
        volume = Object.Add("Underwater Volume").Add<PictureVolume>(v =>
        {
            v.Settings = underwaterLook;
            v.Priority = underwaterPriority;
            v.Weight = 0;
        });
        rig = Object.GetAbove<CameraController>()!;
        Listen(rig.OnPlayerCameraLayerChanged, TakeLayer);
        TakeLayer(rig.PlayerCameraLayer);
    }

    /// <summary>
    /// The stage of the dressing room is dry, and so is who looks past a tub from within it, or climbs out of it. Who looks through a basin's
    /// wall at a diver is in the water too.
    /// </summary>
    public void Frame() =>
        volume.Weight = !rig.WardrobeCameraActive
            && (Physics.OverlapSphere(Transform.Position, Reach, water, found, triggers: true) > 0 && !IsSeenPast(found[0])
                || IsDiving && rig.OwnerPlayer!.Diving.IsInDepthOf(Transform.Position))
            ? 1
            : 0;

    bool IsSeenPast(Collider it) => !IsDiving && it.Object.GetAbove<MeshRenderer>() != null;

    /// <summary>The spider's head is below the surface.</summary>
    bool IsDiving => rig.OwnerPlayer is { } spider && spider.Diving.IsInDepthOf(rig.FollowCameraFollowTarget.Body + Vector3.UnitY);

    /// <summary>Only this player's camera sees the layer.</summary>
    void TakeLayer(int layer) => volume.Object.Layer = Math.Max(layer, 0);
}
