namespace Skeinvale;

/// <summary>Tongues of a fire, each dancing to its own beat. They grow and shrink softly.</summary>
public sealed class Flames : Component, IFrame
{
    /// <summary>Times their full height; at 0 it is out.</summary>
    public float size;
    public Transform[] tongues = [];
    public Particles sparks = null!;

    const float GrowingTime = 0.5f;     // seconds

    float shown, speed;

    protected override void FirstFrame() => shown = size;

    public void Frame()
    {
        shown = Smoothing.Approach(shown, size, ref speed, GrowingTime, Time.Delta);
        if (shown > 0.1f != sparks.IsPlaying)
        {
            if (shown > 0.1f) sparks.Play();
            else sparks.Stop();
        }
        float time = Time.Now;
        for (int i = 0; i < tongues.Length; i++)
        {
            // The outer ones come last, and only while it is large.
            float share = Math.Clamp(shown * 1.6f - 0.6f * i / tongues.Length, 0.001f, 1);
            float dance = 1 + 0.13f * MathF.Sin(time * (9 + i) + i * 2) + 0.07f * MathF.Sin(time * (17 + i));
            tongues[i].LocalScale = new Vector3(0.4f + 0.6f * share, dance * share, 0.4f + 0.6f * share) * (share > 0.01f ? 1 : 0.001f);
        }
    }
}
