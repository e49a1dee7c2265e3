namespace Skeinvale;

/// <summary>Keeps a fan going until water gets into it. A drop that is swung close by is enough.</summary>
public sealed class FanControlUnit : Component, IAffectedByWater
{
    const float Reach = 6;

    public readonly Signal onTurnedOff = new();

    public bool IsOn { get; private set; } = true;

    protected override void Created()
    {
        var around = Object.Add("around", new(0, 3, 0));
        around.Layer = GameLayers.Trigger;
        around.Add<SphereCollider>(static ball => (ball.IsTrigger, ball.Radius) = (true, Reach));
        around.Add<BodiesInside>().onEntered.Add(this, static (box, body) =>
        {
            if (!box.IsOn || body.Object.Get<WaterOrb>() is not { } drop) return;
            drop.DestroyWaterOrb();
            box.TurnOff();
        });
    }

    void IAffectedByWater.TouchedByWater() => TurnOff();

    public void TurnOff()
    {
        if (!IsOn) return;
        IsOn = false;
        Object.AddWetSmoke(new(0, 4, 0)).Play();
        Sounds.Play("event:/game/objects/fizzle", Transform.Position);
        onTurnedOff.Raise();
    }
}
