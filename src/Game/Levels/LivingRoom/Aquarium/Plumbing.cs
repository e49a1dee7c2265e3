using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>What stands on the aquarium's deck, and what belongs into it.</summary>
public static class Plumbing
{
    const float SpoutHigh = 7, Reach = 13;       // units

    /// <summary>Its arm swings from the open water, on its right, to the front, where there is none.</summary>
    public static Waterfall AddSpout(SceneObject deck, Vector3 at)
    {
        var it = deck.Add("spout", at);
        it.Look("aquarium spout", static kit => new Mesh()
            .Add(kit.Lathe((2.2f, 0), (2.2f, 0.6f), (1.3f, 1.2f), (1.2f, SpoutHigh - 1.1f)).Paint(Palette.Brass, Finish.Metal))
            .Add(kit.Sweep(0.7f, new(0, 1, -1), new(0, 1, -5), new(0, 0.4f, -8)).Paint(Palette.Brass, Finish.Metal)));
        it.MadeOf(Metal).SolidRod(new(0, 0.5f, 0), new(0, SpoutHigh - 3.2f, 0), 1.2f);
        // Built half way, so that it turns as far to either side.
        var arm = it.Add("socket", new(0, SpoutHigh, 0), new(0, -45, 0)).Add("arm");
        arm.Look("aquarium spout's arm", static kit => new Mesh().Add(kit.Ball(1.7f).Paint(Palette.Coral, Finish.Gloss))
            .Add(kit.Sweep(0.9f, new(0, 0, 0), new(0, 0.8f, Reach * 0.6f), new(0, 0, Reach), new(0, -1.6f, Reach))
                .Paint(Palette.Brass, Finish.Metal)));
        arm.MadeOf(Metal).SolidBall(1.7f).SolidRod(new(0, 0.4f, 1), new(0, 0.2f, Reach), 0.9f);
        arm.MakeLoose(1).Swings(Vector3.UnitY, -45, 45);
        // By a thread, or by whoever goes round its knob: nobody floods the room by crossing the deck below.
        arm.Add<Turnable>(static turnable => (turnable.notches, turnable.reach) = (2, 3));
        var mouth = arm.Add("mouth", new(0, -1.6f, Reach));
        var water = mouth.AddWaterfall("spout's water", default, static kit => kit.Turned((1.1f, -1), (0.75f, 0)), WaterLivingRoom.Sound);
        var splashes = mouth.AddSplashes(default, radius: 1.2f);
        const float toFloor = 42;
        return mouth.Add<Waterfall>(fall => (fall.foot, fall.stream, fall.splashes) = (new(0, -toFloor, 0), water, splashes));
    }

    /// <summary>
    /// A large red wheel: half a turn opens it. Only threads turn it, or whoever passes by on the narrow deck would shut it.
    /// </summary>
    public static Template<RigidBody> TapWheel() => new("aquarium tap", static it =>
    {
        const float radius = 2.6f;
        it.Look("aquarium tap", static kit =>
        {
            var wheel = new Mesh()
                .Add(kit.Turned((radius - 0.5f, 0.6f), (radius, 0.2f), (radius + 0.4f, 0.7f), (radius, 1.2f), (radius - 0.5f, 0.6f))
                    .Paint(Palette.Tomato, Finish.Gloss))
                .Add(kit.Lathe((0.8f, -1), (0.7f, 0.8f), (0.9f, 1.3f), (0, 1.5f)).Paint(Palette.Brass, Finish.Metal));
            for (int i = 0; i < 3; i++)
                wheel.Add(kit.Rod(0.32f, default, new(0, 0, radius)).Paint(Palette.Tomato, Finish.Gloss),
                    new(0, 0.7f, 0), new(0, i * 120, 0));
            return wheel.Add(kit.Ball(0.6f).Paint(Palette.Cream, Finish.Gloss), new(0, 1.1f, radius));
        }).MadeOf(Metal).SolidBarrel(radius + 0.3f, 1.2f);
        var wheel = it.MakeLoose(0.5f).Swings(Vector3.UnitY, -80, 80);
        wheel.AngularDamping = 6;
        it.Get<MovableObject>()!.canBePushed = false;
        // The slots behind it draw in filters from before it.
        it.Add<Turnable>(static turnable => (turnable.notches, turnable.reach, turnable.isFirm) = (2, radius, true));
        return wheel;
    });

    public static Mesh Slot(MeshKit kit) => new Mesh()
        .Add(kit.Box(5, 0.5f, 4.4f, 0.2f).Paint(Palette.Lagoon, Finish.Plastic), new(0, 0.1f, 0))
        .Add(kit.Box(3.8f, 0.1f, 3.2f, 0.1f).Paint(Palette.Plum), new(0, 0.36f, 0));

