namespace Skeinvale;

// What is heard of its feet: steps, rolling and landings, each by what it touches.
public sealed partial class BodyMovement
{
    public float stepDuration;                  // units walked between two step sounds
    public SoundEmitter? stepSound, rollSound, landingSound;

    EnvironmentMaterial? oldTargetMaterial;
    bool isRolling;
    float stepTimer;

    void HandleStepAndRollSounds()
    {
        bool isBall = ArachnophobiaModeActive, isOnGround = targetMaterial.IsAlive();
        if (isBall && isOnGround && targetMaterial != oldTargetMaterial)
        {
            oldTargetMaterial = targetMaterial;
            rollSound?.Set("step_material", (float)targetMaterial!.Mat);
        }
        if (isRolling != (isBall && isOnGround && MovingBySelf))
        {
            isRolling = !isRolling;
            if (isRolling) rollSound?.Play();
            else rollSound?.Stop();
        }
        if (isBall || !isOnGround) return;
        stepTimer -= Time.Delta * RelativeVelocity.Length();
        if (!MovingBySelf || stepTimer > 0) return;
        stepTimer = stepDuration;
        stepSound?.Set("step_material", (float)targetMaterial!.Mat);
        stepSound?.Play();
    }

    void PlayLandingSound(float speed)
    {
        if (landingSound == null) return;
        if (targetMaterial.IsAlive()) landingSound.Set("step_material", (float)targetMaterial.Mat);
        landingSound.Set("velocity", speed);
        landingSound.Play();
    }
}
