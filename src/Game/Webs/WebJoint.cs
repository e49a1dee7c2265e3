namespace Skeinvale;

/// <summary>Where threads meet: free in the air, pinned to the house, or tied to a loose thing.</summary>
public sealed class WebJoint : Component, IKnotted
{
    /// <summary>One of a web; it weighs next to nothing and hangs in the air by itself.</summary>
    public static readonly Template<WebJoint> Prefab = new("web joint", static it =>
    {
        it.Layer = GameLayers.WebJoint;
        it.Add<Knot>(static knot => (knot.Mass, knot.Damping) = (0.3f, 4));
        return it.Add<WebJoint>();
    });

    /// <summary>The last thread that ended here is gone.</summary>
    public readonly Signal onAllWebsRemovedEvent = new();

    /// <summary>Units by which a thing may be rounder than it is solid.</summary>
    const float Rounded = 1.5f;

    readonly List<WebJoint> connectedWebJoints = [];
    readonly List<WebThread> attachedWebThreads = [];
    MovableObject? attachedObject;
    Transform? anchor;
    MeshRenderer? look;
    Vector3 toSurface;      // as the thing sees it

    string? id;

    public Knot Knot { get; private set; } = null!;
    /// <summary>By which saved threads find it. One that came with the room keeps its id for ever.</summary>
    public string ID => id ??= Object.Get<UniqueID>()?.ID ?? WebGraphManager.Instance!.NewId();
    /// <summary>Joints at the other end of its threads.</summary>
    public IReadOnlyList<WebJoint> ConnectedWebJoints => connectedWebJoints;
    public IReadOnlyList<WebThread> AttachedWebThreads => attachedWebThreads;
    public MovableObject? AttachedObject => attachedObject.OrNull();

    /// <summary>Pinned: it stays where it is.</summary>
    public bool IsKinematic => Knot.IsPinned;
    /// <summary>It is a point of a thing that can move.</summary>
    public bool HasFixedJoint => Knot.Body.IsAlive();
    /// <summary>Only its threads hold it.</summary>
    public bool IsFree => !IsKinematic && !HasFixedJoint;
    /// <summary>Where threads are drawn to.</summary>
    public Transform Anchor => anchor.OrNull() ?? Transform;
    public void SetAnchor(Transform to) => anchor = to;

    /// <summary>Where its threads are seen to end: on what is drawn there, or they would float beside a round corner.</summary>
    public Vector3 SeenAt => Anchor.Position + (look.IsAlive() ? look.Transform.DirectionToWorld(toSurface) : default);

    /// <summary>False until it is known where that is.</summary>
    public bool IsSeated { get; private set; } = true;

    /// <summary>Finds it out, at the latest a moment after somebody first wanted to know.</summary>
    public void Seat()
    {
        if (IsSeated) return;
        var at = Anchor.Position;
        if (!look.IsAlive()) IsSeated = true;
        else if (look.FindSurface(at, Rounded, out var there)) (IsSeated, toSurface) = (true, look.Transform.DirectionToLocal(there - at));
    }

    protected override void Created() => Knot = Object.Get<Knot>()!;

    /// <summary>Puts a new one on a thing, or in the air when there is none.</summary>
    public void SetupWebJoint(SceneObject? on, Vector3 position)
    {
        Transform.Position = position;
        attachedObject = on?.GetAbove<MovableObject>();
        Knot.Body = on?.GetAbove<RigidBody>();
        Knot.IsPinned = on != null && Knot.Body == null;
        attachedObject?.AddWebJoint(this);
        look = on?.Get<MeshRenderer>();
        IsSeated = look == null;
    }

    /// <summary>For the joint from which a spider's own lines start.</summary>
    public void SetupPlayerWebJoint() => Knot.Body = Object.GetAbove<RigidBody>();

    public bool IsLinkedTo(WebJoint? other) => other != null && connectedWebJoints.Contains(other);

    public void AddConnectedWebJoint(WebJoint joint)
    {
        if (!connectedWebJoints.Contains(joint)) connectedWebJoints.Add(joint);
    }

    public void RemoveConnectedWebJoint(WebJoint joint) => connectedWebJoints.Remove(joint);

    public void AddAttachedWeb(WebThread thread)
    {
        if (!attachedWebThreads.Contains(thread)) attachedWebThreads.Add(thread);
    }

    public void RemoveAttachedWeb(WebThread thread)
    {
        if (attachedWebThreads.Remove(thread) && attachedWebThreads.Count == 0) onAllWebsRemovedEvent.Raise();
    }

    public void DestroySafely()
    {
        AttachedObject?.RemoveWebJoint(this);
        WebGraphManager.Instance?.RemoveWebJointFromList(this);
        Object.Destroy();
    }

    bool IKnotted.IsTied
    {
        get
        {
            for (int i = 0; i < attachedWebThreads.Count; i++)
                if (!WebTools.IsAnyPlayerHangingFrom(attachedWebThreads[i])) return true;
            return false;
        }
    }

    bool IKnotted.IsOnSpider => Object.GetAbove<BodyMovement>() != null;

    void IKnotted.Cut()
    {
        WebGraphManager.Instance?.DestroyWebJoint(this, playAnimation: true);
        if (this.IsAlive()) DestroySafely();
        else AttachedObject?.RemoveWebJoint(this);
    }

    /// <summary>The thing it was tied to may have taken it along: its threads have nowhere to end.</summary>
    protected override void Destroyed()
    {
        foreach (var joint in connectedWebJoints) joint.RemoveConnectedWebJoint(this);
        for (int i = attachedWebThreads.Count - 1; i >= 0; i--) attachedWebThreads[i].DestroySafely();
        WebGraphManager.Instance?.RemoveWebJointFromList(this);
    }
}
