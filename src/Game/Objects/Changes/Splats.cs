namespace Skeinvale;

/// <summary>What was spilled, and what takes it off.</summary>
public static class Splats
{
    /// <summary>A splash lying on the ground, as wide as twice its size.</summary>
    public static Template<Splat> Splash(uint color = Palette.Raspberry, float size = 5, int seed = 1) =>
        new($"splash {color:x6} {size} {seed}", it =>
        {
            it.Layer = GameLayers.Trigger;
            it.Look($"splash {color:x6} {size} {seed}", kit =>
            {
                var chance = new Random(seed);
                float a = chance.NextSingle() * 6, b = chance.NextSingle() * 6;
                var splash = new Mesh().Add(kit.Finer(2).Plate(
                        angle => 0.72f + 0.16f * MathF.Sin(angle * 5 + a) + 0.12f * MathF.Sin(angle * 3 + b),
                        size, 0.12f)
                    .Paint(color, Finish.Gloss));
                for (int i = 0; i < 7; i++)
                {
                    var (sin, cos) = MathF.SinCos(i * 0.9f + a);
                    float far = size * (0.95f + 0.3f * chance.NextSingle());
                    splash.Add(kit.Plate(Outline.Circle, size * (0.05f + 0.07f * chance.NextSingle()), 0.12f).Paint(color, Finish.Gloss),
                        new(cos * far, sin * far, 0));
                }
                return new Mesh().Add(splash, new(0, 0.05f, 0), new(-90, 0, 0));
            });
            const float high = 4;       // units: soap on a spider's back wipes, too
            it.Add<BoxCollider>(box =>
                (box.IsTrigger, box.Size, box.Center) = (true, new(size * 1.5f, high, size * 1.5f), new(0, high / 2, 0)));
            it.Add<UniqueID>();
            var shine = it.Add("shine")
                .Add<Particles>(particles =>
                    particles.Style = new ParticleStyle(PerSecond: 0, Burst: 14, Life: 0.9f, Speed: 7, Size: 0.6f, Spread: 60)
                        { Shape = ParticleShape.Star, Radius = size * 0.5f, Drag = 0.7f, Glows = true });
            return it.Add<Splat>(splat => (splat.meshRenderer, splat.cleaningFinishedParticles) = (it.Get<MeshRenderer>()!, shine));
        });

    /// <summary>Pushed, pulled or carried over a splash, it wipes it off.</summary>
    public static Template<RigidBody> SoapBar(uint color = Palette.Mint) =>
        Prop.Loose($"soap bar {color:x6}", 0.4f, EnvironmentMaterial.EnvironmentMat.Plastic, kit => new Mesh()
            .Add(kit.Box(5, 2, 3.4f, 0.9f).Paint(color, Finish.Gloss), new(0, 1, 0))
            .Add(kit.Plate(Outline.Heart, 1.1f, 0.2f).Paint(Palette.Thread, Finish.Gloss), new(0, 2, 0), new(-90, 0, 0)),
            static it =>
            {
                it.SolidBlock(5, 2, 3.4f);
                it.Add<Soap>();
            });
}
