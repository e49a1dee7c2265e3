namespace Skeinvale.Engine;

/// <summary>Where threads meet: free in the air, pinned where it is, or a point of a rigid body. Its object goes with it.</summary>
public sealed class Knot : Component
{
    RigidBody? body;
    bool isPinned;
    float mass = 0.3f, damping = 4;

    protected override int Order => PhysicsWorld.JointsStart;

    internal StrandNet? Net { get; private set; }
    /// <summary>Where the net keeps it; less than 0: not yet.</summary>
    internal int Place { get; set; } = -1;

    /// <summary>It has no weight, but resists being moved.</summary>
    public float Mass { get => mass; set { mass = value; Net?.Changed(); } }

    /// <summary>Drag, as a rigid body's.</summary>
    public float Damping { get => damping; set { damping = value; Net?.Changed(); } }

    /// <summary>Stays where it is, whatever pulls.</summary>
    public bool IsPinned
    {
        get => isPinned;
        set
        {
            if (isPinned == value) return;
            isPinned = value;
            Net?.Changed();
        }
    }

    /// <summary>The body it is a point of: where the knot is now, seen from there.</summary>
    public RigidBody? Body
    {
        get => body;
        set
        {
            if (body == value) return;
            body = value;
            Net?.Changed();
        }
    }

    /// <summary>As of the last physics step, never drawn in between.</summary>
    public Vector3 Position => Net?.PositionOf(this) ?? Transform.Position;

    /// <summary>Units per second.</summary>
    public Vector3 Velocity => Net?.VelocityOf(this) ?? default;

    /// <summary>Nothing that hangs together with it moves.</summary>
    public bool IsAsleep => Net?.IsAsleep(this) ?? true;

    /// <summary>Mass times units per second, at once.</summary>
    public void Push(Vector3 impulse) => Net?.Push(this, impulse);

    protected override void Enabled()
    {
        Net = PhysicsWorld.Current.Strands;
        PhysicsSite.Of(Transform).Knot = this;
        Net.Add(this);
    }

    protected override void Disabled() => Leave();
    internal override void Gone() => Leave();

    void Leave()
    {
        if (Net == null) return;
        PhysicsSite.Of(Transform).Knot = null;
        Net.Remove(this);
        Net = null;
    }

    /// <summary>The game set its object's place.</summary>
    internal void PoseSet() => Net?.Place(this);
}
