namespace Skeinvale;

/// <summary>Particles that fly once, where something has just happened, and are gone.</summary>
public sealed class Puff(string name, ParticleStyle style, Color color)
{
    readonly Template<Particles> template = new(name, it =>
        it.Add<Particles>(particles => (particles.Style, particles.Start) = (style, color)));

    public void Fly(Vector3 at)
    {
        var puff = template.Spawn(at: at);
        puff.Play();
        puff.After(2 * style.Life, puff.Object.Destroy);
    }
}
