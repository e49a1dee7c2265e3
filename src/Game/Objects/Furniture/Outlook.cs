namespace Skeinvale;

/// <summary>
/// What is seen through a window. Sky, trees and ground reach up to the house on all sides: whoever hangs at the pane looks along its wall,
/// and straight down. All of it gives its own light. The origin is the middle of the far end.
/// </summary>
static class Outlook
{
    const float Wall = 4.1f;        // what begins behind it never shows in the room
    const float Ground = -0.4f;     // of the height

    /// <param name="size">Z is how far the window is from the far end.</param>
    /// <param name="light">Of the sky, and of the ground.</param>
    public static Mesh Build(MeshKit kit, Vector3 size, uint high, uint low, uint ground, (float Sky, float Ground) light)
    {
        Color top = Color.Hex(high), bottom = Color.Hex(low);
        float deep = size.Z - Wall;
        var outside = new Mesh().Add(Sky(size.X, 1, size.Y));
        foreach (int s in (int[])[-1, 1]) outside.Add(Sky(1, deep, size.Y), new(s * size.X / 2, 0, deep / 2));
        outside.Add(kit.Box(size.X, 1, deep, 0).Glow(high, light.Sky), new(0, size.Y / 2, deep / 2))
            .Add(kit.Box(size.X, 1, deep, 0).Glow(ground, light.Ground), new(0, Ground * size.Y, deep / 2));
        // From above, bare ground would look like a board.
        const int rows = 4, hills = 9;
        for (int i = 0; i < rows * hills; i++)
        {
            float radius = deep / rows * (0.3f + 0.15f * MathF.Sin(i * 2.1f));
            outside.Add(kit.Finer(0.3f).Ball(radius).Stretch(1.5f, 0.3f, 1).Glow(ground, light.Ground * (0.92f + 0.06f * (i % 4))),
                new(((i / rows + 0.5f + 0.3f * MathF.Sin(i * 1.7f)) / hills - 0.5f) * size.X, Ground * size.Y,
                    (i % rows + 0.5f) / rows * deep));
        }
        return outside;

        Mesh Sky(float x, float z, float y) => kit.Box(x, y, z, 0, (1, 8, 1))
            .Glow(p => Color.Mix(bottom, top, Math.Clamp(p.Y / y * 1.5f + 0.45f, 0, 1)), light.Sky);
    }

    /// <summary>Round ones, along the far end and both sides.</summary>
    public static Mesh AddTrees(this Mesh outside, MeshKit kit, Vector3 size, uint color, Random chance)
    {
        const int ahead = 14;
        for (int i = 0; i < ahead; i++)
        {
            float radius = Radius();
            Plant(i, radius, new((i / (ahead - 1f) - 0.5f) * size.X, 0, 5 + i % 3));
        }
        foreach (int s in (int[])[-1, 1])
        {
            float z = size.Z - Wall;
            for (int i = 0; z > 0; i++)
            {
                float radius = MathF.Min(Radius(), z);
                Plant(i, radius, new(s * (size.X / 2 - 5 - i % 3), 0, z - radius));
                z -= 1.2f * radius + 4;
            }
        }
        return outside;

        float Radius() => size.Y * (0.12f + 0.1f * chance.NextSingle());
        void Plant(int i, float radius, Vector3 at) => outside.Add(kit.Finer(0.3f).Ball(radius).Glow(color, 0.34f + 0.06f * (i % 3)),
            at with { Y = radius * 0.4f - size.Y * 0.33f });
    }
}
