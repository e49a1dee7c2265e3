namespace Skeinvale;

// Who has hold of it by a thread, and the layer that follows from that. One rule for webs and spiders alike:
// held or stood on it is part of the web and of the ground, let go it is what it was.
public sealed partial class MovableObject
{
    public readonly Signal onMainWebAttached = new(), onMainWebReleased = new(), onWebJointAdded = new(), onWebJointRemoved = new();
    public readonly Signal onCurrentWebTargetSet = new(), onCurrentWebTargetReset = new();

    static readonly PerRun<Signal<SceneObject>> onLetGo = new(static () => new Signal<SceneObject>());
    /// <summary>Every player has to let go of this.</summary>
    public static Signal<SceneObject> OnLetGo => onLetGo.Value;

    readonly List<IKnotted> connectedWebJoints = [];
    readonly HashSet<int> mainWebPlayers = [];
    readonly List<MovableObject> joined = [];
    bool isPiled;

    /// <summary>A player's line holds it.</summary>
    public bool MainWebIsAttached => mainWebPlayers.Count > 0;
    public bool HasConnectedWebJoint => connectedWebJoints.Count > 0;
    public IReadOnlyList<IKnotted> ConnectedWebJoints => connectedWebJoints;
    /// <summary>A thread holds it that stays when all players have let go.</summary>
    public bool IsTied
    {
        get
        {
            foreach (var joint in connectedWebJoints)
                if (joint.IsTied) return true;
            return false;
        }
    }
    public bool IsCurrentWebTarget { get; private set; }
    public bool IsActivelyHeld => MainWebIsAttached || HasPlayerSpider;
    public bool IsUnderPlayerControl => IsActivelyHeld || HasConnectedWebJoint;

    string DefaultLayer => canBePushed && !isPiled ? "Movable" : WebbedLayer;
    string WebbedLayer => collideWithCamera ? "WebbedObjectWithCameraCollision" : "WebbedObject";

    public void AddWebJoint(IKnotted joint)
    {
        if (connectedWebJoints.Contains(joint)) return;
        connectedWebJoints.Add(joint);
        SetLayerToWebbedObject();
        Wake();
        onWebJointAdded.Raise();
    }

    public void RemoveWebJoint(IKnotted joint)
    {
        connectedWebJoints.Remove(joint);
        Wake();
        ResetLayer();
        onWebJointRemoved.Raise();
    }

    public void MainWebAttached(int playerId)
    {
        if (!mainWebPlayers.Add(playerId)) return;
        if (mainWebPlayers.Count == 1) onMainWebAttached.Raise();
        Wake();
    }

    public void MainWebReleased(int playerId)
    {
        if (mainWebPlayers.Remove(playerId) && mainWebPlayers.Count == 0) onMainWebReleased.Raise();
    }

    public void SetAsCurrentWebTarget(bool isTarget)
    {
        IsCurrentWebTarget = isTarget;
        (isTarget ? onCurrentWebTargetSet : onCurrentWebTargetReset).Raise();
    }

    /// <summary>It belongs to a pile that is too heavy to push: whoever comes walks onto it.</summary>
    public bool IsPiled
    {
        get => isPiled;
        set
        {
            isPiled = value;
            ResetLayer();
        }
    }

    public void SetLayerToWebbedObject() => SetLayer(WebbedLayer);
    public void SetLayerToAttachedToPlayer() => SetLayer("AttachedToPlayer");
    public void SetLayerToDefault() => SetLayer("Default");

    /// <summary>Back to what it was, once nobody stands on it and no thread is tied to it.</summary>
    public void ResetLayer()
    {
        if (!IsEnabled) return;
        if (connectedWebJoints.Exists(static joint => !joint.IsOnSpider)) SetLayer(WebbedLayer);
        else if (connectedWebJoints.Count == 0 && !HasPlayerSpider) SetLayer(DefaultLayer);
    }

    /// <summary>Cuts every thread tied to it and makes every player let go.</summary>
    public void LetGo()
    {
        foreach (var joint in connectedWebJoints.ToArray()) joint.Cut();
        OnLetGo.Raise(Object);
    }

    void SetLayer(string name)
    {
        int layer = Layers.Find(name);
        Object.Layer = layer;
        foreach (var collider in colliders)
            if (collider.IsAlive()) collider.Object.Layer = layer;
    }

    /// <summary>
    /// Sewn or plugged to it. Who stands on one of them bumps into none: from the one they would push the other off, and fly away with both.
    /// </summary>
    public void Join(MovableObject other)
    {
        joined.Add(other);
        other.joined.Add(this);
        ExcludeWhoStands();
    }

    public void Part(MovableObject other)
    {
        joined.Remove(other);
        other.joined.Remove(this);
        ExcludeWhoStands();
        other.ExcludeWhoStands();
    }

    void ExcludeWhoStands()
    {
        List<MovableObject> whole = [this];
        for (int i = 0; i < whole.Count; i++)
            foreach (var part in whole[i].joined)
                if (part.IsAlive() && !whole.Contains(part)) whole.Add(part);
        var mask = whole.Exists(static it => it.spiders.Count > 0) ? LayerMask.Of("Spider") : default;
        foreach (var part in whole) part.SetExcluded(mask);
    }

    void SetExcluded(LayerMask mask)
    {
        foreach (var collider in colliders)
            if (collider.IsAlive()) collider.ExcludedLayers = mask;
    }
}
