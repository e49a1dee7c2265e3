namespace Skeinvale;

/// <summary>Makes the sound of whatever material its trigger touches.</summary>
public sealed class StepSoundTrigger : Component, ITriggers
{
    public SoundEmitter? stepSound;

    public void TriggerEntered(in Touch touch)
    {
        if (stepSound == null || touch.Other.Object.GetAbove<EnvironmentMaterial>() is not { } material) return;
        stepSound.Set("step_material", (float)material.Mat);
        stepSound.Play();
    }
}
