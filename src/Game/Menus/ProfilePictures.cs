using System.Runtime.CompilerServices;

namespace Skeinvale;

/// <summary>The woolly faces of the three profiles.</summary>
public static class ProfilePictures
{
    const int Size = 256;

    static readonly PerRun<Dictionary<(int, bool), Task<Texture>>> painted = new(static () => []);

    /// <summary>With arachnophobia it is a ball of wool without a face. Null for any other number than 1 to 3.</summary>
    public static Texture? Of(int profile, bool arachnophobia) =>
        profile is < 1 or > ProfileController.Count ? null : Begin(profile, arachnophobia).Result;

    /// <summary>Paints them aside, so that the pages that show them open at once.</summary>
    public static void Prepare()
    {
        for (int profile = 1; profile <= ProfileController.Count; profile++)
            foreach (bool isCalm in (ReadOnlySpan<bool>)[false, true]) Begin(profile, isCalm);
    }

    static Task<Texture> Begin(int profile, bool arachnophobia)
    {
        if (painted.Value.TryGetValue((profile, arachnophobia), out var known)) return known;
        var wool = MenuLook.PlayerColor(profile - 1);
        return painted.Value[(profile, arachnophobia)] = Task.Run(() =>
            Texture.Paint(Size, Size, (x, y) => Paint(new Vector2(x * 2 - 1, y * 2 - 1), wool, !arachnophobia)));
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]      // the first picture of all waits for a face
    static Color Paint(Vector2 at, Color wool, bool hasFace)
    {
        float angle = MathF.Atan2(at.Y, at.X), distance = at.Length();
        float tufts = 0.88f + 0.035f * MathF.Sin(angle * 26);
        var color = Color.Mix(wool, Color.Hex(Palette.Plum), 0.12f + 0.2f * Math.Clamp(-at.Y * 0.6f + 0.2f, 0, 1));
        color = Over(color, Color.Mix(wool, Color.White, 0.12f), distance - 0.7f);
        if (hasFace)
        {
            var side = new Vector2(MathF.Abs(at.X), at.Y);
            color = Over(color, Color.Hex(Palette.Coral) with { A = 0.55f }, Vector2.Distance(side, new Vector2(0.52f, -0.2f)) - 0.12f);
            color = Over(color, Color.Hex(Palette.Thread), Vector2.Distance(side, new Vector2(0.27f, 0.12f)) - 0.23f);
            color = Over(color, Color.Hex(Palette.Plum), Vector2.Distance(side, new Vector2(0.24f, 0.09f)) - 0.15f);
            color = Over(color, Color.White, Vector2.Distance(side, new Vector2(0.29f, 0.16f)) - 0.05f);
            float smile = MathF.Abs(Vector2.Distance(at, new Vector2(0, -0.2f)) - 0.16f) - 0.022f;
            color = Over(color, Color.Hex(Palette.Plum), MathF.Max(smile, at.Y + 0.22f));
        }
        else
            for (int i = -2; i <= 2; i++)
                color = Over(color, Color.Hex(Palette.Plum) with { A = 0.35f },
                    MathF.Abs(at.Y * 0.8f + at.X * 0.6f - i * 0.3f - 0.25f * MathF.Cos(at.X * 2)) - 0.02f);
        return color with { A = Math.Clamp((tufts - distance) * Size / 4, 0, 1) };
    }

    /// <summary>Lays a shape over the colour, soft for a pixel at its edge; the distance is negative inside.</summary>
    static Color Over(Color below, Color shape, float distance) =>
        Color.Mix(below, shape with { A = 1 }, shape.A * Math.Clamp(0.5f - distance * Size / 2, 0, 1));
}
