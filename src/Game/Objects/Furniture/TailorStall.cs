using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>A shop for very small customers: hats on thimbles, a counter of matchboxes, a striped roof.</summary>
public static class TailorStall
{
    public const float Width = 14, Height = 10, Depth = 9;
    /// <summary>On a high stool behind the counter, where one sees past the hats.</summary>
    public static readonly Vector3 Seat = new(1.7f, 3.6f, -1.3f);

    /// <summary>The origin is the middle of its foot; customers come from +z.</summary>
    public static Template<EnvironmentMaterial> In() => new("tailor's stall", it =>
    {
        const float half = Width / 2, counter = 2.6f;
        it.Layer = GameLayers.Ground;
        it.Look("tailor's stall", kit =>
        {
            var stall = new Mesh().Add(kit.Box(Width, 0.5f, Depth, 0.2f).Paint(Palette.Birch, Finish.Wood), new(0, 0.25f, 0));
            // The counter, and on it what sells well.
            uint[] boxes = [Palette.Mint, Palette.Mustard];
            foreach (int s in (int[])[-1, 1])
                stall.Add(kit.Box(5.2f, 1.9f, 2.6f, 0.15f).Paint(boxes[(s + 1) / 2], Finish.Paper), new(s * 2.7f, 1.45f, 2))
                    .Add(kit.Plate(Outline.Star, 0.6f, 0.1f).Paint(Palette.Tomato, Finish.Paper), new(s * 2.7f, 1.45f, 3.32f));
            stall.Add(kit.Box(11.6f, 0.3f, 3.4f, 0.1f).Paint(Palette.Honey, Finish.Wood), new(0, counter - 0.1f, 2));
            uint[] hats = [Palette.Tomato, Palette.Lagoon, Palette.Marigold];
            for (int i = 0; i < 3; i++)
                stall
                    .Add(kit.Lathe((0.42f, 0), (0.5f, 0.1f), (0.35f, 1), (0, 1.1f)).Paint(Palette.Brass, Finish.Metal),
                        new((i - 1) * 3.4f, counter, 2))
                    .Add(kit.Lathe((0, 0), (1.1f, 0), (0.7f, 0.1f), (0.62f, 0.9f - i * 0.2f), (0, 1.1f - i * 0.2f))
                        .Paint(hats[i], Finish.Cloth),
                        new((i - 1) * 3.4f, counter + 1.05f, 2), new(0, 0, (i - 1) * -8));
            for (int i = 0; i < 5; i++)         // spools
                stall.Add(
                    kit.Turned((0.6f, 0), (0.6f, 0.2f), (0.4f, 0.25f), (0.4f, 1), (0.6f, 1.05f), (0.6f, 1.25f), (0, 1.25f))
                        .Paint(i % 2 == 0 ? Palette.Sage : Palette.Iris, Finish.Cloth),
                    new((i - 2) * 1.9f, 0.5f, -2.6f));
            return stall
                .Add(
                    kit.Finer(1.3f).Lathe((1.7f, 0), (1.9f, 0.3f), (1.5f, 0.6f), (1.5f, 1.9f), (2, 2.2f), (2, 2.45f), (0, 2.5f))
                        .Paint(Palette.Honey, Finish.Wood),
                    Seat with { Y = 0.5f })
                .Add(kit.Lathe((0, 0), (1.9f, 0), (2, 0.3f), (1.6f, 0.55f), (0, 0.6f)).Paint(Palette.Mustard, Finish.Cloth),
                    Seat with { Y = Seat.Y - 0.55f });
        }).MadeOf(Wood)
            .SolidBox(new(Width, 0.5f, Depth), new(0, 0.25f, 0))
            .SolidBox(new(11.6f, 2.2f, 3), new(0, 1.5f, 2));
        it.Add("stool", Seat with { Y = 0.5f }).SolidBarrel(2, Seat.Y - 0.55f);
        for (int i = -1; i < 2; i++) it.Add($"hat {i + 2}", new(i * 3.4f, counter, 2)).SolidBarrel(0.9f, 2);
        // Things of their own: where one of them hides somebody the rest of the stall stays.
        it.Add("curtain", new(0, 4.6f, 0.8f - Depth / 2)).Look("tailor's curtain", Curtain).SolidBox(new(Width - 2, 6.6f, 0.6f));
        uint[] pencils = [Palette.Tomato, Palette.Mustard, Palette.Sage, Palette.Denim];        // that were too short to write with
        for (int i = 0; i < 4; i++)
        {
            uint pencil = pencils[i];
            it.Add($"post {i + 1}", new((i % 2 * 2 - 1) * (half - 0.6f), 0, (i / 2 * 2 - 1) * (Depth / 2 - 0.6f)))
                .Look($"tailor's post {pencil:x6}", kit =>
                    kit.Rod(0.34f, new(0, 0.4f, 0), new(0, Height - 1, 0)).Paint(pencil, Finish.Plastic))
                .SolidBox(new(0.8f, Height - 1, 0.8f), new(0, Height / 2, 0));
        }
        it.Add("roof", new(0, Height - 0.5f, 0.4f), new(9, 0, 0)).Look("tailor's awning", Awning)
            .SolidBox(new(Width, 0.5f, Depth + 1.4f));
        it.Add("lamp", new(0, 7, 2.8f)).Add<Light>(static lamp => (lamp.Color, lamp.Intensity, lamp.Range) = (Color.Hex(0xffcf90), 1, 18));
        return it.Get<EnvironmentMaterial>()!;
    });

    /// <summary>With buttons on a string before it.</summary>
    static Mesh Curtain(MeshKit kit)
    {
        uint[] buttons = [Palette.Tomato, Palette.Lagoon, Palette.Marigold];
        var curtain = kit.Box(Width - 2, 6.6f, 0.3f, 0.1f, (24, 2, 1))
            .Bend(static p => p with { Z = p.Z + 0.25f * MathF.Sin(p.X * 4) }).Paint(Palette.Raspberry, Finish.Cloth);
        for (int i = -2; i < 3; i++)
            curtain.Add(kit.Plate(Outline.Circle, 0.55f, 0.2f).Paint(buttons[(i + 2) % 3], Finish.Plastic),
                new(i * 2.2f, 1.9f + MathF.Abs(i) * 0.3f, 0.4f));
        return curtain;
    }

    /// <summary>And the lamp below it.</summary>
    static Mesh Awning(MeshKit kit)
    {
        var awning = new Mesh();
        for (int i = 0; i < 7; i++)
        {
            uint stripe = i % 2 == 0 ? Palette.Coral : Palette.Cream;
            float x = (i - 3) * Width / 7;
            awning.Add(kit.Box(Width / 7, 0.3f, Depth + 1.4f, 0.1f).Paint(stripe, Finish.Cloth), new(x, 0, 0))
                .Add(kit.Plate(static angle => MathF.Sin(angle) > 0 ? 0.55f : 1, Width / 14, 0.3f).Paint(stripe, Finish.Cloth),
                    new(x, -0.15f, Depth / 2 + 0.8f), new(-9, 0, 0));
        }
        return awning.Add(kit.Rod(0.07f, new(0, -0.3f, 2), new(0, -2, 2)).Paint(Palette.Iron))
            .Add(kit.Finer(1.3f).Ball(0.6f).Glow(0xffe2a8, 1.7f), new(0, -2.5f, 2));
    }
}
