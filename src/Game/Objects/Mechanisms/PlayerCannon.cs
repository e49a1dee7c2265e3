namespace Skeinvale;

/// <summary>Throws every spider that climbs into it to where it points. Its object carries a trigger, deep in the barrel.</summary>
public sealed class PlayerCannon : Component, IFrame, IAffectedByWater
{
    public float yeetForceMagnitude = 100;      // units per second for a spider
    /// <summary>Its mouth. Spiders come out here, facing forward: on their way through the barrel they would hold on to it.</summary>
    public Transform yeetDirectionTransform = null!;
    public readonly Signal onPlayerYeetedEvent = new();

    BodiesInside inside = null!;

    protected override void Created() => inside = BodiesInside.Of(this);

    /// <summary>Who falls in is thrown as soon as it has its feet on something.</summary>
    public void Frame()
    {
        foreach (var body in inside.Bodies)
            if (body.Object.Get<BodyMovement>() is { } spider) YeetPlayer(spider);
    }

    public void YeetPlayer(BodyMovement spider)
    {
        if (spider.State == BodyMovement.MovementState.Jumping) return;
        spider.YeetPlayer(yeetForceMagnitude, yeetDirectionTransform.Forward);
        var body = spider.Object.Get<RigidBody>()!;
        body.Teleport(yeetDirectionTransform.Position, body.Rotation);
        onPlayerYeetedEvent.Raise();
    }

    /// <summary>Takes it away after so many seconds.</summary>
    public void DeactivateAfterDelay(float seconds) => After(seconds, () => Object.IsActive = false);
}
