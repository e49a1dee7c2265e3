namespace Skeinvale;

/// <summary>Puts sockets on things.</summary>
public static class Locks
{
    /// <summary>A socket that looks for what fits within its reach, and clicks when it slides in. Its z axis points out of it.</summary>
    public static MagneticLock AddLock(this SceneObject it, string name, Vector3 at, float reach, MagneticObjectType type, string click, Vector3 turn = default)
    {
        var place = it.Add(name, at, turn);
        place.Layer = GameLayers.Trigger;
        place.Add<UniqueID>();
        place.Add<SphereCollider>(ball => (ball.IsTrigger, ball.Radius) = (true, reach));
        var socket = place.Add<MagneticLock>(socket => socket.objectType = type);
        // Not for what is in it from the start, or put back with a saved room.
        bool slides = false;
        socket.onMagneticLockStartLocking.Add(() => slides = true);
        socket.onMagneticLockActivated.Add(() =>
        {
            if (slides) Sounds.Play(click, place.Transform.Position);
            slides = false;
        });
        return socket;
    }
}
