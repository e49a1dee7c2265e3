namespace Skeinvale;

/// <summary>Puts sockets on things.</summary>
public static class Locks
{
    /// <summary>A socket that looks for what fits within its reach. What it holds sits on it as it is turned itself.</summary>
    /// <param name="click">The sound with which something slides in.</param>
    public static MagneticLock AddLock(this SceneObject it, string name, Vector3 at, float reach, MagneticObjectType type, string click)
    {
        var place = it.Add(name, at);
        place.Layer = GameLayers.Trigger;
        place.Add<UniqueID>();
        place.Add<SphereCollider>(ball => (ball.IsTrigger, ball.Radius) = (true, reach));
        var socket = place.Add<MagneticLock>(socket => socket.objectType = type);
        place.Add<SocketSounds>(sounds => (sounds.socket, sounds.click) = (socket, click));
        return socket;
    }

    /// <summary>Sockets for its kind take it. Whoever pulls at it then lets go.</summary>
    /// <param name="anchor">What comes to lie on the socket, in its own space.</param>
    public static SceneObject FitsSocket(this SceneObject it, MagneticObjectType type, Vector3 anchor = default, float cooldown = 1)
    {
        var place = it.Add("anchor", anchor).Transform;
        it.Add<MagneticObject>(thing =>
            (thing.objectType, thing.magneticAnchors, thing.releaseMainWebOnLocking, thing.cooldownDuration) = (type, [place], true,
                cooldown));
        return it;
    }
}

/// <summary>
/// Clicks when something slides into a socket, and pops when it is torn out. What is in it from the start, or put back with a saved room,
/// makes no noise.
/// </summary>
sealed class SocketSounds : Component, IJointBreak
{
    public MagneticLock socket = null!;
    public string click = "";

    bool slides;

    protected override void Created()
    {
        Listen(socket.onMagneticLockStartLocking, () => slides = true);
        Listen(socket.onMagneticLockActivated, () =>
        {
            if (slides) Sounds.Play(click, Transform.Position);
            slides = false;
        });
    }

    void IJointBreak.JointBroke(Joint joint, float force) => Sounds.Play("event:/game/objects/pop", Transform.Position);
}
