namespace Skeinvale;

/// <summary>Takes a tooth that comes near, and gives a button for it.</summary>
public sealed class ToothTrigger : Component, ITriggers
{
    public Template<RigidBody> coinTemplate = Decor.Button(Palette.Marigold);
    public Puff particleEffect = new("tooth fairy",
        new ParticleStyle(PerSecond: 0, Burst: 24, Life: 1.2f, Speed: 9, Size: 0.7f, Gravity: 6, Spread: 80)
            { Shape = ParticleShape.Star, Glows = true },
        Color.Hex(Palette.Petal));

    public readonly Signal onToothExchangedEvent = new();

    const string Named = "tooth";

    void ITriggers.TriggerEntered(in Touch touch)
    {
        if (touch.Other.Object.GetAbove<MovableObject>() is not { } tooth
            || !tooth.Object.Name.Contains(Named, StringComparison.OrdinalIgnoreCase) || tooth.GetRigidbody() is not { } body)
            return;
        var (at, speed) = (body.Position, body.Velocity);
        tooth.DestroySafely();
        coinTemplate.Spawn(at: at).Velocity = speed;
        particleEffect.Fly(at);
        Sounds.Play("event:/game/kids_room/tooth_traded", at);
        onToothExchangedEvent.Raise();
    }
}
