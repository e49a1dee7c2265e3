namespace Skeinvale;

/// <summary>
/// A machine that runs on a cord: <see cref="PowerCords"/> tells it when a socket has its plug and when that comes out. It reads its knobs
/// and doors in every frame and tells what happens by signals; whoever builds it hangs sounds, lights and steam on those.
/// </summary>
public abstract class Appliance : Component, IFrame
{
    /// <summary>One without a cord needs none.</summary>
    public bool isPluggedIn = true;

    public abstract void PlugIn();
    public abstract void Unplug();
    public abstract void Frame();
}

/// <summary>
/// A machine that mustn't get wet: a drop of water that bursts on it makes it sulk for ten seconds. It names its own states and says in
/// <see cref="Work"/> what it does in each.
/// </summary>
/// <param name="idle">Ready, and doing nothing.</param>
/// <param name="disabled">It sulks.</param>
public abstract class WaterShyAppliance<TState>(TState unplugged, TState idle, TState disabled) : Appliance, IAffectedByWater
    where TState : struct, Enum
{
    public float disableDuration = 10;      // seconds
    public Particles? disabledParticles;

    public readonly Signal onDisabledEvent = new();

    protected float disableTimer;

    /// <summary>Unplugged until the first frame: that comes first with everybody.</summary>
    public TState State { get; protected set; }
    public bool IsDisabled => Is(disabled);

    protected override void FirstFrame() => Rest();

    public override void PlugIn()
    {
        isPluggedIn = true;
        Dry();
    }

    public override void Unplug()
    {
        isPluggedIn = false;
        Dry();
    }

    public virtual void TouchedByWater()
    {
        if (isPluggedIn) Sulk();
    }

    public sealed override void Frame()
    {
        if (IsDisabled && (disableTimer -= Time.Delta) <= 0) Dry();
        Work();
    }

    protected abstract void Work();

    /// <summary>Ready, if it has its plug.</summary>
    protected void Rest() => State = isPluggedIn ? idle : unplugged;

    /// <summary>Wet again, it begins anew.</summary>
    protected void Sulk()
    {
        State = disabled;
        disableTimer = disableDuration;
        disabledParticles?.Play();
        Sounds.Play("event:/game/objects/fizzle", Transform.Position);
        onDisabledEvent.Raise();
    }

    protected void Dry()
    {
        disableTimer = 0;
        disabledParticles?.Stop();
        Rest();
    }

    protected bool Is(TState state) => EqualityComparer<TState>.Default.Equals(State, state);
}

static class MachineSounds
{
    /// <summary>The machine makes this sound whenever that happens.</summary>
    public static void IsHeard(this Signal signal, SceneObject machine, string sound) =>
        signal.Add(machine.Add<SoundEmitter>(it => it.Path = sound).Play);
}

/// <summary>What rises from a machine that got wet.</summary>
static class WetSmoke
{
    static readonly ParticleStyle steam = new(PerSecond: 14, Burst: 24, Life: 1.8f, Speed: 4.4f, Size: 1.3f, Gravity: -1.5f, Spread: 28)
        { Radius = 1, Grows = 2.6f, Drag = 0.4f };

    /// <param name="at">Where it comes out: over what is hot inside.</param>
    public static Particles AddWetSmoke(this SceneObject it, Vector3 at) =>
        it.Add("smoke", at).Add<Particles>(static smoke => (smoke.Style, smoke.Start) = (steam, Color.Hex(0xd9d0da) with { A = 0.85f }));
}
