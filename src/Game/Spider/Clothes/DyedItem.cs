namespace Skeinvale;

/// <summary>Something to wear that can be dyed, and that chars with its wearer.</summary>
public abstract class DyedItem : CosmeticItem
{
    static readonly ShaderValue burnAmountId = new("_BurnAmount"), canBurnId = new("_CanBurn");

    public MeshRenderer[] meshRenderers = [];
    public CosmeticItemColor[] colors = [];

    /// <summary>How burnt its wearer is, from 0 to 1.</summary>
    public readonly Signal<float> BurnAmountChanged = new();

    readonly InstancedMaterials instancedMaterials = new();

    public override int NumberOfColors => colors.Length;
    public string GetColorName(int index) => index < colors.Length ? colors[index].name : "";
    public Color GetDefaultColor(int index) => index < colors.Length ? colors[index].defaultColor : new Color(0, 0, 0);

    protected override void Created()
    {
        instancedMaterials.Build(meshRenderers);
        foreach (var color in colors) Dye(color);
    }

    public void SetColor(int index, Color to)
    {
        if (index >= colors.Length) return;
        colors[index].SetColor(to);
        Dye(colors[index]);
    }

    public void SetBurnAmount(float burnAmount)
    {
        instancedMaterials.SetFloat(burnAmountId, burnAmount);
        instancedMaterials.SetFloat(canBurnId, burnAmount > 0 ? 1 : 0);
        BurnAmountChanged.Raise(burnAmount);
    }

    void Dye(CosmeticItemColor color)
    {
        foreach (int slot in color.colorMaterialIndices) instancedMaterials.SetColorOnSubmesh(slot, ShaderValue.Color, color.defaultColor);
    }
}
