namespace Skeinvale.Engine;

/// <summary>Outlines for plates: the distance from the middle for each angle (radians, 0 is right, counter-clockwise).</summary>
public static class Outline
{
    public static float Circle(float angle) => 1;

    public static float Star(float angle)
    {
        const float point = MathF.Tau / 5;
        float beside = MathF.Abs((angle - MathF.PI / 10 + 4 * MathF.Tau) % point / (point / 2) - 1);
        return 0.62f + 0.38f * beside * beside * (3 - 2 * beside);
    }

    public static float Heart(float angle)
    {
        // The heart is where (x² + y² - 1)³ = x² y³; along one direction that is crossed once.
        var (sin, cos) = MathF.SinCos(angle);
        float inside = 0, outside = 2;
        for (int i = 0; i < 22; i++)
        {
            float r = (inside + outside) / 2, q = r * r - 1;
            if (q * q * q < r * r * cos * cos * r * r * r * sin * sin * sin) inside = r;
            else outside = r;
        }
        return inside * 0.82f;
    }

    public static float Flower(float angle) => 0.8f + 0.2f * MathF.Cos(angle * 5);

    /// <summary>A square or a triangle with soft corners.</summary>
    public static Func<float, float> Corners(int count) => angle =>
    {
        float side = MathF.Tau / count, from = (angle - MathF.PI / 2 + 4 * MathF.Tau) % side - side / 2;
        return MathF.Min(1, 1.12f * MathF.Cos(side / 2) / MathF.Cos(from));
    };
}
