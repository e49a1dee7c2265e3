using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>What falls through the slot, and what doesn't fit.</summary>
public static class Post
{
    /// <summary>Lying flat, with a stamp, an address in a spider's hand and perhaps a seal.</summary>
    public static Template<RigidBody> Letter(uint paper = Palette.Cream, uint stamp = Palette.Coral, bool isSealed = false) =>
        Prop.Loose($"letter {paper:x6} {stamp:x6} {isSealed}", 0.2f, Paper, kit =>
        {
            var letter = new Mesh().Add(kit.Box(9, 0.4f, 6, 0.12f).Paint(paper, Finish.Paper), new(0, 0.2f, 0));
            if (isSealed)
            {
                foreach (int s in (int[])[-1, 1])
                    letter.Add(kit.Rod(0.07f, new(s * 4.4f, 0.42f, 2.8f), new(0, 0.42f, -0.4f)).Paint(Palette.Honey));
                return letter.Add(kit.Lathe((0, 0), (1, 0.05f), (0.9f, 0.3f), (0, 0.25f)).Paint(Palette.Tomato, Finish.Gloss),
                        new(0, 0.4f, -0.3f))
                    .Add(kit.Plate(Outline.Heart, 0.45f, 0.15f).Paint(Palette.Coral, Finish.Gloss), new(0, 0.68f, -0.3f), new(-90, 0, 0));
            }
            letter.Add(kit.Box(1.7f, 0.06f, 2, 0).Paint(stamp, Finish.Paper), new(-3.2f, 0.42f, 1.6f))
                .Add(kit.Plate(Outline.Star, 0.6f, 0.06f).Paint(Palette.Thread, Finish.Paper), new(-3.2f, 0.46f, 1.6f), new(-90, 0, 0));
            for (int i = 0; i < 3; i++)
                letter.Add(kit.Sweep(0.07f, new(-0.4f, 0.42f, 0.4f - i), new(0.8f, 0.42f, 0.6f - i), new(2 - i * 0.3f, 0.42f, 0.3f - i),
                        new(3.4f - i * 0.6f, 0.42f, 0.5f - i))
                    .Paint(Palette.Denim));
            return letter;
        }, it => it.SolidBlock(9, 0.45f, 6).Blends(paper));

    /// <summary>Brown paper, string, and too many stamps.</summary>
    public static Template<RigidBody> Parcel(float width = 14, float height = 9, float depth = 11, uint paper = 0xcf9f6c,
        uint cord = Palette.Tomato) => Prop.Loose($"parcel {width} {height} {depth} {paper:x6} {cord:x6}",
            width * height * depth / 300, Paper,
            kit => Wrapped(kit, width, height, depth, paper, cord),
        it => it.SolidBlock(width, height, depth));

    /// <summary>For somebody who ordered a whole office. The origin is the middle of its foot; it leans on the door behind.</summary>
    public static Template<EnvironmentMaterial> Delivery() => Prop.Standing("delivery", Paper, kit =>
    {
        var pile = new Mesh();
        foreach (var (size, at, turn, paper, cord) in delivery)
            pile.Add(Wrapped(kit, size.X, size.Y, size.Z, paper, cord), at, new(0, turn, 0));
        return pile;
    }, it =>
    {
        foreach (var (size, at, turn, _, _) in delivery) it.Add($"parcel {at.Y}", at, new(0, turn, 0)).SolidBlock(size.X, size.Y, size.Z);
    });

    static readonly (Vector3 Size, Vector3 At, float Turn, uint Paper, uint Cord)[] delivery =
    [
        (new(34, 22, 20), new(2, 0, 0), 3, 0xcf9f6c, Palette.Tomato),
        (new(25, 15, 16), new(-1, 22, -1), -7, 0xd9b184, Palette.Denim),
        (new(14, 10, 12), new(3, 37, -2), 14, Palette.Mint, Palette.Coral),
    ];

    static Mesh Wrapped(MeshKit kit, float width, float height, float depth, uint paper, uint cord)
    {
        var parcel = new Mesh().Add(kit.Box(width, height, depth, MathF.Min(0.7f, height * 0.08f)).Paint(paper, Finish.Paper),
            new(0, height / 2, 0));
        float x = width * 0.16f, r = 0.16f + height * 0.012f;
        parcel.Add(kit.Box(2 * r, height + 2 * r, depth + 2 * r, r).Paint(cord, Finish.Cloth), new(x, height / 2, 0))
            .Add(kit.Box(width + 2 * r, height + 2 * r, 2 * r, r).Paint(cord, Finish.Cloth), new(0, height / 2, 0));
        foreach (int s in (int[])[-1, 1])
            parcel.Add(kit.Sweep(r, new(x, height + r, 0), new(x + s * 1.6f, height + 1.4f, 0.4f), new(x + s * 2.6f, height + 0.5f, 0.9f),
                    new(x + s * 0.8f, height + r, 0.2f))
                .Paint(cord, Finish.Cloth));
        uint[] stamps = [Palette.Coral, Palette.Sage, Palette.Mustard, Palette.Denim];
        for (int i = 0; i < 4; i++)
            parcel
                .Add(kit.Box(2, 2.4f, 0.1f, 0).Paint(Palette.Thread, Finish.Paper),
                    new(width / 2 - 2 - i % 2 * 2.4f, height - 2 - i / 2 * 2.7f, depth / 2 + 0.05f),
                    new(0, 0, i * 7 % 11 - 5))
                .Add(kit.Box(1.5f, 1.9f, 0.14f, 0).Paint(stamps[i], Finish.Paper),
                    new(width / 2 - 2 - i % 2 * 2.4f, height - 2 - i / 2 * 2.7f, depth / 2 + 0.07f),
                    new(0, 0, i * 7 % 11 - 5));
        // This side up, says the arrow. It doesn't.
        return parcel
            .Add(kit.Rod(0.2f, new(-width * 0.3f, height * 0.28f, depth / 2 + 0.05f), new(-width * 0.3f, height * 0.6f, depth / 2 + 0.05f))
                .Paint(Palette.Plum))
            .Add(kit.Plate(Outline.Corners(3), 1.1f, 0.12f).Paint(Palette.Plum),
                new(-width * 0.3f, height * 0.26f, depth / 2 + 0.06f),
                new(0, 0, 180));
    }

    /// <summary>The paper, read by somebody who was called away: a roof for small ones.</summary>
    public static Template<RigidBody> Postcard(uint sky = 0x9fd0dc, uint land = Palette.Mustard) =>
        Prop.Loose($"postcard {sky:x6} {land:x6}", 0.2f, Paper, kit => new Mesh()
            .Add(kit.Box(8, 0.35f, 5.4f, 0.1f).Paint(Palette.Thread, Finish.Paper), new(0, 0.18f, 0))
            .Add(kit.Box(7.2f, 0.06f, 4.6f, 0).Paint(sky, Finish.Paper), new(0, 0.36f, 0))
            .Add(kit.Box(7.2f, 0.06f, 1.6f, 0).Paint(land, Finish.Paper), new(0, 0.39f, -1.5f))
            .Add(kit.Plate(Outline.Circle, 0.8f, 0.06f).Paint(Palette.Tomato, Finish.Paper), new(-1.8f, 0.4f, 0.9f), new(-90, 0, 0)),
            it => it.SolidBlock(8, 0.4f, 5.4f).Blends(sky));
}
