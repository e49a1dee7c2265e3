namespace Skeinvale;

/// <summary>
/// Over a thing that answers to a thread: shows whoever comes near the button for one, while that thread would hit it and none hangs on it.
/// </summary>
public sealed class PullSign : Component, IPhysicsStep
{
    /// <summary>Somebody looks for it: then everybody sees the button, wherever they aim.</summary>
    public Func<bool> isWanted = static () => false;

    MovableObject thing = null!;
    BodiesInside near = null!;
    RoomSign sign = null!;

    public static void Add(MovableObject thing, BodiesInside near, float height = 2.4f)
    {
        var sign = RoomSign.Add(thing.Object, height, static card => Interactable.DrawButton(card, PlayerActions.Shared.shootWeb));
        thing.Object.Add<PullSign>(it => (it.thing, it.near, it.sign) = (thing, near, sign));
    }

    /// <param name="reach">Units from its middle at which players see it.</param>
    public static void Add(MovableObject thing, float reach, float height = 2.4f)
    {
        var around = thing.Object.Add("near");
        around.Layer = GameLayers.Trigger;
        Add(thing, BodiesInside.Of(around.Add<SphereCollider>(ball => (ball.IsTrigger, ball.Radius) = (true, reach))), height);
    }

    public void PhysicsStep()
    {
        bool isFree = !thing.MainWebIsAttached && !IsOff, isForAll = isFree && isWanted();
        sign.Show(isForAll);
        if (!isFree || isForAll) return;
        foreach (var body in near.Bodies)
            if (body.AsPlayer() is { OwnerContext: { } player } && player.Builder?.WebTargetObject == thing.Object) sign.Show(true, player);
    }

    /// <summary>A knob that came off turns nothing.</summary>
    bool IsOff => thing.Object.Get<HingeJoint>() is { IsEnabled: false };
}
