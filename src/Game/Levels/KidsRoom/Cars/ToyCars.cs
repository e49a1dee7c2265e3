using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>
/// The nine cars of the toy road, each about as long as a spider's dream of one. All have the same wheels below, and a place for a rider on
/// top.
/// </summary>
static class ToyCars
{
    /// <param name="Roof">Where one stands above the bonnet: the size and middle of what is solid there.</param>
    public sealed record Kind(ToyCarType Type, uint Paint, Func<MeshKit, Mesh> Shape, (Vector3 Size, Vector3 Center) Roof,
        bool HasSiren = false, Vector3 Light = default);

    const uint Glass = 0x9cc4d0;

    /// <summary>In the order of their types.</summary>
    public static readonly Kind[] All =
    [
        new(ToyCarType.Ambulance, Palette.Thread, Ambulance, (new(4.8f, 2.6f, 6), new(0, 4, -1.4f)), HasSiren: true, new(0, 5.5f, 0.8f)),
        new(ToyCarType.FireTruck, Palette.Tomato, FireTruck, (new(4.8f, 2.4f, 2.8f), new(0, 3.9f, 2.6f)), HasSiren: true,
            new(0, 5.3f, 2.6f)),
        new(ToyCarType.GarbageTruck, Palette.Leaf, GarbageTruck, (new(4.8f, 3, 5.6f), new(0, 4.2f, -1.5f))),
        new(ToyCarType.Police, Palette.Denim, Police, (new(3.8f, 1.5f, 3.8f), new(0, 3.5f, -0.8f)), HasSiren: true, new(0, 4.6f, -0.6f)),
        new(ToyCarType.RaceFuture, Palette.Iris, RaceFuture, (new(3, 1, 3), new(0, 3.1f, -0.6f))),
        new(ToyCarType.Sedan, Palette.Lagoon, Sedan, (new(3.8f, 1.5f, 3.8f), new(0, 3.5f, -0.8f))),
        new(ToyCarType.Suv, Palette.Raspberry, Suv, (new(4.6f, 2.2f, 5.8f), new(0, 3.9f, -1))),
        new(ToyCarType.Tractor, Palette.Marigold, Tractor, (new(3.4f, 2.6f, 2.8f), new(0, 4, -2))),
        new(ToyCarType.Truck, Palette.Coral, Truck, (new(4.8f, 2.4f, 2.8f), new(0, 3.9f, 2.4f))),
    ];

    public static Template<RigidBody> In(ToyCarType type) => Build(All[(int)type]);

    static Template<RigidBody> Build(Kind kind) => new($"toy car {kind.Type}", it =>
    {
        it.Look($"toy car {kind.Type}", kind.Shape).MadeOf(Plastic).SolidBox(kind.Roof.Size, kind.Roof.Center);
        it.Add<BoxCollider>(static frame =>
            (frame.Size, frame.Center, frame.Material) = (new(5.4f, 2.8f, 9), new(0, 1.4f, 0),
                new PhysicsMaterial(Friction: 0.08f, FrictionCombine: Combine.Minimum)));
        var car = it.MakeMovable(2);
        it.Add<ToyCar>(toy => toy.toyCarType = kind.Type);
        var wheels = it.Add<SoundEmitter>(static sound => sound.Path = "event:/game/objects/wheels");
        it.Add<MoveSound>(rolls => (rolls.moveSound, rolls.minVelocity, rolls.maxVelocity, rolls.exponentialDecay) = (wheels, 0.5f, 14, 8));
        var motor = it.Add<SoundEmitter>(static sound => sound.Path = "event:/game/kids_room/toy_car_loop");
        it.Add<ToyCarMoveSound>(hum =>
            (hum.moveSound, hum.hasSiren, hum.blueLight) = (motor, kind.HasSiren, kind.HasSiren ? AddBlueLight(it, kind.Light) : null));
        return car;
    });

    static MeshRenderer AddBlueLight(SceneObject car, Vector3 at)
    {
        var light = car.Add("blue light", at)
            .Look("blue light", static kit => new Mesh().Add(kit.Finer(1.2f).Ball(0.62f).Stretch(2.2f, 1, 1).Glow(0x6fb6ff, 2.4f)))
            .Get<MeshRenderer>()!;
        light.IsEnabled = false;
        return light;
    }

    static Mesh Chassis(MeshKit kit, uint paint, float wheel = 1.05f, float high = 1.9f)
    {
        var car = new Mesh().Add(
            kit.Box(5, high, 9, 0.8f, (1, 1, 6))
                .Bend(static p => p with { Y = p.Y * (1 - 0.05f * MathF.Max(0, p.Z)) }).Paint(paint, Finish.Gloss),
            new(0, 0.75f + high / 2, 0));
        foreach (int s in (int[])[-1, 1])
        {
            car.Add(kit.Ball(0.45f).Glow(0xfff0c0, 0.8f), new(s * 1.6f, 1.8f, 4.4f))
                .Add(kit.Ball(0.36f).Glow(Palette.Tomato, 0.6f), new(s * 1.8f, 1.9f, -4.4f));
            foreach (int t in (int[])[-1, 1])
                car.Add(Toys.Wheel(kit, t < 0 ? wheel : 1.05f, Palette.Iron),
                    new(s * 2.4f, t < 0 ? wheel : 1.05f, t * 2.9f), new(0, 90, 0));
        }
        return car;
    }

