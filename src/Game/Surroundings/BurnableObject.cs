using System.Text.Json.Serialization;

namespace Skeinvale;

/// <summary>How burnt a thing of a saved room was.</summary>
public struct BurnableObjectSaveData : IHasId
{
    public string id, name;
    public float burnAmount;

    [JsonIgnore] public readonly string Id => id;
}

/// <summary>A thing that turns black in the heat.</summary>
public sealed class BurnableObject : BurnableBase, IHasSaveData<BurnableObjectSaveData>, IInitializable<BurnableObjectSaveData>
{
    static readonly ShaderValue burnAmount = new("_BurnAmount");

    InstancedMaterials? burnMaterials;

    protected override void ApplyBurn(float amount)
    {
        if (burnMaterials == null) (burnMaterials = new()).Build(Object.GetAllBelow<MeshRenderer>());
        burnMaterials.SetFloat(burnAmount, amount);
    }

    public BurnableObjectSaveData GetSaveData() => new() { id = UniqueID.Of(this), name = Object.Name, burnAmount = BurnAmount };

    public void Initialize(BurnableObjectSaveData saved) => SetBurnAmount(saved.burnAmount);
}
