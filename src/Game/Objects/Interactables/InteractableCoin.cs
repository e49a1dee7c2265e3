namespace Skeinvale;

/// <summary>A lost button to find: it flies to the player who comes near. A profile finds each one once.</summary>
public sealed class InteractableCoin : Component, IInteractable, IFrame
{
    public int coinId;                      // 0 to 99, different in every place of a level
    public int coinAmount = 1;
    public float collectionTime = 1;        // seconds of flight
    public SoundReference collectSound = "event:/game/general/collect";
    public Particles? collectionEffect;

    public readonly Signal<InteractableCoin> OnCoinCollected = new();

    const float Wide = 1, Deep = 2;         // units: what it hovers over is somewhere there

    SpiderInteraction? playerInteraction;
    Transform? flyTarget;
    Vector3 startPosition;
    float timer;
    bool flyToPlayer;

    public bool CanInteract => true;
    public bool ShowInteractButton => false;

    /// <summary>Over a toy train it rides along.</summary>
    protected override void FirstFrame()
    {
        if (Physics.CastSphere(Transform.Position, Wide, -Vector3.UnitY, Deep, GameLayers.Solid, out var ground)
            && ground.Collider.Object.GetAbove<SplineFollower>() is { } wagon)
            Transform.SetParent(wagon.Transform, keepPlace: true);
    }

    public void OnPlayerEnter(SpiderInteraction spider)
    {
        if (!flyToPlayer)
            (flyToPlayer, playerInteraction, flyTarget, startPosition) = (true, spider, spider.Movement.Root, Transform.Position);
    }

    public void OnInteract(SpiderInteraction spider) => Collect();

    public void Frame()
    {
        if (!flyToPlayer) return;
        timer += Time.Delta / collectionTime;
        if (flyTarget.IsAlive()) Transform.Position = Vector3.Lerp(startPosition, flyTarget.Position, Math.Clamp(timer, 0, 1));
        if (timer >= 1 || !flyTarget.IsAlive()) Collect();
    }

    void Collect()
    {
        playerInteraction.OrNull()?.RemoveInteractable(this);
        if (collectionEffect != null)
        {
            // What flies apart outlives the button.
            collectionEffect.Transform.SetParent(Object.Transform.Parent, keepPlace: true);
            collectionEffect.Play();
            collectionEffect.After(2, collectionEffect.Object.Destroy);
        }
        if (collectSound.Path is { } sound) Sounds.Play(sound, Transform.Position);
        OnCoinCollected.Raise(this);
        Object.Destroy();
    }
}
