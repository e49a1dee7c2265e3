using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>Things for long evenings.</summary>
public static class ParlourThings
{
    /// <summary>An army of two colours in the middle of a quarrel. Pieces stand on it loosely: see <see cref="Piece"/>.</summary>
    public static Template<EnvironmentMaterial> ChessBoard() => Prop.Standing("chess board", Wood, static kit =>
    {
        var board = new Mesh().Add(kit.Box(19, 1.2f, 19, 0.4f).Paint(Palette.Chestnut, Finish.Wood), new(0, 0.6f, 0));
        for (int i = 0; i < 64; i++)
            board.Add(kit.Box(2.1f, 0.1f, 2.1f, 0).Paint((i + i / 8) % 2 == 0 ? Palette.Cream : Palette.Cocoa, Finish.Gloss),
                new(i % 8 * 2.1f - 7.35f, 1.22f, i / 8 * 2.1f - 7.35f));
        return board;
    }, it => it.SolidBlock(19, 1.27f, 19));

    /// <summary>0 is a pawn, 1 a tower, 2 a queen.</summary>
    public static Template<RigidBody> Piece(int kind = 0, uint color = Palette.Thread) =>
        Prop.Loose($"chess piece {kind} {color:x6}", 0.2f, Wood, kit =>
        {
            float high = 2.6f + kind * 1.1f;
            var piece = new Mesh().Add(kit.Lathe((0, 0), (0.85f, 0), (0.85f, 0.4f), (0.45f, 0.9f), (0.35f, high - 0.8f),
                    (0.6f, high - 0.5f), (0.3f, high - 0.3f), (0, high - 0.3f))
                .Paint(color, Finish.Gloss));
            return kind == 1
                ? piece.Add(kit.Turned((0.55f, high - 0.6f), (0.7f, high), (0.4f, high), (0.4f, high - 0.3f), (0, high - 0.3f))
                    .Paint(color, Finish.Gloss))
                : piece.Add(kit.Ball(kind == 2 ? 0.65f : 0.58f).Paint(color, Finish.Gloss), new(0, high, 0));
        }, it => it.SolidBarrel(0.85f, 2.2f + kind));

    /// <summary>Books, and books on books: somebody has been exploring upwards. Wide enough at every turn to rest.</summary>
    public static Template<EnvironmentMaterial> BookTower(int floors = 18, float thick = 2.9f) =>
        new($"book tower {floors} {thick}", it =>
        {
            uint[] colors =
            [
                Palette.Coral, Palette.Denim, Palette.Mustard, Palette.Sage, Palette.Raspberry, Palette.Cream, Palette.Lagoon,
                Palette.Iris, Palette.Chestnut
            ];
            it.Layer = GameLayers.Ground;
            // Each volume by itself: between two of them one looks past a single one.
            for (int i = 0; i < floors; i++)
            {
                float wide = Wide(i);
                uint color = colors[(i * 4 + 1) % 9];
                bool isTop = i == floors - 1;
                var volume = it.Add($"volume {i + 1}", new(Off(i), i * thick, Off(i + 3)), new(0, Angle(i), 0));
                volume.Layer = GameLayers.Ground;
                volume.Look($"old volume {wide} {thick} {color:x6} {isTop}", kit => Volume(kit, wide, thick, color, isTop)).MadeOf(Paper)
                    .SolidBlock(wide, thick, wide * 0.72f);
            }
            return it.MadeOf(Paper).Get<EnvironmentMaterial>()!;
        });

    static Mesh Volume(MeshKit kit, float wide, float thick, uint color, bool hasStar)
    {
        const float cover = 0.35f;
        float deep = wide * 0.72f, middle = thick / 2;
        var book = new Mesh()
            .Add(kit.Box(wide - 0.6f, thick - cover, deep - 0.8f, 0).Paint(Palette.Thread, Finish.Paper), new(0, middle, 0))
            .Add(kit.Box(0.6f, thick, deep, 0.15f).Paint(color, Finish.Paper), new(0.3f - wide / 2, middle, 0))
            .Add(kit.Box(0.1f, thick * 0.3f, wide * 0.5f, 0).Paint(Palette.Brass), new(-wide / 2, middle, 0));
        foreach (int s in (int[])[-1, 1])
            book.Add(kit.Box(wide, cover, deep, 0.1f).Paint(color, Finish.Paper), new(0, middle + s * (thick - cover) / 2, 0));
        return hasStar
            ? book.Add(kit.Plate(Outline.Star, 2.4f, 0.16f).Paint(Palette.Marigold, Finish.Paper), new(-2.6f, thick, 0), new(-90, 0, 0))
            : book;
    }

    /// <summary>Narrower and narrower: at a book that stands out far one crawls off behind the tower.</summary>
    static float Wide(int i) => 22 - i * 0.3f;
    static float Off(int i) => 1.8f * MathF.Sin(i * 1.7f);
    static float Angle(int i) => i * 67 % 50 - 25;

