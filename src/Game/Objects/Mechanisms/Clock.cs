namespace Skeinvale;

/// <summary>A clock whose hands anybody may push; held by a thread, they run on. It tells what they show, once a visit.</summary>
public sealed class Clock : Component, IFrame
{
    public int startHour, startMinute;
    /// <summary>They turn about their own y axis, clockwise, and know nothing of each other.</summary>
    public RigidBody hourHand = null!, minuteHand = null!;
    public List<ClockTime> clockTimeList = [];
    /// <summary>The sound of the room outside: there it becomes day and night.</summary>
    public SoundEmitter? ambientLoopSound;

    HingeJoint hours = null!, minutes = null!;
    float heard = -1;

    protected override void Created()
    {
        (hours, minutes) = (hourHand.Object.Get<HingeJoint>()!, minuteHand.Object.Get<HingeJoint>()!);
        hourHand.Transform.LocalRotation = Turn.About(Vector3.UnitY, startHour * 30);
        minuteHand.Transform.LocalRotation = Turn.About(Vector3.UnitY, startMinute * 6);
        RunOn(hours, 25);
        RunOn(minutes, 50);
    }

    /// <summary>Until the thread lets go. Drawn towards it, they would only ever point down at whoever stands below.</summary>
    /// <param name="speed">Degrees per second.</param>
    void RunOn(HingeJoint hand, float speed)
    {
        var held = hand.Object.Get<MovableObject>()!;
        Listen(held.onMainWebAttached, () => hand.Drive = new JointDrive(speed, MaxForce: 50000));
        Listen(held.onMainWebReleased, () => hand.Drive = default);
    }

    public void Frame()
    {
        float hour = Shown(hours, startHour, 12), minute = Shown(minutes, startMinute, 60);
        foreach (var time in clockTimeList) time.CheckTime(hour, minute);
        if (hour == heard) return;
        heard = hour;
        ambientLoopSound?.Set("ambience_time", hour / 10);
    }

    /// <summary>A hinge counts from where the hand began.</summary>
    static float Shown(HingeJoint hand, int start, int round)
    {
        float at = (start + hand.Angle * round / 360) % round;
        return at < 0 ? at + round : at;
    }
}

/// <summary>A time that the hands of a clock can be pushed to.</summary>
public sealed class ClockTime
{
    public bool enabled = true;
    public int hour, minute;
    public float hourDeviation = 0.5f;      // hours
    public int minuteDeviation = 4;         // minutes

    public readonly Signal OnCorrectTime = new();

    bool currentTimeActive;

    public void CheckTime(float currentHour, float currentMinute)
    {
        if (!enabled) return;
        bool wasActive = currentTimeActive;
        currentTimeActive = Between(currentHour, hour, 12) < hourDeviation && Between(currentMinute, minute, 60) < minuteDeviation;
        if (wasActive || !currentTimeActive) return;
        OnCorrectTime.Raise();
        Log.Info($"The current time is {hour}:{minute}!");
    }

    /// <summary>The shorter way round the dial.</summary>
    static float Between(float a, float b, float round)
    {
        float way = MathF.Abs(a - b) % round;
        return MathF.Min(way, round - way);
    }
}
