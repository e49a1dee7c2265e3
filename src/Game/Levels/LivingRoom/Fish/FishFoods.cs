using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>Eight kinds of food for fish, each in a cup of its own. A picture on the cup says what becomes of whoever eats it.</summary>
public static class FishFoods
{
    // Shallow, so that one sees the crumbs from beside.
    const float CupRadius = 2.4f, CupHigh = 2.8f, Bottom = 1.5f, Wall = 0.3f;
    const int Crumbs = 3;

    static readonly uint[] colors =
    [
        Palette.Birch, Palette.Tomato, Palette.Denim, Palette.Marigold, Palette.Leaf, Palette.Mint, Palette.Raspberry, Palette.Thread
    ];

    static FishFoods()
    {
        foreach (var food in Enum.GetValues<FishFoodType>())
        {
            int i = (int)food;
            crumbs[i] = new($"crumb {food}", it => ShapeCrumb(it, food));
            cups[i] = new($"fish food cup {food}", it => ShapeCup(it, food));
            lids[i] = new($"fish food lid {food}", it => ShapeLid(it, food));
        }
    }

    static readonly Template<FishFood>[] crumbs = new Template<FishFood>[8];
    static readonly Template<RigidBody>[] cups = new Template<RigidBody>[8];
    static readonly Template<FishFoodContainerLid>[] lids = new Template<FishFoodContainerLid>[8];

    /// <summary>What can be ordered and given, and so must be made again in a saved room.</summary>
    public static void RegisterSpawnables()
    {
        for (int i = 0; i < crumbs.Length; i++)
        {
            SpawnableObjects.Register(SpawnableObjectType.FishFoodDefault + i, crumbs[i]);
            SpawnableObjects.Register(SpawnableObjectType.FishFoodContainerCupDefault + i, cups[i]);
            SpawnableObjects.Register(SpawnableObjectType.FishFoodContainerLidDefault + i, lids[i]);
        }
    }

    /// <summary>Sets down a full cup with its lid on.</summary>
    public static void AddFull(Stage stage, FishFoodType food, Vector3 at, float turn = 0)
    {
        string name = food.ToString().ToLowerInvariant();
        var cup = stage.Add(cups[(int)food], $"{name} food", at, turn);
        for (int i = 0; i < Crumbs; i++)
        {
            float angle = i * MathF.Tau / Crumbs;
            stage.Add(crumbs[(int)food], $"{name} crumb {i + 1}",
                at + new Vector3(MathF.Sin(angle), Bottom + 0.01f, MathF.Cos(angle)),
                i * 120);
        }
        stage.Add(lids[(int)food], $"{name} lid", at + new Vector3(0, CupHigh, 0), turn).lidFixedJoint!.Connected = cup;
    }

    static FishFood ShapeCrumb(SceneObject it, FishFoodType food)
    {
        LookLikeCrumb(it, food, colors[(int)food]);
        it.MadeOf(Grass).SolidBlock(1.25f, 1.2f, 1.25f);
        it.MakeMovable(0.1f);
        // It neither floats nor sinks.
        it.Add<FloatingObject>(static floating =>
            (floating.buoyancy, floating.underWaterDrag) = (1.02f, 1.6f));
        var flying = it.Add("flakes")
            .Add<Particles>(flakes =>
                (flakes.Style, flakes.Start) = (
                    new ParticleStyle(PerSecond: 18, Life: 0.7f, Speed: 2.4f, Size: 0.22f, Gravity: 2, Spread: 180)
                        { Shape = ParticleShape.Dot },
                    Color.Hex(colors[(int)food])));
        return it.Add<FishFood>(crumb => (crumb.foodType, crumb.eatingParticles) = (food, flying));
    }

    static void LookLikeCrumb(SceneObject it, FishFoodType food, uint color) =>
        it.Look($"crumb {food}", kit => kit.Box(1.3f, 1.2f, 1.3f, 0.45f).Bend(static p => p + new Vector3(0, 0.6f, 0))
            .Paint(p => food == FishFoodType.RGB ? Color.FromHsv((p.Y + p.X * 0.4f + 2) % 1, 0.75f, 1) : Color.Hex(color), Finish.Plain));

