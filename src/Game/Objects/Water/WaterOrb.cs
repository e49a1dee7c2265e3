using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>
/// A drop big enough to be carried by a thread. It bursts on whatever can use it or mustn't have it, and stays whole on everything else.
/// </summary>
public sealed class WaterOrb : Component, IContacts, ITriggers
{
    /// <summary>More than the worst stain.</summary>
    const float Washes = 1.1f;

    public Particles waterSplashEffect = null!;

    static readonly PerRun<Signal> onRefused = new(static () => new Signal());
    /// <summary>Somebody brought a drop to a plant that needs none.</summary>
    public static Signal OnRefused => onRefused.Value;

    bool isBurst;

    public static readonly Template<WaterOrb> Template = new("drop of water", static it =>
    {
        it.Add<MeshRenderer>(static water => (water.Model, water.Materials, water.Shadows) =
            (Models.Get("drop of water", static kit => kit.Finer(1.5f).Ball(1.1f)
                .Bend(static p => p with { Y = p.Y + 0.5f * MathF.Max(0, p.Y) * MathF.Max(0, p.Y) })
                .Paint(Palette.Lagoon, Finish.Gloss)),
                [Material.Water], ShadowMode.Off));
        it.MadeOf(Glass).SolidBall(1.1f);
        it.MakeMovable(0.3f);
        var splash = it.Add("splash").Add<Particles>(static drops =>
            drops.Style = new ParticleStyle(PerSecond: 0, Burst: 26, Life: 0.7f, Speed: 11, Size: 0.6f, Gravity: 34, Spread: 80)
                { Shape = ParticleShape.Bubble });
        return it.Add<WaterOrb>(drop => drop.waterSplashEffect = splash);
    });

    void IContacts.ContactBegan(in Contact contact)
    {
        if (isBurst) return;
        var it = contact.Other.Object;
        // Whoever carries it past a cushion doesn't lose it.
        if (BurstsOn(it) || !Object.Get<MovableObject>()!.IsUnderPlayerControl && FloatingObject.Soak(it)) DestroyWaterOrb();
        else if (it.GetAbove<Foliage>() != null || it.GetAbove<KitchenPlant>() != null) OnRefused.Raise();
    }

    void ITriggers.TriggerEntered(in Touch touch)
    {
        if (isBurst) return;
        var it = touch.Other.Object;
        if (it.GetAbove<Splat>()?.RemoveDirtAmountAbsolute(Washes) == true || it.GetAbove<IThirsty>()?.WaterPlant(false) == true
            || it.GetAbove<CleanableObject>()?.RemoveDirtAmountAbsolute(Washes) == true) DestroyWaterOrb();
    }

    /// <summary>A drop so near reaches it, too: it stands where none can be swung against it.</summary>
    public static void Reaches(SceneObject it, float from)
    {
        var around = it.Add("around");
        around.Layer = GameLayers.Trigger;
        around.Add<SphereCollider>(ball => (ball.IsTrigger, ball.Radius) = (true, from));
    }

    static bool BurstsOn(SceneObject it)
    {
        if (it.GetAbove<InstantKillSurface>() != null) return true;
        if (it.GetAbove<IAffectedByWater>() is not { } machine)
            return it.GetAbove<IThirsty>()?.WaterPlant(false) == true
                || it.GetAbove<CleanableObject>()?.RemoveDirtAmountAbsolute(Washes) == true;
        machine.TouchedByWater();
        return true;
    }

    public void DestroyWaterOrb()
    {
        if (isBurst) return;
        isBurst = true;
        // What splashes outlives the drop.
        waterSplashEffect.Transform.SetParent(Object.Transform.Parent, keepPlace: true);
        waterSplashEffect.Play();
        waterSplashEffect.After(2, waterSplashEffect.Object.Destroy);
        Sounds.Play("event:/game/objects/water_splash", Transform.Position);
        Object.Get<MovableObject>()!.DestroySafely();
    }
}
