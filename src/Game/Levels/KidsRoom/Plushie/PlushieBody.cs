namespace Skeinvale;

/// <summary>A plush belly that waits for a head, legs and perhaps a tail. Any will do: a friend is a friend.</summary>
public sealed class PlushieBody : Component
{
    public MagneticLock magneticLockHead = null!;
    public MagneticLock[] legMagneticLocks = [];
    public MagneticLock? tailMagneticLock;
    public readonly Signal onPlushieCompleted = new();

    const int Legs = 2;         // the other limbs are arms, and just like them
    const float Near = 30;      // units: parts are brought on a thread

    PlushieHead? attachedHead;

    bool IsSomebodyHere => PlayerManager.Instance?.ClosestPlayer(Transform.Position) is { } player
        && Vector3.Distance(player.Transform.Position, Transform.Position) < Near;

    public bool HasCompleted { get; private set; }

    public void AttachHead()
    {
        attachedHead = magneticLockHead.ConnectedObject?.Object.Get<PlushieHead>();
        attachedHead?.AttachBody(this);
        CheckCompletion();
    }

    public void AttachLeg() => CheckCompletion();
    public void AttachTail() => CheckCompletion();

    public bool IsAssembled => Lacks == "";

    /// <summary>What a friend still needs, as a line that says so.</summary>
    string Lacks => !IsPartConnected(magneticLockHead) || attachedHead.OrNull() is not { } head ? "Kids_FriendHead"
        : Array.FindIndex(legMagneticLocks, static it => !IsPartConnected(it)) is >= 0 and var limb
            ? limb < Legs ? "Kids_FriendLeg" : "Kids_FriendArm"
        : !head.IsComplete ? "Kids_FriendEar"
        : tailMagneticLock != null && !IsPartConnected(tailMagneticLock) ? "Kids_FriendTail" : "";

    /// <summary>Once for each body: who takes it apart again has had the joy.</summary>
    internal void CheckCompletion()
    {
        if (HasCompleted) return;
        if (Lacks is not "" and var next)
        {
            // Among so much wool a missing ear is hard to see. Patch's bear still has its arms, and comes with them.
            if (!LevelSavingController.IsRestoring && IsSomebodyHere) Tips.Show(next, () => Lacks != next, place: Transform);
            return;
        }
        HasCompleted = true;
        if (LevelSavingController.IsRestoring) return;
        onPlushieCompleted.Raise();
        Log.Info("Plushie is fully assembled!");
        if (IsPerfectPlushie(out var type)) AchievementEvents.PlushieCompleted(type);
    }

    /// <summary>All of one kind.</summary>
    public bool IsPerfectPlushie(out PlushieType type)
    {
        type = default;
        if (Object.Get<PlushiePart>() is not { } part) return false;
        var own = type = part.PlushieType;
        return attachedHead.OrNull()?.IsUniformType(own) == true && Array.TrueForAll(legMagneticLocks, leg => PartHasPlushieType(leg, own))
            && (tailMagneticLock == null || PartHasPlushieType(tailMagneticLock, own));
    }

    /// <summary>A socket remembers what it held last; that alone doesn't count.</summary>
    public static bool IsPartConnected(MagneticLock? socket) =>
        socket is { ConnectedObject: not null, State: MagneticLock.MagneticLockState.Locked };

    public static bool PartHasPlushieType(MagneticLock socket, PlushieType type) =>
        IsPartConnected(socket) && socket.ConnectedObject!.Object.Get<PlushiePart>()?.PlushieType == type;
}
