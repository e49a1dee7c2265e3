using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>
/// The birthday song for whoever can't read music: each note has the colour and the shape that is on its key, and higher ones stand higher.
/// </summary>
static class TuneSheet
{
    const int FirstKey = 13;            // the C in the middle
    static readonly int[] lines = [6, 6, 7, 6];

    /// <summary>Semitones above the first key, with their signs.</summary>
    static readonly (int Step, uint Color, Func<float, float> Shape)[] notes =
    [
        (0, Palette.Tomato, Outline.Circle), (2, Palette.Marigold, Outline.Corners(3)), (4, Palette.Leaf, Outline.Corners(4)),
        (5, Palette.Lagoon, Outline.Star),
        (7, Palette.Denim, Outline.Heart), (9, Palette.Iris, Bow), (10, Palette.Petal, Outline.Corners(5)),
        (12, Palette.Raspberry, Outline.Circle),
    ];

    static float Bow(float angle) => 0.7f + 0.4f * MathF.Cos(2 * angle);

    /// <summary>Upright, facing +z; the origin is its middle.</summary>
    public static Template<EnvironmentMaterial> In() => Prop.Standing("birthday song", Paper, static kit =>
    {
        const float wide = 26, high = 10;
        var sheet = new Mesh().Add(kit.Box(wide, high, 0.2f, 0).Paint(Palette.Thread, Finish.Paper));
        int note = 0, step = 0;
        for (int line = 0; line < lines.Length; line++)
            for (int i = 0; i < lines[line]; i++)
            {
                sheet.Add(Sign(kit, step, 0.62f), new(11 - i * 3.5f, 3.4f - line * 2.45f + step * 0.05f, 0.12f));
                if (note < KidsPiano.happyBirthdayIntervals.Length) step += KidsPiano.happyBirthdayIntervals[note++];
            }
        // A cake, so that nobody wonders what it is for.
        return sheet
            .Add(kit.Box(1.7f, 1, 0.12f, 0.05f).Paint(Palette.Raspberry), new(-11.4f, -3.9f, 0.12f))
            .Add(kit.Box(1.7f, 0.3f, 0.16f, 0.05f).Paint(Palette.Petal), new(-11.4f, -3.4f, 0.13f))
            .Add(kit.Box(0.16f, 0.6f, 0.12f, 0).Paint(Palette.Lagoon), new(-11.4f, -3, 0.12f))
            .Add(kit.Finer(0.6f).Ball(0.17f).Glow(Palette.Marigold), new(-11.4f, -2.6f, 0.14f));
    }, static it => it.SolidBox(new(26, 10, 0.3f)));

    /// <summary>On every key that the song needs.</summary>
    public static void Mark(PianoKeys keys)
    {
        foreach (var (step, _, _) in notes)
        {
            var key = keys.Keys[FirstKey - 1 + step];
            AddSign(key.Object, step, key.IsBlack ? new(0, 0.63f, 4.9f) : new(0, 0.03f, 8.1f));
        }
    }

    static void AddSign(SceneObject key, int step, Vector3 at) =>
        key.Add("sign", at, new(-90, 0, 0)).Look($"note {step}", kit => new Mesh().Add(Sign(kit, step, step == 10 ? 0.75f : 1)));

    static Mesh Sign(MeshKit kit, int step, float size)
    {
        var (_, color, shape) = Array.Find(notes, note => note.Step == step);
        return new Mesh()
            .Add(kit.Plate(shape, size * 1.2f, 0.06f).Paint(Palette.Plum))
            .Add(kit.Plate(shape, size, 0.12f).Paint(color, Finish.Gloss));
    }
}
