using System.Globalization;

namespace Skeinvale;

/// <summary>While a fast swing lasts, the spider bounces off whatever it meets instead of landing there.</summary>
public sealed class Ricochet(BodyMovement spider)
{
    public float ricochetArmSpeedAtMinimum = 90, ricochetArmSpeedAtMaximum = 0;     // by the player's choice of speed
    public float ricochetStopSpeedFactor = 0.667f;  // stays armed down to this share of the arming speed
    public float ricochetSoundCooldown = 0.15f;     // seconds
    public Collider? ricochetCollider;
    public SoundEmitter? ricochetSound;
    public bool logRicochetDecisions;

    readonly List<Collider> suppressedColliders = [];
    bool collidersSuppressed, collidersKnown;
    float soundLastTime = -1;

    public bool IsArmed { get; private set; }
    public bool SwingRicochetActive => spider.IsPlayer && !spider.Critter.CentipedeModeActive && spider.OwnControlSettings.SwingRicochet;
    public float RicochetAmount => Math.Clamp(spider.OwnControlSettings.RicochetSpeed, 0, 1);
    public float RicochetArmSpeed => ricochetArmSpeedAtMinimum + (ricochetArmSpeedAtMaximum - ricochetArmSpeedAtMinimum) * RicochetAmount;
    public float RicochetBounciness => Math.Clamp(spider.OwnControlSettings.RicochetBounciness, 0, 1);

    internal void Arm()
    {
        float threshold = RicochetArmSpeed * (IsArmed ? ricochetStopSpeedFactor : 1);
        IsArmed = SwingRicochetActive && spider.WebActive && spider.Rb.Velocity.Length() >= threshold;
    }

    internal void Disarm()
    {
        IsArmed = false;
        if (ricochetCollider is { IsEnabled: true }) ricochetCollider.IsEnabled = false;
        SetCollidersSuppressed(false);
    }

    /// <returns>Whether the spider may land.</returns>
    internal bool LetsLand(bool isTouching)
    {
        SwitchCollider(isTouching);
        if (!isTouching) return false;
        if (logRicochetDecisions)
            Log.Info(
                string.Create(CultureInfo.InvariantCulture, $"RICO {(IsArmed ? "BOUNCE" : "LAND")} | "
                    + $"speed={spider.Rb.Velocity.Length():F1} armSpeed={RicochetArmSpeed:F1} | amount={RicochetAmount:F2}"),
                spider);
        return !IsArmed;
    }

    void SwitchCollider(bool isTouching)
    {
        if (ricochetCollider == null) return;
        if (IsArmed)
        {
            if (!ricochetCollider.IsEnabled && isTouching) return;      // never switched on inside a surface
            ricochetCollider.Material = ricochetCollider.Material.Bounce == RicochetBounciness ? ricochetCollider.Material
                : new PhysicsMaterial(Friction: 0, Bounce: RicochetBounciness, Combine.Minimum, Combine.Maximum);
        }
        ricochetCollider.IsEnabled = IsArmed;
        SetCollidersSuppressed(IsArmed);
    }

    /// <summary>Switches all solid colliders but the bouncy one off while a ricochet is armed.</summary>
    public void SetCollidersSuppressed(bool suppressed)
    {
        if (!collidersKnown)
        {
            collidersKnown = true;
            spider.Object.GetAllBelow(suppressedColliders, inactive: true);
            suppressedColliders.RemoveAll(it => it == ricochetCollider || it.IsTrigger || !it.IsEnabled);
        }
        if (collidersSuppressed == suppressed) return;
        collidersSuppressed = suppressed;
        foreach (var collider in suppressedColliders)
            if (collider.IsAlive()) collider.IsEnabled = !suppressed;
    }

    internal void Sound(in Contact contact)
    {
        if (!IsArmed || ricochetSound == null || Time.Now - soundLastTime < ricochetSoundCooldown) return;
        if (ricochetCollider != null && contact.Own != ricochetCollider) return;
        soundLastTime = Time.Now;
        ricochetSound.Play();
    }
}
