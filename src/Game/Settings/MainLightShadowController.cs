namespace Skeinvale;

/// <summary>Lets a room's main light throw shadows when the player wants them.</summary>
public sealed class MainLightShadowController : Component
{
    protected override void Enabled()
    {
        Listen(Settings.Shadows.OnChanged, Apply);
        Apply();
    }

    void Apply()
    {
        if (Object.Get<Light>() is { } light) light.HasShadows = Settings.Shadows.Value;
    }
}
