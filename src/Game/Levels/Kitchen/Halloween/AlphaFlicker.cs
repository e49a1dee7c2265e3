namespace Skeinvale;

/// <summary>Lets somebody shimmer who is not quite there, as slowly as one breathes.</summary>
public sealed class AlphaFlicker : Component, IFrame
{
    public float minAlpha = 0.2f, maxAlpha = 0.7f;   // 1 is as solid as everybody else
    public float speed = 1.3f;                      // radians a second
    public float phase;

    static readonly ShaderValue alpha = new("_Alpha");

    MeshRenderer seen = null!;

    protected override void Created() => seen = Object.Get<MeshRenderer>()!;

    public void Frame() => Show(float.Lerp(minAlpha, maxAlpha, (MathF.Sin(Time.Now * speed + phase) + 1) / 2));

    /// <summary>Whoever is held is there.</summary>
    protected override void Disabled() => Show(1);

    void Show(float share) => seen.Set(alpha, new Vector4(share, 0, 0, 0));
}
