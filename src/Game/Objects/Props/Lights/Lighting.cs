using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>Lamps that one switch lights together.</summary>
public sealed class HangingLamp : Component
{
    static readonly Color dark = new(0.16f, 0.13f, 0.12f);

    /// <summary>The bulbs, painted as they glow.</summary>
    public MeshRenderer[] lamps = [];
    public SceneObject? lightRay;

    public void SwitchOn() => Show(true);
    public void SwitchOff() => Show(false);

    void Show(bool on)
    {
        foreach (var bulb in lamps)
        {
            bulb.Set(ShaderValue.Color, on ? Color.White : dark);
            if (bulb.Object.Get<Light>() is { } light) light.IsEnabled = on;
        }
        if (lightRay != null) lightRay.IsActive = on;
    }
}

/// <summary>A light with two switches, each for half of it.</summary>
public sealed class KitchenLight : Component
{
    Light kitchenLight = null!;
    float defaultIntensity;
    public MeshRenderer? dome;

    protected override void Created()
    {
        kitchenLight = Object.Get<Light>()!;
        defaultIntensity = kitchenLight.Intensity;
    }

    public void SwitchOnHalf() => Change(0.5f);
    public void SwitchOffHalf() => Change(-0.5f);

    void Change(float share)
    {
        kitchenLight.Intensity = Math.Clamp(kitchenLight.Intensity + share * defaultIntensity, 0, defaultIntensity);
        kitchenLight.IsEnabled = kitchenLight.Intensity > 0;
        float lit = kitchenLight.Intensity / defaultIntensity;
        dome?.Set(ShaderValue.Color, new Color(0.3f + 0.7f * lit, 0.28f + 0.72f * lit, 0.25f + 0.75f * lit));
    }

    /// <summary>A dome of milk glass under a ceiling. The origin is where it hangs.</summary>
    public static Template<KitchenLight> Dome(float brightness = 1, float range = 150) => new($"ceiling light {brightness} {range}", it =>
    {
        it.Layer = GameLayers.Ground;
        it.Look("ceiling light", static kit =>
                new Mesh().Add(kit.Turned((6.7f, -1.2f), (7.2f, -1.2f), (7.6f, -0.6f), (7.4f, 0)).Paint(Palette.Brass, Finish.Metal)))
            .MadeOf(Glass).SolidBarrel(7, 3, -3);
        var glass = it.Add("glass").Look("ceiling light glass", static kit =>
            kit.Lathe((0, -4.4f), (4, -3.8f), (6.6f, -2), (7, -0.6f)).Glow(0xffedd0, 0.9f));
        it.Add<Light>(light =>
            (light.Kind, light.Color, light.Intensity, light.Range) = (LightKind.Point, Color.Hex(0xffe0b4), brightness, range));
        return it.Add<KitchenLight>(light => light.dome = glass.Get<MeshRenderer>());
    });
}

/// <summary>The light that one sees hanging in the air below a lamp. On the weakest machines there is none.</summary>
public sealed class LightRay : Component
{
    static readonly Material material = new("light-ray");

    MeshRenderer meshRenderer = null!;

    protected override void Created() => meshRenderer = Object.Get<MeshRenderer>()!;

    protected override void FirstFrame() => Object.Add<QualityLevelEvents>(quality => quality.onMobileQualityEvent.Add(UpdateRenderer));

    /// <summary>On some nights it has another colour.</summary>
    public void Dye(Color color) => meshRenderer.Set(ShaderValue.Color, color);

    void UpdateRenderer() => meshRenderer.IsEnabled = Settings.QualityIndex.Value != 0;

    /// <summary>Falls from a round shade, whose rim lies around the given place.</summary>
    public static SceneObject Add(SceneObject lamp, Vector3 at, float radius, float length)
    {
        var ray = lamp.Add("light ray", at);
        ray.Add<MeshRenderer>(cone =>
        {
            // White where it is thick, black where it ends.
            cone.Model = Models.Get($"light ray {radius} {length}", kit => kit.Finer(1.5f).Turned((radius * 1.9f, -length),
                    (radius * 1.6f, -length * 0.66f), (radius * 1.3f, -length * 0.33f), (radius, 0))
                .Paint(p => new Color(1 + p.Y / length, 1 + p.Y / length, 1 + p.Y / length)));
            (cone.Materials, cone.Shadows) = ([material], ShadowMode.Off);
        });
        ray.Add<LightRay>();
        return ray;
    }
}
