/*
 * Turns short texts into raised strokes that fit the keyboard key's cap. On asks Write for one
 * mesh of the text and places it twice, on the top and on the leaning front. Write looks up widths
 * and strokes in Letter, whose points are flat, and sweeps a thin tube along each stroke.
 */
using static Skeinvale.Tailoring;

namespace Skeinvale;

/// <summary>What keys say, written in strokes on their tops, and on their fronts for whoever meets the spider.</summary>
static class KeyLabels
{
    /// <summary>
    /// The order is that of the key's slider, which counts these from 1 and has its upper end
    /// written as a number.
    /// </summary>
    public static readonly string[] Texts = ["Esc", "Ctrl", "Alt", "Del", "F4", "F", "?", "!", "Any"];

    const float Widest = 4.4f;      // of a text on a cap 6 wide

    public static Mesh On(MeshKit kit, string text)
    {
        // One mesh serves both places, so it is written flat round the origin and moved, turned
        // and shrunk to 0.85 for the front only afterwards.
        var letters = Write(kit, text);
        // The front leans back.
        return new Mesh().Add(letters, new(0, 2.98f, -0.3f)).Add(letters, new(0, 1.75f, 2.45f), new(-108.5f, 0, 180), 0.85f);
    }

    static Mesh Write(MeshKit kit, string text)
    {
        // One or two letters are written at 1.5, longer texts at 1.05, unless that would pass
        // Widest. "Ctrl" is 3.25 wide, and 4.4 / 3.25 = 1.35, so it keeps 1.05. An empty text
        // divides by zero, but Min still picks 1.5 and no letter follows.
        float wide = text.Sum(static letter => Letter(letter).Wide),
            size = MathF.Min(text.Length < 3 ? 1.5f : 1.05f, Widest / wide),
            pen = -wide / 2;
        var letters = new Mesh();
        foreach (char letter in text)
        {
            // Letter has no failing case: "!" has no arm of its own and takes the last one, as a
            // character without strokes would.
            var (own, strokes) = Letter(letter);
            // pen and middle are in letter units, and size is applied to the points at the end.
            // For "F4", 2.4 wide, the middles are -0.6 and 0.6, which become -0.9 and 0.9.
            float middle = pen + own / 2;
            foreach (var stroke in strokes)
                letters.Add(kit.Finer(1.2f).Sweep(0.14f, Array.ConvertAll(stroke, p => new Vector3((p.X + middle) * size, 0, p.Y * size)))
                    .Stretch(1, 0.5f, 1).Paint(Dyed));
            pen += own;
        }
        return letters;
    }

    /// <summary>Seen from behind the spider: x to the right, y ahead.</summary>
    static (float Wide, Vector2[][] Strokes) Letter(char letter) => letter switch
    {
        'E' => (1.25f, [[new(0.45f, 0.7f), new(-0.4f, 0.7f), new(-0.4f, -0.6f), new(0.45f, -0.6f)], [new(-0.4f, 0.05f), new(0.3f, 0.05f)]]),
        'F' => (1.2f, [[new(0.45f, 0.7f), new(-0.4f, 0.7f), new(-0.4f, -0.6f)], [new(-0.4f, 0.05f), new(0.3f, 0.05f)]]),
        'C' => (1.25f, [
            [new(0.45f, 0.45f), new(0.1f, 0.7f), new(-0.35f, 0.4f), new(-0.42f, 0.05f), new(-0.35f, -0.35f), new(0.1f, -0.6f), new(0.45f,
                -0.35f)
            ]
        ]),
        'A' => (1.25f, [[new(-0.45f, -0.6f), new(0, 0.7f), new(0.45f, -0.6f)], [new(-0.25f, -0.1f), new(0.25f, -0.1f)]]),
        'D' => (1.25f, [
            [new(-0.4f, 0.7f), new(-0.4f, -0.6f), new(0.05f, -0.6f), new(0.42f, -0.2f), new(0.42f, 0.3f), new(0.05f, 0.7f), new(-0.35f,
                0.7f)
            ]
        ]),
        's' => (1.05f, [
            [new(0.36f, 0.35f), new(-0.05f, 0.48f), new(-0.33f, 0.24f), new(0, 0), new(0.33f, -0.25f), new(0, -0.52f), new(-0.36f, -0.4f)]
        ]),
        'c' => (1.05f, [[new(0.36f, 0.33f), new(0, 0.48f), new(-0.36f, 0), new(0, -0.52f), new(0.36f, -0.37f)]]),
        'e' => (1.1f, [
            [new(-0.35f, 0), new(0.35f, 0), new(0.25f, 0.38f), new(-0.08f, 0.48f), new(-0.38f, 0.1f), new(-0.26f, -0.38f), new(0.1f,
                -0.52f),
                new(0.35f, -0.38f)
            ]
        ]),
        't' => (0.75f, [[new(0, 0.7f), new(0, -0.4f), new(0.2f, -0.55f)], [new(-0.25f, 0.32f), new(0.25f, 0.32f)]]),
        'r' => (0.75f, [[new(-0.2f, 0.42f), new(-0.2f, -0.55f)], [new(-0.2f, 0.12f), new(0, 0.38f), new(0.25f, 0.4f)]]),
        'l' => (0.5f, [[new(0, 0.75f), new(0, -0.55f)]]),
        'n' => (1.05f, [[new(-0.3f, 0.42f), new(-0.3f, -0.55f)], [new(-0.3f, 0.12f), new(0, 0.42f), new(0.3f, 0.2f), new(0.3f, -0.55f)]]),
        'y' => (1, [[new(-0.35f, 0.42f), new(0, -0.25f)], [new(0.35f, 0.42f), new(-0.15f, -0.9f)]]),
        '4' => (1.2f, [[new(0.2f, -0.6f), new(0.2f, 0.7f), new(-0.4f, -0.15f), new(0.42f, -0.15f)]]),
        '?' => (1.1f, [
            [new(-0.33f, 0.4f), new(-0.1f, 0.7f), new(0.25f, 0.65f), new(0.35f, 0.35f), new(0, 0.05f), new(0, -0.2f)],
            [new(0, -0.5f), new(0, -0.6f)]
        ]),
        _ => (0.5f, [[new(0, 0.75f), new(0, -0.15f)], [new(0, -0.5f), new(0, -0.6f)]]),
    };
}
