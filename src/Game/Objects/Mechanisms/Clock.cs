namespace Skeinvale;

/// <summary>
/// A clock whose hands anybody may push; held by a thread, they run on, at most up to twelve. It tells what they show, once a visit.
/// </summary>
public sealed class Clock : Component, IFrame
{
    public int startHour, startMinute;
    /// <summary>They turn about their own y axis, clockwise, and know nothing of each other.</summary>
    public RigidBody hourHand = null!, minuteHand = null!;
    public List<ClockTime> clockTimeList = [];
    /// <summary>The sound of the room outside: there it becomes day and night.</summary>
    public SoundEmitter? ambientLoopSound;

    const float Strong = 50000;

    HingeJoint hours = null!, minutes = null!;
    float heard = -1;

    protected override void Created()
    {
        (hours, minutes) = (hourHand.Object.Get<HingeJoint>()!, minuteHand.Object.Get<HingeJoint>()!);
        hourHand.Transform.LocalRotation = Turn.About(Vector3.UnitY, startHour * 30);
        minuteHand.Transform.LocalRotation = Turn.About(Vector3.UnitY, startMinute * 6);
        RunOn(hours, startHour, 25);
        RunOn(minutes, startMinute / 5f, 50);
    }

    protected override void FirstFrame()
    {
        if (clockTimeList.Find(static time => time.wasShown()) is not { } left) return;
        hourHand.Transform.LocalRotation = Turn.About(Vector3.UnitY, left.hour * 30);
        minuteHand.Transform.LocalRotation = Turn.About(Vector3.UnitY, left.minute * 6);
    }

    /// <summary>
    /// To the next of its twelve marks, and on while the thread holds. Drawn towards it, they would only ever point down at whoever stands
    /// below.
    /// </summary>
    /// <param name="start">The mark from which the hinge counts.</param>
    /// <param name="speed">Degrees per second.</param>
    void RunOn(HingeJoint hand, float start, float speed)
    {
        var held = hand.Object.Get<MovableObject>()!;
        Routine? running = null;
        Listen(held.onMainWebAttached, () =>
        {
            running?.Stop();
            running = Run(Running());
        });

        IEnumerator<Wait> Running()
        {
            float left = 2;     // seconds for the rest of the way once it is let go: somebody may have tied it up
            hand.Drive = new JointDrive(speed, Strong);
            for (int next = (int)MathF.Floor(At() + 1.05f); ; next++)
            {
                while (At() < next && left > 0)
                {
                    if (!held.MainWebIsAttached) left -= Time.Delta;
                    yield return Wait.Frame;
                }
                if (next % 12 == 0 || !held.MainWebIsAttached) break;
            }
            // A child lets go late: it waits there.
            hand.Drive = new JointDrive(MaxForce: Strong);
            while (held.MainWebIsAttached) yield return Wait.Frame;
            hand.Drive = default;
        }

        float At() => start + hand.Angle / 30;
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
    /// <summary>Somebody turned the hands there on an earlier visit, and there they are.</summary>
    public Func<bool> wasShown = static () => false;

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
