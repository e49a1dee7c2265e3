using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>A bench along a wall, with a flat to let inside. The tenant sleeps until noon.</summary>
public static class MouseHouse
{
    public const float Width = 66, Height = 22, Depth = 26, Flat = 38;      // the flat takes up the bench's left
    const float Board = 1.4f, FlatAt = Board + (Flat - Width) / 2, DoorAt = FlatAt + 9, DoorWidth = 7.6f, DoorHeight = 9;
    const float Round = 7;          // units from the middle of the rug to its edge
    const float Back = 1.5f;        // the room's own skirting is behind it

    /// <summary>Where a head rests; the feet point along -x.</summary>
    public static readonly Vector3 Pillow = new(FlatAt + 14.6f, 3.4f, 5);

    public static readonly Vector3 Doorstep = new(DoorAt, 0, Depth + 2);

    /// <summary>The origin is the middle of its foot, in the wall's face.</summary>
    public static Template<EnvironmentMaterial> Bench(uint color = Palette.Cream, uint pad = Palette.Coral) =>
        new($"mouse bench {color:x6} {pad:x6}", it =>
        {
            const float front = Depth - Board / 2, under = Height - 1.6f;
            it.Layer = GameLayers.Ground;
            it.Look($"mouse bench {color:x6} {pad:x6}", kit => Outside(kit, color, pad)).MadeOf(Wood);
            it.SolidBox(new(Width + 2, 1.6f, Depth + 1), new(0, Height - 0.8f, Depth / 2 + 0.5f))
                .SolidBox(new(Width - 1, 2.2f, Depth - 1), new(0, Height + 1.1f, Depth / 2));
            foreach (int s in (int[])[-1, 1]) it.SolidBox(new(Board, under, Depth), new(s * (Width - Board) / 2, under / 2, Depth / 2));
            Front(-Width / 2, DoorAt - DoorWidth / 2, 0);
            Front(DoorAt + DoorWidth / 2, Width / 2, 0);
            Front(DoorAt - DoorWidth / 2, DoorAt + DoorWidth / 2, DoorHeight);
            // Its walls are solid where their paper is, or whoever climbs them would stand behind it. They are its own: a camera behind one
            // sees past it. Nobody lives on the right.
            const float paper = 0.15f, side = Flat / 2 - 0.1f - paper, end = Width / 2 - Board - FlatAt;
            var flat = it.Add("flat", new(FlatAt, 0, 0)).Look("mouse flat", Inside)
                .SolidBox(new(Flat, under, Back + paper), new(0, under / 2, (Back + paper) / 2))
                .SolidBox(new(end - side, under, Depth), new((side + end) / 2, under / 2, Depth / 2))
                .SolidBox(new(paper, under, Depth - Board), new(-side - paper / 2, under / 2, (Depth - Board) / 2));
            // Each for itself: from afar, nobody sees more than a spot of them through the door.
            flat.Add("wallpaper", new(0, 0, Back)).Look("mouse wallpaper", Wallpaper);
            // What is solid by itself stays when the walls are seen past: the tenant's head would hang in the air.
            Furnish("rug", new(-2, 0, 13), Rug).SolidRoundSheet(Round, 0.3f);
            Furnish("bed", new(12, 0, 5), Bed).SolidBox(new(8.4f, 2.4f, 5), new(0, 1.2f, 0));
            Furnish("shelf", new(-10.5f, 9, Back + 1.3f), Shelf).SolidBox(new(9, 0.5f, 2.6f));
            flat.Add("laundry", new(0.8f - Flat / 2, 0, 0)).Look("mouse laundry", Laundry);
            flat.Add("lamp", new(1, 15, 12))
                .Add<Light>(static lamp =>
                    (lamp.Kind, lamp.Color, lamp.Intensity, lamp.Range) = (LightKind.Point, Color.Hex(0xffcf90), 1.3f, 30));
            return it.Get<EnvironmentMaterial>()!;

            SceneObject Furnish(string name, Vector3 at, Func<MeshKit, Mesh> look)
            {
                var thing = flat.Add(name, at);
                thing.Layer = GameLayers.Ground;
                return thing.Look($"mouse {name}", look);
            }

            void Front(float from, float to, float above) =>
                it.SolidBox(new(to - from, under - above, Board), new((from + to) / 2, (under + above) / 2, front));
        });

