namespace Skeinvale;

/// <summary>Singes a spider, with all that it wears, when it sits in the heat. Washing takes it off.</summary>
public sealed class SpiderBurnable : BurnableBase
{
    // Its player looks on from behind and above, just where smoke goes.
    static readonly ParticleStyle wisps = new(PerSecond: 7, Life: 1.1f, Speed: 0.5f, Size: 0.8f, Gravity: -10, Spread: 90)
        { Grows = 1.9f, Drag = 0.6f, Radius = 0.8f };

    public SpiderCustomization looks = null!;

    public SpiderBurnable() => smokeDuration = 4;

    protected override ParticleStyle Smoke => wisps;

    protected override void ApplyBurn(float amount) => looks.SetBurnAmount(amount);
}
