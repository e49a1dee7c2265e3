using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Skeinvale.Engine;

/// <summary>Moved by the physics: it falls, is pushed and pushes. Setting its object's place moves it there at once.</summary>
public sealed partial class RigidBody : Component
{
    float mass = 1;
    bool isKinematic, useGravity = true;
    Vector3? center;
    Vector3 startVelocity, startSpin;
    Vector3 force, torque, forceAtRest, torqueAtRest;
    (Vector3 Velocity, Vector3 Spin)? held;
    bool isMoving, hasMoveOrder, isFallingAsleep, isUnseen;
    (Vector3, Quaternion) ordered;
    float thinness, reach;

    protected override int Order => PhysicsWorld.BodiesStart;

    internal PhysicsWorld? World { get; private set; }
    internal SolverBody? Solver { get; private set; }
    internal uint Number { get; private set; }

    /// <summary>A cup weighs 0.5, a spider 1, a chair 60.</summary>
    public float Mass
    {
        get => mass;
        set
        {
            if (!(value > 0) || !float.IsFinite(value))
                throw new ArgumentOutOfRangeException(nameof(value), value, "A mass is more than zero.");
            mass = value;
            ShapeChanged();
        }
    }

    /// <summary>Goes where it is told and nothing moves it; it still carries and pushes what it meets.</summary>
    public bool IsKinematic
    {
        get => isKinematic;
        set
        {
            if (isKinematic == value) return;
            isKinematic = value;
            if (Solver == null) return;
            Solver.Inner.MotionType = value ? MotionType.Kinematic : MotionType.Dynamic;
            if (value) (Velocity, AngularVelocity) = (Vector3.Zero, Vector3.Zero);
            World!.KindChanged(this);
        }
    }

    /// <summary>
    /// What it walks on, whose motion it follows by its own strength. Threads between the two pull at neither: else whoever ties the
    /// ground to itself would ride away on it.
    /// </summary>
    public RigidBody? CarriedBy { get; set; }

    public bool UseGravity
    {
        get => useGravity;
        set
        {
            if (useGravity == value) return;
            useGravity = value;
            Wake();   // what slept in the air falls
        }
    }

    /// <summary>0.25 falls like a feather, 0 floats.</summary>
    public float GravityScale { get; set; } = 1;
    /// <summary>Turns it all the time, and like gravity lets it sleep once something holds against it.</summary>
    public Vector3 SteadyTwist { get; set; }

    /// <summary>Drawn between the last two physics steps, so that it moves evenly at any frame rate.</summary>
    public bool Interpolate { get; set; } = true;

    /// <summary>Drag: 1 takes two thirds of the speed in a second, 0.2 a fifth.</summary>
    public float LinearDamping { get; set; }
    public float AngularDamping { get; set; } = 0.05f;
    /// <summary>Radians per second.</summary>
    public float MaxAngularSpeed { get; set; } = 50;

    /// <summary>In local space. Unless set, where the colliders' weight balances.</summary>
    public Vector3 CenterOfMass
    {
        get
        {
            World?.Settle();
            return center ?? (Solver?.CenterOfMass ?? Vector3.Zero) / Transform.WorldScale;
        }
        set
        {
            center = value;
            ShapeChanged();
        }
    }

    public Vector3 WorldCenterOfMass => Position + Vector3.Transform(CenterOfMass * Transform.WorldScale, Rotation);

    /// <summary>As of the last physics step, never drawn in between.</summary>
    public Vector3 Position =>
        Solver is { } it ? it.Inner.Position.ToGame() - Vector3.Transform(it.CenterOfMass, Rotation) : Transform.Position;
    public Quaternion Rotation => Solver?.Inner.Orientation.ToGame() ?? Transform.Rotation;

    /// <summary>How low any solid part of it reaches.</summary>
    public float Bottom
    {
        get
        {
            float lowest = WorldCenterOfMass.Y;
            if (Solver == null) return lowest;
            foreach (var shape in Solver.Inner.Shapes)
                if (!((Solid)shape).Owner.IsTrigger) lowest = MathF.Min(lowest, shape.WorldBoundingBox.Min.Y);
            return lowest;
        }
    }

    /// <summary>Units per second, of the centre of mass.</summary>
    public Vector3 Velocity
    {
        get => Solver?.Inner.Velocity.ToGame() ?? startVelocity;
        set
        {
            Check(value);
            if (Solver == null) startVelocity = value;
            else Solver.Inner.Velocity = value.ToSolver();
        }
    }

    /// <summary>Radians per second.</summary>
    public Vector3 AngularVelocity
    {
        get => Solver?.Inner.AngularVelocity.ToGame() ?? startSpin;
        set
        {
            Check(value);
            if (Solver == null) startSpin = value;
            else Solver.Inner.AngularVelocity = value.ToSolver();
        }
    }

    public Vector3 VelocityAt(Vector3 point) => Velocity + Vector3.Cross(AngularVelocity, point - WorldCenterOfMass);

    /// <summary>
    /// The push it gets from something of this mass that hits it at this point and then goes on together with it.
    /// At its rim it gives way by turning, and more to one side than to another.
    /// </summary>
    public Vector3 ImpactOf(float otherMass, Vector3 velocity, Vector3 point)
    {
        if (Solver == null || isKinematic) return velocity * otherMass;
        World!.Settle();
        var arm = (point - WorldCenterOfMass).ToSolver();
        JMatrix.Inverse(JMatrix.FromColumns(GivesWay(JVector.UnitX), GivesWay(JVector.UnitY), GivesWay(JVector.UnitZ)), out var met);
        return JVector.Transform(velocity.ToSolver(), met).ToGame();

        JVector GivesWay(JVector push) =>
            push * (1 / mass + 1 / otherMass) + JVector.Transform(arm % push, Solver.Inner.Data.InverseInertiaWorld) % arm;
    }