    public static Template<RigidBody> SnackBowl(uint color = Palette.Tomato) => Prop.Loose($"snack bowl {color:x6}", 1, Plastic, kit =>
    {
        var bowl = new Mesh().Add(kit.Turned((0, 0.2f), (3.4f, 0), (7, 5), (7.4f, 5.4f), (6.8f, 5.4f), (3.2f, 0.8f), (0, 0.7f))
            .Paint(color, Finish.Gloss));
        for (int i = 0; i < 24; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            float far = 1.15f * MathF.Sqrt(i);
            bowl.Add(kit.Finer(0.5f).Ball(1 + 0.2f * (i % 3)).Paint(i % 4 == 0 ? Palette.Mustard : Palette.Thread, Finish.Cloth),
                new(sin * far, 5.2f - far * 0.16f + i % 3 * 0.3f, cos * far));
        }
        return bowl;
    }, it => it.SolidHull("snack bowl", static kit => kit.Turned((0, 0), (3.6f, 0), (7.2f, 5.2f), (0, 6))));

    /// <summary>A hassock: round, fat, sewn from slices.</summary>
    public static Template<RigidBody> Pouf(uint a = Palette.Mustard, uint b = Palette.Cream) =>
        Prop.Loose($"pouf {a:x6} {b:x6}", 8, Cloth, kit =>
        {
            var pouf = new Mesh();
            for (int i = 0; i < 10; i++)
                pouf.Add(kit.Slice(12, 36).Stretch(1, 0.56f, 1).Paint(i % 2 == 0 ? a : b, Finish.Cloth),
                    new(0, 6.4f, 0), new(0, i * 36, 0));
            return pouf.Add(kit.Ball(1.2f).Stretch(1, 0.6f, 1).Paint(a, Finish.Cloth), new(0, 13.1f, 0));
        }, it =>
            it.SolidHull("pouf", static kit => kit.Turned((0, 0), (7, 0.2f), (11, 3), (11.9f, 6.4f), (11, 9.8f), (7, 12.2f), (0, 13))));

    /// <summary>Poker, brush and shovel, on a stand by the fire.</summary>
    public static Template<EnvironmentMaterial> FireTools() => Prop.Standing("fire tools", Metal, static kit =>
    {
        var stand = new Mesh()
            .Add(kit.Turned((0, 0), (4.6f, 0), (4.4f, 0.8f), (0.7f, 1.2f), (0.6f, 22), (0, 22.2f)).Paint(Palette.Iron, Finish.Metal))
            .Add(kit.Ball(1).Paint(Palette.Brass, Finish.Metal), new(0, 23, 0))
            .Add(kit.Rod(0.3f, new(-3.4f, 19, 0), new(3.4f, 19, 0)).Paint(Palette.Iron, Finish.Metal));
        for (int i = 0; i < 3; i++)
        {
            float x = i * 3.2f - 3.2f;
            stand.Add(kit.Rod(0.28f, new(x, 4, 1.2f), new(x, 18.6f, 1)).Paint(Palette.Brass, Finish.Metal))
                .Add(
                    i == 1
                        ? kit.Box(2.4f, 3.6f, 1.6f, 0.5f).Paint(Palette.Honey, Finish.Rug)
                        : kit.Box(i == 0 ? 0.7f : 2.8f, 3.4f, 0.5f, 0.2f).Paint(Palette.Iron, Finish.Metal),
                    new(x, 3.6f, 1.2f));
        }
        return stand;
    }, it => it.SolidBarrel(4.6f, 1).SolidRod(new(0, 1, 0), new(0, 22, 0), 0.7f).SolidBox(new(8, 16, 1.6f), new(0, 11, 1)));

    public static Template<EnvironmentMaterial> Firewood() => Prop.Standing("firewood", Wood, static kit =>
    {
        var pile = new Mesh();
        for (int row = 0; row < 4; row++)
            for (int i = 0; i < 5 - row; i++)
                pile.Add(
                    new Mesh()
                        .Add(kit.Turned((0, -8), (2.1f, -8), (2.2f, 0), (2.1f, 8), (0, 8)).Paint(Palette.Cocoa, Finish.Wood))
                        .Add(kit.Turned((1.8f, 8.05f), (0, 8.1f)).Paint(Palette.Birch)),
                    new((i - (4 - row) / 2f) * 4.3f, 2.2f + row * 3.8f, 0.5f * MathF.Sin(row + i)),
                    new(90, 0, 0));
        return pile;
    }, it => it.SolidHull("firewood", static kit =>
        kit.Box(24.4f, 15.6f, 16.4f, 0).Bend(static p => new Vector3(p.X * (p.Y > 0 ? 0.3f : 1), p.Y + 7.8f, p.Z))));

