using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>A round fish with large eyes, in gold and in eight other skins.</summary>
public static class FishTemplate
{
    public const int Skins = 8;
    static readonly Color gold = Color.Hex(Palette.Marigold);

    /// <summary>Round the colour wheel: older rooms remember a colour, and find the next one here.</summary>
    static readonly (uint Body, uint Marks, bool Striped)[] skins =
    [
        (Palette.Tomato, Palette.Thread, true), (0xff8a2a, Palette.Thread, false), (0xc9d64a, Palette.Leaf, true),
        (0x57c26a, Palette.Cream, false),
        (Palette.Lagoon, Palette.Marigold, true), (0x4c7fe0, Palette.Mint, false), (Palette.Iris, Palette.Petal, true),
        (Palette.Raspberry, Palette.Cream, false),
    ];

    /// <summary>Takes any colour that it is tinted in.</summary>
    public static Model Pale => Models.Get("pale fish", static kit => Shape(kit, 0xffffff, 0xe6e6ea, false));

    public static Model Skin(int index) => (uint)index < Skins
        ? Models.Get($"fish {index}", kit => Shape(kit, skins[index].Body, skins[index].Marks, skins[index].Striped))
        : Models.Get("fish", static kit => Shape(kit, Palette.Marigold, 0xff7a30, false));

    /// <summary>What comes nearest to a colour of an older room.</summary>
    public static int SkinOf(Color old)
    {
        if (MathF.Abs(old.R - gold.R) < 0.02f && MathF.Abs(old.G - gold.G) < 0.02f && MathF.Abs(old.B - gold.B) < 0.02f) return -1;
        return (int)MathF.Round(old.ToHsv().X * Skins, MidpointRounding.ToEven) % Skins;
    }

    public static readonly Template<Fish> Template = new("fish", static it =>
    {
        it.MadeOf(Cloth).SolidRod(new(0, 0, -0.9f), new(0, 0, 0.9f), 1.1f);
        var skin = it.Add("skin").Add<MeshRenderer>(static skin => skin.Model = Skin(-1));
        it.MakeMovable(0.5f);
        it.Add<FishWaterTrigger>();
        // It hangs on its own shoulder, so that it can wag.
        var tail = it.Add("tail", new(0, 0, -1.9f))
            .Look("fish tail", static kit => new Mesh().Add(
                kit.Lathe((0.2f, 0), (1.5f, 1.9f), (0, 1.5f)).Stretch(0.14f, 1, 1).Paint(Palette.Thread, Finish.Gloss),
                default, new(-90, 0, 0)));
        return it.Add<Fish>(fish =>
            (fish.meshRenderer, fish.tail, fish.mouthTransform, fish.airBubbleParticleSystem) =
                (skin, tail.Transform, FishSuctionArea.Add(it, new(0, 0, 2.3f), 0.9f), AddBubbles(it, new(0, 0.4f, 2.2f))));
    });

    public static Particles AddBubbles(SceneObject it, Vector3 at) => it.Add("bubbles", at)
        .Add<Particles>(static air =>
            air.Style = new ParticleStyle(PerSecond: 0.9f, Life: 1.6f, Speed: 2, Size: 0.32f, Gravity: -3, Spread: 20)
                { Shape = ParticleShape.Bubble });

    static Mesh Shape(MeshKit kit, uint body, uint marks, bool isStriped)
    {
        Color skin = Color.Hex(body), mark = Color.Hex(marks);
        var fish = new Mesh().Add(kit.Finer(1.8f).Ball(1.5f).Stretch(0.66f, 0.95f, 1.45f)
            .Paint(
                p => (isStriped ? MathF.Abs(MathF.Sin(p.Z * 2.1f + 0.6f)) < 0.42f : p.Y < -0.45f + 0.2f * MathF.Sin(p.Z * 3)) && p.Z < 1.2f
                    ? mark
                    : skin,
                Finish.Gloss));
        fish.Add(kit.Lathe((0, 0), (0.9f, 0.2f), (0.5f, 1.1f), (0, 1.3f)).Stretch(0.2f, 1, 1.3f).Paint(marks, Finish.Gloss),
            new(0, 1.1f, -0.5f), new(-24, 0, 0));
        foreach (int s in (int[])[-1, 1])
        {
            fish.Add(kit.Ball(0.55f).Stretch(0.2f, 0.6f, 1.2f).Paint(marks, Finish.Gloss),
                new(s * 1.05f, -0.45f, 0.1f), new(0, s * -36, s * 20));
            fish.Add(kit.Finer(1.4f).Ball(0.46f).Paint(Palette.Thread, Finish.Gloss), new(s * 0.68f, 0.42f, 1.25f))
                .Add(kit.Finer(1.2f).Ball(0.27f).Paint(Palette.Plum, Finish.Gloss), new(s * 0.88f, 0.46f, 1.5f));
        }
        return fish.Add(kit.Turned((0.2f, -0.1f), (0.42f, 0), (0.2f, 0.1f)).Paint(Palette.Coral, Finish.Gloss),
            new(0, -0.12f, 2.12f), new(90, 0, 0));
    }
}
