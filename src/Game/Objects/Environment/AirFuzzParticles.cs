namespace Skeinvale;

/// <summary>Dust that floats in the sun, unless the graphics quality is the lowest.</summary>
public sealed class AirFuzzParticles : Component
{
    protected override void FirstFrame() => Object.Add<QualityLevelEvents>(quality => quality.onMobileQualityEvent.Add(Apply));

    void Apply()
    {
        if (Object.Get<Particles>() is not { } particles) return;
        if (Settings.QualityIndex.Value != 0) particles.Play();
        else particles.Stop();
    }
}
