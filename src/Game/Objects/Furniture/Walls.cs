using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>Walls with more than one opening, and what dresses a wall from its foot to its ceiling.</summary>
public static class Walls
{
    const float Thick = 3;

    /// <summary>
    /// As <see cref="Shell.Wall"/>, with doors and windows in it, from left to right. Their places count from the middle of the wall's
    /// foot.
    /// </summary>
    public static Template<EnvironmentMaterial> WithOpenings(float width, float height, (Vector2 Middle, Vector2 Size)[] openings,
        uint color = Palette.Cream, Finish finish = Finish.Wallpaper)
    {
        var pieces = new List<(Vector3 Size, Vector3 At)>();
        float from = -width / 2;
        foreach (var (middle, size) in openings)
        {
            float left = middle.X - size.X / 2, right = middle.X + size.X / 2;
            Piece(from, left, 0, height);
            Piece(left, right, 0, middle.Y - size.Y / 2);
            Piece(left, right, middle.Y + size.Y / 2, height);
            from = right;
        }
        Piece(from, width / 2, 0, height);
        return Prop.Side($"wall {width} {height} {string.Join(' ', openings)} {color:x6} {finish}", Stone, kit =>
        {
            var wall = new Mesh();
            foreach (var (size, at) in pieces) wall.Add(kit.Box(size.X, size.Y, size.Z, 0), at);
            wall.Paint(color, finish);
            // Wallpaper ends at a corner; cut across it would show its stripes like a bar code.
            const float lining = 0.2f;
            foreach (var (middle, size) in openings)
            {
                foreach (int s in (int[])[-1, 1])
                    wall.Add(kit.Box(lining, size.Y, Thick, 0).Paint(Palette.Cream),
                        new(middle.X + s * (size.X - lining) / 2, middle.Y, -Thick / 2));
                wall.Add(kit.Box(size.X, lining, Thick, 0).Paint(Palette.Cream),
                    new(middle.X, middle.Y + (size.Y - lining) / 2, -Thick / 2));
            }
            return wall;
        }, it => { foreach (var (size, at) in pieces) it.SolidBox(size, at); });

        void Piece(float left, float right, float low, float high)
        {
            if (right - left > 0.01f && high - low > 0.01f)
                pieces.Add((new(right - left, high - low, Thick), new((left + right) / 2, (low + high) / 2, -Thick / 2)));
        }
    }

    /// <summary>Wooden panels along the foot of a wall, with a rail on top that is wide enough to walk on.</summary>
    public static Template<EnvironmentMaterial> Panelling(float length, float height = 34, uint color = Palette.Thread) =>
        Prop.Side($"panelling {length} {height} {color:x6}", Wood, kit =>
        {
            const float skirting = 5, rail = 1.6f;
            int count = Math.Max(1, (int)MathF.Round(length / 21));
            float wide = length / count, high = height - skirting - rail;
            var panelling = new Mesh().Add(kit.Box(length, high, 0.8f, 0).Paint(color), new(0, skirting + high / 2, 0.4f));
            bool hasFields = wide > 9;      // beside a door there is no room for any
            for (int i = 0; i < count && hasFields; i++)
            {
                var at = new Vector3((i + 0.5f) * wide - length / 2, skirting + high / 2, 0.8f);
                panelling.Add(kit.Box(wide - 4, high - 4, 0.9f, 0.4f).Paint(color), at)
                    .Add(kit.Box(wide - 7.4f, high - 7.4f, 1.5f, 0.7f).Paint(color), at);
            }
            panelling.Add(kit.Box(length, skirting, 1.7f, 0.5f).Paint(color), new(0, skirting / 2, 0.85f));
            return panelling.Add(kit.Box(length, rail, 3, 0.6f).Paint(color), new(0, height - rail / 2, 1.5f))
                .Add(kit.Box(length, 1.2f, 1.8f, 0.5f).Paint(color), new(0, height - rail - 0.5f, 0.9f));
        }, it => it.SolidBox(new(length, height - 1, 1.4f), new(0, (height - 1) / 2, 0.7f))
            .SolidBox(new(length, 1.6f, 3), new(0, height - 0.8f, 1.5f)));

    /// <summary>A narrow shelf high up that runs round the room: plates stand there, and whoever got that far.</summary>
    public static Template<EnvironmentMaterial> Ledge(float length, float depth = 5, uint color = Palette.Thread)
    {
        int brackets = Math.Max(2, (int)(length / 30));
        return Prop.Standing($"ledge {length} {depth} {color:x6}", Wood, kit =>
        {
            var ledge = new Mesh()
                .Add(kit.Box(length, 1.1f, depth, 0.4f).Paint(color), new(0, -0.55f, depth / 2))
                .Add(kit.Box(length, 0.9f, 0.7f, 0.3f).Paint(color), new(0, 0.3f, depth - 0.4f));
            for (int i = 0; i < brackets; i++)
                ledge.Add(
                    kit.Sweep(t => 0.8f - 0.3f * t, new(0, -4.6f, 0.4f), new(0, -3.4f, 1.8f), new(0, -1.2f, depth - 1.2f)).Paint(color),
                    new((i + 0.5f) * length / brackets - length / 2, 0, 0));
            return ledge;
        }, it =>
        {
            it.SolidBox(new(length, 1.1f, depth), new(0, -0.55f, depth / 2)).SolidBox(new(length, 1.6f, 0.6f), new(0, 0, depth - 0.4f));
            for (int i = 0; i < brackets; i++)
                it.SolidRod(new((i + 0.5f) * length / brackets - length / 2, -4.2f, 0.7f),
                    new((i + 0.5f) * length / brackets - length / 2, -1.2f, depth - 1.8f), 0.6f);
        });
    }
}
