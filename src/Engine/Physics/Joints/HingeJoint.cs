using Jitter2.Dynamics.Constraints;
using Jitter2.LinearMath;
using Body = Jitter2.Dynamics.RigidBody;

namespace Skeinvale.Engine;

/// <summary>Turns about one axis: doors, knobs, levers, fans.</summary>
public sealed class HingeJoint : Joint
{
    const float Degree = MathF.PI / 180;

    Vector3 axis = Vector3.UnitY;
    float minAngle = float.NegativeInfinity, maxAngle = float.PositiveInfinity;
    JointDrive drive;
    PointConstraint point = null!;
    HingeAngle hinge = null!;
    TwistServo? spring;
    AngularMotor? motor;
    JQuaternion start;
    /// <summary>The solver knows half a turn each way, so its zero goes along in quarter turns.</summary>
    float zero;

    /// <summary>In local space.</summary>
    public Vector3 Axis { get => axis; set { axis = value; Remake(); } }

    /// <summary>Degrees from where it was made; several turns are possible.</summary>
    public float MinAngle { get => minAngle; set { minAngle = value; LimitsChanged(); } }
    public float MaxAngle { get => maxAngle; set { maxAngle = value; LimitsChanged(); } }

    /// <summary>Degrees from where it was made, signed; full turns count on.</summary>
    public float Angle => IsMade ? zero + (float)hinge.Angle / Degree : zero;

    public JointDrive Drive
    {
        get => drive;
        set
        {
            bool isSameKind = drive.IsLike(value);
            drive = value;
            if (!isSameKind) Remake();
            else if (IsMade) SetDrive();
        }
    }

    private protected override void Make(Jitter2.World solver, Body other, Body own, Vector3 at, Quaternion turn)
    {
        var about = Turn.Unit(Vector3.Transform(axis, turn)).ToSolver();
        point = Point(solver, other, own, at.ToSolver());
        point.GiveWay();
        hinge = Part<HingeAngle>(solver, other, own);
        hinge.Initialize(about, AngularLimit.Full);
        hinge.Softness = hinge.LimitSoftness = TurningGive;
        hinge.LimitBias = 0.5f;
        start = hinge.Data.Q0;
        if (IsNew) zero = 0;
        SetZero();
        (spring, motor) = (null, null);
        if (drive.IsSpring)
        {
            spring = Part<TwistServo>(solver, other, own);
            spring.Initialize(about);
        }
        else if (drive.IsMotor)
        {
            motor = Part<AngularMotor>(solver, other, own);
            motor.Initialize(about);
        }
        SetDrive();
    }

    internal override bool HasRoom(Vector3 direction, float distance)
    {
        if (!IsMade) return true;
        var body = Object.GetAbove<RigidBody>()!;
        var swing = Vector3.Cross(Vector3.Transform(axis, body.Rotation), body.WorldCenterOfMass - Transform.ToWorld(Anchor));
        float arm = swing.Length();
        if (arm < 0.1f) return true;
        float along = Vector3.Dot(swing / arm, direction), goal = Angle + distance / arm / Degree * MathF.Sign(along);
        return MathF.Abs(along) > Along && goal >= minAngle && goal <= maxAngle;
    }

    void SetDrive()
    {
        if (spring != null)
        {
            spring.Softness = drive.Softness;
            spring.Bias = drive.Pull;
            spring.TargetAngle = (JAngle)(Math.Clamp(drive.Target, -180, 180) * Degree);
            spring.MaximumTorque = drive.Strength;
        }
        if (motor != null)
        {
            motor.TargetVelocity = drive.Speed * Degree;
            motor.MaximumTorque = drive.MaxForce;
        }
        Wake();
    }

    void LimitsChanged()
    {
        if (!IsMade) return;
        SetLimits();
        Wake();
    }

    void SetLimits()
    {
        float min = Math.Clamp(minAngle - zero, -1000, 1000), max = Math.Clamp(maxAngle - zero, -1000, 1000);
        hinge.Limit = new AngularLimit((JAngle)(min * Degree), (JAngle)(max * Degree));
    }

    internal override void EndTick()
    {
        float angle = (float)hinge.Angle / Degree;
        if (MathF.Abs(angle) < 90) return;
        zero += angle;
        SetZero();
    }

    void SetZero()
    {
        hinge.Data.Q0 = JQuaternion.CreateFromAxisAngle(hinge.Data.Axis, -zero * Degree) * start;
        hinge.ResetWarmStart();
        SetLimits();
    }

    private protected override (float Force, float Torque) Strain() => IsMade
        ? (point.Impulse.Length() * PerStep, hinge.Impulse.Length() * PerStep) : default;
}
