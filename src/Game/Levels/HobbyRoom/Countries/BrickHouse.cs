using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>The third little pig built one like it. Drop something heavy on it, and it is a heap of walls.</summary>
public static class BrickHouse
{
    const float Wide = 8, High = 6, Deep = 7, Thick = 1, Steep = 38;        // units; degrees
    const float PieceMass = 0.3f, Tightness = 0.86f;                        // walls that touched would burst apart

    static readonly BreakableHouseConfigSo.PartEntry[] parts =
    [
        new("wall", new(-2.55f, High / 2, 3), new(2.9f, High, Thick)),
        new("wall", new(2.55f, High / 2, 3), new(2.9f, High, Thick)),
        new("wall", new(0, 5, 3), new(2.2f, 2, Thick)),
        new("door", new(0, 2, 3), new(2.2f, 4, 0.7f)),
        new("wall", new(-2, High / 2, -3), new(4, High, Thick)), new("wall", new(2, High / 2, -3), new(4, High, Thick)),
        new("wall", new(-3.5f, High / 2, -1.25f), new(Thick, High, 2.5f)),
        new("wall", new(-3.5f, High / 2, 1.25f), new(Thick, High, 2.5f)),
        new("wall", new(3.5f, High / 2, -1.25f), new(Thick, High, 2.5f)),
        new("wall", new(3.5f, High / 2, 1.25f), new(Thick, High, 2.5f)),
        new("wall", new(0, High + 1, 3), new(4.6f, 2, Thick)), new("wall", new(0, High + 1, -3), new(4.6f, 2, Thick)),
        new("roof", new(-2.4f, High + 1.5f, -2), new(6.2f, 0.8f, 4), Steep),
        new("roof", new(-2.4f, High + 1.5f, 2), new(6.2f, 0.8f, 4), Steep),
        new("roof", new(2.4f, High + 1.5f, -2), new(6.2f, 0.8f, 4), -Steep),
        new("roof", new(2.4f, High + 1.5f, 2), new(6.2f, 0.8f, 4), -Steep),
        new("wall", new(2, High + 3.4f, -1.4f), new(1.5f, 3, 1.5f)),
    ];

    public static readonly BreakableHouseConfigSo Brick = new()
    {
        parts = parts,
        materials =
        [
            new("wall", new(Palette.Coral, Palette.Cream, Finish.Plain)),
            new("roof", new(Palette.Denim, Palette.Dusk, Finish.Cloth)),
            new("door", new(Palette.Leaf, Palette.Brass, Finish.Gloss))
        ]
    };
    public static readonly BreakableHouseConfigSo Gingerbread = new()
    {
        houseName = "GingerbreadHouse",
        parts = parts,
        materials =
        [
            new("wall", new(Palette.Honey, Palette.Thread, Finish.Cloth)),
            new("roof", new(Palette.Raspberry, Palette.Petal, Finish.Gloss)),
            new("door", new(Palette.Cocoa, Palette.Marigold, Finish.Gloss))
        ]
    };
    public static readonly BreakableHouseConfigSo Tin = new()
    {
        houseName = "TinHouse",
        parts = parts,
        materials =
        [
            new("wall", new(Palette.Pewter, Palette.Lagoon, Finish.Metal)),
            new("roof", new(Palette.Iris, Palette.Pewter, Finish.Metal)),
            new("door", new(Palette.Mint, Palette.Lagoon, Finish.Gloss))
        ]
    };

