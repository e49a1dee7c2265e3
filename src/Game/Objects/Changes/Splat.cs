using System.Text.Json.Serialization;

namespace Skeinvale;

/// <summary>How much was left of a splat in a saved room.</summary>
public struct SplatSaveData : IHasId
{
    public string id, name;
    public float dirtAmount;

    [JsonIgnore] public readonly string Id => id;
}

/// <summary>A stain on a surface. Soap or a wet cloth wipes it off bit by bit, water at once.</summary>
public sealed class Splat : Component, IFrame, IHasSaveData<SplatSaveData>, IInitializable<SplatSaveData>
{
    static readonly ShaderValue alpha = new("_Alpha");

    public MeshRenderer meshRenderer = null!;
    public Particles? cleaningFinishedParticles;
    public float initialDirtAmount = 1;

    /// <summary>It is clean; true: the flood did it.</summary>
    public readonly Signal<bool> OnSplatCleanedEvent = new();
    /// <summary>Somebody wipes it with a dry cloth.</summary>
    public readonly Signal onWipedInVain = new();

    BodiesInside touching = null!;
    RigidBody? dry;

    /// <summary>1: fresh, 0: gone.</summary>
    public float DirtAmount { get; private set; }
    public bool IsCleaned { get; private set; }

    protected override void Created()
    {
        touching = BodiesInside.Of(this);
        Show(initialDirtAmount);
    }

    public void Frame()
    {
        if (IsCleaned) return;
        RigidBody? dryNow = null;
        foreach (var body in touching.Bodies)
        {
            float power = Soap.PowerOf(body.Object);
            if (power <= 0)
            {
                if (Soap.IsDryCloth(body.Object)) dryNow = body;
                continue;
            }
            RemoveDirtAmountAbsolute(power * Time.Delta);
            return;
        }
        if (dryNow != null && dryNow != dry) onWipedInVain.Raise();
        dry = dryNow;
    }

    /// <summary>False: it was clean already.</summary>
    public bool RemoveDirtAmountAbsolute(float amount)
    {
        if (IsCleaned) return false;
        Show(Math.Clamp(DirtAmount - amount, 0, 1));
        if (DirtAmount <= 0) MarkClean(false);
        return true;
    }

    public void CleanByWaterKitchen() => MarkClean(true);

    public void MarkClean(bool cleanedByKitchenWater)
    {
        if (IsCleaned) return;
        IsCleaned = true;
        Show(0);
        meshRenderer.IsEnabled = false;
        cleaningFinishedParticles?.Play();
        OnSplatCleanedEvent.Raise(cleanedByKitchenWater);
    }

    void Show(float amount)
    {
        DirtAmount = amount;
        meshRenderer.Set(alpha, new Vector4(amount, 0, 0, 0), 0);
    }

    public SplatSaveData GetSaveData() => new() { id = UniqueID.Of(this), name = Object.Name, dirtAmount = DirtAmount };

    public void Initialize(SplatSaveData saved)
    {
        if (!float.IsFinite(saved.dirtAmount)) return;
        Show(Math.Clamp(saved.dirtAmount, 0, 1));
        if (DirtAmount <= 0) MarkClean(false);
    }
}
