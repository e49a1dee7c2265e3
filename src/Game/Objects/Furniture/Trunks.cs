using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>Trunks that went round the world once, and have rested ever since.</summary>
public static class Trunks
{
    /// <summary>A hill with a round top. Its slats are a ladder for whoever has eight feet.</summary>
    public static Template<EnvironmentMaterial> Steamer(float width = 46, float height = 30, float depth = 26, uint canvas = Palette.Sage)
    {
        float body = height * 0.66f, lid = height - body;
        return Prop.Standing($"steamer trunk {width} {height} {depth} {canvas:x6}", Wood, kit =>
        {
            var trunk = new Mesh().Add(kit.Box(width, body - 1, depth, 0.8f).Paint(canvas, Finish.Cloth), new(0, (body - 1) / 2 + 1, 0));
            trunk.Add(Dome(kit, width, 0, 0.8f).Paint(canvas, Finish.Cloth), new(0, body, 0));
            // Slats round the belly and over the lid.
            for (int i = 0; i < 5; i++)
                foreach (int s in (int[])[-1, 1])
                    trunk.Add(kit.Box(width - 1, 1.9f, 0.9f, 0.3f).Paint(Palette.Honey, Finish.Wood), new(0, 2.4f + i * (body - 4.6f) / 4, s * (depth / 2 + 0.15f)));
            for (int i = -3; i <= 3; i++)
            {
                float z = i * depth * 0.135f, rise = Top(z + 0.5f) - Top(z - 0.5f);
                trunk.Add(kit.Box(width - 1, 0.9f, 1.9f, 0.3f).Paint(Palette.Honey, Finish.Wood), new(0, body + Top(z) + 0.15f, z), new(float.RadiansToDegrees(-MathF.Atan(rise)), 0, 0));
            }
            // Brass at the seam and the corners, leather straps, a lock with a face.
            trunk.Add(kit.Box(width + 1, 1.5f, depth + 1, 0.4f).Paint(Palette.Brass, Finish.Metal), new(0, body, 0));
            foreach (float x in (float[])[-0.46f, -0.24f, 0.24f, 0.46f])
            {
                bool isStrap = MathF.Abs(x) < 0.3f;
                float wide = isStrap ? 2.6f : 3;
                uint color = isStrap ? Palette.Cocoa : Palette.Chestnut;
                trunk.Add(kit.Box(wide, body - 0.4f, depth + 1.7f, 0.5f).Paint(color, isStrap ? Finish.Plastic : Finish.Wood), new(x * width, body / 2, 0));
                trunk.Add(Dome(kit, wide, 0.9f, 0.5f).Paint(color, isStrap ? Finish.Plastic : Finish.Wood), new(x * width, body, 0));
                if (isStrap) trunk.Add(kit.Box(3.6f, 3, 0.8f, 0.4f).Paint(Palette.Brass, Finish.Metal), new(x * width, body - 4.5f, depth / 2 + 1.1f));
            }
            foreach (int s in (int[])[-1, 1])
            {
                foreach (int t in (int[])[-1, 1]) trunk.Add(kit.Finer(0.7f).Ball(2.4f).Paint(Palette.Brass, Finish.Metal), new(s * (width / 2 - 1), 2.2f, t * (depth / 2 - 1)));
                trunk.Add(kit.Sweep(0.9f, new(s * (width / 2 + 0.3f), body * 0.62f, -4), new(s * (width / 2 + 2.4f), body * 0.5f, -3.4f), new(s * (width / 2 + 2.4f), body * 0.5f, 3.4f), new(s * (width / 2 + 0.3f), body * 0.62f, 4)).Paint(Palette.Cocoa, Finish.Plastic));
            }
            trunk.Add(kit.Plate(Outline.Circle, 3, 1).Paint(Palette.Brass, Finish.Metal), new(0, body - 1.6f, depth / 2 + 0.9f));
            trunk.Add(kit.Ball(0.7f).Stretch(1, 1, 0.4f).Paint(Palette.Plum), new(0, body - 1.3f, depth / 2 + 1.4f)).Add(kit.Box(0.7f, 1.7f, 0.4f, 0.1f).Paint(Palette.Plum), new(0, body - 2.3f, depth / 2 + 1.3f));
            // Where it has been.
            trunk.Add(kit.Plate(Outline.Circle, 3.2f, 0.2f).Paint(Palette.Tomato, Finish.Paper), new(-width * 0.355f, body * 0.5f, depth / 2 + 0.7f), new(0, 0, 12)).Add(kit.Plate(Outline.Star, 2, 0.3f).Paint(Palette.Cream, Finish.Paper), new(-width * 0.355f, body * 0.5f, depth / 2 + 0.8f), new(0, 0, 12));
            return trunk.Add(kit.Box(6, 4.4f, 0.2f, 0).Paint(Palette.Mustard, Finish.Paper), new(width * 0.35f, body * 0.4f, depth / 2 + 0.7f), new(0, 0, -8)).Add(kit.Plate(Outline.Heart, 1.4f, 0.3f).Paint(Palette.Denim, Finish.Paper), new(width * 0.35f, body * 0.4f, depth / 2 + 0.85f), new(0, 0, -8));
        }, it => it.SolidBlock(width + 0.6f, body, depth + 0.8f).SolidHull($"trunk lid {width} {height} {depth}", kit => new Mesh().Add(Dome(kit, width + 0.6f, 0.4f, 0), new(0, body, 0))));

        // The lid's height over its middle line.
        float Top(float z) => lid * (0.3f + 0.7f * MathF.Sqrt(MathF.Max(0, 1 - 4 * z * z / (depth * depth))));

        Mesh Dome(MeshKit kit, float wide, float larger, float rounding) => kit.Box(wide, lid, depth + 2 * larger, rounding, (1, 1, 14)).Bend(p =>
            p with { Y = (p.Y / lid + 0.5f) * (Top(p.Z * depth / (depth + 2 * larger)) + larger) });
    }

