namespace Skeinvale;

/// <summary>Over a thing that answers only to a thread: shows whoever comes near the button for one, until a thread hangs on it.</summary>
public sealed class PullSign : Component, IPhysicsStep
{
    MovableObject thing = null!;
    BodiesInside near = null!;
    RoomSign sign = null!;

    public static void Add(MovableObject thing, BodiesInside near, float height = 2.4f)
    {
        var sign = RoomSign.Add(thing.Object, height, static card => Interactable.DrawButton(card, PlayerActions.Shared.shootWeb));
        thing.Object.Add<PullSign>(it => (it.thing, it.near, it.sign) = (thing, near, sign));
    }

    public void PhysicsStep()
    {
        sign.Show(false);
        if (thing.MainWebIsAttached) return;
        foreach (var body in near.Bodies)
            if (body.AsPlayer() is { OwnerContext: { } player }) sign.Show(true, player);
    }
}
