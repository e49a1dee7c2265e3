using System.Text.Json.Serialization;

namespace Skeinvale;

/// <summary>How much of a thing of a saved room had melted.</summary>
public struct MeltableObjectSaveData : IHasId
{
    public string id, name;
    public float meltAmount;

    [JsonIgnore] public readonly string Id => id;
}

/// <summary>Shrinks in the heat until nothing is left.</summary>
public sealed class MeltableObject : Component, IHasSaveData<MeltableObjectSaveData>, IInitializable<MeltableObjectSaveData>
{
    public float initialMeltAmount;
    public float meltDuration = 10;     // seconds in a heat of 1

    /// <summary>Raised with the new width.</summary>
    public readonly Signal<float> OnSizeChangedEvent = new();

    Vector3 initialScale;

    /// <summary>0: whole, 1: gone.</summary>
    public float MeltAmount { get; private set; }
    public bool IsMelted => MeltAmount >= 1;

    protected override void Created() => initialScale = Transform.LocalScale;

    protected override void FirstFrame()
    {
        if (MeltAmount == 0 && initialMeltAmount > 0) Melt(initialMeltAmount);
    }

    public void SetInitialScale(Vector3 whole) => initialScale = whole;

    public void AddMeltAmount(float heat)
    {
        if (!IsMelted) Melt(MeltAmount + heat / meltDuration);
    }

    void Melt(float amount)
    {
        MeltAmount = Math.Clamp(amount, 0, 1);
        if (IsMelted)
        {
            Object.Get<MovableObject>()!.DestroySafely();
            return;
        }
        Transform.LocalScale = initialScale * (1 - MeltAmount);
        OnSizeChangedEvent.Raise(Transform.LocalScale.X);
    }

    public MeltableObjectSaveData GetSaveData() => new() { id = UniqueID.Of(this), name = Object.Name, meltAmount = MeltAmount };

    public void Initialize(MeltableObjectSaveData saved)
    {
        if (saved.meltAmount is > 0 and <= 1) Melt(saved.meltAmount);
    }
}
