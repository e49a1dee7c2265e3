using Jitter2.Dynamics.Constraints;
using Jitter2.LinearMath;
using Body = Jitter2.Dynamics.RigidBody;

namespace Skeinvale.Engine;

/// <summary>Drawers, sliders and chain links: locked along every axis unless told otherwise. The axes are the object's own.</summary>
public sealed class ConfigurableJoint : Joint
{
    const float Degree = MathF.PI / 180;

    AxisLimit x, y, z, turnX, turnY, turnZ;
    JointDrive slideDrive;
    LinearAxisServo? spring;
    LinearMotor? motor;
    Vector3 slide;

    public AxisLimit X { get => x; set { x = value; Remake(); } }
    public AxisLimit Y { get => y; set { y = value; Remake(); } }
    public AxisLimit Z { get => z; set { z = value; Remake(); } }
    public AxisLimit TurnX { get => turnX; set { turnX = value; Remake(); } }
    public AxisLimit TurnY { get => turnY; set { turnY = value; Remake(); } }
    public AxisLimit TurnZ { get => turnZ; set { turnZ = value; Remake(); } }

    /// <summary>Moves it along the first axis that is not locked.</summary>
    public JointDrive SlideDrive
    {
        get => slideDrive;
        set
        {
            bool isSameKind = slideDrive.IsLike(value);
            slideDrive = value;
            if (!isSameKind) Remake();
            else if (IsMade) SetDrive();
        }
    }

    private protected override void Make(Jitter2.World solver, Body other, Body own, Vector3 at, Quaternion turn)
    {
        Vector3 right = Vector3.UnitX.Turned(turn), up = Vector3.UnitY.Turned(turn), ahead = Vector3.UnitZ.Turned(turn);
        MakeSlides(solver, other, own, at.ToSolver(), right, up, ahead);
        MakeTurns(solver, other, own, right, up, ahead);
        slide = !x.IsLocked ? right : !y.IsLocked ? up : ahead;
        (spring, motor) = (null, null);
        if (slideDrive.IsSpring)
        {
            spring = Part<LinearAxisServo>(solver, other, own);
            spring.Initialize(slide.ToSolver(), at.ToSolver(), at.ToSolver());
        }
        else if (slideDrive.IsMotor)
        {
            motor = Part<LinearMotor>(solver, other, own);
            motor.Initialize(slide.ToSolver(), slide.ToSolver());
        }
        SetDrive();
    }

    internal override bool HasRoom(Vector3 direction, float distance)
    {
        if (!IsMade || (x.IsLocked ? 0 : 1) + (y.IsLocked ? 0 : 1) + (z.IsLocked ? 0 : 1) != 1) return true;
        var (limit, axis) = !x.IsLocked ? (x, Transform.Right) : !y.IsLocked ? (y, Transform.Up) : (z, Transform.Forward);
        float along = Vector3.Dot(axis, direction), goal = Vector3.Dot(Moved, axis) + distance * MathF.Sign(along);
        return MathF.Abs(along) > Along && goal >= limit.Min && goal <= limit.Max;
    }

    void MakeSlides(Jitter2.World solver, Body other, Body own, JVector at, Vector3 right, Vector3 up, Vector3 ahead)
    {
        if (x.IsLocked && y.IsLocked && z.IsLocked)
        {
            Point(solver, other, own, at);
            return;
        }
        if (!x.IsLocked && y.IsLocked && z.IsLocked) Line(right, x);
        else if (x.IsLocked && !y.IsLocked && z.IsLocked) Line(up, y);
        else if (x.IsLocked && y.IsLocked) Line(ahead, z);
        else
        {
            Plane(right, x);
            Plane(up, y);
            Plane(ahead, z);
        }

        void Line(Vector3 axis, AxisLimit limit)
        {
            var line = Part<PointOnLine>(solver, other, own);
            line.Initialize(axis.ToSolver(), at, at, new LinearLimit(limit.Min, limit.Max));
            line.Softness = line.LimitSoftness = Give;
        }

        void Plane(Vector3 axis, AxisLimit limit)
        {
            if (limit.IsFree) return;
            Part<PointOnPlane>(solver, other, own).Initialize(axis.ToSolver(), at, at, new LinearLimit(limit.Min, limit.Max));
        }
    }

