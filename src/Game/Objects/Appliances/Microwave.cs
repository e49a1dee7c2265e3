namespace Skeinvale;

/// <summary>
/// Hums for a while when its button is pressed, with its plate turning, and warms what lies on that: maize becomes popcorn. Nobody
/// needs to shut its door, but everybody hears that it is open.
/// </summary>
public sealed class Microwave() : WaterShyAppliance<Microwave.MicrowaveState>(MicrowaveState.Unplugged, MicrowaveState.Off,
    MicrowaveState.Disabled),
    IPhysicsStep, IHasSaveData<SwitchSaveData>, IInitializable<SwitchSaveData>
{
    public enum MicrowaveState { Unplugged, Off, On, Cooldown, Disabled }

    public float cookingDuration = 10, cooldownDuration = 1;            // seconds
    public float doorClosedThreshold = 2, doorOpenThreshold = 5;        // degrees
    public float loopVolumeDoorOpen = 1, loopVolumeDoorClosed = 0.45f;
    public float turningSpeed = 45;                                     // degrees a second
    public HingeJoint door = null!;
    public RigidBody turntable = null!;
    public SoundEmitter microwaveLoopSound = null!;
    public Light lamp = null!;
    /// <summary>A bar on its display, which shrinks to the left.</summary>
    public SceneObject timeLeft = null!;
    public CookingArea warmth = null!;

    public readonly Signal onMicrowaveUnpluggedEvent = new(), onMicrowaveOnEvent = new(), onMicrowaveFinshedEvent = new(),
        onMicrowaveCooldownFinishedEvent = new();

    float timer;
    bool doorClosed = true, buttonIsPressed, hums;

    public void PressButton() => buttonIsPressed = true;
    public void ReleaseButton() => buttonIsPressed = false;

    protected override void FirstFrame()
    {
        base.FirstFrame();
        lamp.IsEnabled = timeLeft.IsActive = false;
        SetVolume();
    }

    public override void Unplug()
    {
        base.Unplug();
        onMicrowaveUnpluggedEvent.Raise();
    }

    protected override void Work()
    {
        WatchDoor();
        bool isOver = (timer -= Time.Delta) <= 0;
        switch (State)
        {
            case MicrowaveState.Off when buttonIsPressed:
                (State, timer) = (MicrowaveState.On, cookingDuration);
                onMicrowaveOnEvent.Raise();
                break;
            case MicrowaveState.On when isOver:
                (State, timer) = (MicrowaveState.Cooldown, cooldownDuration);
                onMicrowaveFinshedEvent.Raise();
                break;
            case MicrowaveState.Cooldown when isOver:
                Rest();
                onMicrowaveCooldownFinishedEvent.Raise();
                break;
        }
        if (hums != (State == MicrowaveState.On)) Hum(!hums);
        if (hums) timeLeft.Transform.LocalScale = new Vector3(timer / cookingDuration, 1, 1);
    }

    /// <summary>However it was stopped, light and sound go with it.</summary>
    void Hum(bool on)
    {
        hums = lamp.IsEnabled = timeLeft.IsActive = on;
        if (on)
        {
            microwaveLoopSound.Play();
            warmth.StartCooking();
        }
        else
        {
            microwaveLoopSound.Stop();
            warmth.StopCooking();
        }
    }

    void WatchDoor()
    {
        float angle = door.IsAlive() ? MathF.Abs(door.Angle) : float.PositiveInfinity;
        if (doorClosed ? angle <= doorOpenThreshold : angle >= doorClosedThreshold) return;
        doorClosed = !doorClosed;
        SetVolume();
    }

    public SwitchSaveData GetSaveData() => SwitchSaveData.Of(this, State == MicrowaveState.On ? 1 : 0, timer);

    public void Initialize(SwitchSaveData saved)
    {
        if (saved.state == 1 && isPluggedIn) (State, timer) = (MicrowaveState.On, MathF.Min(saved.amount, cookingDuration));
    }

    void SetVolume() => microwaveLoopSound.Set("volume", doorClosed ? loopVolumeDoorClosed : loopVolumeDoorOpen);

    public void PhysicsStep()
    {
        if (State == MicrowaveState.On)
            turntable.MoveTo(turntable.Position,
                Quaternion.Normalize(turntable.Rotation * Turn.About(Vector3.UnitY, turningSpeed * Time.Step)));
    }
}
