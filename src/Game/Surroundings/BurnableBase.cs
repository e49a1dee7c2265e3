namespace Skeinvale;

/// <summary>Takes heat until it is charred, smokes then, and can be washed clean again.</summary>
public abstract class BurnableBase : Component, IBurnable
{
    /// <summary>Seconds that it smokes when charred; for ever, unless it is washed.</summary>
    public float smokeDuration = float.PositiveInfinity;
    public bool canBurn = true;
    public float initialBurnAmount;
    public float burnDuration = 20;     // seconds in a heat of 1

    const float cookingParticleLinger = 0.15f;   // seconds after the last heat

    // They rise however it lies.
    static readonly ParticleStyle smoke = new(PerSecond: 7, Life: 2.4f, Speed: 0.6f, Size: 1.3f, Gravity: -9, Spread: 90)
        { Grows = 2.6f, Drag = 0.85f };
    static readonly ParticleStyle fumes = new(PerSecond: 11, Life: 0.9f, Speed: 0.6f, Size: 0.5f, Gravity: -12, Spread: 90)
        { Grows = 2.6f, Radius = 0.9f, Drag = 0.85f };

    protected virtual ParticleStyle Smoke => smoke;

    // Made when first needed: hundreds of things can burn, few do.
    Particles? smokeParticles, cookingParticles;
    Routine? fuming, smoking;
    float fumesUntil;

    /// <summary>0: untouched, 1: charred.</summary>
    public float BurnAmount { get; private set; }
    public bool IsBurned { get; private set; }
    public Signal<float> BurnAmountChanged { get; } = new();

    protected override void FirstFrame()
    {
        if (BurnAmount == 0 && initialBurnAmount > 0) SetBurnAmount(initialBurnAmount);
    }

    public void AddBurnAmount(float heat)
    {
        if (!canBurn || !Change(BurnAmount + heat / burnDuration)) return;
        if (BurnAmount >= 1) SetBurned(true);
        if (heat <= 0) return;
        cookingParticles ??= Add(fumes, new Color(1, 1, 1, 0.5f));
        fumesUntil = Time.Now + cookingParticleLinger;
        if (fuming == null) fuming = Run(Fume());
    }

    // Heated in every frame, it must not begin anew each time.
    IEnumerator<Wait> Fume()
    {
        cookingParticles!.Play();
        while (Time.Now < fumesUntil) yield return Wait.Frame;
        cookingParticles.Stop();
        fuming = null;
    }

    public void RemoveBurnAmount(float cooling)
    {
        if (canBurn && Change(BurnAmount - cooling / burnDuration) && BurnAmount < 1) SetBurned(false);
    }

    public void SetBurnAmount(float amount)
    {
        Change(amount);
        if (BurnAmount is 0 or 1) SetBurned(BurnAmount == 1);
    }

    /// <summary>Shows how burnt it is.</summary>
    protected abstract void ApplyBurn(float amount);

    bool Change(float amount)
    {
        if (!(amount >= 0)) amount = 0;
        amount = MathF.Min(amount, 1);
        if (amount == BurnAmount) return false;
        BurnAmount = amount;
        ApplyBurn(amount);
        BurnAmountChanged.Raise(amount);
        return true;
    }

    void SetBurned(bool isBurned)
    {
        if (IsBurned == isBurned) return;
        IsBurned = isBurned;
        smoking?.Stop();
        if (isBurned) (smokeParticles ??= Add(Smoke, new Color(0.2f, 0.17f, 0.19f, 0.8f))).Play();
        else smokeParticles?.Stop();
        if (isBurned && float.IsFinite(smokeDuration)) smoking = After(smokeDuration, () => smokeParticles!.Stop());
    }

    Particles Add(ParticleStyle style, Color color) =>
        Object.Add("smoke").Add<Particles>(particles => (particles.Style, particles.Start) = (style, color));
}
