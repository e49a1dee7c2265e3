using System.Text.Json.Serialization;

namespace Skeinvale;

/// <summary>How dirty a thing of a saved room was.</summary>
public struct CleanableObjectSaveData : IHasId
{
    public string id, name;
    public float dirtAmount;

    [JsonIgnore] public readonly string Id => id;
}

/// <summary>Takes dirt and can be washed.</summary>
public sealed class CleanableObject : Component, IHasSaveData<CleanableObjectSaveData>, IInitializable<CleanableObjectSaveData>
{
    static readonly ShaderValue dirtColor = new("_DirtColor");
    static readonly Color gravy = Color.Hex(0x6b4426);
    static readonly ParticleStyle foam = new(PerSecond: 14, Life: 0.8f, Speed: 2, Size: 0.35f, Gravity: -1, Spread: 80)
        { Shape = ParticleShape.Bubble, Radius = 1.5f };
    static readonly ParticleStyle shine = new(PerSecond: 0, Burst: 9, Life: 0.9f, Speed: 4, Size: 0.5f, Spread: 180)
        { Shape = ParticleShape.Star, Radius = 1, Drag = 0.8f, Glows = true };
    const float FoamLinger = 0.15f;     // seconds after the last wiping

    public float initialDirtAmount;
    public float cleanDuration = 9;     // seconds of cleaning at a power of 1
    public readonly Signal onCleaningFinishedEvent = new();

    // Made when first needed: a whole kitchen can get dirty, few things are.
    InstancedMaterials? instancedMaterials;
    Particles? cleaningParticles, cleaningFinishedParticles;
    Routine? foaming;
    float foamLeft;     // seconds

    /// <summary>0: clean, 1: as dirty as can be.</summary>
    public float DirtAmount { get; private set; }
    public bool IsCleaned => DirtAmount <= 0;

    protected override void Created()
    {
        if (initialDirtAmount > 0) SetInitialDirtAmount(initialDirtAmount);
    }

    public void RemoveDirtAmountPeriodically(float power) => RemoveDirtAmountAbsolute(power / cleanDuration);

    /// <summary>False: it was clean already.</summary>
    public bool RemoveDirtAmountAbsolute(float amount)
    {
        if (IsCleaned) return false;
        SetDirtAmount(DirtAmount - amount);
        if (IsCleaned) return true;
        cleaningParticles ??= Add(foam);
        foamLeft = FoamLinger;
        if (foaming is not { IsRunning: true }) foaming = Run(Foam());
        return true;
    }

    IEnumerator<Wait> Foam()
    {
        for (cleaningParticles!.Play(); foamLeft > 0; foamLeft -= Time.Delta) yield return Wait.Frame;
        StopFoaming();
    }

    public void SetDirtAmount(float amount)
    {
        bool wasDirty = !IsCleaned;
        Show(amount);
        if (!wasDirty || !IsCleaned) return;
        onCleaningFinishedEvent.Raise();
        PlayCleaningFinishedEffect();
    }

    /// <summary>Without a sign of it being cleaned: it simply is as dirty.</summary>
    public void SetInitialDirtAmount(float amount) => Show(initialDirtAmount = amount);

    public void PlayCleaningFinishedEffect()
    {
        StopFoaming();
        (cleaningFinishedParticles ??= Add(shine)).Play();
    }

    void StopFoaming()
    {
        foaming?.Stop();
        foaming = null;
        cleaningParticles?.Stop();
    }

    void Show(float amount)
    {
        DirtAmount = amount > 0 ? MathF.Min(amount, 1) : 0;
        if (instancedMaterials == null)
        {
            if (IsCleaned) return;
            (instancedMaterials = new()).Build(Object.GetAllBelow<MeshRenderer>());
        }
        instancedMaterials.SetColor(dirtColor, gravy with { A = DirtAmount });
    }

    Particles Add(ParticleStyle style) => Object.Add("foam").Add<Particles>(particles => particles.Style = style);

    public CleanableObjectSaveData GetSaveData() => new() { id = UniqueID.Of(this), name = Object.Name, dirtAmount = DirtAmount };

    public void Initialize(CleanableObjectSaveData saved) => SetInitialDirtAmount(saved.dirtAmount);
}
