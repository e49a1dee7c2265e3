namespace Skeinvale;

/// <summary>
/// The feeling for ground of whatever runs on small feet. It tells of each floor that is reached and of each that is left: at the edge of a
/// rug one trips, though the floor goes on.
/// </summary>
public sealed class ShmoopGroundTrigger : Component, ITriggers
{
    public LayerMask whatIsGround = GameLayers.Solid;

    public readonly Signal OnGroundEnter = new(), OnGroundExit = new();

    public bool IsGrounded { get; private set; }

    void ITriggers.TriggerEntered(in Touch touch)
    {
        if (!IsGround(touch)) return;
        IsGrounded = true;
        OnGroundEnter.Raise();
    }

    void ITriggers.TriggerLeft(in Touch touch)
    {
        if (!IsGround(touch)) return;
        IsGrounded = false;
        OnGroundExit.Raise();
    }

    bool IsGround(in Touch touch) => !touch.Other.IsTrigger && whatIsGround.Has(touch.Other.Object.Layer);

    /// <summary>Below something that stands on its origin.</summary>
    public static ShmoopGroundTrigger Add(SceneObject to, float reach = 0.5f)
    {
        var feeler = to.Add("feeling for ground");
        feeler.Layer = GameLayers.Trigger;
        feeler.Add<SphereCollider>(ball => (ball.IsTrigger, ball.Radius) = (true, reach));
        return feeler.Add<ShmoopGroundTrigger>();
    }
}
