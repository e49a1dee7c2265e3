namespace Skeinvale;

/// <summary>
/// The shapes that can be printed. Each stands on y = 0, faces +z and fits below the nozzle; its colour comes with the thread.
/// </summary>
static partial class PrintShapes
{
    public static Mesh Tugboat(MeshKit kit)
    {
        var boat = new Mesh().Add(kit.Box(10, 2.6f, 5, 0.7f, (6, 2, 2)).Bend(static p =>
        {
            float end = MathF.Abs(p.X) / 5, bow = MathF.Max(0, p.X / 5);
            return new Vector3(p.X, p.Y + 0.9f * end * end, p.Z * (1 - 0.75f * bow * bow * bow) * (p.Y < 0 ? 0.72f : 1));
        }), new(0, 1.3f, 0));
        boat.Add(kit.Box(3.6f, 2.4f, 3, 0.4f), new(-0.4f, 3.6f, 0)).Add(kit.Box(4.2f, 0.5f, 3.5f, 0.2f), new(-0.4f, 5, 0));
        boat.Add(kit.Turned((0.75f, 0), (0.65f, 2.4f), (0.9f, 2.4f), (0.9f, 2.9f), (0.5f, 2.9f), (0.5f, 2)), new(-1, 5.2f, 0));
        foreach (int s in (int[])[-1, 1]) boat.Add(Ring(kit, 0.55f, 0.18f), new(-0.4f, 3.8f, s * 1.55f), new(90, 0, 0));
        return boat.Add(Ring(kit, 0.9f, 0.35f), new(4.9f, 2.4f, 0), new(0, 0, 80));
    }

    public static Mesh Banana(MeshKit kit) => new Mesh()
        .Add(kit.Finer(1.3f).Sweep(static t => 1.35f * MathF.Pow(MathF.Sin(MathF.PI * (0.07f + 0.86f * t)), 0.6f),
            new(-5, 4.6f, 0), new(-4.1f, 2.9f, 0), new(-2.4f, 1.7f, 0), new(0, 1.3f, 0), new(2.4f, 1.7f, 0), new(4.1f, 2.9f, 0),
            new(5, 4.6f, 0)))
        .Add(kit.Rod(0.45f, new(5, 4.6f, 0), new(5.5f, 5.8f, 0)));

    public static Mesh Elephant(MeshKit kit)
    {
        var elephant = new Mesh()
            .Add(kit.Finer(1.2f).Ball(2.6f).Stretch(0.95f, 0.9f, 1.2f), new(0, 4.2f, -0.8f))
            .Add(kit.Finer(1.2f).Ball(1.8f), new(0, 5.7f, 2.5f));
        elephant.Add(kit.Sweep(static t => 0.75f - 0.3f * t,
            new(0, 5.3f, 3.8f), new(0, 3.6f, 5), new(0, 2.6f, 5.6f), new(0, 3.4f, 6.6f), new(0, 4.6f, 6.7f)));
        foreach (int s in (int[])[-1, 1])
        {
            elephant.Add(kit.Plate(Outline.Heart, 1.9f, 0.5f), new(s * 2.5f, 5.8f, 2), new(0, s * -28, s * 26));
            elephant.Add(kit.Ball(0.26f), new(s * 0.85f, 6.3f, 4));
            foreach (float z in (float[])[-2.5f, 1])
                elephant.Add(kit.Turned((0, 0), (0.95f, 0), (0.95f, 0.4f), (0.8f, 0.9f), (0.85f, 3.4f)), new(s * 1.4f, 0, z));
        }
        return elephant.Add(kit.Sweep(0.18f, new(0, 5, -3.6f), new(0, 4.2f, -4.6f), new(0, 3, -4.6f)))
            .Add(kit.Ball(0.4f), new(0, 2.9f, -4.6f));
    }

    public static Mesh Mug(MeshKit kit) => new Mesh()
        .Add(kit.Finer(1.2f).Turned((0, 0), (2.5f, 0), (2.8f, 0.3f), (2.8f, 5.8f), (2.6f, 6), (2.3f, 5.8f), (2.3f, 0.6f), (0, 0.6f)))
        .Add(kit.Sweep(0.42f, new(2.6f, 4.8f, 0), new(4.4f, 4.7f, 0), new(4.6f, 2.8f, 0), new(2.6f, 1.4f, 0)))
        .Add(kit.Plate(Outline.Heart, 1, 0.3f), new(0, 3, 2.8f));

    public static Mesh BalloonDog(MeshKit kit)
    {
        var dog = new Mesh().Add(Sausage(kit, 1.15f, new(0, 4.2f, -1.8f), new(0, 4.4f, 1.8f)));
        dog.Add(Sausage(kit, 0.75f, new(0, 5, 2.6f), new(0, 6.4f, 3)))
            .Add(Sausage(kit, 0.8f, new(0, 6.6f, 3.4f), new(0, 6.3f, 5.4f)))
            .Add(kit.Ball(0.3f), new(0, 6.2f, 6.3f));
        foreach (int s in (int[])[-1, 1])
        {
            dog.Add(Sausage(kit, 0.5f, new(s * 0.5f, 7, 2.9f), new(s * 0.9f, 8, 2.5f)));
            foreach (float z in (float[])[-2.4f, 2.2f]) dog.Add(Sausage(kit, 0.8f, new(s * 0.8f, 3.4f, z), new(s, 0.8f, z)));
        }
        dog.Add(Sausage(kit, 0.45f, new(0, 5, -2.8f), new(0, 7, -3.5f))).Add(kit.Ball(0.5f), new(0, 7.5f, -3.7f));
        return new Mesh().Add(dog, new(0, -0.2f, 0));
    }

