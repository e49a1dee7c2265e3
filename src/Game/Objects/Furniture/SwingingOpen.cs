namespace Skeinvale;

/// <summary>
/// A heavy door goes on by itself once it stands ajar, and stays wide open until somebody shuts it: a thread that opened it from aside would
/// draw it back again, and whoever fetches something would find it shut.
/// </summary>
public sealed class SwingingOpen : Component, IPhysicsStep
{
    const float Ajar = 25;      // degrees

    static readonly JointDrive opens = new(MaxForce: 1500, Spring: 5000, Damper: 3000, Target: -110);

    HingeJoint door = null!;

    protected override void Created() => door = Object.Get<HingeJoint>()!;

    public void PhysicsStep()
    {
        if (!door.IsAlive()) return;
        var drive = door.Angle < -Ajar ? opens : default;
        // Something else may hold it shut.
        if (door.Drive != drive && (door.Drive == opens || door.Drive == default)) door.Drive = drive;
    }
}
