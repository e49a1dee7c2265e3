namespace Skeinvale;

/// <summary>Something trickles from the whole length of a thread: dust that has lain on it for years.</summary>
public sealed class WebParticles : Component
{
    public ParticleStyle style = new();
    public Color color = Color.White;

    WebThread webThread = null!;
    Particles particles = null!;

    protected override void Created()
    {
        webThread = Object.Get<WebThread>()!;
        particles = Object.Add("particles").Add<Particles>(it => (it.Style, it.Start, it.PlaysAtOnce) = (style, color, true));
        Listen(webThread.OnWebUpdated, Stretch);
        Stretch(webThread.Length);
    }

    void Stretch(float length)
    {
        Vector3 from = webThread.WebJoints[0].Anchor.Position, to = webThread.WebJoints[1].Anchor.Position;
        (particles.Transform.Position, particles.Transform.Rotation, particles.Along) = (from, Turn.Look(to - from, Vector3.UnitY), length);
    }
}
