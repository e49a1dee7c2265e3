using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>A sewn picture of the couch: which five cushions of its back to touch, and in which order.</summary>
public static class CouchSigns
{
    const int Rows = 5;
    const float Wide = 24, High = 22, Deep = 0.6f;      // units
    const float CushionWide = 4, CushionHigh = 2.95f, Gap = 0.45f, Lowest = -7.4f;      // as large as fits: one counts beads from afar

    static readonly Vector2[] dice = [new(1, 0.75f), new(-1, -0.75f), new(1, -0.75f), new(-1, 0.75f)];

    /// <summary>It hangs by its middle on what faces +z.</summary>
    /// <param name="place">1 begins the code, 2 goes on with it, 3 ends it: as many hearts are above the couch.</param>
    /// <param name="cushions">Numbered as on the couch, from 0, in the order they are touched: as many beads are on each.</param>
    public static Template<EnvironmentMaterial> In(uint color, int place, params int[] cushions) =>
        Prop.Standing($"couch sign {color:x6} {place} {string.Join(' ', cushions)}", Cloth, kit =>
        {
            var sign = new Mesh().Add(kit.Box(Wide, High, Deep, 0.28f).Paint(Palette.Thread, Finish.Cloth), new(0, 0, Deep / 2));
            AddSeam(sign, kit, color);
            for (int i = 0; i < place; i++)
                sign.Add(kit.Finer(2).Plate(Outline.Heart, 1.6f, 0.5f).Paint(color, Finish.Cloth),
                    new(((place - 1) / 2f - i) * 4.2f, High / 2 - 2.8f, Deep));
            sign.Add(kit.Box(Rows * CushionWide, 1.2f, 0.9f, 0.4f).Paint(color, Finish.Cloth), new(0, Lowest - 2.2f, Deep));
            foreach (int s in (int[])[-1, 1])
                sign.Add(kit.Box(1.3f, 8, 1.1f, 0.5f).Paint(color, Finish.Cloth),
                    new(s * (Rows * CushionWide / 2 + 0.7f), Lowest + 0.8f, Deep));
            for (int i = 0; i < Rows * Rows; i++)
            {
                int turn = Array.IndexOf(cushions, i);
                // As on the couch: from below, and for whoever looks at it from the right.
                var middle = new Vector3((i % Rows - Rows / 2) * CushionWide, Lowest + i / Rows * CushionHigh, Deep);
                sign.Add(
                    kit.Box(CushionWide - Gap, CushionHigh - Gap, turn < 0 ? 0.5f : 0.9f, 0.24f)
                        .Paint(turn < 0 ? Palette.Honey : color, Finish.Cloth),
                    middle);
                for (int bead = 0; bead <= turn; bead++)
                    sign.Add(kit.Finer(0.6f).Ball(0.44f).Glow(Palette.Thread),
                        middle + new Vector3(turn % 2 == 0 && bead == turn ? default : dice[bead], 0.45f));
            }
            return sign;
        }, static it => it.SolidBox(new(Wide, High, Deep), new(0, 0, Deep / 2)));

    /// <summary>A running stitch all round.</summary>
    static void AddSeam(Mesh sign, MeshKit kit, uint color)
    {
        const int stitches = 14;
        const float margin = 0.45f;
        for (int i = 0; i < stitches; i++)
            foreach (int s in (int[])[-1, 1])
            {
                float share = (i + 0.5f) / stitches - 0.5f, x = share * (Wide - 2 * margin), y = share * (High - 2 * margin);
                sign.Add(kit.Rod(0.12f, new(x - 0.45f, s * (High / 2 - margin), Deep), new(x + 0.45f, s * (High / 2 - margin), Deep))
                    .Paint(color, Finish.Cloth));
                sign.Add(kit.Rod(0.12f, new(s * (Wide / 2 - margin), y - 0.45f, Deep), new(s * (Wide / 2 - margin), y + 0.45f, Deep))
                    .Paint(color, Finish.Cloth));
            }
    }
}
