namespace Skeinvale;

/// <summary>Washes what lies in its racks, once its knob is turned up, and turns that back when it is done.</summary>
public sealed class Dishwasher : Component, IFrame
{
    public enum DishwasherState { Off, SpeedingUp, Cleaning, SlowingDown, Cooldown }

    public float offThreshold = 0.1f, onThreshold = 0.9f;
    public float speedUpDuration = 1, cleaningDuration = 10, slowDownDuration = 1, cooldownDuration = 2;    // seconds
    public HingeJoint knob = null!;
    public HingeJoint[] sprayArmHingeJoints = [];
    public Particles[] sprayArmParticles = [];
    public CleaningArea cleaningArea = null!;

    public readonly Signal onDishwasherOffEvent = new(), onDishwasherOnEvent = new(), onCleaningStartedEvent = new(),
        onCleaningFinishedEvent = new();

    static readonly JointDrive spinning = new(Speed: 420, MaxForce: 60), still = new(Damper: 6);

    float timer;
    bool isOn;

    public DishwasherState State { get; private set; }

    protected override void FirstFrame() => knob.TurnTo(0);

    public void Frame()
    {
        float turned = knob.IsAlive() ? knob.Value() : 0;
        bool isOver = State != DishwasherState.Off && (timer -= Time.Delta) <= 0;
        switch (State)
        {
            case DishwasherState.Off when turned > onThreshold:
                isOn = true;
                Spin(true);
                Become(DishwasherState.SpeedingUp, speedUpDuration);
                onDishwasherOnEvent.Raise();
                break;
            case DishwasherState.SpeedingUp or DishwasherState.Cleaning when turned <= offThreshold:
                isOn = false;
                Spray(false);
                Spin(false);
                Become(DishwasherState.SlowingDown, slowDownDuration);
                onDishwasherOffEvent.Raise();
                break;
            case DishwasherState.SpeedingUp when isOver:
                Spray(true);
                Become(DishwasherState.Cleaning, cleaningDuration);
                onCleaningStartedEvent.Raise();
                break;
            case DishwasherState.Cleaning when isOver:
                Spray(false);
                Spin(false);
                Become(DishwasherState.SlowingDown, slowDownDuration);
                onCleaningFinishedEvent.Raise();
                break;
            case DishwasherState.SlowingDown when isOver:
                knob.Object.Get<Turnable>()?.TurnBack();
                Become(DishwasherState.Cooldown, cooldownDuration);
                break;
            case DishwasherState.Cooldown:
                if (isOn && turned <= offThreshold)
                {
                    isOn = false;
                    onDishwasherOffEvent.Raise();
                }
                if (isOver) State = DishwasherState.Off;
                break;
        }
    }

    void Become(DishwasherState state, float seconds) => (State, timer) = (state, seconds);

    void Spin(bool on)
    {
        foreach (var arm in sprayArmHingeJoints)
            if (arm.IsAlive()) arm.Drive = on ? spinning : still;
    }

    void Spray(bool on)
    {
        if (on) cleaningArea.StartCleaning();
        else cleaningArea.FinishCleaning();
        foreach (var jets in sprayArmParticles)
        {
            if (on) jets.Play();
            else jets.Stop();
        }
    }
}