    public static Mesh Boomerang(MeshKit kit) => new Mesh().Add(
        kit.Finer(1.3f).Sweep(static t => 1.25f - 0.9f * MathF.Abs(2 * t - 1) * MathF.Abs(2 * t - 1),
                new(-5.2f, 0, 3.4f), new(-3.4f, 0, 0.6f), new(-1.6f, 0, -1.6f), new(0, 0, -2.3f), new(1.6f, 0, -1.6f), new(3.4f, 0, 0.6f),
                new(5.2f, 0, 3.4f))
            .Stretch(1, 0.6f, 1), new(0, 0.75f, 0));

    public static Mesh RubberDuck(MeshKit kit)
    {
        var duck = new Mesh()
            .Add(
                kit.Finer(1.3f).Ball(2.9f).Bend(static p => new Vector3(p.X, p.Y * 0.78f + MathF.Max(0, -p.Z - 1.2f) * 0.55f, p.Z * 1.3f)),
                new(0, 2.2f, 0))
            .Add(kit.Finer(1.2f).Ball(1.75f), new(0, 5.6f, 1.9f));
        duck.Add(kit.Ball(0.85f).Stretch(1.1f, 0.4f, 1.3f), new(0, 5.3f, 3.9f));
        foreach (int s in (int[])[-1, 1])
            duck.Add(kit.Ball(0.26f), new(s * 0.75f, 6.1f, 3.4f))
                .Add(kit.Ball(1.4f).Stretch(0.4f, 0.7f, 1.3f), new(s * 2.7f, 2.6f, -0.6f), new(14, 0, 0));
        return duck;
    }

    public static Mesh ToyRocket(MeshKit kit)
    {
        var rocket = kit.Finer(1.2f).Lathe((0, 1), (1.1f, 1), (1.7f, 3), (1.55f, 5.4f), (0.8f, 7.6f), (0, 8.5f))
            .Add(kit.Turned((0.6f, 1.2f), (1, 0.3f), (0.75f, 0.3f), (0.5f, 1)));
        for (int i = 0; i < 3; i++)
            rocket.Add(
                new Mesh().Add(kit.Box(1.8f, 2.8f, 0.4f, 0.15f, (2, 2, 1)).Bend(static p => p with { Y = p.Y - 0.6f * (p.X + 0.9f) }),
                    new(2, 1.95f, 0)),
                turn: new(0, i * 120 + 30, 0));
        rocket.Add(Ring(kit, 0.6f, 0.2f), new(0, 5.2f, 1.6f), new(86, 0, 0));
        return new Mesh().Add(rocket, new(0, 0.55f, 0));
    }

    public static Mesh Sedan(MeshKit kit)
    {
        var car = new Mesh()
            .Add(kit.Box(4.8f, 1.7f, 10, 0.7f), new(0, 1.7f, 0))
            .Add(kit.Box(4.2f, 1.8f, 5.4f, 0.6f, (1, 2, 1)).Bend(static p => p.Y > 0 ? new Vector3(p.X * 0.86f, p.Y, p.Z * 0.74f) : p),
                new(0, 3.2f, -0.5f));
        foreach (int s in (int[])[-1, 1])
        {
            foreach (float z in (float[])[-3, 3])
                car.Add(kit.Turned((0, -0.45f), (1, -0.45f), (1.1f, -0.3f), (1.1f, 0.3f), (1, 0.45f), (0, 0.3f)),
                    new(s * 2.3f, 1.1f, z), new(0, 0, s * -90));
            car.Add(kit.Ball(0.45f).Stretch(1, 1, 0.5f), new(s * 1.6f, 1.9f, 5)).Add(kit.Box(0.2f, 0.6f, 1, 0.1f), new(s * 2.45f, 3, 1.6f));
        }
        return car.Add(kit.Box(5, 0.5f, 0.5f, 0.2f), new(0, 1.1f, 5)).Add(kit.Box(5, 0.5f, 0.5f, 0.2f), new(0, 1.1f, -5));
    }

    public static Mesh Donut(MeshKit kit)
    {
        var donut = new Mesh().Add(Ring(kit.Finer(1.2f), 2.7f, 1.45f), new(0, 1.45f, 0));
        for (int i = 0; i < 14; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            float far = 2.2f + i % 3 * 0.5f;
            donut.Add(kit.Box(0.22f, 0.26f, 0.7f, 0.1f),
                new(sin * far, 2.88f - 0.3f * MathF.Abs(far - 2.7f), cos * far),
                new(0, i * 71, 0));
        }
        return donut;
    }

