namespace Skeinvale;

/// <summary>A mouth: draws in whatever food comes near enough.</summary>
public sealed class FishSuctionArea : Component, ITriggers
{
    Swimmer eater = null!;

    protected override void Created() => eater = Object.GetAbove<Swimmer>()!;

    void ITriggers.TriggerEntered(in Touch touch)
    {
        if (eater.IsEating || touch.Other.Object.GetAbove<FishFood>() is not { IsBeingEaten: false } crumb) return;
        Sounds.Play("event:/game/living_room/fish_sucks", Transform.Position);
        eater.StartEating(crumb);
    }

    public static Transform Add(SceneObject to, Vector3 at, float reach)
    {
        var mouth = to.Add("mouth", at);
        mouth.Layer = GameLayers.Trigger;
        mouth.Add<SphereCollider>(ball => (ball.IsTrigger, ball.Radius) = (true, reach));
        mouth.Add<FishSuctionArea>();
        return mouth.Transform;
    }
}