    void MakeTurns(Jitter2.World solver, Body other, Body own, Vector3 right, Vector3 up, Vector3 ahead)
    {
        int open = (turnX.IsLocked ? 0 : 1) + (turnY.IsLocked ? 0 : 1) + (turnZ.IsLocked ? 0 : 1);
        if (open == 0)
        {
            var angle = Part<FixedAngle>(solver, other, own);
            angle.Initialize();
            angle.Softness = TurningGive;
        }
        else if (open == 1)
        {
            var (axis, limit) = !turnX.IsLocked ? (right, turnX) : !turnY.IsLocked ? (up, turnY) : (ahead, turnZ);
            var hinge = Part<HingeAngle>(solver, other, own);
            hinge.Initialize(axis.ToSolver(), Angles(limit.Min, limit.Max));
            hinge.Softness = hinge.LimitSoftness = TurningGive;
            hinge.LimitBias = 0.5f;
        }
        else
        {
            if (!turnX.IsFree)
                Part<TwistAngle>(solver, other, own).Initialize(right.ToSolver(), right.ToSolver(), Angles(turnX.Min, turnX.Max));
            if (turnY.IsFree && turnZ.IsFree) return;
            // The solver's cone opens evenly, so it points to the middle of what is allowed.
            var middle = right.Turned(Turn.About(ahead, Middle(turnZ)) * Turn.About(up, Middle(turnY)));
            Part<EllipticalConeLimit>(solver, other, own).Initialize(
                middle.ToSolver(), right.ToSolver(), up.ToSolver(), Opening(turnZ), Opening(turnY));
        }
    }

    static float Middle(AxisLimit limit) => (MathF.Max(limit.Min, -179) + MathF.Min(limit.Max, 179)) / 2;

    // It cannot be flat: half a degree each way is as good as locked.
    static AngularLimit Opening(AxisLimit limit)
    {
        float half = (MathF.Min(limit.Max, 179) - MathF.Max(limit.Min, -179)) / 2;
        return new AngularLimit((JAngle)0f, (JAngle)(MathF.Max(half, 0.5f) * Degree));
    }

    static AngularLimit Angles(float min, float max) =>
        new((JAngle)(Math.Clamp(min, -720, 720) * Degree), (JAngle)(Math.Clamp(max, -720, 720) * Degree));

    void SetDrive()
    {
        if (spring != null)
        {
            spring.Softness = slideDrive.Softness;
            spring.Bias = slideDrive.Pull;
            spring.TargetPosition = slideDrive.Target;
            spring.MaximumForce = slideDrive.Strength;
        }
        if (motor != null)
        {
            motor.TargetVelocity = slideDrive.Speed;
            motor.MaximumForce = slideDrive.MaxForce;
        }
        Wake();
    }

    private protected override (float Force, float Torque) Strain()
    {
        if (!IsMade) return default;
        float force = 0, torque = 0;
        foreach (var part in Parts)
        {
            switch (part)
            {
                case PointConstraint it: force += it.Impulse.Length(); break;
                case PointOnLine it: force += it.Impulse.Length(); break;
                case PointOnPlane it: force += MathF.Abs(it.Impulse); break;
                case FixedAngle it: torque += it.Impulse.Length(); break;
                case HingeAngle it: torque += it.Impulse.Length(); break;
                case TwistAngle it: torque += MathF.Abs(it.Impulse); break;
                case EllipticalConeLimit it: torque += MathF.Abs(it.Impulse); break;
            }
        }
        return (force * PerStep, torque * PerStep);
    }
}