    static Mesh Outside(MeshKit kit, uint color, uint pad)
    {
        const float under = Height - 1.6f, front = Depth - Board / 2, half = DoorWidth / 2, posts = DoorHeight - half;
        var bench = new Mesh();
        bench.Add(
            kit.WallWithHole(new(Width, under), new(Width / 2 + DoorAt - half, 0), new(Width / 2 + DoorAt + half, DoorHeight), Board)
                .Paint(color),
            new(-Width / 2, 0, front));
        bench.Add(AboveArch(kit, half).Paint(color), new(DoorAt, posts, front));
        for (float x = 3 - Width / 2; x < Width / 2; x += 4.6f)
            if (MathF.Abs(x - DoorAt) > half + 0.8f)
                bench.Add(kit.Box(0.25f, under - 5, 0.2f, 0).Paint(0xe0cdb0), new(x, under / 2 + 2, Depth));
        foreach (int s in (int[])[-1, 1])
        {
            bench.Add(kit.Box(Board, under, Depth, 0.4f).Paint(color), new(s * (Width - Board) / 2, under / 2, Depth / 2));
            float from = s < 0 ? -Width / 2 : DoorAt + half + 0.9f, to = s < 0 ? DoorAt - half - 0.9f : Width / 2;
            // Its skirting.
            bench.Add(kit.Box(to - from, 3.4f, 0.8f, 0.3f).Paint(Palette.Thread), new((from + to) / 2, 1.7f, Depth + 0.3f));
        }
        bench.Add(kit.Box(Width + 2, 1.6f, Depth + 1, 0.6f).Paint(Palette.Honey, Finish.Wood), new(0, Height - 0.8f, Depth / 2 + 0.5f));
        bench.Add(
            kit.Box(Width - 1, 2.4f, Depth - 1, 1, (26, 1, 1))
                .PaintFaces(p => (int)Math.Clamp((p.X / (Width - 3) + 0.5f) * 26, 0, 25) % 2 == 0 ? pad : Palette.Cream, Finish.Cloth),
            new(0, Height + 1.1f, Depth / 2));

        // The way in: an arch, a door that stands open, a lantern and a mat.
        var arch = new Vector3[13];
        for (int i = 0; i < arch.Length; i++)
            arch[i] = new(MathF.Cos(i * MathF.PI / 12) * (half + 0.3f), posts + MathF.Sin(i * MathF.PI / 12) * (half + 0.3f), 0);
        bench.Add(
            kit.Finer(1.5f).Sweep(0.65f, [new(half + 0.3f, 0.3f, 0), .. arch, new(-half - 0.3f, 0.3f, 0)])
                .Paint(Palette.Honey, Finish.Wood),
            new(DoorAt, 0, Depth));
        float Leaf(float angle) => MathF.Sin(angle) > 0
            ? 1
            : MathF.Min(1 / MathF.Max(0.001f, MathF.Abs(MathF.Cos(angle))), posts / half / MathF.Max(0.001f, -MathF.Sin(angle)));
        var door = new Mesh()
            .Add(kit.Finer(1.4f).Plate(Leaf, half - 0.1f, 0.7f).Paint(Palette.Tomato), new(half, posts, 0))
            .Add(kit.Ball(0.4f).Paint(Palette.Brass, Finish.Metal), new(half * 1.7f, posts - 1, 0.5f));
        bench.Add(door.Add(kit.Plate(Outline.Heart, 0.9f, 0.3f).Paint(Palette.Cream), new(half, posts + 1, 0.35f)),
            new(DoorAt + half, 0.1f, Depth + 0.7f), new(0, -28, 0));
        bench.Add(kit.Box(6.4f, 0.3f, 3.4f, 0.1f).Paint(Palette.Sage, Finish.Rug), new(DoorAt, 0.15f, Depth + 2.6f))
            .Add(kit.Box(5.2f, 0.1f, 2.2f, 0).Paint(Palette.Cream, Finish.Rug), new(DoorAt, 0.3f, Depth + 2.6f));
        bench.Add(
            kit.Sweep(0.16f, new(-half - 1.6f, 9.4f, Depth), new(-half - 1.6f, 10.4f, Depth + 1.2f), new(-half - 1.6f, 9.4f, Depth + 1.6f))
                .Paint(Palette.Iron, Finish.Metal),
            new(DoorAt, 0, 0));
        return bench.Add(kit.Ball(0.75f).Glow(0xffdf9a, 1.4f), new(DoorAt - half - 1.6f, 8.7f, Depth + 1.6f))
            .Add(kit.Turned((0.9f, 0), (0.5f, 0.5f), (0, 0.6f)).Paint(Palette.Iron, Finish.Metal),
                new(DoorAt - half - 1.6f, 9.2f, Depth + 1.6f));
    }