    /// <summary>A sponge in a frame. It fits into a slot whichever way it comes.</summary>
    public static Template<RigidBody> Filter(uint color) => new($"aquarium filter {color:x6}", it =>
    {
        it.Look($"aquarium filter {color:x6}", kit =>
        {
            var filter = new Mesh().Add(kit.Box(3.4f, 2.6f, 2.8f, 0.4f).Paint(color, Finish.Cloth), new(0, 1.5f, 0));
            foreach (float y in (float[])[0.3f, 2.8f])
                filter.Add(kit.Box(3.8f, 0.6f, 3.2f, 0.25f).Paint(Palette.Thread, Finish.Plastic), new(0, y, 0));
            for (int i = -1; i <= 1; i++)
                filter.Add(kit.Rod(0.16f, new(i * 1.1f, 0.4f, 1.45f), new(i * 1.1f, 2.7f, 1.45f)).Paint(Palette.Thread, Finish.Plastic));
            return filter;
        }).MadeOf(Cloth).SolidBlock(3.8f, 3.1f, 3.2f).FitsSocket(MagneticObjectType.AquariumFilter);
        return it.MakeMovable(0.6f);
    });

    /// <summary>Five pictures in a row, each above a lamp: what has to be done, and what is.</summary>
    public static MeshRenderer[] Signs(SceneObject it, Vector3 middle)
    {
        const float apart = 3.1f;
        it.Add("signs", middle).Look("aquarium signs", static kit =>
        {
            Func<MeshKit, Mesh>[] pictures = [Sponge, Web, Bear, Wheel, Fall];
            var board = new Mesh().Add(kit.Box(pictures.Length * apart + 0.4f, 4.4f, 0.5f, 0.25f).Paint(Palette.Cream, Finish.Plastic));
            for (int i = 0; i < pictures.Length; i++) board.Add(pictures[i](kit), new((i - 2) * apart, 0.5f, 0.25f));
            return board;
        });
        var lamps = new MeshRenderer[5];
        for (int i = 0; i < lamps.Length; i++)
            lamps[i] = it.Add($"sign {i + 1}", middle + new Vector3((i - 2) * apart, -1.5f, 0.3f))
                .Look("aquarium sign", static kit => kit.Ball(0.5f).Paint(0xffffff, Finish.Glow)).Get<MeshRenderer>()!;
        return lamps;
    }

    static Mesh Sponge(MeshKit kit) => new Mesh()
        .Add(kit.Box(1.9f, 1.6f, 0.2f, 0.1f).Paint(Palette.Marigold))
        .Add(kit.Box(2.2f, 0.35f, 0.3f, 0.1f).Paint(Palette.Plum), new(0, 0.85f, 0))
        .Add(kit.Box(2.2f, 0.35f, 0.3f, 0.1f).Paint(Palette.Plum), new(0, -0.85f, 0));

    static Mesh Web(MeshKit kit)
    {
        var web = new Mesh();
        for (int i = 0; i < 3; i++)
            web.Add(kit.Rod(0.08f, new(-1.15f, 0, 0), new(1.15f, 0, 0)).Paint(Palette.Plum), default, new(0, 0, i * 60));
        foreach (float radius in (float[])[0.5f, 0.95f])
            for (int i = 0; i < 6; i++) web.Add(kit.Rod(0.07f, radius * Corner(i), radius * Corner(i + 1)).Paint(Palette.Plum));
        return web;

        static Vector3 Corner(int i) => new(MathF.Cos(i * MathF.Tau / 6), MathF.Sin(i * MathF.Tau / 6), 0);
    }

    static Mesh Bear(MeshKit kit)
    {
        var bear = new Mesh().Add(kit.Ball(0.9f).Stretch(1, 0.92f, 0.25f).Paint(0xc98a55));
        foreach (int s in (int[])[-1, 1])
            bear.Add(kit.Ball(0.36f).Stretch(1, 1, 0.4f).Paint(0xc98a55), new(s * 0.72f, 0.8f, 0))
                .Add(kit.Ball(0.12f).Paint(Palette.Plum), new(s * 0.32f, 0.15f, 0.2f));
        return bear.Add(kit.Ball(0.16f).Paint(Palette.Plum), new(0, -0.18f, 0.22f));
    }

    static Mesh Wheel(MeshKit kit)
    {
        var wheel = new Mesh().Add(kit.Turned((0.85f, -0.1f), (1.1f, -0.1f), (1.1f, 0.1f), (0.85f, 0.1f)).Paint(Palette.Tomato),
            default, new(90, 0, 0));
        for (int i = 0; i < 3; i++) wheel.Add(kit.Rod(0.13f, default, new(0, 0.9f, 0)).Paint(Palette.Tomato), default, new(0, 0, i * 120));
        return wheel;
    }

    /// <summary>Water that falls into a tank.</summary>
    static Mesh Fall(MeshKit kit)
    {
        var tank = new Mesh()
            .Add(kit.Sweep(0.2f, new(-1.1f, 0.7f, 0), new(-0.3f, 1, 0), new(0, 0.2f, 0), new(0, -0.3f, 0)).Paint(Palette.Lagoon))
            .Add(kit.Box(1.7f, 0.5f, 0.16f, 0.05f).Paint(Palette.Lagoon), new(0, -0.75f, 0));
        foreach (int s in (int[])[-1, 1]) tank.Add(kit.Box(0.16f, 1.1f, 0.22f, 0.05f).Paint(Palette.Plum), new(s * 0.95f, -0.5f, 0));
        return tank.Add(kit.Box(2.05f, 0.16f, 0.22f, 0.05f).Paint(Palette.Plum), new(0, -1.05f, 0));
    }
}
