namespace Skeinvale;

/// <summary>Lets somebody shimmer who is not quite there.</summary>
public sealed class AlphaFlicker : Component, IFrame
{
    public float minAlpha = 0.72f, maxAlpha = 1;    // 1 is as solid as everybody else
    public float speed = 1.3f;                      // radians a second
    public float phase;

    static readonly ShaderValue alpha = new("_Alpha");

    MeshRenderer seen = null!;

    protected override void Created() => seen = Object.Get<MeshRenderer>()!;

    public void Frame() => seen.Set(alpha, new Vector4(float.Lerp(minAlpha, maxAlpha, (MathF.Sin(Time.Now * speed + phase) + 1) / 2), 0, 0, 0));
}
