using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>The sheet of music over the keys. Whoever pulls at it has a lesson.</summary>
static class SheetMusic
{
    const float Wide = 15, High = 11;

    /// <summary>How high each note of the lesson's beginning stands, and how long it is.</summary>
    static readonly (int Step, int Length)[][] lines =
    [
        [(0, 2), (1, 2), (2, 2), (0, 2), (0, 2), (1, 2), (2, 2), (0, 2)],
        [(2, 2), (3, 2), (4, 4), (2, 2), (3, 2), (4, 4)],
        [(4, 1), (5, 1), (4, 1), (3, 1), (2, 2), (0, 2)],
    ];

    /// <summary>It stands on its lower edge, facing +z.</summary>
    public static Template<MovableObject> In() => new("sheet of music", static it =>
    {
        it.Look("sheet of music", Draw).MadeOf(Paper).SolidBox(new(Wide, High, 0.4f), new(0, High / 2, 0));
        it.MakeMovable(1).IsKinematic = true;
        return it.Get<MovableObject>()!;
    });

    static Mesh Draw(MeshKit kit)
    {
        const float between = 0.42f, first = 8.6f, apart = 3.3f;
        var sheet = new Mesh().Add(kit.Box(Wide, High, 0.3f, 0.08f).Paint(Palette.Thread, Finish.Paper), new(0, High / 2, 0));
        for (int line = 0; line < lines.Length; line++)
        {
            float low = first - line * apart, step = (Wide - 3.4f) / lines[line].Length, x = 1.7f - Wide / 2 + step / 2;
            for (int i = 0; i < 5; i++)
                sheet.Add(kit.Box(Wide - 2, 0.05f, 0.06f, 0).Paint(Palette.Pewter), new(0, low + i * between, 0.16f));
            foreach (var (height, length) in lines[line])
            {
                // In the colours of the lesson's lights. Low notes are on the left of whoever looks, and that is +x.
                var head = new Vector3(-x, low - between / 2 + height * between / 2, 0.2f);
                sheet.Add(
                    kit.Finer(0.7f).Ball(0.42f).Stretch(1.2f, 0.9f, 0.3f)
                        .Paint(length switch { 4 => Palette.Tomato, 2 => Palette.Marigold, _ => Palette.Leaf }),
                    head);
                sheet.Add(kit.Box(0.1f, 1.7f, 0.06f, 0).Paint(Palette.Plum), head + new Vector3(-0.42f, 0.85f, 0));
                x += step;
            }
        }
        return sheet;
    }
}
