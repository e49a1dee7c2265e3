using System.Globalization;

namespace Skeinvale.Engine;

/// <summary>A colour as people name it: sRGB, each part from 0 to 1.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static Color White => new(1, 1, 1);

    public static Color Hex(uint rgb) => new((rgb >> 16 & 255) / 255f, (rgb >> 8 & 255) / 255f, (rgb & 255) / 255f);

    /// <summary>What <see cref="Hex"/> takes.</summary>
    public int ToRgb()
    {
        static int Byte(float part) => (int)MathF.Round(Math.Clamp(part, 0, 1) * 255);
        return Byte(R) << 16 | Byte(G) << 8 | Byte(B);
    }

    /// <summary>From "#RRGGBB" or "#RRGGBBAA".</summary>
    public static Color Parse(string web)
    {
        var digits = web.AsSpan().TrimStart('#');
        uint value = uint.Parse(digits, NumberStyles.HexNumber, CultureInfo.InvariantCulture);
        return digits.Length == 8 ? Hex(value >> 8) with { A = (value & 255) / 255f } : Hex(value);
    }

    /// <summary>Hue, saturation and value, each from 0 to 1.</summary>
    public static Color FromHsv(float h, float s, float v)
    {
        float Part(float offset)
        {
            float k = (offset + h * 6) % 6;
            return v - v * s * Math.Clamp(MathF.Min(k, 4 - k), 0, 1);
        }
        return new Color(Part(5), Part(3), Part(1));
    }

    public Vector3 ToHsv()
    {
        float max = MathF.Max(R, MathF.Max(G, B)), span = max - MathF.Min(R, MathF.Min(G, B));
        if (span <= 0) return new Vector3(0, 0, max);
        float hue = max == R ? (G - B) / span : max == G ? 2 + (B - R) / span : 4 + (R - G) / span;
        return new Vector3((hue / 6 + 1) % 1, span / max, max);
    }

    public static Color Mix(Color a, Color b, float share) => (Vector4)a + ((Vector4)b - (Vector4)a) * share;

    /// <summary>As the shaders reckon with it.</summary>
    public Vector3 Linear => new(MathF.Pow(R, 2.2f), MathF.Pow(G, 2.2f), MathF.Pow(B, 2.2f));

    public static implicit operator Vector4(Color c) => new(c.R, c.G, c.B, c.A);
    public static implicit operator Color(Vector4 v) => new(v.X, v.Y, v.Z, v.W);
}
