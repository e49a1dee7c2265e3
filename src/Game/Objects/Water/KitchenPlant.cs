using System.Text.Json.Serialization;

namespace Skeinvale;

/// <summary>Whether a plant of a saved room had its water.</summary>
public struct KitchenPlantSaveData : IHasId
{
    public string id, name;
    public bool isWatered;

    [JsonIgnore] public readonly string Id => id;
}

/// <summary>A plant that nobody has watered for days. A drop does, and so does a flood.</summary>
public sealed class KitchenPlant : Component, IThirsty, IHasSaveData<KitchenPlantSaveData>, IInitializable<KitchenPlantSaveData>
{
    public Particles plantWateredParticleSystem = null!, wateredContinuousParticleSystem = null!;
    public bool standingOnFloor;

    /// <summary>Raised with whether the flood did it.</summary>
    public readonly Signal<bool> OnPlantWateredEvent = new();

    public bool StandingOnFloor => standingOnFloor;
    public bool IsWatered { get; private set; }

    public bool WaterPlant(bool wateredByKitchenWater)
    {
        if (IsWatered) return false;
        IsWatered = true;
        plantWateredParticleSystem.Play();
        wateredContinuousParticleSystem.Play();
        Tween.Punch(Transform, new Vector3(0.06f, 0.14f, 0.06f), 0.9f, swings: 3);
        Sounds.Play("event:/game/objects/plant_watered", Transform.Position);
        OnPlantWateredEvent.Raise(wateredByKitchenWater);
        return true;
    }

    public KitchenPlantSaveData GetSaveData() => new() { id = UniqueID.Of(this), name = Object.Name, isWatered = IsWatered };

    public void Initialize(KitchenPlantSaveData saved)
    {
        IsWatered = saved.isWatered;
        if (IsWatered) wateredContinuousParticleSystem.Play();
    }
}

public static class Thirst
{
    static readonly ParticleStyle joy = new(PerSecond: 0, Burst: 14, Life: 1.2f, Speed: 8, Size: 0.8f, Gravity: 6, Spread: 70)
        { Shape = ParticleShape.Heart, Drag = 0.5f };
    static readonly ParticleStyle freshness = new(PerSecond: 1.6f, Life: 2.4f, Speed: 0.7f, Size: 0.5f, Spread: 180)
        { Shape = ParticleShape.Star, Glows = true };

    /// <summary>A plant that waits for water.</summary>
    /// <param name="high">To its leaves.</param>
    public static KitchenPlant MakeThirsty(this RigidBody plant, float high, bool standsOnFloor)
    {
        var it = plant.Object;
        var first = it.Add("joy", new(0, high, 0)).Add<Particles>(static hearts => hearts.Style = joy);
        var then = it.Add("freshness", new(0, high, 0))
            .Add<Particles>(stars => (stars.Style, stars.Start) = (freshness with { Radius = high / 3 }, Color.Hex(0xd8f4ff)));
        // A drop swings behind whoever carries it: near is near enough.
        var around = it.Add("around", new(0, high * 0.7f, 0));
        around.Layer = GameLayers.Trigger;
        around.Add<SphereCollider>(ball => (ball.IsTrigger, ball.Radius) = (true, 2 + high * 0.4f));
        return it.Add<KitchenPlant>(thirsty =>
            (thirsty.plantWateredParticleSystem, thirsty.wateredContinuousParticleSystem, thirsty.standingOnFloor) = (first, then,
                standsOnFloor));
    }
}