    /// <summary>Rounds off the top of the opening.</summary>
    static Mesh AboveArch(MeshKit kit, float half)
    {
        var piece = kit.Finer(2).Box(DoorWidth, 2, Board, 0, (16, 1, 1));
        var normals = piece.Vertices.ConvertAll(static corner => corner.Normal);
        piece.Bend(p => p with { Y = p.Y > 0 ? half : MathF.Sqrt(MathF.Max(0, half * half - p.X * p.X)) });
        // Its front stays flat.
        for (int i = 0; i < normals.Count; i++) piece.Vertices[i] = piece.Vertices[i] with { Normal = normals[i] };
        return piece;
    }

    static Mesh Inside(MeshKit kit)
    {
        const float high = Height - 1.7f, half = Flat / 2;
        var room = new Mesh().Add(kit.Box(Flat, high, 0.3f, 0).Paint(Palette.Petal, Finish.Paper), new(0, high / 2, Back));
        foreach (int s in (int[])[-1, 1])
            room.Add(kit.Box(0.3f, high, Depth - Board, 0).Paint(Palette.Apricot, Finish.Paper),
                new(s * (half - 0.1f), high / 2, (Depth - Board) / 2));
        room.Add(kit.Box(Flat, 1.4f, 0.4f, 0.1f).Paint(Palette.Thread), new(0, 0.7f, Back + 0.3f));
        room.Add(kit.Plate(Outline.Circle, 2.3f, 0.5f).Paint(Palette.Brass, Finish.Metal), new(2.6f, 9.4f, Back + 0.3f))
            .Add(kit.Plate(Outline.Circle, 1.85f, 0.2f).Paint(0xd9efee, Finish.Gloss), new(2.6f, 9.4f, Back + 0.6f));
        return room.Add(kit.Rod(0.1f, new(1, high, 12), new(1, 16, 12)).Paint(Palette.Cocoa))
            .Add(kit.Ball(0.8f).Glow(0xffe2a8, 1.8f), new(1, 15.4f, 12))
            .Add(kit.Turned((2.1f, 15.2f), (1.1f, 16.4f), (0, 16.6f)).Paint(Palette.Coral, Finish.Cloth).Lined(), new(1, 0, 12));
    }

    /// <summary>With a little one for somebody's feet.</summary>
    static Mesh Rug(MeshKit kit)
    {
        (float Radius, uint Color)[] rings = [(Round, Palette.Denim), (5.6f, Palette.Cream), (4.4f, Palette.Coral), (2.8f, Palette.Cream)];
        var rug = new Mesh();
        for (int i = 0; i < rings.Length; i++)
            rug.Add(kit.Turned((rings[i].Radius, 0), (rings[i].Radius, 0.16f + i * 0.05f), (0, 0.16f + i * 0.05f))
                .Paint(rings[i].Color, Finish.Rug));
        return rug.Add(kit.Turned((2.5f, 0), (2.5f, 0.2f), (2.2f, 0.4f), (0, 0.4f)).Paint(Palette.Mustard, Finish.Rug), new(-11, 0, 4));
    }

