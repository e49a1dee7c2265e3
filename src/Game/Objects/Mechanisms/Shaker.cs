namespace Skeinvale;

/// <summary>Pours while it is held upside down.</summary>
public sealed class Shaker : Component, IFrame
{
    public float shakeThreshold = 0.5f;     // how far its top points down: 0 lies on its side, 1 stands on its head
    public Particles particles = null!;

    bool isEmitting;

    public void Frame()
    {
        bool pours = -Transform.Up.Y > shakeThreshold;
        if (pours == isEmitting) return;
        isEmitting = pours;
        if (pours) particles.Play();
        else particles.Stop();
    }
}
