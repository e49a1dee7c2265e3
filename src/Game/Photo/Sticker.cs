using System.Globalization;
using static Skeinvale.Engine.FeltPiece;
using static Skeinvale.Palette;

namespace Skeinvale;

/// <summary>A felt picture to stick on a photo.</summary>
public sealed class Sticker(uint cloth, params FeltPiece[] pieces)
{
    const int Size = 300;       // pixels
    const uint Sky = 0x8FC1DB, Night = 0x46508C, Snow = 0xF7F4EE, Ink = 0x4A3346, White = Palette.Thread;

    /// <summary>The text on it, in the player's language, and where that stands.</summary>
    (string Key, uint Color, Vector4 Room)? word;
    string sewnIn = "";
    Task<Texture>? picture;

    public Texture Picture
    {
        get
        {
            Sew();
            return picture!.Result;
        }
    }

    /// <summary>Begins with it, so that nobody has to wait later. In another language there is another word on it.</summary>
    public void Sew()
    {
        string language = word == null ? "" : Texts.Language;
        if (picture != null && sewnIn == language) return;
        sewnIn = language;
        picture = Felt.Sew(Size, cloth, word is var (key, color, room) ? [.. pieces, Word(Texts.Get(key), language, color, room)] : pieces);
    }

    public static Sticker[] All() =>
    [
        new(White, new FeltPiece("M50 88 C8 60 4 34 16 21 C28 9 44 14 50 29 C56 14 72 9 84 21 C96 34 92 60 50 88 Z", Tomato, Petal)),
        Saying("Photo_Plop", Raspberry, Cloud(Snow, Petal)),
        new(White,
            new FeltPiece("M14 76 L8 30 L30 48 L50 16 L70 48 L92 30 L86 76 Z", Marigold, Cream),
            new(Disc(50, 60, 7), Raspberry), new(Disc(27, 62, 5), Lagoon), new(Disc(73, 62, 5), Lagoon),
            new(Disc(8, 28, 5), Coral), new(Disc(50, 14, 6), Coral), new(Disc(92, 28, 5), Coral)),
        new(White, new(Disc(50, 50, 40), Lagoon),
            new FeltPiece(Disc(50, 50, 30), 0x4DB9B2, Cream),
            new(Disc(40, 40, 5), Plum), new(Disc(60, 40, 5), Plum), new(Disc(40, 60, 5), Plum), new(Disc(60, 60, 5), Plum),
            Yarn("M40 40 L60 60 M60 40 L40 60", Cream, 3)),
        new(White,
            new FeltPiece(Star(50, 52, 44, 21, 5), Marigold, Cream),
            new(Disc(41, 50, 3), Ink), new(Disc(59, 50, 3), Ink), Yarn("M43 60 Q50 67 57 60", Ink, 2.2f)),
        new(White, new(Petals(50, 50, 24, 17, 6), Petal), new FeltPiece(Disc(50, 50, 15), Marigold, Chestnut)),
        Saying("Photo_Wow", White, new FeltPiece(Star(50, 50, 47, 36, 12), Iris, Petal)),
        new(White,
            new FeltPiece("M50 52 C30 22 8 22 8 34 L8 70 C8 82 30 80 50 54 Z", Raspberry, Petal),
            new FeltPiece("M50 52 C70 22 92 22 92 34 L92 70 C92 82 70 80 50 54 Z", Raspberry, Petal),
            new(Disc(50, 53, 11), Tomato)),
        new(White,
            new("M8 80 A42 42 0 0 1 92 80 L79 80 A29 29 0 0 0 21 80 Z", Coral),
            new("M19 80 A31 31 0 0 1 81 80 L70 80 A20 20 0 0 0 30 80 Z", Marigold),
            new("M30 80 A20 20 0 0 1 70 80 L60 80 A10 10 0 0 0 40 80 Z", Lagoon),
            new FeltPiece("M4 84 A10 10 0 0 1 12 70 A12 12 0 0 1 34 72 A9 9 0 0 1 36 88 L12 88 Z", Snow, Sky),
            new FeltPiece("M64 88 A9 9 0 0 1 66 72 A12 12 0 0 1 88 70 A10 10 0 0 1 92 88 Z", Snow, Sky)),
        new(White, new(Star(50, 50, 46, 33, 12), Marigold),
            new FeltPiece(Disc(50, 50, 29), Mustard, Cream),
            new(Disc(41, 46, 3), Ink), new(Disc(59, 46, 3), Ink), new(Disc(34, 55, 4.5f), Coral), new(Disc(66, 55, 4.5f), Coral),
            Yarn("M42 56 Q50 64 58 56", Ink, 2.2f)),
        new(Cream,
            new FeltPiece("M62 10 A42 42 0 1 0 90 66 A34 34 0 0 1 62 10 Z", Night, Marigold),
            new(Star(74, 32, 10, 4.5f, 5), Marigold),
            Yarn("M34 54 Q39 58 44 54 M42 68 Q47 71 51 67", White, 2)),
        Saying("Photo_Sleepy", Night, Cloud(Sky, Snow)),
        new(White,
            new("M36 52 L64 52 L68 84 Q50 94 32 84 Z", Cream),
            new FeltPiece("M6 54 C6 20 32 8 50 8 C68 8 94 20 94 54 Q50 66 6 54 Z", Tomato, Petal),
            new(Disc(32, 32, 7), Snow), new(Disc(60, 24, 6), Snow), new(Disc(74, 42, 6), Snow), new(Disc(48, 46, 5), Snow)),
        new(White,
            new("M50 12 C34 12 34 26 36 30 L64 30 C66 26 66 12 50 12 Z", Plum),
            new FeltPiece(Disc(50, 57, 33), Tomato), Yarn("M50 25 L50 89", Plum, 3), new(Disc(34, 46, 6), Plum),
            new(Disc(66, 46, 6), Plum), new(Disc(36, 68, 6), Plum), new(Disc(64, 68, 6), Plum), new(Disc(43, 20, 2.6f), Snow),
            new(Disc(57, 20, 2.6f), Snow)),
        new(White,
            new FeltPiece("M48 46 C40 10 6 8 8 32 C9 48 30 54 48 52 Z", Iris, Petal),
            new FeltPiece("M52 46 C60 10 94 8 92 32 C91 48 70 54 52 52 Z", Iris, Petal),
            new("M48 52 C30 54 16 62 22 78 C28 92 46 80 49 58 Z", Coral),
            new("M52 52 C70 54 84 62 78 78 C72 92 54 80 51 58 Z", Coral),
            new("M50 34 Q55 36 54 56 Q53 76 50 80 Q47 76 46 56 Q45 36 50 34 Z", Plum),
            Yarn("M49 34 Q46 22 38 20 M51 34 Q54 22 62 20", Plum, 2)),
        new(White, new("M24 52 L76 52 L68 90 L32 90 Z", Honey),
            Yarn("M36 56 L40 86 M50 56 L50 86 M64 56 L60 86", Chestnut, 1.8f),
            new FeltPiece("M16 54 A14 14 0 0 1 24 32 A26 24 0 0 1 76 32 A14 14 0 0 1 84 54 Q50 62 16 54 Z", Petal, Raspberry),
            new(Disc(50, 13, 8), Tomato),
            Yarn("M34 36 L38 40 M58 28 L62 26 M66 42 L70 40 M46 42 L49 46", Lagoon, 2.6f)),
        new(White, new("M78 40 L96 44 L80 54 Z", Coral),
            new FeltPiece("M84 36 A18 18 0 1 0 50 46 Q44 54 26 48 Q14 46 6 36 Q4 86 46 86 Q84 86 78 58 Q76 50 80 46 Q84 42 84 36 Z",
                Marigold, Honey),
            new(Disc(69, 33, 3.4f), Ink),
            new("M28 62 Q46 52 58 62 Q50 78 36 74 Z", Mustard)),
        new(White, new FeltPiece(Disc(50, 50, 38), Coral),
            Yarn("M18 32 Q52 36 68 84 M30 18 Q70 30 82 68 M14 50 Q38 52 52 88 M48 12 Q78 22 88 50", Petal, 3),
            Yarn("M22 76 Q48 70 78 24 M14 62 Q42 50 64 15 M36 86 Q66 74 87 40", Tomato, 3)),
        new(White,
            Yarn(
                "M34 50 Q14 30 10 52 M32 58 Q10 52 10 74 M36 66 Q18 70 20 88 M66 50 Q86 30 90 52 M68 58 Q90 52 90 74 M64 66 Q82 70 80 88",
                Plum, 4),
            new FeltPiece(Disc(50, 56, 25), 0x7A5A86, Petal),
            new(Disc(40, 50, 9), Snow), new(Disc(60, 50, 9), Snow), new(Disc(42, 51, 4.4f), Ink), new(Disc(58, 51, 4.4f), Ink),
            Yarn("M44 66 Q50 71 56 66", White, 2)),
        new(Cream,
            new FeltPiece("M18 90 L18 44 A32 34 0 0 1 82 44 L82 90 L71 80 L60 90 L50 80 L40 90 L29 80 Z", Snow, Dusk),
            new(Disc(39, 44, 5), Ink), new(Disc(61, 44, 5), Ink),
            new("M44 58 A6 7 0 1 0 56 58 A6 7 0 1 0 44 58 Z", Raspberry)),
        new(White,
            new FeltPiece("M50 8 C88 24 92 62 52 86 C8 64 14 24 50 8 Z", Leaf, Mint),
            Yarn("M51 18 L51 96 M51 38 L68 28 M51 52 L34 40 M51 66 L70 52 M51 74 L36 64", Mint, 2.4f)),
        new(Snow,
            Yarn(
                "M50 8 L50 92 M14 29 L86 71 M14 71 L86 29 M40 14 L50 24 L60 14 M40 86 L50 76 L60 86 M13 42 L27 37 L24 23 "
                + "M87 58 L73 63 L76 77 M13 58 L27 63 L24 77 M87 42 L73 37 L76 23",
                Sky, 5)),
        new(Snow,
            new FeltPiece(
                "M50 54 C42 40 24 40 20 54 C16 64 8 62 4 56 C6 78 40 80 50 62 C60 80 94 78 96 56 C92 62 84 64 80 54 C76 40 58 40 50 54 Z",
                Cocoa)),
        new(Snow, Yarn("M44 47 Q50 42 56 47", Raspberry, 5),
            new FeltPiece(Disc(26, 50, 22), Raspberry, Petal),
            new FeltPiece(Disc(74, 50, 22), Raspberry, Petal),
            new(Disc(26, 50, 14), Plum), new(Disc(74, 50, 14), Plum),
            Yarn("M18 48 L24 42 M66 48 L72 42", Snow, 2.4f)),
    ];

