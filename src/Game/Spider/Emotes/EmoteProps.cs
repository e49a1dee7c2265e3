namespace Skeinvale;

/// <summary>
/// What a spider has in its paws or what flies round its head while it shows a feeling. Each is made when it is first needed.
/// </summary>
public sealed class EmoteProps : Component
{
    static readonly Vector3 aboveHead = new(0, 1.75f, 0.35f), atMouth = new(0, 0.62f, 1), inPaws = new(0, 0.62f, 1.28f);

    static readonly uint[] confetti = [Palette.Raspberry, Palette.Marigold, Palette.Lagoon, Palette.Iris, Palette.Leaf];

    readonly Dictionary<string, Particles> flying = [];
    readonly Dictionary<string, SceneObject> things = [];

    public SceneObject Find(string thing)
    {
        if (things.TryGetValue(thing, out var known)) return known;
        var it = things[thing] = Object.Add(thing, inPaws);
        it.Add<MeshRenderer>(renderer => renderer.Model = thing == "cup" ? Cup : Cookie);
        return it;
    }

    public void Fly(string what)
    {
        if (!flying.TryGetValue(what, out var particles)) particles = flying[what] = Add(what);
        if (what != "confetti")
        {
            particles.Play();
            return;
        }
        foreach (uint color in confetti)
        {
            particles.Start = Color.Hex(color);
            particles.Play();
        }
    }

    Particles Add(string what)
    {
        var (at, color, style) = what switch
        {
            "hearts" => (aboveHead, Palette.Raspberry,
                new ParticleStyle(PerSecond: 0, Burst: 4, Life: 1.3f, Speed: 2.2f, Size: 0.55f, Gravity: -1.5f, Spread: 50)
                    { Shape = ParticleShape.Heart, Drag = 0.5f }),
            "kiss" => (new Vector3(0.4f, 1, 1.5f), Palette.Raspberry,
                new ParticleStyle(PerSecond: 0, Burst: 1, Life: 1.5f, Speed: 2.4f, Size: 0.8f, Spread: 10)
                    { Shape = ParticleShape.Heart, Drag = 0.4f, Grows = 1.3f }),
            "stars" => (aboveHead, Palette.Marigold,
                new ParticleStyle(PerSecond: 0, Burst: 5, Life: 0.8f, Speed: 4, Size: 0.45f, Gravity: 3, Spread: 75)
                    { Shape = ParticleShape.Star }),
            "notes" => (aboveHead, Palette.Iris,
                new ParticleStyle(PerSecond: 0, Burst: 1, Life: 1.6f, Speed: 1.9f, Size: 0.75f, Gravity: -0.8f, Spread: 45)
                    { Shape = ParticleShape.Note, Drag = 0.4f }),
            "sleep" => (aboveHead, Palette.Thread,
                new ParticleStyle(PerSecond: 0, Burst: 1, Life: 1.9f, Speed: 1.3f, Size: 0.5f, Gravity: -0.6f, Spread: 25)
                    { Shape = ParticleShape.Snore, Grows = 1.9f }),
            "steam" => (inPaws + new Vector3(0, 0.45f, 0), Palette.Thread,
                new ParticleStyle(PerSecond: 0, Burst: 2, Life: 1.2f, Speed: 0.9f, Size: 0.4f, Gravity: -0.5f, Spread: 15)
                    { Grows = 2.2f }),
            "crumbs" => (atMouth, Palette.Honey,
                new ParticleStyle(PerSecond: 0, Burst: 6, Life: 0.7f, Speed: 2.2f, Size: 0.13f, Gravity: 12, Spread: 80)
                    { Shape = ParticleShape.Dot }),
            _ => (aboveHead, Palette.Marigold,
                new ParticleStyle(PerSecond: 0, Burst: 7, Life: 1.7f, Speed: 7, Size: 0.24f, Gravity: 7, Spread: 38)
                    { Shape = ParticleShape.Dot, Drag = 0.75f }),
        };
        return Object.Add(what, at).Add<Particles>(it => (it.Style, it.Start) = (style, Color.Hex(color)));
    }

    /// <summary>Held upright, with a bite out of it already.</summary>
    static Model Cookie => Models.Get("spider's cookie", static kit =>
    {
        var cookie = kit.Finer(1.6f).Lathe((0, -0.07f), (0.3f, -0.06f), (0.36f, 0), (0.3f, 0.06f), (0, 0.07f))
            .Bend(static p => p * (1 - 0.3f * Math.Clamp(1 - new Vector2(p.X - 0.34f, p.Z + 0.1f).Length() / 0.2f, 0, 1)))
            .Paint(Palette.Honey, Finish.Cloth);
        foreach (var (x, z) in ((float, float)[])[(-0.15f, 0.12f), (0.08f, 0.18f), (-0.05f, -0.14f), (0.14f, -0.02f), (-0.22f, -0.06f)])
            cookie.Add(kit.Ball(0.05f).Paint(Palette.Cocoa, Finish.Gloss), new(x, 0.06f, z));
        return new Mesh().Add(cookie, default, new(72, 0, 0));
    });

    static Model Cup => Models.Get("spider's cup", static kit => new Mesh()
        .Add(kit.Finer(1.6f).Lathe((0, -0.24f), (0.19f, -0.24f), (0.24f, 0.02f), (0.27f, 0.22f), (0.24f, 0.22f), (0.21f, 0.1f))
            .Paint(Palette.Coral, Finish.Gloss))
        .Add(kit.Finer(1.4f).Turned((0.23f, 0.14f), (0, 0.15f)).Paint(Palette.Cocoa, Finish.Gloss))
        .Add(kit.Sweep(0.035f, new(0.24f, 0.14f, 0), new(0.4f, 0.14f, 0), new(0.4f, -0.08f, 0), new(0.22f, -0.12f, 0))
            .Paint(Palette.Coral, Finish.Gloss)));
}