    /// <summary>A doll's wardrobe for travelling, standing open like a book: clothes to the left, drawers to the right.</summary>
    public static Template<EnvironmentMaterial> Wardrobe(uint leather = Palette.Coral, uint lining = Palette.Petal)
    {
        const float wide = 10, high = 17, deep = 6, open = 24;
        return new Template<EnvironmentMaterial>($"wardrobe trunk {leather:x6} {lining:x6}", it =>
        {
            it.Layer = GameLayers.Ground;
            it.MadeOf(Wood);
            foreach (int side in (int[])[-1, 1])
            {
                var half = it.Add(side < 0 ? "clothes" : "drawers", default, new Vector3(0, side * -open, 0));
                half.Look($"wardrobe half {side} {leather:x6} {lining:x6}", kit => Half(kit, side, leather, lining));
                float x = side * (wide / 2 + 0.1f);
                half.SolidBox(new(wide, high, 0.7f), new(x, high / 2 + 0.4f, 0.4f)).SolidBox(new(wide, 0.8f, deep), new(x, 0.8f, deep / 2)).SolidBox(new(wide, 0.8f, deep), new(x, high, deep / 2))
                    .SolidBox(new(0.7f, high, deep), new(side * (wide - 0.25f), high / 2 + 0.4f, deep / 2)).SolidBox(new(0.7f, high, deep), new(side * 0.45f, high / 2 + 0.4f, deep / 2));
                if (side > 0) half.SolidBox(new(wide, high, deep - 0.4f), new(x, high / 2 + 0.4f, (deep - 0.4f) / 2));
            }
            return it.Get<EnvironmentMaterial>()!;
        });

        static Mesh Half(MeshKit kit, int side, uint leather, uint lining)
        {
            var half = new Mesh();
            float x = side * (wide / 2 + 0.1f);
            half.Add(kit.Box(wide, high, 0.7f, 0.3f).Paint(leather, Finish.Plastic), new(x, high / 2 + 0.4f, 0.35f)).Add(kit.Box(wide - 1, high - 1, 0.3f, 0).Paint(lining, Finish.Cloth), new(x, high / 2 + 0.4f, 0.75f));
            foreach (int t in (int[])[-1, 1])
            {
                half.Add(kit.Box(wide, 0.8f, deep, 0.3f).Paint(leather, Finish.Plastic), new(x, high / 2 + 0.4f + t * (high - 0.8f) / 2, deep / 2));
                half.Add(kit.Box(0.8f, high, deep, 0.3f).Paint(leather, Finish.Plastic), new(x + t * (wide - 0.8f) / 2, high / 2 + 0.4f, deep / 2));
                foreach (int s in (int[])[-1, 1]) half.Add(kit.Ball(0.85f).Paint(Palette.Brass, Finish.Metal), new(x + s * (wide - 1) / 2, high / 2 + 0.4f + t * (high - 1) / 2, deep - 0.3f));
            }
            if (side > 0)
            {
                uint[] fronts = [Palette.Mustard, Palette.Cream, Palette.Sage, Palette.Cream];
                for (int i = 0; i < 4; i++)
                {
                    float y = 1.4f + (i + 0.5f) * (high - 2) / 4, pulled = i == 2 ? 1.4f : 0;
                    half.Add(kit.Box(wide - 3.8f, (high - 2) / 4 - 0.35f, deep - 1.2f, 0.25f).Paint(fronts[i], Finish.Cloth), new(x + 1.1f, y, deep / 2 + 0.3f + pulled)).Add(kit.Ball(0.42f).Paint(Palette.Brass, Finish.Metal), new(x + 1.1f, y, deep - 0.1f + pulled));
                }
                return half.Add(kit.Lathe((0, -0.5f), (0.8f, -0.3f), (0.9f, 0.3f), (0, 0.7f)).Paint(Palette.Raspberry, Finish.Cloth), new(x + 1.4f, 11.6f, deep + 0.5f));    // something looks out
            }
            half.Add(kit.Rod(0.25f, new(x - wide / 2 + 0.7f, high - 2, 3), new(x + wide / 2 - 2.2f, high - 2, 3)).Paint(Palette.Brass, Finish.Metal));
            uint[] cloths = [Palette.Denim, Palette.Raspberry, Palette.Marigold];
            for (int i = 0; i < cloths.Length; i++)
            {
                float at = x - 1 + (i - 1.5f) * 1.7f;
                half.Add(kit.Sweep(0.1f, new(at, high - 1.7f, 3), new(at, high - 2.6f, 3), new(at, high - 3.3f, 1.4f)).Paint(Palette.Honey, Finish.Wood)).Add(kit.Sweep(0.1f, new(at, high - 2.6f, 3), new(at, high - 3.3f, 4.6f)).Paint(Palette.Honey, Finish.Wood));
                float length = 6 + i % 2 * 2.4f;
                half.Add(kit.Box(0.9f, length, 3.4f, 0.4f, (1, 4, 3)).Bend(p => new Vector3(p.X * (1 + 0.08f * MathF.Sin(p.Z * 2.4f)), p.Y, p.Z * (0.92f - 0.4f * p.Y / length))).Paint(cloths[i], Finish.Cloth), new(at, high - 3.2f - length / 2, 3));
            }
            return half;
        }
    }
}
