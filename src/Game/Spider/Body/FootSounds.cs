namespace Skeinvale;

/// <summary>What is heard of a spider's feet: steps, rolling and landings, each by what it touches.</summary>
public sealed class FootSounds(BodyMovement spider)
{
    public float stepDuration;      // units walked between two step sounds
    public SoundEmitter? stepSound, rollSound, landingSound;

    EnvironmentMaterial? rolledOn;
    bool isRolling;
    float stepTimer;

    /// <summary>Nobody hears how a scene settles behind its curtain.</summary>
    internal bool HearsLandings { get; set; }

    internal void Walk(EnvironmentMaterial? ground)
    {
        bool isBall = spider.ArachnophobiaModeActive, isOnGround = ground.IsAlive();
        if (isBall && isOnGround && ground != rolledOn)
        {
            rolledOn = ground;
            rollSound?.Set("step_material", (float)ground!.Mat);
        }
        if (isRolling != (isBall && isOnGround && spider.MovingBySelf))
        {
            isRolling = !isRolling;
            if (isRolling) rollSound?.Play();
            else rollSound?.Stop();
        }
        if (isBall || !isOnGround) return;
        stepTimer -= Time.Delta * spider.Stance.RelativeVelocity.Length();
        if (!spider.MovingBySelf || stepTimer > 0) return;
        stepTimer = stepDuration;
        stepSound?.Set("step_material", (float)ground!.Mat);
        stepSound?.Play();
    }

    internal void Land(EnvironmentMaterial? ground, float speed)
    {
        if (!HearsLandings || landingSound == null) return;
        if (ground.IsAlive()) landingSound.Set("step_material", (float)ground.Mat);
        landingSound.Set("velocity", speed);
        landingSound.Play();
    }
}