    static Sticker Saying(string key, uint color, FeltPiece below) => new(White, below) { word = (key, color, new(17, 30, 66, 34)) };

    static FeltPiece Cloud(uint color, uint seam) => new(
        "M22 78 A19 19 0 0 1 12 44 A20 20 0 0 1 34 20 A24 22 0 0 1 72 20 A20 20 0 0 1 90 46 A18 18 0 0 1 76 78 L44 78 L28 94 L30 78 Z",
        color, seam);

    static string Disc(float x, float y, float radius) =>
        Path($"M{x - radius} {y} a{radius} {radius} 0 1 0 {2 * radius} 0 a{radius} {radius} 0 1 0 {-2 * radius} 0 Z");

    static string Star(float x, float y, float radius, float inner, int points)
    {
        var path = "";
        for (int i = 0; i < 2 * points; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / points);
            float r = i % 2 == 0 ? radius : inner;
            path += Path($"{(i == 0 ? 'M' : 'L')}{x + r * sin} {y - r * cos} ");
        }
        return path + "Z";
    }

    static string Petals(float x, float y, float away, float radius, int petals)
    {
        var path = "";
        for (int i = 0; i < petals; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / petals);
            path += Disc(x + away * sin, y + away * cos, radius);
        }
        return path;
    }

    static string Path(FormattableString text) => text.ToString(CultureInfo.InvariantCulture);
}