    static RigidBody ShapeCup(SceneObject it, FishFoodType food)
    {
        uint color = colors[(int)food];
        it.Look($"fish food cup {food}", kit => new Mesh()
            .Add(kit.Turned((0, 0), (CupRadius, 0), (CupRadius, CupHigh), (CupRadius - Wall, CupHigh), (CupRadius - Wall, Bottom),
                    (0, Bottom))
                .Paint(Palette.Cream, Finish.Gloss))
            .Add(kit.Turned((CupRadius + 0.03f, 0.4f), (CupRadius + 0.06f, 0.5f), (CupRadius + 0.06f, CupHigh - 0.5f),
                    (CupRadius + 0.03f, CupHigh - 0.4f))
                .Paint(
                    food == FishFoodType.RGB
                        ? static p => Color.FromHsv((MathF.Atan2(p.X, p.Z) / MathF.Tau + 1) % 1, 0.6f, 1)
                        : _ => Color.Hex(color),
                    Finish.Gloss))
            .Add(Picture(kit, food), new(0, CupHigh / 2, CupRadius + 0.05f)));
        it.MadeOf(Ceramic).SolidCup(CupRadius, CupHigh, Wall).SolidBarrel(CupRadius - 0.1f, Bottom);
        it.Add<AimedThrough>();
        it.Add<FishFoodCup>(static cup => (cup.radius, cup.high) = (CupRadius - Wall, CupHigh));
        return it.MakeMovable(2.4f);        // heavy enough to stay when its lid is pulled off
    }

    static FishFoodContainerLid ShapeLid(SceneObject it, FishFoodType food)
    {
        LookLikeLid(it, food, food == FishFoodType.RGB ? Palette.Iris : colors[(int)food]);
        it.MadeOf(Wood).SolidBarrel(CupRadius + 0.2f, 0.7f, 0.02f).SolidBall(0.55f, new(0, 1.1f, 0));
        it.MakeMovable(0.25f);
        var thing = it.Get<MovableObject>()!;
        (thing.relativePopForceDirection, thing.jointBreakPopForce) = (new(0, 1, 0.8f), 5);      // over the cups before it, and down
        var cork = it.Add<FixedJoint>(static cork => (cork.BreakForce, cork.BreakTorque) = (40, float.PositiveInfinity));
        return it.Add<FishFoodContainerLid>(lid => lid.lidFixedJoint = cork);
    }

    static void LookLikeLid(SceneObject it, FishFoodType food, uint color) =>
        it.Look($"fish food lid {food}", kit => new Mesh()
            .Add(kit.Turned((0, 0.02f), (CupRadius + 0.25f, 0.02f), (CupRadius + 0.25f, 0.5f), (CupRadius - 0.2f, 0.75f), (0, 0.75f))
                .Paint(color, Finish.Gloss))
            .Add(kit.Ball(0.55f).Paint(Palette.Brass, Finish.Metal), new(0, 1.1f, 0)));

    /// <summary>A fish, and what it will do.</summary>
    static Mesh Picture(MeshKit kit, FishFoodType food)
    {
        float size = food switch { FishFoodType.Big => 1.5f, FishFoodType.Small => 0.6f, _ => 1 };
        var picture = new Mesh()
            .Add(kit.Ball(0.55f).Stretch(1.35f, 0.85f, 0.2f).Paint(Palette.Plum), scale: size)
            .Add(kit.Plate(Outline.Corners(3), 0.4f, 0.12f).Paint(Palette.Plum), new(-0.85f * size, 0, 0), default, size);
        switch (food)
        {
            case FishFoodType.Fast:
                foreach (float y in (float[])[-0.35f, 0, 0.35f])
                    picture.Add(kit.Rod(0.07f, new(-1.8f, y, -0.2f), new(-1.2f, y, 0)).Paint(Palette.Plum));
                break;
            case FishFoodType.Jump:
                picture.Add(kit.Rod(0.1f, new(0, 0.6f, 0), new(0, 1.2f, 0)).Paint(Palette.Plum))
                    .Add(kit.Rod(0.1f, new(-0.3f, 0.9f, 0), new(0, 1.2f, 0)).Paint(Palette.Plum))
                    .Add(kit.Rod(0.1f, new(0.3f, 0.9f, 0), new(0, 1.2f, 0)).Paint(Palette.Plum));
                break;
            case FishFoodType.Fly:
                foreach (int s in (int[])[-1, 1])
                    picture.Add(kit.Ball(0.5f).Stretch(0.5f, 1.1f, 0.2f).Paint(Palette.Thread),
                        new(s * 0.35f, 0.7f, 0.05f), new(0, 0, s * -30));
                break;
            case FishFoodType.Color:
                for (int i = 0; i < 3; i++)
                    picture.Add(
                        kit.Ball(0.18f).Stretch(1, 1, 0.5f).Paint(((uint[])[Palette.Marigold, Palette.Lagoon, Palette.Thread])[i]),
                        new(i * 0.4f - 0.35f, 0, 0.12f));
                break;
        }
        return picture;
    }
}
