namespace Skeinvale;

/// <summary>A door on a hinge: it creaks as fast as it swings, and shuts as loudly as it is slammed.</summary>
public class DoorSounds : JointSounds
{
    public SoundEmitter? doorMoveSound, doorOpenSound, doorShutSound;
    public string moveParameterName = "velocity", shutParameterName = "volume";
    public float maxMoveVelocity = 1, maxShutVelocity = 1;      // radians per second: from there on it gets no louder
    public float shutAngle;                                     // of its hinge, degrees

    End shut = new(reached: 1, left: 2);

    HingeJoint Hinge => (HingeJoint)Joint!;
    float FromShut => MathF.Abs(Hinge.Angle - shutAngle);

    protected override SoundEmitter? MoveSound => doorMoveSound;
    protected override float Speed => MathF.Abs(Vector3.Dot(Body.AngularVelocity, Transform.DirectionToWorld(Hinge.Axis)));

    protected override float Audible => 0.2f * maxMoveVelocity;
    protected override bool IsShut => shut.IsThere;

    protected override void FirstFrame() => shut.Changes(FromShut);

    protected override void SetMoving(SoundEmitter sound, float speed) => sound.Set(moveParameterName, speed / maxMoveVelocity);

    protected override void LookAtEnds(float speed)
    {
        if (!shut.Changes(FromShut)) return;
        Strike(shut.IsThere ? doorShutSound : doorOpenSound, shutParameterName, speed / maxShutVelocity);
        Moved(shut.IsThere);
    }

    /// <summary>It was shut or opened just now.</summary>
    protected virtual void Moved(bool isShut) { }
}

/// <summary>A door that does something when it is opened and shut: the light behind it goes on and off.</summary>
public sealed class DoorSoundsFridge : DoorSounds
{
    public readonly Signal onDoorOpenEvent = new(), onDoorShutEvent = new();

    public bool IsOpen => !IsShut;

    protected override void Moved(bool isShut) => (isShut ? onDoorShutEvent : onDoorOpenEvent).Raise();
}
