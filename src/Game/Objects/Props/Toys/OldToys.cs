using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>Toys that were loved most, and so were kept longest.</summary>
public static class OldToys
{
    /// <summary>
    /// A rocking horse, facing +z. Its back is a saddle, its neck a climb; who jumps on it or walks to and fro gets it going.
    /// </summary>
    public static Template<EnvironmentMaterial> RockingHorse(uint coat = Palette.Cream, uint saddle = Palette.Tomato,
        bool isWedged = false) => new($"rocking horse {coat:x6} {saddle:x6} {isWedged}", it =>
    {
        it.Layer = GameLayers.Ground;
        var horse = it.MadeOf(Wood).Add("horse");
        horse.Layer = GameLayers.Ground;
        horse.Look($"rocking horse {coat:x6} {saddle:x6}", kit => Horse(kit, coat, saddle)).MadeOf(Wood);
        horse.SolidRod(new(0, 18, -4.2f), new(0, 18, 4.2f), 5.7f)
            .SolidRod(new(0, 21, 7.4f), new(0, 30, 10.6f), 3.6f)
            .SolidRod(new(0, 31, 9.8f), new(0, 27.6f, 16), 2.7f)
            .SolidRod(new(-5, 27.6f, 9.6f), new(5, 27.6f, 9.6f), 0.7f)
            .SolidRod(new(0, 18.6f, -12), new(0, 10.8f, -13.7f), 1.9f);
        foreach (int s in (int[])[-1, 1])
        {
            // A little above its feet: it leans without lifting itself off the floor.
            horse.SolidRod(new(s * 6.4f, 4.6f, -19), new(s * 6.4f, 1.6f, -5), 0.95f)
                .SolidRod(new(s * 6.4f, 1.6f, -5), new(s * 6.4f, 1.6f, 5), 0.95f)
                .SolidRod(new(s * 6.4f, 1.6f, 5), new(s * 6.4f, 4.6f, 19), 0.95f);
            horse.SolidBox(new(14, 1.2f, 3), new(0, 2.6f, s * 12.6f));
            foreach (int t in (int[])[-1, 1]) horse.SolidRod(new(s * 3.5f, 15, t * 7.2f), new(s * 6.2f, 3.6f, t * 11), 1.8f);
        }
        if (isWedged) return it.Get<EnvironmentMaterial>()!;
        // About where it touches the floor: its curved feet hardly leave that.
        var rocking = horse.MakeMovable(0.5f).Swings(Vector3.UnitX, -7, 7).Dips().Tires(rubbing: 2);
        (rocking.UseGravity, rocking.AngularDamping) = (false, 0.3f);
        horse.Get<HingeJoint>()!.Drive = new JointDrive(Spring: 9000, Damper: 20);
        return it.Get<EnvironmentMaterial>()!;
    });

