namespace Skeinvale;

/// <summary>
/// Four teeth, and a pawl for each way: a wheel goes on as it began, and whoever slips off it loses no turns. A thread that holds it turns
/// it, too, from wherever it pulls: against the pawl, nobody got it on.
/// </summary>
sealed class Ratchet : Component, IPhysicsStep
{
    public HingeJoint wheel = null!;

    const float Tooth = 90, First = 45;             // degrees: no tooth holds it where a full turn ends
    const float Pulled = 200, Strong = 50000;       // degrees per second, and torque

    protected override void Created()
    {
        var sails = Object.Get<MovableObject>()!;
        Listen(sails.onMainWebAttached, () => wheel.Drive = new JointDrive(wheel.Angle < 0 ? -Pulled : Pulled, Strong));
        Listen(sails.onMainWebReleased, () => wheel.Drive = default);
    }

    public void PhysicsStep()
    {
        float gone = MathF.Abs(wheel.Angle) - First;
        if (gone < 0) return;
        float held = First + MathF.Floor(gone / Tooth) * Tooth;
        if (wheel.Angle > 0 && held > wheel.MinAngle) wheel.MinAngle = held;
        else if (wheel.Angle < 0 && -held < wheel.MaxAngle) wheel.MaxAngle = -held;
    }
}