    /// <summary>Its "pendulum" stands still, unless somebody swings it about its z axis.</summary>
    public static Template<RigidBody> Metronome() => Prop.Loose("metronome", 1, Wood,
        static kit => new Mesh().Add(kit.Box(7, 12, 7, 0.5f).Bend(Tapered).Paint(Palette.Chestnut, Finish.Wood), new(0, 6, 0)),
        static it =>
        {
            it.SolidHull("metronome", static kit => kit.Box(7, 12, 7, 0).Bend(static p => Tapered(p) + new Vector3(0, 6, 0)));
            it.Add("pendulum", new(0, 2.6f, 3.1f), new(-8, 0, 9))
                .Look("metronome pendulum", static kit => new Mesh()
                    .Add(kit.Rod(0.16f, default, new(0, 10.2f, 0)).Paint(Palette.Pewter, Finish.Metal))
                    .Add(kit.Box(1.1f, 1.4f, 0.5f, 0.2f).Paint(Palette.Brass, Finish.Metal), new(0, 6.4f, 0.1f)));
        });

    static Vector3 Tapered(Vector3 p) => new(p.X * (0.74f - 0.045f * p.Y), p.Y, p.Z * (0.74f - 0.045f * p.Y));

    /// <summary>A fiddle. Its strings are finer than ours, and louder.</summary>
    public static Template<RigidBody> Violin() => Prop.Loose("violin", 1.5f, Wood, static kit =>
    {
        var violin = new Mesh().Add(
            kit.Finer(1.4f).Plate(static a => 0.78f + 0.2f * MathF.Abs(MathF.Sin(a)) + 0.05f * MathF.Cos(4 * a), 8, 2.4f)
                .Stretch(0.72f, 1, 1).Paint(Palette.Honey, Finish.Wood),
            new(0, 1.3f, 0), new(-90, 0, 0));
        violin.Add(kit.Box(1.5f, 1, 14, 0.4f).Paint(Palette.Cocoa, Finish.Wood), new(0, 2.8f, -9))
            .Add(kit.Ball(1.1f).Paint(Palette.Cocoa, Finish.Wood), new(0, 2.8f, -16.6f))
            .Add(kit.Box(3, 1.6f, 0.5f, 0.2f).Paint(Palette.Birch, Finish.Wood), new(0, 3, 2));
        for (int i = 0; i < 4; i++)
            violin.Add(kit.Rod(0.06f, new(i * 0.4f - 0.6f, 3.7f, 2), new(i * 0.3f - 0.45f, 3.4f, -16))
                .Paint(Palette.Thread, Finish.Thread));
        return violin;
    }, it => it.SolidBlock(11, 2.5f, 15).SolidBox(new(1.8f, 1.8f, 10), new(0, 2.6f, -12)));

    public static Template<RigidBody> Album(uint color = Palette.Raspberry) => Prop.Loose($"album {color:x6}", 1, Paper,
        kit => new Mesh()
            .Add(kit.Box(14, 0.5f, 11, 0.2f).Paint(color, Finish.Cloth), new(0, 0.25f, 0))
            .Add(kit.Box(13, 1.2f, 10, 0.1f).Paint(Palette.Cocoa, Finish.Paper), new(0.2f, 1, 0))
            .Add(kit.Box(14, 0.5f, 11, 0.2f).Paint(color, Finish.Cloth), new(0, 1.8f, 0))
            .Add(new Mesh().Add(Decor.Framed(kit, 8, 10, Decor.Motif.Heart, Palette.Brass), scale: 0.6f), new(0, 2.1f, 0), new(-90, 0, 0)),
            it => it.SolidBlock(14, 2.1f, 11));

    /// <summary>It grows a little every evening, and one day it will be a scarf.</summary>
    public static Template<EnvironmentMaterial> Knitting(uint color = Palette.Lagoon) => Prop.Standing($"knitting {color:x6}", Cloth, kit =>
    {
        var work = new Mesh().Add(kit.Box(7, 0.8f, 16, 0.3f, (3, 1, 8))
            .Bend(static p => p with { Y = p.Y + 0.6f + 0.4f * MathF.Sin(p.Z * 0.7f), X = p.X + 0.6f * MathF.Sin(p.Z * 0.3f) })
            .Paint(color, Finish.Rug));
        foreach (int s in (int[])[-1, 1])
            work.Add(kit.Rod(0.25f, new(s * 5, 1.6f, 6), new(-s * 5, 1.9f, 9)).Paint(Palette.Birch, Finish.Wood))
                .Add(kit.Ball(0.5f).Paint(Palette.Tomato, Finish.Gloss), new(s * 5.2f, 1.6f, 6));
        return work;
    }, it => it.SolidSheet(7, 1.2f, 16));
}