    static Mesh Horse(MeshKit kit, uint coat, uint saddle)
    {
        var horse = new Mesh().Add(kit.Ball(1).Stretch(5, 5.2f, 9.6f).Paint(coat, Finish.Gloss), new(0, 18, 0));
        horse.Add(kit.Sweep(k => 4 - 1.2f * k, new(0, 20, 6), new(0, 25, 9.4f), new(0, 30.4f, 10.4f)).Paint(coat, Finish.Gloss));
        horse.Add(kit.Sweep(k => 2.9f - 0.7f * k, new(0, 31, 9.8f), new(0, 29.2f, 13.4f), new(0, 27.4f, 16.2f)).Paint(coat, Finish.Gloss));
        foreach (int s in (int[])[-1, 1])
        {
            horse.Add(kit.Sweep(0.95f, new(s * 6.4f, 4.4f, -19), new(s * 6.4f, 1.6f, -11), new(s * 6.4f, 0.9f, 0),
                    new(s * 6.4f, 1.6f, 11), new(s * 6.4f, 4.4f, 19))
                .Paint(Palette.Tomato, Finish.Gloss));
            foreach (int t in (int[])[-1, 1])
            {
                horse.Add(kit.Sweep(k => 2 - 0.8f * k, new(s * 3, 16, t * 6), new(s * 4.8f, 10, t * 9.6f), new(s * 6.2f, 2.8f, t * 10.8f))
                    .Paint(coat, Finish.Gloss));
                horse.Add(kit.Ball(1.5f).Stretch(1, 0.8f, 1.2f).Paint(Palette.Cocoa, Finish.Gloss), new(s * 6.3f, 2.8f, t * 11));
            }
            horse.Add(kit.Finer(1.4f).Ball(0.85f).Stretch(0.6f, 1, 1).Paint(Palette.Plum, Finish.Gloss), new(s * 2.6f, 30.6f, 12.4f))
                .Add(kit.Ball(0.3f).Paint(Palette.Thread, Finish.Gloss), new(s * 3, 30.9f, 12.7f));
            horse.Add(kit.Ball(0.9f).Stretch(0.7f, 1.7f, 0.6f).Paint(coat, Finish.Gloss), new(s * 1.7f, 34, 9.8f), new(-10, 0, s * -14))
                .Add(kit.Ball(0.9f).Stretch(0.3f, 1, 1).Paint(Palette.Petal), new(s * 2.7f, 28.4f, 14));
            horse.Add(kit.Sweep(0.25f, new(s * 2.4f, 28, 15), new(s * 3.4f, 26, 10), new(s * 2.6f, 24.6f, 4))
                    .Paint(Palette.Denim, Finish.Cloth))
                .Add(kit.Rod(0.7f, new(0, 27.6f, 9.6f), new(s * 5, 27.6f, 9.6f)).Paint(Palette.Honey, Finish.Wood));
        }
        foreach (int t in (int[])[-1, 1]) horse.Add(kit.Box(14, 1.2f, 3, 0.5f).Paint(Palette.Honey, Finish.Wood), new(0, 2.6f, t * 12.6f));
        horse.Add(
            kit.Box(9.8f, 1.2f, 8, 0.5f, (8, 1, 4))
                .Bend(p => { float a = p.X / 5.2f; return new Vector3(MathF.Sin(a) * (5.7f + p.Y), MathF.Cos(a) * (5.9f + p.Y), p.Z); })
                .Paint(saddle, Finish.Cloth),
            new(0, 18, -0.6f));
        for (int i = 0; i < 7; i++)     // a mane of wool, and a tail
            horse.Add(kit.Ball(1.7f).Stretch(0.8f, 1.3f, 1).Paint(Palette.Mustard, Finish.Fur),
                new(i % 2 * 0.8f - 0.4f, 23.6f + i * 1.7f, 4.6f + i * 0.75f),
                new(-24, 0, 0));
        return horse.Add(kit.Sweep(k => 0.9f + 1.2f * MathF.Sin(k * 2.6f),
                new(0, 20, -9), new(0, 19, -12.4f), new(0, 14, -13.8f), new(0, 9.6f, -13))
            .Paint(Palette.Mustard, Finish.Fur));
    }

    /// <summary>Flat against a wall or roof; the origin is its middle.</summary>
    public static Template<EnvironmentMaterial> Kite(uint a = Palette.Coral, uint b = Palette.Mustard) =>
        Prop.Standing($"kite {a:x6} {b:x6}", Paper, kit =>
        {
            var kite = new Mesh();
            Vector2[] corners = [new(0, 11), new(8, 3), new(0, -14), new(-8, 3)];
            for (int i = 0; i < 4; i++)
            {
                Vector2 from = corners[i], to = corners[(i + 1) % 4];
                uint color = i % 2 == 0 ? a : b;
                kite.Add(kit.Box(1, 1, 0.25f, 0, (2, 2, 1)).Bend(p =>
                {
                    // A square pulled into a triangle: one of its sides becomes the middle.
                    var rim = Vector2.Lerp(from, to, p.X + 0.5f) * (p.Y + 0.5f);
                    return new Vector3(rim.X, rim.Y + 3 * (0.5f - p.Y), p.Z + 0.7f - 0.4f * (p.Y + 0.5f));
                }).Paint(color, Finish.Paper));
            }
            kite.Add(kit.Rod(0.3f, new(0, -14, 0.7f), new(0, 11, 0.7f)).Paint(Palette.Honey, Finish.Wood))
                .Add(kit.Rod(0.3f, new(-8, 3, 0.7f), new(8, 3, 0.7f)).Paint(Palette.Honey, Finish.Wood));
            Vector3[] tail = [new(0, -14, 0.5f), new(2.4f, -18, 0.5f), new(-1.8f, -22, 0.5f), new(2, -26, 0.5f), new(-0.6f, -30, 0.5f)];
            kite.Add(kit.Sweep(0.14f, tail).Paint(Palette.Cream, Finish.Cloth));
            for (int i = 1; i < tail.Length; i++)
                foreach (int s in (int[])[-1, 1])
                    kite.Add(kit.Ball(1).Stretch(1.4f, 0.6f, 0.3f).Paint(i % 2 == 0 ? a : Palette.Denim, Finish.Cloth),
                        tail[i] + new Vector3(s * 1.2f, 0, 0.2f), new(0, 0, s * 20 + i * 30));
            return kite;
        }, it => it.SolidHull("kite", _ =>
        {
            var shape = new Mesh();
            foreach (float z in (float[])[0, 0.9f])
                foreach (var (x, y) in ((float, float)[])[(0, 11), (8, 3), (0, -14), (-8, 3)])
                    shape.Vertices.Add(new Vertex { Position = new(x, y, z) });
            shape.Triangles.AddRange([
                0, 1, 3, 1, 2, 3, 4, 7, 5, 5, 7, 6, 0, 4, 1, 1, 4, 5, 1, 5, 2, 2, 5, 6, 2, 6, 3, 3, 6, 7, 3, 7, 0, 0, 7, 4
            ]);
            return shape;
        }));

