namespace Skeinvale;

/// <summary>The patter of little feet, so that one hears from where a flock comes.</summary>
public sealed class ShmoopMoveSound : Component, IFrame
{
    public string moveSound = "event:/game/objects/shmoop_patter";
    public float soundInterval = 0.1f;      // seconds between two steps of whoever runs for its life

    const float FullSpeed = 12, Still = 0.5f;       // units per second

    RigidBody body = null!;
    ShmoopGroundTrigger ground = null!;
    float timer;

    protected override void Created() => (body, ground) = (Object.Get<RigidBody>()!, Object.GetBelow<ShmoopGroundTrigger>()!);

    public void Frame()
    {
        if (body.IsAsleep || !ground.IsGrounded) return;
        float speed = body.Velocity.Length();
        if (speed < Still || (timer -= Time.Delta * MathF.Min(1, speed / FullSpeed)) > 0) return;
        timer = soundInterval;
        Sounds.Play(moveSound, body.Position);
    }
}