    /// <summary>Windows all round, and a roof in the car's colour.</summary>
    static Mesh Cabin(MeshKit kit, uint paint, float wide, float high, float deep) => new Mesh()
        .Add(kit.Box(wide, high, deep, 0.7f).Paint(Glass, Finish.Gloss), new(0, high / 2, 0))
        .Add(kit.Box(wide + 0.1f, 0.5f, deep - 0.5f, 0.22f).Paint(paint, Finish.Gloss), new(0, high, 0));

    static Mesh Lamps(MeshKit kit) => new Mesh()
        .Add(kit.Box(2.8f, 0.4f, 1.1f, 0.15f).Paint(Palette.Iron, Finish.Plastic))
        .Add(kit.Finer(1.2f).Ball(0.5f).Stretch(2.2f, 1, 1).Paint(Palette.Denim, Finish.Gloss), new(0, 0.3f, 0));

    static Mesh Ambulance(MeshKit kit)
    {
        var car = Chassis(kit, Palette.Thread).Add(kit.Box(4.8f, 3, 5.8f, 0.6f).Paint(Palette.Thread, Finish.Gloss), new(0, 3.8f, -1.4f))
            .Add(kit.Box(4.4f, 1.8f, 1.8f, 0.6f).Paint(Glass, Finish.Gloss), new(0, 3.2f, 2))
            .Add(kit.Box(5.06f, 0.5f, 8.6f, 0.1f).Paint(Palette.Tomato, Finish.Gloss), new(0, 2.1f, -0.1f));
        foreach (int s in (int[])[-1, 1])
            car.Add(kit.Box(0.2f, 1.7f, 0.6f, 0.05f).Paint(Palette.Tomato, Finish.Gloss), new(s * 2.4f, 3.9f, -1.6f))
                .Add(kit.Box(0.2f, 0.6f, 1.7f, 0.05f).Paint(Palette.Tomato, Finish.Gloss), new(s * 2.4f, 3.9f, -1.6f));
        return car.Add(Lamps(kit), new(0, 5.3f, 0.8f));
    }

    static Mesh FireTruck(MeshKit kit)
    {
        var car = Chassis(kit, Palette.Tomato).Add(Cabin(kit, Palette.Tomato, 4.7f, 2.4f, 2.8f), new(0, 2.5f, 2.6f))
            .Add(Lamps(kit), new(0, 5.1f, 2.6f))
            .Add(kit.Box(5.06f, 0.5f, 8.4f, 0.1f).Paint(Palette.Thread, Finish.Gloss), new(0, 1.7f, -0.1f));
        foreach (int s in (int[])[-1, 1])
            car.Add(kit.Rod(0.2f, new(s * 0.9f, 3.1f, 1), new(s * 0.9f, 3.1f, -5)).Paint(Palette.Pewter, Finish.Metal));
        for (int i = 0; i < 6; i++)
            car.Add(kit.Rod(0.14f, new(-0.9f, 3.1f, 0.6f - i), new(0.9f, 3.1f, 0.6f - i)).Paint(Palette.Pewter, Finish.Metal));
        return car
            .Add(kit.Turned((0.3f, -0.5f), (0.9f, -0.5f), (0.9f, 0.5f), (0.3f, 0.5f)).Paint(Palette.Marigold, Finish.Cloth),
                new(2, 3, -2.6f), new(0, 0, 90))
            .Add(kit.Turned((0.3f, -0.5f), (0.9f, -0.5f), (0.9f, 0.5f), (0.3f, 0.5f)).Paint(Palette.Marigold, Finish.Cloth),
                new(-2, 3, -2.6f), new(0, 0, 90));
    }

    static Mesh GarbageTruck(MeshKit kit)
    {
        var car = Chassis(kit, Palette.Leaf).Add(Cabin(kit, Palette.Leaf, 4.5f, 2, 2.2f), new(0, 2.4f, 2.7f))
            .Add(kit.Box(4.9f, 3.4f, 5.7f, 1.1f).Paint(Palette.Mustard, Finish.Gloss), new(0, 4.1f, -1.5f));
        for (int i = 0; i < 3; i++) car.Add(kit.Box(5, 2.6f, 0.3f, 0.1f).Paint(Palette.Leaf, Finish.Gloss), new(0, 4, 0.2f - i * 1.6f));
        return car.Add(kit.Box(3.8f, 1.6f, 0.6f, 0.3f).Paint(Palette.Iron, Finish.Plastic), new(0, 3.2f, -4.4f));
    }

