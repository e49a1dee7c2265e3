namespace Skeinvale;

/// <summary>
/// A lever that is thrown from one side to the other. It turns about its own z axis and rests half-way to its stop on either side.
/// </summary>
public sealed class RotationLever : Lever
{
    public bool initialState;
    public bool springsBack;                // let go, it returns to where it began
    public float activationAngleThreshold = 30, deactivationAngleThreshold = -30;       // degrees

    HingeJoint joint = null!;

    protected override void Created()
    {
        base.Created();
        joint = lever.Object.Get<HingeJoint>()!;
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
        float rest = Rest(springsBack ? initialState : joint.Angle > 0);
        if (joint.Drive.Spring > 0 && joint.Drive.Target != rest) joint.Drive = joint.Drive with { Target = rest };
    }
}