    /// <summary>
    /// For this physics step it keeps this velocity, however hard it is pulled; what it touches still stops it.
    /// A walking spider asks for it in every step.
    /// </summary>
    public void Hold(Vector3 velocity, Vector3 angularVelocity = default)
    {
        (Velocity, AngularVelocity) = (velocity, angularVelocity);
        held = (velocity, angularVelocity);
        Wake();
    }

    /// <summary>
    /// Turns at once about its centre of mass and keeps touching what it touches: how a spider rights itself as it walks.
    /// </summary>
    public void Face(Quaternion rotation)
    {
        if (Solver == null) Transform.Rotation = rotation;
        else
        {
            Solver.Inner.Orientation = rotation.ToSolver();
            Transform.SetWorldQuietly(Position, rotation);
        }
    }

    public void Push(Vector3 amount, PushKind kind = PushKind.Force)
    {
        if (isKinematic) return;
        if (kind == PushKind.Force)
        {
            Check(amount);
            force += amount;
        }
        else Velocity += kind == PushKind.Impulse ? amount / mass : amount;
    }

    public void PushAt(Vector3 amount, Vector3 point, PushKind kind = PushKind.Force)
    {
        Push(amount, kind);
        var arm = Vector3.Cross(point - WorldCenterOfMass, amount);
        Twist(kind == PushKind.VelocityChange ? arm * mass : arm, kind == PushKind.Force ? PushKind.Force : PushKind.Impulse);
    }

    public void Twist(Vector3 amount, PushKind kind = PushKind.Force)
    {
        if (isKinematic || Solver == null) return;
        if (kind == PushKind.Force)
        {
            Check(amount);
            torque += amount;
            return;
        }
        World!.Settle();
        AngularVelocity += kind == PushKind.VelocityChange
            ? amount
            : JVector.Transform(amount.ToSolver(), Solver.Inner.Data.InverseInertiaWorld).ToGame();
    }

    /// <summary>An explosion: strongest at its centre, nothing at its rim.</summary>
    public void PushFrom(Vector3 center, float radius, float force, PushKind kind = PushKind.Force)
    {
        var touched = ClosestPoint(center);
        float share = 1 - Vector3.Distance(touched, center) / radius;
        if (share <= 0) return;
        var away = Turn.Unit(WorldCenterOfMass - center);
        PushAt((away == Vector3.Zero ? Vector3.UnitY : away) * (force * share), touched, kind);
    }

    /// <summary>Goes there within the next physics step, carrying and pushing what it meets.</summary>
    public void MoveTo(Vector3 position, Quaternion rotation)
    {
        if (Solver == null)
        {
            Teleport(position, rotation);
            return;
        }
        float step = Time.Step;
        var from = Rotation;
        var target = position + Vector3.Transform(Solver.CenterOfMass, rotation);
        Velocity = (target - Solver.Inner.Position.ToGame()) / step;
        AngularVelocity = (rotation * Quaternion.Conjugate(from)).ToRotationVector() / step;
        isMoving = hasMoveOrder = true;
        ordered = (position, rotation);
    }

    /// <summary>Where it is on its way to in this step: who only moves it keeps the turn that another has ordered.</summary>
    internal (Vector3 Position, Quaternion Rotation) Goal => hasMoveOrder ? ordered : (Position, Rotation);

    /// <summary>Sets body and object there at once, passing through everything.</summary>
    public void Teleport(Vector3 position, Quaternion rotation) => Transform.SetWorld(position, rotation);

    public bool IsAsleep => Solver is not { } it || !it.IsAwake || isFallingAsleep;

    public void Sleep()
    {
        if (Solver == null) return;
        (Velocity, AngularVelocity) = (Vector3.Zero, Vector3.Zero);
        isFallingAsleep = true;
        if (isUnseen) ShowTriggers();
        // Things that touch sleep together, so it waits for the others.
        Solver.Inner.SetActivationState(false);
        foreach (var other in Solver.Inner.Island.Bodies)
            if (other.Tag is SolverBody { Moving: { isFallingAsleep: false } }) return;
        World!.Solver.ForceSleepIsland(Solver.Inner.Island);
    }

    /// <summary>Slow enough to be left alone when a room starts.</summary>
    internal bool IsNearlyStill => Velocity.LengthSquared() < 0.25f && AngularVelocity.LengthSquared() < 0.25f;

    public void Wake()
    {
        Solver?.Wake();
        isFallingAsleep = false;
    }

    Vector3 ClosestPoint(Vector3 point)
    {
        var (best, nearest) = (Position, float.MaxValue);
        if (Solver == null) return best;
        Collider? last = null;
        foreach (var shape in Solver.Inner.Shapes)
        {
            var collider = ((Solid)shape).Owner;
            if (collider == last || collider.IsTrigger) continue;
            last = collider;
            var there = collider.ClosestPoint(point);
            if (Vector3.DistanceSquared(there, point) >= nearest) continue;
            nearest = Vector3.DistanceSquared(there, point);
            best = there;
        }
        return best;
    }

    // One bad number would spread to everything the body touches.
    static void Check(Vector3 value)
    {
        if (!float.IsFinite(value.X + value.Y + value.Z)) throw new ArgumentException($"{value} is no push or speed.");
    }
}

/// <summary>How an amount acts on a body: over the next physics step, at once, or at once whatever it weighs.</summary>
public enum PushKind { Force, Impulse, VelocityChange }
