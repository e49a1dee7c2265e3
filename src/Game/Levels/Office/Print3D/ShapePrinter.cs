using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>A printer for things instead of pages: a head that slides, a bed that slides, and thread as thick as a leg on two spools. And a plate for pictures made of light.</summary>
public static class ShapePrinter
{
    public static Template<EnvironmentMaterial> In(uint color = Palette.Coral) => new($"shape printer {color:x6}", it =>
    {
        const float wide = 24, high = 26, deep = 24, post = 1.8f, bar = 18;
        it.Layer = GameLayers.Ground;
        it.Look($"shape printer {color:x6}", kit =>
        {
            var printer = new Mesh().Add(kit.Box(wide, 2, deep, 0.8f).Paint(Palette.Thread, Finish.Plastic), new(0, 1, 0)).Add(kit.Box(wide, post, post, 0.5f).Paint(color, Finish.Gloss), new(0, high - post / 2, -4));
            foreach (int s in (int[])[-1, 1])
            {
                printer.Add(kit.Box(post, high - 1, post, 0.5f).Paint(color, Finish.Gloss), new(s * (wide - post) / 2, high / 2, -4));
                printer.Add(kit.Rod(0.4f, new(s * 5, 2.6f, -deep / 2 + 1), new(s * 5, 2.6f, deep / 2 - 1)).Paint(Palette.Pewter, Finish.Metal));
            }
            foreach (float y in (float[])[bar - 0.9f, bar + 0.9f]) printer.Add(kit.Rod(0.35f, new(-wide / 2 + 1, y, -4), new(wide / 2 - 1, y, -4)).Paint(Palette.Pewter, Finish.Metal));
            return printer.Add(kit.Box(6, 2.6f, 0.5f, 0.2f).Glow(0x9fd8ff, 0.6f), new(7, 2.4f, deep / 2), new(-24, 0, 0)).Add(kit.Turned((0.8f, 0), (0.8f, 0.5f), (0, 0.6f)).Paint(color, Finish.Gloss), new(1.6f, 1.2f, deep / 2), new(90, 0, 0));
        }).MadeOf(Plastic).SolidBlock(wide, 2, deep).SolidBox(new(wide, post, post), new(0, high - post / 2, -4)).SolidRod(new(-wide / 2 + 2, bar, -4), new(wide / 2 - 2, bar, -4), 1);
        foreach (int s in (int[])[-1, 1]) it.SolidBox(new(post, high - 1, post), new(s * (wide - post) / 2, high / 2, -4));

        var bed = it.Add("bed", new(0, 3.1f, -3));
        bed.Look("print bed", static kit => new Mesh().Add(kit.Box(16, 0.8f, 14, 0.3f).Paint(Palette.Iron, Finish.Metal), new(0, 0.4f, 0)).Add(kit.Box(14.6f, 0.1f, 12.6f, 0).Paint(Palette.Dusk, Finish.Plastic), new(0, 0.84f, 0)))
            .MadeOf(Metal).SolidBlock(16, 0.9f, 14);
        bed.MakeLoose(3).Slides(7);

        var head = it.Add("head", new(-5, bar, -2.6f));
        head.Look($"print head {color:x6}", kit => new Mesh().Add(kit.Box(4.6f, 5, 3, 0.7f).Paint(color, Finish.Gloss), new(0, 0, 0.6f)).Add(kit.Lathe((0.2f, -4.4f), (0.9f, -3.2f), (1, -2.4f)).Paint(Palette.Brass, Finish.Metal), new(0, 0, 0.6f)).Add(kit.Plate(Outline.Circle, 1.4f, 0.5f).Paint(Palette.Cream, Finish.Plastic), new(0, 0.4f, 2.2f)))
            .MadeOf(Plastic).SolidBox(new(4.6f, 5, 2.6f), new(0, 0, 1));
        var sliding = head.MakeLoose(0.6f);
        (sliding.UseGravity, sliding.LinearDamping) = (false, 3);
        head.Add<ConfigurableJoint>(static slide => slide.X = new AxisLimit(-3, 13));

        uint[] threads = [Palette.Raspberry, Palette.Lagoon];
        for (int i = 0; i < 2; i++)
        {
            uint thread = threads[i];
            var spool = it.Add($"spool {i + 1}", new(i * 11 - 5.5f, high + 3.7f, -4));
            spool.Look($"thread spool {thread:x6}", kit =>
            {
                var wound = new Mesh().Add(kit.Turned((0.8f, -1.5f), (2.6f, -1.5f), (2.6f, 1.5f), (0.8f, 1.5f)).Paint(thread, Finish.Thread), turn: new(90, 0, 0));
                foreach (int s in (int[])[-1, 1]) wound.Add(kit.Turned((0.8f, -0.25f), (3.4f, -0.25f), (3.4f, 0.25f), (0.8f, 0.25f)).Paint(Palette.Cream, Finish.Plastic), new(0, 0, s * 1.8f), new(90, 0, 0));
                return wound.Add(kit.Rod(0.6f, new(0, 0, -2.4f), new(0, 0, 2.4f)).Paint(Palette.Iron, Finish.Metal));
            }).MadeOf(Plastic).SolidHull("thread spool", static kit => new Mesh().Add(kit.Turned((0, -2), (3.4f, -2), (3.4f, 2), (0, 2)), turn: new(90, 0, 0)));
            var turning = spool.MakeLoose(1).Swings(Vector3.UnitZ, float.NegativeInfinity, float.PositiveInfinity);
            (turning.UseGravity, turning.AngularDamping) = (false, 0.6f);
        }
        return it.Get<EnvironmentMaterial>()!;
    });

    /// <summary>Three little lamps look at the same empty place, as if something were missing there.</summary>
    public static Template<EnvironmentMaterial> HologramPlate() => new("hologram plate", it =>
    {
        it.Layer = GameLayers.Ground;
        it.Look("hologram plate", static kit =>
        {
            var plate = new Mesh().Add(kit.Turned((0, 0), (6.4f, 0), (6.6f, 0.6f), (6, 1), (0, 1)).Paint(Palette.Plum, Finish.Plastic));
            for (int i = 0; i < 3; i++) plate.Add(kit.Turned((1.6f + i * 1.5f, 1), (1.85f + i * 1.5f, 1), (1.85f + i * 1.5f, 1.08f), (1.6f + i * 1.5f, 1.08f)).Glow(0x7fd8ff, 1.1f - 0.2f * i));
            for (int i = 0; i < 3; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 3);
                plate.Add(kit.Sweep(0.4f, new(sin * 5.6f, 0.8f, cos * 5.6f), new(sin * 6.6f, 3, cos * 6.6f), new(sin * 6, 4.6f, cos * 6)).Paint(Palette.Brass, Finish.Metal)).Add(kit.Ball(0.75f).Glow(0x9fe4ff, 1.3f), new(sin * 5.6f, 4.8f, cos * 5.6f));
            }
            return plate;
        }).MadeOf(Plastic).SolidBarrel(6.5f, 1);
        it.Add("shine", new(0, 4, 0)).Add<Light>(static light => (light.Color, light.Intensity, light.Range) = (Color.Hex(0x8fdcff), 0.7f, 18));
        return it.Get<EnvironmentMaterial>()!;
    });
}
