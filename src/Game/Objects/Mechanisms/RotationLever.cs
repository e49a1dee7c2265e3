namespace Skeinvale;

/// <summary>
/// A lever that is thrown from one side to the other. It turns about its own z axis and rests half-way to its stop on either side.
/// A thread throws it over, from wherever it pulls.
/// </summary>
public sealed class RotationLever : Lever
{
    public bool initialState;
    public bool springsBack;                // let go, it returns to where it began
    public float activationAngleThreshold = 30, deactivationAngleThreshold = -30;       // degrees

    /// <summary>Stronger than whoever pulls from the side it leans to.</summary>
    static readonly JointDrive thrown = new(Spring: 12000, Damper: 600);

    HingeJoint joint = null!;
    MovableObject movable = null!;
    JointDrive spring;
    bool isOver;        // as it was left, or as it was before somebody pulled

    protected override void Created()
    {
        base.Created();
        (joint, movable) = (lever.Object.Get<HingeJoint>()!, lever.Object.Get<MovableObject>()!);
        spring = joint.Drive;
    }

    protected override void FirstFrame()
    {
        SetActivated(initialState);
        lever.LocalRotation = Turn.About(Vector3.UnitZ, Rest(initialState));
        HoldAtNearerEnd();
    }

    protected override bool IsOver => joint.Angle > (Activated ? deactivationAngleThreshold : activationAngleThreshold);

    float Rest(bool on) => (on ? joint.MaxAngle : -joint.MaxAngle) / 2;

    protected override void HoldAtNearerEnd()
    {
        bool isPulled = movable.MainWebIsAttached;
        if (!isPulled) isOver = springsBack ? initialState : joint.Angle > 0;
        var drive = isPulled ? thrown with { Target = 2 * Rest(!isOver) } : spring with { Target = Rest(isOver) };
        if (joint.Drive != drive) joint.Drive = drive;
    }
}
