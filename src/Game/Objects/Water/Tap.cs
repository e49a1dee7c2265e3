namespace Skeinvale;

/// <summary>Runs while its lever is held down, and leaves a drop for whoever wants to carry one away.</summary>
public sealed class Tap : Component, IFrame
{
    const float Open = 10;      // degrees

    public SceneObject stream = null!;
    public Particles splashes = null!;
    public WaterOrbSpawner drops = null!;

    HingeJoint? lever;

    protected override void Created() => lever = Object.Get<HingeJoint>();

    public void Frame()
    {
        bool runs = lever.IsAlive() && MathF.Abs(lever.Angle) > Open;
        if (runs) drops.TrySpawnWaterOrb();
        if (stream.IsActive == runs) return;
        stream.IsActive = runs;
        if (runs) splashes.Play();
        else splashes.Stop();
    }
}
