using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>Makes cores.</summary>
public static class GeneratorTemplate
{
    /// <summary>A wheel to make lightning with. Three of them are enough for something large.</summary>
    public static Template<CoreGenerator> In(uint color = Palette.Mustard, uint core = Palette.Tomato) =>
        new($"generator {color:x6} {core:x6}", it =>
        {
            it.Layer = GameLayers.Ground;
            it.Look($"generator {color:x6} {core:x6}", kit =>
            {
                var machine = new Mesh()
                    .Add(kit.Box(18, 3, 14, 1).Paint(Palette.Chestnut, Finish.Wood), new(0, 1.5f, 0))
                    .Add(new Mesh().Add(kit.Turned((0, -5), (4.6f, -5), (4.6f, 5), (0, 5)).Paint(color, Finish.Metal)),
                        new(-3, 8, 0), new(0, 0, 90));
                for (int i = 0; i < 6; i++)
                    machine.Add(
                        new Mesh().Add(kit.Turned((4.5f, -0.4f), (5.1f, -0.4f), (5.1f, 0.4f), (4.5f, 0.4f))
                            .Paint(Palette.Brass, Finish.Metal)),
                        new(-6.6f + i * 1.45f, 8, 0), new(0, 0, 90));
                foreach (int s in (int[])[-1, 1])
                    machine.Add(kit.Turned((0.8f, 0), (0.8f, 8), (0, 8.4f)).Paint(Palette.Thread, Finish.Gloss),
                            new(-3 + s * 3.4f, 11.6f, 0))
                        .Add(kit.Ball(1.3f).Glow(core, 0.8f), new(-3 + s * 3.4f, 20.6f, 0));
                return machine.Add(kit.Box(2, 10, 4, 0.6f).Paint(Palette.Honey, Finish.Wood), new(5, 7, 0));
            }).MadeOf(Metal).SolidBlock(18, 3, 14).SolidBox(new(10, 9, 9), new(-3, 8, 0)).SolidBox(new(2, 10, 4), new(5, 7, 0));
            foreach (int s in (int[])[-1, 1]) it.SolidRod(new(-3 + s * 3.4f, 12, 0), new(-3 + s * 3.4f, 21, 0), 1);
            var wheel = it.Add("wheel", new(8, 9.4f, 0), new(0, 90, 0));
            wheel.Look("generator wheel", static kit =>
            {
                var spokes = new Mesh()
                    .Add(
                        kit.Turned((5.4f, -0.6f), (6.2f, -0.6f), (6.2f, 0.6f), (5.4f, 0.6f), (5.4f, -0.6f))
                            .Paint(Palette.Tomato, Finish.Gloss),
                        turn: new(90, 0, 0))
                    .Add(kit.Rod(0.6f, new(0, 4.6f, 0), new(0, 4.6f, 3)).Paint(Palette.Honey, Finish.Wood));
                for (int i = 0; i < 5; i++)
                    spokes.Add(kit.Rod(0.4f, default, new(5.6f * MathF.Cos(i * MathF.Tau / 5), 5.6f * MathF.Sin(i * MathF.Tau / 5), 0))
                        .Paint(Palette.Tomato, Finish.Gloss));
                return spokes;
            }).MadeOf(Wood).SolidHull("generator wheel", static kit =>
                    new Mesh().Add(kit.Turned((0, -0.6f), (6.2f, -0.6f), (6.2f, 0.6f), (0, 0.6f)), default, new(90, 0, 0)))     // also between the spokes
                .SolidBox(new(1.4f, 1.4f, 3.4f), new(0, 4.6f, 1.6f));
            var turning = wheel.MakeMovable(0.8f).Spins(Vector3.UnitZ).Dips();
            (turning.UseGravity, turning.AngularDamping) = (false, 0.3f);
            wheel.Add<PulledWheel>();
            var place = it.Add("spark", new(-3, 3.4f, 12));
            var spark = place.Add("glow", new(0, 1.7f, 0)).Look($"spark {core:x6}", kit => kit.Ball(1.5f).Glow(core, 1.4f));
            spark.IsActive = false;
            return it.Add<CoreGenerator>(generator =>
                (generator.wheel, generator.spawnPoint, generator.spark, generator.coreTemplate) =
                    (turning, place.Transform, spark, UFOCore.In(core)));
        });
}