    /// <summary>Hearts, and three stamps for pictures.</summary>
    static Mesh Wallpaper(MeshKit kit)
    {
        var hearts = new Mesh();
        for (int row = 0; row < 4; row++)
            for (int i = 0; i < 9; i++)
                hearts.Add(kit.Finer(0.5f).Plate(Outline.Heart, 0.5f, 0.06f).Paint(Palette.Cream, Finish.Paper),
                    new((i - 4 + row % 2 * 0.5f) * 4, 4.5f + row * 4, 0.18f));
        return hearts.Add(Stamp(kit, Palette.Mint, Outline.Star), new(-13, 5.4f, 0.25f))
            .Add(Stamp(kit, Palette.Mustard, Outline.Heart), new(-8.4f, 5, 0.25f), new(0, 0, -4))
            .Add(Stamp(kit, Palette.Dusk, Outline.Flower), new(9.4f, 11, 0.25f), new(0, 0, 5));
    }

    /// <summary>A matchbox makes a good one.</summary>
    static Mesh Bed(MeshKit kit)
    {
        var bed = new Mesh()
            .Add(kit.Box(8.4f, 1.7f, 5, 0.2f).Paint(Palette.Birch, Finish.Paper), new(0, 0.85f, 0))
            .Add(kit.Box(0.5f, 4, 5, 0.2f).Paint(Palette.Denim, Finish.Paper), new(4.2f, 2, 0));
        return bed.Add(kit.Plate(Outline.Star, 1.1f, 0.2f).Paint(Palette.Marigold, Finish.Paper), new(3.9f, 2.7f, 0), new(0, 90, 0))
            .Add(kit.Box(2.4f, 1, 3.6f, 0.45f).Paint(Palette.Thread, Finish.Cloth), new(2.6f, 2.2f, 0), new(0, 0, 8));
    }

    static Mesh Shelf(MeshKit kit) => new Mesh()
        .Add(kit.Box(9, 0.5f, 2.6f, 0.2f).Paint(Palette.Chestnut, Finish.Wood))
        .Add(Books.RowOfBooks(kit, 26, 12, 8, 5), new(0, 0.2f, 0), default, 0.3f);

    /// <summary>Two pairs of socks, or one, depending on whose they are. The line runs along +z.</summary>
    static Mesh Laundry(MeshKit kit)
    {
        var line = new Mesh().Add(kit.Sweep(0.07f, new(0, 13, 2), new(0, 11.9f, 12), new(0, 13, 23)).Paint(Palette.Thread, Finish.Cloth));
        uint[] colors = [Palette.Tomato, Palette.Tomato, Palette.Denim, Palette.Mint, Palette.Denim];
        for (int i = 0; i < colors.Length; i++)
        {
            float z = 5 + i * 3.4f, y = 11.9f + 0.011f * (z - 12) * (z - 12);
            if (i == 3)
                line.Add(
                    kit.Box(0.16f, 3.4f, 2.8f, 0, (1, 3, 6))
                        .Bend(p => p with { X = p.X + 0.2f * MathF.Sin(p.Z * 2.4f) }).Paint(colors[i], Finish.Cloth),
                    new(0, y - 1.6f, z));
            else
                line.Add(kit.Box(0.5f, 2.6f, 1, 0.22f).Paint(colors[i], Finish.Cloth), new(0, y - 1.2f, z))
                    .Add(kit.Box(0.5f, 0.9f, 1.9f, 0.22f).Paint(colors[i], Finish.Cloth), new(0, y - 2.4f, z + 0.45f))
                    .Add(kit.Box(0.54f, 0.5f, 1.04f, 0.2f).Paint(Palette.Cream, Finish.Cloth), new(0, y - 0.1f, z));
            line.Add(kit.Box(0.3f, 0.9f, 0.3f, 0.1f).Paint(Palette.Birch, Finish.Wood), new(0, y + 0.15f, z));
        }
        return line;
    }

    static Mesh Stamp(MeshKit kit, uint color, Func<float, float> motif) =>
        new Mesh().Add(kit.Box(3.4f, 4.2f, 0.1f, 0).Paint(Palette.Thread, Finish.Paper))
            .Add(kit.Box(2.7f, 3.5f, 0.1f, 0).Paint(color, Finish.Paper), new(0, 0, 0.04f))
            .Add(kit.Plate(motif, 0.9f, 0.12f).Paint(Palette.Tomato, Finish.Paper), new(0, 0.1f, 0.1f));
}