    public static Template<RigidBody> Drum(uint color = Palette.Tomato) => Prop.Loose($"drum {color:x6}", 2, Plastic, kit =>
    {
        const float r = 4.6f, h = 6;
        var drum = new Mesh()
            .Add(kit.Turned((0, 0.2f), (r, 0.2f), (r, h - 0.2f), (0, h - 0.2f)).Paint(color, Finish.Gloss))
            .Add(kit.Turned((r - 0.1f, h - 0.25f), (r - 0.2f, h - 0.1f), (0, h)).Paint(Palette.Cream, Finish.Paper));
        foreach (float y in (float[])[0, h - 1])
            drum.Add(kit.Turned((r - 0.1f, y + 0.3f), (r + 0.35f, y + 0.1f), (r + 0.35f, y + 0.9f), (r - 0.1f, y + 0.7f))
                .Paint(Palette.Marigold, Finish.Gloss));
        for (int i = 0; i < 10; i++)
        {
            Vector3 At(float turn, float y) => new(MathF.Sin(turn) * (r + 0.12f), y, MathF.Cos(turn) * (r + 0.12f));
            drum.Add(kit.Finer(0.6f).Rod(0.11f, At(i * MathF.Tau / 10, 1), At((i + 0.5f) * MathF.Tau / 10, h - 1))
                    .Paint(Palette.Cream, Finish.Cloth))
                .Add(kit.Finer(0.6f).Rod(0.11f, At((i + 0.5f) * MathF.Tau / 10, h - 1), At((i + 1) * MathF.Tau / 10, 1))
                    .Paint(Palette.Cream, Finish.Cloth));
        }
        return drum;
    }, it => it.SolidBarrel(4.8f, 6));

    public static Template<RigidBody> SpinningTop(uint a = Palette.Lagoon, uint b = Palette.Marigold) =>
        Prop.Loose($"spinning top {a:x6} {b:x6}", 0.5f, Plastic, kit => new Mesh().Add(new Mesh()
            .Add(kit.Finer(1.3f).Lathe((0, 0), (0.3f, 0.3f), (2.2f, 2), (3, 3)).Paint(a, Finish.Gloss))
            .Add(kit.Finer(1.3f).Turned((2.9f, 3), (3.15f, 3.2f), (3.15f, 3.7f), (2.9f, 3.9f)).Paint(Palette.Cream, Finish.Gloss))
            .Add(kit.Finer(1.3f).Lathe((3, 3.9f), (2.2f, 4.9f), (0.5f, 5.5f), (0.2f, 6)).Paint(b, Finish.Gloss))
            .Add(kit.Rod(0.24f, new(0, 5.4f, 0), new(0, 8, 0)).Paint(Palette.Birch, Finish.Wood))
            .Add(kit.Ball(0.6f).Paint(Palette.Tomato, Finish.Gloss), new(0, 8.2f, 0)),
            default, new(0, 0, 44)),
            it => it.SolidHull("spinning top", kit =>
                new Mesh().Add(kit.Turned((0, 0), (3.1f, 3), (3.1f, 3.9f), (0.5f, 5.6f), (0.5f, 8.6f), (0, 8.8f)),
                    default, new(0, 0, 44))));
}
