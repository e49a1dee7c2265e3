namespace Skeinvale;

/// <summary>Four teeth, and a pawl for each way: a wheel goes on as it began, and whoever slips off it loses no turns.</summary>
sealed class Ratchet : Component, IPhysicsStep
{
    public HingeJoint wheel = null!;

    const float Tooth = 90, First = 45;     // degrees: no tooth holds it where a full turn ends

    public void PhysicsStep()
    {
        float gone = MathF.Abs(wheel.Angle) - First;
        if (gone < 0) return;
        float held = First + MathF.Floor(gone / Tooth) * Tooth;
        if (wheel.Angle > 0 && held > wheel.MinAngle) wheel.MinAngle = held;
        else if (wheel.Angle < 0 && -held < wheel.MaxAngle) wheel.MaxAngle = -held;
    }
}
