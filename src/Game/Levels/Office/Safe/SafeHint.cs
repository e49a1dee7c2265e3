using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>A note with two of the safe's six digits, each in its place. It can be carried there and hung up.</summary>
public sealed class SafeHint : Component
{
    const float Wide = 10.4f, High = 4.2f, Thick = 0.3f, Apart = 1.58f, Line = 0.26f;

    /// <summary>Which of the seven strokes each digit has: from the top clockwise, and last the middle.</summary>
    static readonly byte[] strokes =
    [
        0b0111111, 0b0000110, 0b1011011, 0b1001111, 0b1100110, 0b1101101, 0b1111101, 0b0000111, 0b1111111, 0b1101111
    ];

    /// <summary>On both sides: whoever knocks it down may find it lying on its face.</summary>
    public MeshRenderer[] hintTexts = [];

    public string Hint { get; private set; } = "";

    public void SetHint(string hint)
    {
        Hint = hint;
        foreach (var text in hintTexts) text.Model = Models.Get($"hint {hint}", kit => Written(kit, hint));
    }

    /// <summary>It lies on its back; seen from above it can be read from where +z is.</summary>
    public static Template<SafeHint> In(uint color) => new($"safe hint {color:x6}", it =>
    {
        it.Look($"safe hint {color:x6}", kit => new Mesh()
            .Add(kit.Box(Wide, Thick, High, 0.1f).Paint(color, Finish.Paper))
            .Add(kit.Box(Wide - 0.7f, Thick + 0.06f, High - 0.7f, 0).Paint(Palette.Thread, Finish.Paper))
            .Add(kit.Ball(0.45f).Paint(Palette.Tomato, Finish.Gloss), new(0, Thick / 2 + 0.1f, 0.3f - High / 2))).MadeOf(Paper)
                .SolidBox(new(Wide, 0.4f, High));
        it.MakeMovable(0.3f);
        it.Add<FallenThing>();
        MeshRenderer[] texts =
        [
            it.Add("hint", new(0, Thick / 2 + 0.04f, 0.15f)).Add<MeshRenderer>(),
            it.Add("hint behind", new(0, -Thick / 2 - 0.04f, 0.15f), new(0, 0, 180)).Add<MeshRenderer>(),
        ];
        return it.Add<SafeHint>(note => note.hintTexts = texts);
    });

    static Mesh Written(MeshKit kit, string hint)
    {
        const float half = 0.5f, tall = 0.95f;
        var line = new Mesh();
        for (int i = 0; i < hint.Length; i++)
        {
            float x = ((hint.Length - 1) / 2f - i) * Apart;
            // Upside down a 6 would be a 9, and the first place the last.
            Stroke(x, -tall - 0.45f, 1, 0, Palette.Dusk);
            if (hint[i] is < '0' or > '9') continue;
            int digit = strokes[hint[i] - '0'];
            (float X, float Y, bool IsUpright)[] places =
            [
                (0, tall, false), (-half, tall / 2, true), (-half, -tall / 2, true), (0, -tall, false), (half, -tall / 2, true),
                (half, tall / 2, true), (0, 0, false)
            ];
            for (int k = 0; k < places.Length; k++)
                if ((digit >> k & 1) != 0)
                    Stroke(x + places[k].X, places[k].Y, places[k].IsUpright ? 0 : 1, places[k].IsUpright ? tall : 0, Palette.Plum);
        }
        return line;

        void Stroke(float x, float y, float wide, float high, uint color) =>
            line.Add(kit.Box(wide + Line, 0.08f, high + Line, 0.03f).Paint(color, Finish.Thread), new(x, 0, -y));
    }
}