    static Mesh Police(MeshKit kit)
    {
        var car = Chassis(kit, Palette.Denim).Add(Cabin(kit, Palette.Thread, 3.9f, 1.6f, 4), new(0, 2.5f, -0.8f))
            .Add(Lamps(kit), new(0, 4.3f, -0.6f))
            .Add(kit.Box(5.06f, 1.1f, 3, 0.1f).Paint(Palette.Thread, Finish.Gloss), new(0, 1.8f, -0.4f));
        foreach (int s in (int[])[-1, 1])
            car.Add(kit.Finer(1.2f).Plate(Outline.Star, 0.55f, 0.14f).Paint(Palette.Marigold, Finish.Gloss),
                new(s * 2.56f, 1.8f, -0.4f), new(0, 90, 0));
        return car;
    }

    static Mesh RaceFuture(MeshKit kit)
    {
        var car = Chassis(kit, Palette.Iris, high: 1.5f).Add(kit.Ball(1.5f).Stretch(1.05f, 0.75f, 1.5f).Paint(Glass, Finish.Gloss),
                new(0, 2.5f, -0.4f))
            .Add(kit.Box(5.6f, 0.3f, 1.4f, 0.12f).Paint(Palette.Marigold, Finish.Gloss), new(0, 3.9f, -3.8f));
        foreach (int s in (int[])[-1, 1])
            car.Add(kit.Box(0.3f, 2, 1.4f, 0.1f).Paint(Palette.Iris, Finish.Gloss), new(s * 1.9f, 3, -3.8f), new(14, 0, 0))
                .Add(kit.Box(0.14f, 0.3f, 7.6f, 0).Glow(Palette.Marigold, 1.3f), new(s * 2.5f, 1.5f, 0))
                .Add(kit.Turned((0.3f, 0), (0.55f, 0.9f), (0.4f, 0.9f)).Paint(Palette.Pewter, Finish.Metal),
                    new(s * 1, 1.7f, -4.3f), new(-90, 0, 0));
        return car;
    }

    static Mesh Sedan(MeshKit kit)
    {
        var car = Chassis(kit, Palette.Lagoon).Add(Cabin(kit, Palette.Lagoon, 3.9f, 1.6f, 4), new(0, 2.5f, -0.8f));
        return car.Add(kit.Box(4.4f, 0.4f, 0.4f, 0.15f).Paint(Palette.Pewter, Finish.Metal), new(0, 1.1f, 4.5f))
            .Add(kit.Finer(1.2f).Plate(Outline.Heart, 0.6f, 0.2f).Paint(Palette.Petal, Finish.Gloss), new(0, 2.56f, 2.9f), new(-82, 0, 0));
    }

    static Mesh Suv(MeshKit kit)
    {
        var car = Chassis(kit, Palette.Raspberry, wheel: 1.2f).Add(Cabin(kit, Palette.Raspberry, 4.7f, 2.2f, 6), new(0, 2.5f, -1));
        foreach (int s in (int[])[-1, 1])
            car.Add(kit.Rod(0.16f, new(s * 1.8f, 5.2f, 1.2f), new(s * 1.8f, 5.2f, -3.4f)).Paint(Palette.Pewter, Finish.Metal));
        return car.Add(Toys.Wheel(kit, 1.1f, Palette.Iron), new(0, 3, -4.3f));
    }

    static Mesh Tractor(MeshKit kit)
    {
        var car = new Mesh()
            .Add(kit.Box(2.8f, 2, 5.6f, 0.7f).Paint(Palette.Marigold, Finish.Gloss), new(0, 2.2f, 1.5f))
            .Add(kit.Box(3.6f, 1.4f, 3.6f, 0.5f).Paint(Palette.Leaf, Finish.Gloss), new(0, 2.1f, -2.2f))
            .Add(Cabin(kit, Palette.Marigold, 3.4f, 2.6f, 2.8f), new(0, 2.7f, -2));
        foreach (int s in (int[])[-1, 1])
            car.Add(Toys.Wheel(kit, 2.1f, Palette.Iron), new(s * 2.3f, 2.1f, -2.6f), new(0, 90, 0))
                .Add(Toys.Wheel(kit, 1.1f, Palette.Iron), new(s * 2, 1.1f, 3.1f), new(0, 90, 0))
                .Add(kit.Ball(0.42f).Glow(0xfff0c0, 0.8f), new(s * 0.9f, 2.5f, 4.2f));
        return car.Add(kit.Turned((0.24f, 0), (0.24f, 2), (0.36f, 2.2f), (0, 2.2f)).Paint(Palette.Iron, Finish.Metal), new(0.8f, 3, 2.4f));
    }

    static Mesh Truck(MeshKit kit)
    {
        var car = Chassis(kit, Palette.Coral).Add(Cabin(kit, Palette.Coral, 4.7f, 2.4f, 2.8f), new(0, 2.5f, 2.4f))
            .Add(kit.Box(4.9f, 0.4f, 5.2f, 0.1f).Paint(Palette.Honey, Finish.Wood), new(0, 2.7f, -1.8f));
        foreach (int s in (int[])[-1, 1])
            car.Add(kit.Box(0.3f, 0.8f, 5.2f, 0.1f).Paint(Palette.Birch, Finish.Wood), new(s * 2.35f, 3.2f, -1.8f));
        return car.Add(kit.Box(4.9f, 0.8f, 0.3f, 0.1f).Paint(Palette.Birch, Finish.Wood), new(0, 3.2f, -4.3f));
    }
}
