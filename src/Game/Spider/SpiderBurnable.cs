namespace Skeinvale;

/// <summary>Singes a spider, with all that it wears, when it sits in the heat. Washing takes it off.</summary>
public sealed class SpiderBurnable : BurnableBase
{
    public SpiderCustomization looks = null!;

    protected override void ApplyBurn(float amount) => looks.SetBurnAmount(amount);
}
