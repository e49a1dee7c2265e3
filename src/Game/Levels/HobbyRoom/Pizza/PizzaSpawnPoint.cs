namespace Skeinvale;

/// <summary>Where pizzas come out of the oven. A light stands over them until somebody takes the first.</summary>
public sealed class PizzaSpawnPoint : Component, ITriggers
{
    const float High = 40;      // units: to be seen from every window

    static readonly ParticleStyle steam = new(PerSecond: 0, Burst: 14, Life: 1.4f, Speed: 5, Size: 2.2f, Gravity: -6, Spread: 60)
        { Grows = 2, Radius = 5, Drag = 0.8f };

    static readonly Material ray = new("light-ray");

    SceneObject lightCone = null!;
    Particles heat = null!;

    protected override void Created()
    {
        Object.Layer = GameLayers.Trigger;
        Object.Add<BoxCollider>(static box => (box.IsTrigger, box.Size, box.Center) = (true, new(22, 10, 15), new(0, 4, 0)));
        lightCone = Object.Add("light cone");
        // It rises from the pizzas and fades.
        lightCone.Add<MeshRenderer>(static cone =>
            (cone.Model, cone.Materials, cone.Shadows) = (
                Models.Get("pizza light", static kit =>
                    kit.Finer(1.5f).Turned((9, 0), (9.4f, High * 0.25f), (10, High * 0.6f), (10.6f, High))
                        .Paint(static p => Color.Mix(Color.Hex(0), Color.White, 1 - p.Y / High))),
                [ray], ShadowMode.Off));
        // As bright as this shows up before wood and wallpaper.
        lightCone.Get<MeshRenderer>()!.Set(ShaderValue.Color, new Color(2.2f, 1.5f, 0.5f));
        lightCone.Add("light", new(0, 12, 0))
            .Add<Light>(static light => (light.Color, light.Intensity, light.Range) = (Color.Hex(0xffc070), 2.2f, 26));
        heat = Object.Add("steam", new(0, 1, 0))
            .Add<Particles>(static it => (it.Style, it.Start) = (steam, new Color(1, 0.97f, 0.9f, 0.5f)));
        SetLightCone(visible: false);
    }

    /// <summary>Nobody has taken one of them away yet.</summary>
    public bool IsLit => lightCone.IsActive;

    public void SetLightCone(bool visible) => lightCone.IsActive = visible;

    /// <summary>The oven door opens.</summary>
    public void Serve()
    {
        heat.Play();
        Sounds.Play("event:/game/hobby_room/pizza_ready", Transform.Position);
        SetLightCone(visible: true);
    }

    void ITriggers.TriggerLeft(in Touch touch)
    {
        if (touch.Other.Body?.Object.Get<PizzaObject>() is { } pizza && pizza.IsAlive()) SetLightCone(visible: false);
    }
}
