namespace Skeinvale;

/// <summary>On a neighbour's foot: one hears on what it comes down.</summary>
public sealed class StepSoundTrigger : Component
{
    public SoundEmitter? stepSound;

    public void ComeDown(SceneObject ground)
    {
        if (stepSound == null || ground.GetAbove<EnvironmentMaterial>() is not { } material) return;
        stepSound.Set("step_material", (float)material.Mat);
        stepSound.Play();
    }
}
