namespace Skeinvale;

/// <summary>Where a drop of water meets the fire. It is gone, however small the fire.</summary>
public sealed class DouseFlamesTrigger : Component, ITriggers
{
    public readonly Signal onDouseFlamesEvent = new();

    void ITriggers.TriggerEntered(in Touch touch)
    {
        if (touch.Other.Object.GetAbove<WaterOrb>() is not { } drop) return;
        onDouseFlamesEvent.Raise();
        drop.DestroyWaterOrb();
    }
}
