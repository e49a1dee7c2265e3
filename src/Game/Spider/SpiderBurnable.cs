namespace Skeinvale;

/// <summary>Singes a spider's fur when it sits in the heat. Washing takes it off.</summary>
public sealed class SpiderBurnable : BurnableBase
{
    static readonly ShaderValue burnAmount = new("_BurnAmount");

    InstancedMaterials? fur;

    protected override void ApplyBurn(float amount)
    {
        if (fur == null) (fur = new()).Build(Object.GetAllBelow<Renderer>(inactive: true).FindAll(static it => it is not Particles));
        fur.SetFloat(burnAmount, amount);
    }
}
