namespace Skeinvale;

/// <summary>Where pizzas come out of the oven. A light stands over them until somebody takes the first.</summary>
public sealed class PizzaSpawnPoint : Component, ITriggers
{
    static readonly ParticleStyle steam = new(PerSecond: 0, Burst: 14, Life: 1.4f, Speed: 5, Size: 2.2f, Gravity: -6, Spread: 60) { Grows = 2, Radius = 5, Drag = 0.8f };
    static readonly Material beam = new("beam");

    SceneObject lightCone = null!;
    Particles heat = null!;

    protected override void Created()
    {
        Object.Layer = GameLayers.Trigger;
        Object.Add<BoxCollider>(static box => (box.IsTrigger, box.Size, box.Center) = (true, new(22, 10, 15), new(0, 4, 0)));
        lightCone = Object.Add("light cone", new(0, 22, 0));
        lightCone.Transform.LocalScale = new(7, 22, 7);
        lightCone.Add<MeshRenderer>(static it => (it.Model, it.Materials, it.Shadows) = (Models.Get("ray", static kit => kit.Turned((0.8f, -1), (0.8f, 1))), [beam], ShadowMode.Off));
        heat = Object.Add("steam", new(0, 1, 0)).Add<Particles>(static it => (it.Style, it.Start) = (steam, new Color(1, 0.97f, 0.9f, 0.5f)));
        SetLightCone(visible: false);
    }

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