    /// <summary>It looks as if it knew the code of the safe.</summary>
    public static Mesh Moai(MeshKit kit)
    {
        var head = new Mesh().Add(
            kit.Finer(1.3f).Box(3.6f, 7.8f, 3.6f, 0.8f, (3, 6, 3))
                .Bend(static p => new Vector3(p.X * (1.08f - 0.05f * p.Y), p.Y, p.Z + 0.05f * p.Y * (p.Z > 0 ? -1 : 0.4f))),
            new(0, 3.9f, 0));
        head.Add(kit.Box(3.7f, 0.9f, 1, 0.35f), new(0, 5.9f, 1.5f))
            .Add(
                kit.Box(1, 2.7f, 1.5f, 0.4f, (1, 3, 1))
                    .Bend(static p => new Vector3(p.X * (1.1f - 0.3f * p.Y), p.Y, p.Z * (1 - 0.26f * p.Y))),
                new(0, 4.6f, 2.1f));
        head.Add(kit.Box(2, 0.45f, 0.7f, 0.2f), new(0, 2.6f, 2))
            .Add(kit.Box(1.8f, 0.4f, 0.7f, 0.2f), new(0, 2, 2))
            .Add(kit.Box(2.8f, 1.2f, 0.9f, 0.4f), new(0, 0.9f, 1.7f));
        foreach (int s in (int[])[-1, 1]) head.Add(kit.Box(0.5f, 3, 1.1f, 0.2f), new(s * 1.95f, 4.3f, -0.1f));
        return head;
    }

    public static Mesh Torii(MeshKit kit)
    {
        var gate = new Mesh()
            .Add(kit.Box(11.4f, 0.8f, 1.6f, 0.2f, (6, 1, 1)).Bend(static p => p with { Y = p.Y + 0.022f * p.X * p.X }), new(0, 7.5f, 0))
            .Add(kit.Box(9.4f, 0.7f, 1, 0.15f), new(0, 5.6f, 0))
            .Add(kit.Box(0.8f, 1.2f, 0.7f, 0.1f), new(0, 6.5f, 0));
        foreach (int s in (int[])[-1, 1])
            gate.Add(kit.Turned((0, 0), (0.95f, 0), (0.95f, 0.6f), (0.62f, 0.8f), (0.55f, 7.3f)), new(s * 3.6f, 0, 0));
        return gate;
    }

    public static Mesh HighHeel(MeshKit kit) => new Mesh()
        .Add(kit.Finer(1.2f).Sweep(static t => 0.9f + 0.75f * MathF.Sin(MathF.PI * MathF.Min(1, t * 0.9f + 0.08f)),
                new(0, 0.9f, 4.6f), new(0, 1, 2.6f), new(0, 2, 0), new(0, 4.2f, -2.4f), new(0, 4.9f, -3.6f))
            .Bend(static p => new Vector3(p.X * 0.85f, MathF.Max(0.05f, p.Y), p.Z)))
        .Add(kit.Turned((0, 0), (0.5f, 0), (0.32f, 0.5f), (0.45f, 2.6f), (1, 4.6f)), new(0, 0, -3.8f))
        .Add(kit.Plate(Outline.Flower, 0.9f, 0.4f), new(0, 2.6f, 3), new(-62, 0, 0));

    public static Mesh RanchTree(MeshKit kit)
    {
        var tree = new Mesh()
            .Add(kit.Turned((0, 0), (2.4f, 0), (2.1f, 0.5f), (0.9f, 0.7f), (0.6f, 1.6f), (0.55f, 4)))
            .Add(kit.Rod(0.3f, new(0, 2.8f, 0), new(1.9f, 4.4f, 0)));
        foreach (var (at, size) in ((Vector3, float)[])[
            (new(0, 5.8f, 0), 2.1f), (new(1.9f, 5, 0.3f), 1.4f), (new(-1.7f, 4.9f, 0.4f), 1.5f), (new(0.2f, 5, 1.6f), 1.4f),
            (new(-0.1f, 5, -1.6f), 1.4f)
        ])
            tree.Add(kit.Ball(size), at);
        // With a swing.
        return tree.Add(kit.Rod(0.12f, new(1.9f, 4, 0.2f), new(1.9f, 2.2f, 0.2f)))
            .Add(Ring(kit, 0.7f, 0.24f), new(1.9f, 1.6f, 0.2f), new(90, 0, 0));
    }

    static Mesh Sausage(MeshKit kit, float radius, Vector3 from, Vector3 to) =>
        kit.Sweep(t => radius * (0.72f + 0.28f * MathF.Sin(MathF.PI * t)), from, (from + to) / 2, to);

    /// <summary>A ring that lies flat.</summary>
    static Mesh Ring(MeshKit kit, float radius, float thick)
    {
        const int round = 12;
        var profile = new (float, float)[round + 1];
        for (int i = 0; i <= round; i++)
        {
            var (sin, cos) = MathF.SinCos(i % round * MathF.Tau / round);
            profile[i] = (radius - cos * thick, -sin * thick);
        }
        return kit.Turned(profile);
    }
}