    /// <summary>The origin is the middle of its floor; its door looks towards +z.</summary>
    public static Template<RigidBody> Of(BreakableHouseConfigSo plan) => new(plan.houseName, it =>
    {
        it.Look(plan.houseName, kit =>
        {
            var house = new Mesh();
            foreach (var part in plan.parts) house.Add(Shape(kit, plan, part), part.At, new(0, 0, part.Tilt));
            return house;
        }).MadeOf(Ceramic).SolidBlock(Wide, High, Deep)
            .SolidHull("house roof", static kit => new Mesh().Add(
                kit.Box(Wide + 1.6f, 4, Deep + 1, 0).Bend(static p => p with { X = p.X * (0.55f - p.Y / 4.4f) }),
                new(0, High + 1.6f, 0)));
        var body = it.MakeMovable(PieceMass * plan.parts.Length);
        body.IsKinematic = true;
        it.Add<BreakableStaticObject>(house =>
        {
            (house.breakThreshold, house.breakPopForce, house.breakPopRadius, house.explosionForceMultiplier) =
                (plan.breakThreshold, plan.breakPopForce, plan.breakPopRadius, plan.explosionForceMultiplier);
            (house.brokenPieces, house.breakSound) = (whole => PiecesOf(whole, plan), Changing.SoundOf(Ceramic));
        });
        return body;
    });

    static List<SceneObject> PiecesOf(SceneObject whole, BreakableHouseConfigSo plan)
    {
        var pieces = new List<SceneObject>();
        var place = whole.Transform;
        for (int i = 0; i < plan.parts.Length; i++)
        {
            var part = plan.parts[i];
            // Its name makes its id.
            var piece = Prop.Loose($"piece {i + 1} of {UniqueID.Of(whole.Get<RigidBody>()!)}",
                PieceMass, Wood,
                kit => Shape(kit, plan, part),
                it => it.SolidBox(part.Size * Tightness));
            pieces.Add(piece.Spawn(at: place.ToWorld(part.At), turned: place.Rotation * Turn.Angles(0, 0, part.Tilt)).Object);
        }
        return pieces;
    }

    static Mesh Shape(MeshKit kit, BreakableHouseConfigSo plan, BreakableHouseConfigSo.PartEntry part)
    {
        var (size, of) = (part.Size, plan.GetMaterialFor(part.Material)!);
        var piece = new Mesh().Add(kit.Box(size.X - 0.1f, size.Y - 0.1f, size.Z - 0.1f, 0.05f).Paint(of.Joint, of.Finish));
        if (part.Material == "door")
            return piece.Add(kit.Box(size.X - 0.5f, size.Y - 0.4f, size.Z, 0.1f).Paint(of.Color, of.Finish))
                .Add(kit.Plate(Outline.Heart, 0.5f, size.Z + 0.2f).Glow(0xffdc90, 1.1f), new(0, 0.8f, 0))
                .Add(kit.Ball(0.18f).Paint(Palette.Brass, Finish.Metal), new(0.6f, -0.2f, size.Z / 2));
        // Bricks in their bond, tiles in their rows: every other row is shifted by half.
        bool isRoof = part.Material == "roof", isAlongX = isRoof || size.X > size.Z;
        var (rows, length) = isRoof ? (5, size.Z) : ((int)MathF.Round(size.Y), isAlongX ? size.X : size.Z);
        float high = (isRoof ? size.X : size.Y) / rows;
        int across = (int)MathF.Max(1, MathF.Round(length / 1.5f));
        Color dark = Color.Hex(of.Color), light = Color.Mix(dark, Color.Hex(Palette.Cream), 0.22f);
        for (int row = 0; row < rows; row++)
            for (int i = 0; i <= across; i++)
            {
                float from = MathF.Max(0, (i - row % 2 * 0.5f) / across), to = MathF.Min(1, (i + 1 - row % 2 * 0.5f) / across);
                if (to - from < 0.01f) continue;
                float along = ((from + to) / 2 - 0.5f) * length, wide = (to - from) * length - 0.14f, up = (row + 0.5f - rows / 2f) * high;
                var brick = isRoof
                    ? kit.Box(high + 0.2f, size.Y + 0.1f, wide, 0.08f)
                    : isAlongX ? kit.Box(wide, high - 0.14f, size.Z + 0.1f, 0.08f)
                    : kit.Box(size.X + 0.1f, high - 0.14f, wide, 0.08f);
                piece.Add(brick.Paint(_ => (row * 2 + i) % 3 == 0 ? light : dark, of.Finish),
                    isRoof ? new(up, 0.06f, along) : isAlongX ? new(along, up, 0) : new(0, up, along));
            }
        return piece;
    }
}
