using System.Text.Json.Serialization;

namespace Skeinvale;

/// <summary>The colour a printed thing had in a saved room.</summary>
public struct PrintableObjectSaveData : IHasId
{
    public string id, name;
    public Color color;

    [JsonIgnore] public readonly string Id => id;
}

/// <summary>A thing from the toy printer, in the colour of its thread.</summary>
public sealed class PrintableObject : Component, IHasSaveData<PrintableObjectSaveData>, IInitializable<PrintableObjectSaveData>
{
    public MeshRenderer[] meshRenderers = [];

    readonly InstancedMaterials instancedMaterials = new();
    Color color = Color.White;

    public Color Color => color;

    protected override void Created() => instancedMaterials.Build(meshRenderers);
    protected override void Destroyed() => instancedMaterials.Release();

    public void SetColor(Color to)
    {
        color = to;
        instancedMaterials.SetColor(ShaderValue.Color, to);
    }

    public void AutoSetupMeshRenderers() => meshRenderers = [.. Object.GetAllBelow<MeshRenderer>(inactive: true)];

    public PrintableObjectSaveData GetSaveData() => new() { id = UniqueID.Of(this), name = Object.Name, color = color };
    public void Initialize(PrintableObjectSaveData saved) => SetColor(saved.color);
}
