namespace Skeinvale;

/// <summary>Flags, small enough for a row of a menu. X and y count from the upper left, from 0 to 1.</summary>
static class Flags
{
    const int Width = 180, Height = 120;
    const float Aspect = Width / (float)Height;
    const uint White = 0xffffff, Red = 0xce2b37;

    static readonly PerRun<Dictionary<SystemLanguage, Texture>> painted = new(static () => []);

    /// <summary>A language without one gets the English one.</summary>
    public static Texture Of(SystemLanguage language)
    {
        if (painted.Value.TryGetValue(language, out var known)) return known;
        Func<float, float, Color> flag = language switch
        {
            SystemLanguage.German => static (_, y) => Stripe(y, 0x1a1a1a, 0xdd0000, 0xffce00),
            SystemLanguage.French => static (x, _) => Stripe(x, 0x1f3a8a, White, 0xe1000f),
            SystemLanguage.Dutch => static (_, y) => Stripe(y, 0xae1c28, White, 0x21468b),
            SystemLanguage.Russian => static (_, y) => Stripe(y, White, 0x1c57a7, 0xd52b1e),
            SystemLanguage.Polish => static (_, y) => Stripe(y, White, 0xdc143c),
            SystemLanguage.Spanish => static (_, y) => Stripe(y, 0xaa151b, 0xf1bf00, 0xf1bf00, 0xaa151b),
            SystemLanguage.Portuguese => static (x, y) => IsRound(x, y, 0.4f, 0.5f, 0.13f)
                ? Color.Hex(White)
                : IsRound(x, y, 0.4f, 0.5f, 0.25f) ? Color.Hex(0xffe000)
                : Color.Hex(x < 0.4f ? 0x006600u : 0xff0000u),
            SystemLanguage.Japanese => static (x, y) => Color.Hex(IsRound(x, y, 0.5f, 0.5f, 0.3f) ? 0xbc002du : White),
            SystemLanguage.Turkish => static (x, y) =>
                Color.Hex(IsRound(x, y, 0.34f, 0.5f, 0.25f) && !IsRound(x, y, 0.385f, 0.5f, 0.2f) || IsStar(x, y, 0.56f, 0.5f, 0.125f, 90)
                    ? White
                    : 0xe30a17u),
            SystemLanguage.ChineseSimplified => static (x, y) => Color.Hex(IsStar(x, y, 0.17f, 0.25f, 0.15f, 0)
                || IsStar(x, y, 0.34f, 0.1f, 0.05f, 20) || IsStar(x, y, 0.4f, 0.2f, 0.05f, 45)
                    || IsStar(x, y, 0.4f, 0.35f, 0.05f, 0) || IsStar(x, y, 0.34f, 0.45f, 0.05f, 20) ? 0xffde00u : 0xde2910u),
            _ => static (x, y) => Color.Hex(MathF.Abs(x - 0.5f) * Aspect < 0.1f || MathF.Abs(y - 0.5f) < 0.1f ? Red : White),
        };
        return painted.Value[language] = Texture.Paint(Width, Height, (x, y) => flag(x, 1 - y));
    }

    static Color Stripe(float at, params ReadOnlySpan<uint> colors) => Color.Hex(colors[(int)(at * colors.Length)]);

    /// <summary>Radii count in heights of the flag.</summary>
    static bool IsRound(float x, float y, float middleX, float middleY, float radius) =>
        new Vector2((x - middleX) * Aspect, y - middleY).LengthSquared() < radius * radius;

    static bool IsStar(float x, float y, float middleX, float middleY, float radius, float turn)
    {
        var at = new Vector2((x - middleX) * Aspect, y - middleY);
        float length = at.Length();
        if (length > radius) return false;
        // Folded into half a ray, its edge is one straight line.
        const float ray = MathF.Tau / 5, tip = 0.31416f;        // half the angle of a tip
        float angle = MathF.Abs(MathF.IEEERemainder(MathF.Atan2(at.X, -at.Y) - float.DegreesToRadians(turn), ray));
        return length * MathF.Sin(angle + tip) < radius * MathF.Sin(tip);
    }
}
