namespace Skeinvale;

/// <summary>Feels how hard somebody jumps onto it, or what is dropped there. Afterwards it needs a moment to fill again.</summary>
public sealed class RocketPump : Component, IContacts, IFrame
{
    public float cooldownDuration = 2;      // seconds

    /// <summary>Speed times push. From 12 units up a spider reaches 1000, from 25 up 2000.</summary>
    public readonly Signal<float> onCollisionsRegistersEvent = new();

    const float Least = 20;                 // what only leans on it is no hit

    float cooldownTimer;

    // Mostly feet take the speed away before anything touches: then the spider, who weighs 1, tells of its landing itself.
    protected override void Created() => Listen(Object.Get<MovableObject>()!.onSpiderLanded, speed => Register(speed * speed));

    void IContacts.ContactBegan(in Contact contact) => Register(contact.RelativeVelocity.Length() * contact.Impulse);

    void Register(float strength)
    {
        if (cooldownTimer > 0 || strength < Least) return;
        cooldownTimer = cooldownDuration;
        onCollisionsRegistersEvent.Raise(strength);
    }

    public void Frame() => cooldownTimer = MathF.Max(0, cooldownTimer - Time.Delta);
}
