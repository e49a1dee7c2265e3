using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>Fits into the night sky. One that was shot and misses makes everything around it jump.</summary>
public sealed class Star : Component, IContacts
{
    public LayerMask whatIsAffectedByExplosion = GameLayers.Loose;
    public float explosionRadius = 10;              // units
    public float explosionForce = 14;               // mass times units per second: a brick flies over the bed

    static readonly Puff burst = new("star misses",
        new ParticleStyle(PerSecond: 0, Burst: 26, Life: 0.9f, Speed: 22, Size: 1.3f, Gravity: 18, Spread: 180)
            { Shape = ParticleShape.Star, Glows = true },
        Color.Hex(Palette.Marigold));

    /// <summary>It hit something else than the sky, or bounced off before it was caught.</summary>
    public readonly Signal onMissedEvent = new();

    readonly Collider[] around = new Collider[64];
    readonly List<RigidBody> pushed = [];
    bool canExplode;

    public void SetCanExplode(bool can) => canExplode = can;

    // It has arrived.
    protected override void Created() => Listen(Object.Get<MagneticObject>()!.onLockingProcessStartedEvent, () => canExplode = false);

    void IContacts.ContactBegan(in Contact contact)
    {
        if (!canExplode) return;
        canExplode = false;
        burst.Fly(contact.Point);
        Sounds.Play("event:/game/kids_room/star_bursts", contact.Point);
        int count = Physics.OverlapSphere(contact.Point, explosionRadius, whatIsAffectedByExplosion, around);
        pushed.Clear();
        for (int i = 0; i < count; i++)
        {
            // Other stars stay in the sky.
            if (around[i].Body is not { } body || pushed.Contains(body) || body.Object.Get<MagneticObject>() is { IsLocked: true })
                continue;
            pushed.Add(body);
            body.Wake();
            body.PushFrom(contact.Point, explosionRadius, explosionForce, PushKind.Impulse);
        }
        onMissedEvent.Raise();
    }

    /// <summary>It lies flat on its origin.</summary>
    public static Template<Star> In() => new("star", static it =>
    {
        const float size = 3.3f, middle = 0.8f;
        it.Look("star of cloth", static kit => Lay(kit.Finer(1.5f).Plate(Outline.Star, size, 2 * middle)
                .Paint(Palette.Marigold, Finish.Cloth)
                .Add(kit.Plate(Outline.Star, size * 0.6f, 2 * middle + 0.3f).Paint(Palette.Cream, Finish.Cloth))))
            .MadeOf(Cloth).SolidHull("star of cloth", static kit => Lay(kit.Plate(Outline.Star, size, 2 * middle)));
        it.MakeMovable(0.4f).LinearDamping = 0.05f;
        it.FitsSocket(MagneticObjectType.Star, new(0, middle, 0));
        var shine = it.Add("shine").Look("star's shine", static kit =>
            Lay(kit.Finer(1.5f).Plate(Outline.Star, size * 1.04f, 1.3f).Glow(0xffe08a, 1.5f)));
        shine.IsActive = false;
        var star = it.Get<MagneticObject>()!;
        star.OnMagenticLockActivated.Add(() => shine.IsActive = star.Socket!.Object.GetAbove<ShootingStars>() != null);
        star.OnMagenticLockDeactivated.Add(() => shine.IsActive = false);
        it.Add<Errand>(static it => (it.questName, it.text) = ("KidsRoom/Stars", "Carry_ToCannon"));
        return it.Add<Star>();

        static Mesh Lay(Mesh star) => new Mesh().Add(star, new(0, middle, 0), new(90, 0, 0));
    });
}
