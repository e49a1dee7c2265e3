namespace Skeinvale;

// Who brings something sees where it fits, before the socket catches it. Nobody else sees it.
public sealed partial class WebBuilder
{
    /// <summary>Round the place, as wide as that reaches.</summary>
    public MeshRenderer socketGfx = null!;

    const float SocketSeenFrom = 50;                    // units between the thing and its place
    const float BeatsAfar = 0.7f, BeatsNear = 2.5f;     // a second
    const float Beat = 0.12f;                           // of its size

    readonly List<MagneticLock> sockets = [];           // that take what is brought
    MagneticObject? brought;
    float socketBeat;

    void ShowSocket(CameraController rig)
    {
        var now = Brought();
        if (now != brought) FindSockets(now);
        var (socket, distance) = IsResting ? default : NearestSocket();
        socketGfx.Object.IsActive = socket != null;
        if (socket == null) return;
        socketBeat += Time.Delta * float.Lerp(BeatsNear, BeatsAfar, distance / SocketSeenFrom);
        var eye = rig.MainCamera.Transform;
        var towards = eye.Position - socket.Transform.Position;
        socketGfx.Object.Layer = Math.Max(rig.PlayerCameraLayer, 0);
        float reach = socket.Reach, size = 1.4f * reach * (1 + Beat * MathF.Sin(socketBeat * MathF.Tau));
        // Before what the place is sunk into.
        float before = MathF.Min(reach, towards.Length() / 2);
        socketGfx.Transform.SetWorld(socket.Transform.Position + Turn.Unit(towards) * before, Turn.Look(towards, eye.Up));
        socketGfx.Transform.LocalScale = new Vector3(size);
    }

    MagneticObject? Brought()
    {
        if (webActive && IsPulling && heldThing.IsAlive() && heldThing.Object.Get<MagneticObject>() is { } held) return held;
        foreach (var it in carried)
            if (it.IsHeld && it.Thing.Object.Get<MagneticObject>() is { } tied) return tied;
        return null;
    }

    void FindSockets(MagneticObject? it)
    {
        brought = it;
        sockets.Clear();
        if (it == null) return;
        foreach (var socket in Scenes.FindAll<MagneticLock>())
            if (socket.Takes(it)) sockets.Add(socket);
    }

    (MagneticLock? Socket, float Distance) NearestSocket()
    {
        MagneticLock? found = null;
        float nearest = SocketSeenFrom;
        foreach (var socket in sockets)
        {
            if (!socket.IsAlive() || !socket.IsFreeFor(brought!)) continue;
            float distance = Vector3.Distance(socket.Transform.Position, brought!.Transform.Position);
            if (distance < nearest) (found, nearest) = (socket, distance);
        }
        return (found, nearest);
    }
}
