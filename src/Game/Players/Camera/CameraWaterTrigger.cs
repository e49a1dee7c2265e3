namespace Skeinvale;

/// <summary>Tints one player's view while that player's camera is under water.</summary>
public sealed class CameraWaterTrigger : Component, ITriggers
{
    public PictureSettings underwaterLook = new(Filter: Color.Hex(0x9FD8D6), Saturation: -0.1f, Exposure: -0.15f);
    public int underwaterPriority = 100;

    readonly List<SceneObject> waterList = [];
    CameraController? rig;
    PictureVolume? volume;

    protected override void Created() => rig = Object.GetAbove<CameraController>();

    protected override void FirstFrame()
    {
        volume = Object.Add("Underwater Volume").Add<PictureVolume>(v =>
        {
            v.Settings = underwaterLook;
            v.Priority = underwaterPriority;
            v.Weight = 0;
        });
        if (rig != null) Listen(rig.OnPlayerCameraLayerChanged, TakeLayer);
        TakeLayer(rig?.PlayerCameraLayer ?? 0);
        if (GameController.Instance is { } game) Listen(game.OnRespawnPlayer, Respawned);
    }

    public void TriggerEntered(in Touch touch)
    {
        if (touch.Other.Object.Tag != "Water") return;
        if (!waterList.Contains(touch.Other.Object)) waterList.Add(touch.Other.Object);
        Show();
    }

    public void TriggerLeft(in Touch touch)
    {
        if (waterList.Remove(touch.Other.Object)) Show();
    }

    void Respawned(PlayerContext? context)
    {
        var own = rig == null ? null : PlayerManager.Instance?.GetContext(rig);
        if (own != null && own != context) return;
        waterList.Clear();   // a respawn may leave the water without a way out of it
        Show();
    }

    void Show()
    {
        if (volume != null) volume.Weight = waterList.Count > 0 ? 1 : 0;
    }

    void TakeLayer(int layer) => volume!.Object.Layer = Math.Max(layer, 0);
}
