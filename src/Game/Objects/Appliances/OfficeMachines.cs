using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>What hums along the walls of an office.</summary>
public static class OfficeMachines
{
    /// <summary>A tower of small lights that never sleep. Between its boards there is room for a visitor.</summary>
    public static Template<EnvironmentMaterial> Server(float width = 26, float height = 58, float depth = 20) =>
        Prop.Standing($"server {width} {height} {depth}", Metal, kit =>
        {
            const int rows = 8;
            float gap = (height - 3) / rows;
            var tower = new Mesh();
            foreach (int s in (int[])[-1, 1])
                tower.Add(kit.Box(1.6f, height, depth, 0.4f).Paint(Palette.Plum, Finish.Metal), new(s * (width - 1.6f) / 2, height / 2, 0))
                    .Add(kit.Box(width, 1.6f, depth, 0.4f).Paint(Palette.Plum, Finish.Metal), new(0, s < 0 ? 0.8f : height - 0.8f, 0));
            var chance = new Random(3);
            uint[] lights = [Palette.Lagoon, Palette.Leaf, Palette.Marigold, Palette.Raspberry];
            for (int i = 0; i < rows; i++)
            {
                if (i == 4) continue;       // somebody took this one out
                float y = 1.6f + (i + 0.5f) * gap;
                tower.Add(kit.Box(width - 3.4f, gap - 1, depth - 2, 0.3f).Paint(i % 2 == 0 ? Palette.Iron : Palette.Dusk, Finish.Metal),
                        new(0, y, 0))
                    .Add(kit.Box(4, 0.8f, 0.6f, 0.2f).Paint(Palette.Pewter, Finish.Metal), new(width * 0.28f, y, depth / 2 - 0.8f));
                for (int k = 0; k < 6; k++)
                    tower.Add(kit.Finer(0.6f).Ball(0.36f).Glow(lights[chance.Next(4)], 0.5f + 0.9f * chance.NextSingle()),
                        new(k * 1.5f - width * 0.36f, y + (k % 2 - 0.5f) * 1.4f, depth / 2 - 0.9f));
            }
            return tower;
        }, it =>
        {
            float gap = (height - 3) / 8, from = 1.6f + 4 * gap, to = from + gap;
            it.SolidBox(new(width, from, depth), new(0, from / 2, 0))
                .SolidBox(new(width, height - to, depth), new(0, (height + to) / 2, 0));
            foreach (int s in (int[])[-1, 1]) it.SolidBox(new(1.6f, gap, depth), new(s * (width - 1.6f) / 2, (from + to) / 2, 0));
        });

    /// <summary>Eats letters, leaves confetti. It has been well fed.</summary>
    public static Template<EnvironmentMaterial> Shredder(uint color = Palette.Sage) => Prop.Standing($"shredder {color:x6}", Plastic, kit =>
    {
        var shredder = new Mesh()
            .Add(
                kit.Box(16, 16, 11, 1.2f, (1, 3, 1))
                    .Bend(static p => p with { X = p.X * (1 + 0.008f * p.Y), Z = p.Z * (1 + 0.01f * p.Y) })
                    .Paint(color, Finish.Plastic),
                new(0, 8, 0))
            .Add(kit.Box(18, 4.4f, 12.6f, 1.4f).Paint(Palette.Iron, Finish.Plastic), new(0, 18, 0));
        shredder.Add(kit.Box(12.4f, 0.3f, 1.4f, 0.1f).Paint(Palette.Plum), new(0, 20.2f, 1))
            .Add(
                kit.Box(10.6f, 5, 0.14f, 0, (1, 4, 1))
                    .Bend(static p => p with { Z = p.Z + 0.05f * (p.Y + 2.5f) * (p.Y + 2.5f) })
                    .Paint(Palette.Thread, Finish.Paper),
                new(0, 22.4f, 1));
        foreach (int s in (int[])[-1, 1])
            shredder.Add(kit.Ball(1).Paint(Palette.Thread, Finish.Gloss), new(s * 3, 18.4f, 6.2f))
                .Add(kit.Ball(0.5f).Paint(Palette.Plum, Finish.Gloss), new(s * 3, 18.3f, 7));
        uint[] colors = [Palette.Thread, Palette.Petal, Palette.Marigold, Palette.Mint];
        for (int i = 0; i < 26; i++)
            shredder.Add(kit.Box(0.35f, 0.1f, 3 + i % 3, 0).Paint(colors[i % 4], Finish.Paper),
                new(MathF.Sin(i * 2.4f) * (2 + i * 0.28f), 0.1f + i % 4 * 0.12f, 7.4f + MathF.Cos(i * 1.9f) * 2.6f),
                new(i % 5 * 3 - 6, i * 53, 0));
        return shredder;
    }, static it =>
    {
        it.SolidBlock(16.4f, 16, 11.6f).SolidBox(new(18, 4.4f, 12.6f), new(0, 18, 0));
        var slot = it.Add("slot", new(0, 21.6f, 1));
        slot.Layer = GameLayers.Trigger;
        var mouth = slot.Add<BoxCollider>(static box => (box.IsTrigger, box.Size) = (true, new(13, 2.6f, 5)));
        var chews = slot.Add<SoundEmitter>(static sound => sound.Path = "event:/game/office/shredder");
        var confetti = slot.Add<Particles>(static scraps =>
            scraps.Style = new ParticleStyle(PerSecond: 0, Burst: 46, Life: 1.5f, Speed: 17, Size: 0.5f, Gravity: 26, Spread: 50)
                { Shape = ParticleShape.Dot, Radius = 2, Drag = 0.5f });
        // One sheet at a time.
        var swallows = slot.Add<DelayedAction>(again => (again.delay, again.collidersToEnable) = (1.1f, [mouth]));
        slot.Add<KillColliderBlendableObject>().onShredded.Add(paper =>
        {
            mouth.IsEnabled = false;
            swallows.PerformAction();
            chews.Play();
            confetti.Start = paper.particleColor;
            confetti.Play();
        });
    });

    /// <summary>Water for people who have been talking. Its two taps go down under a leg; cups stand below.</summary>
    public static Template<EnvironmentMaterial> WaterCooler(uint color = Palette.Cream) => new($"water cooler {color:x6}", it =>
    {
        const float wide = 14, body = 34;
        it.Layer = GameLayers.Ground;
        it.Look($"water cooler {color:x6}", kit =>
        {
            var cooler = new Mesh()
                .Add(kit.Box(wide, body, wide, 1.3f).Paint(color, Finish.Plastic), new(0, body / 2, 0))
                .Add(kit.Box(10, 8, 0.6f, 0.25f).Paint(Palette.Mint, Finish.Plastic), new(0, 24, wide / 2));
            cooler.Add(kit.Box(9, 0.8f, 3.4f, 0.3f).Paint(Palette.Pewter, Finish.Metal), new(0, 19.6f, wide / 2 + 1.4f));
            cooler.Add(kit.Lathe((2.4f, body), (2.6f, body + 1.6f), (6.2f, body + 4), (6.3f, body + 8), (5.9f, body + 8.8f),
                    (6.3f, body + 9.6f), (6.3f, body + 16), (5.4f, body + 18), (0, body + 18.4f))
                .Paint(0xa9d8ea, Finish.Glass));
            cooler.Add(kit.Lathe((0, body + 2), (2.2f, body + 2), (5.8f, body + 4.4f), (5.9f, body + 12.4f), (0, body + 12.5f))
                .Paint(0x8fc8e6, Finish.Glass));
            for (int i = 0; i < 4; i++)
                cooler.Add(kit.Ball(0.5f + 0.15f * i).Paint(Palette.Thread, Finish.Glass),
                    new(MathF.Sin(i * 2.2f) * 2.6f, body + 6 + i * 1.9f, MathF.Cos(i * 2.2f) * 2.6f));
            return cooler;
        }).MadeOf(Plastic).SolidBlock(wide, body, wide).SolidBarrel(6.3f, 15, body + 3)
            .SolidBox(new(9, 0.8f, 3.4f), new(0, 19.6f, wide / 2 + 1.4f));
        foreach (int s in (int[])[-1, 1])
        {
            uint warm = s < 0 ? Palette.Denim : Palette.Tomato;
            var tap = it.Add(s < 0 ? "cold tap" : "warm tap", new(s * 2.5f, 26, wide / 2 + 0.4f));
            ShapeTap(tap, warm).MadeOf(Plastic).SolidBox(new(1.8f, 1.2f, 3.8f), new(0, 0.9f, 2.2f));
            var lever = tap.MakeLoose(0.3f).Swings(Vector3.UnitX, 0, 28);
            lever.UseGravity = false;
            lever.Dips();
            tap.Get<HingeJoint>()!.Drive = new JointDrive(Spring: 12, Damper: 2);
            var mouth = it.Add($"{tap.Name}'s mouth", new(s * 2.5f, 24.8f, wide / 2 + 2.8f));
            var stream = mouth.AddWaterfall("cooler's stream", default, static kit => kit.Turned((0.35f, -1), (0.3f, 0)));
            stream.Transform.LocalScale = new Vector3(1, 4.8f, 1);
            var splashes = mouth.AddSplashes(new(0, -4.8f, 0), radius: 0.4f);
            var drops = mouth.Add("drops", new(0, -1.4f, 0)).Add<WaterOrbSpawner>();
            tap.Add<Tap>(water => (water.stream, water.splashes, water.drops) = (stream, splashes, drops));
        }
        return it.Get<EnvironmentMaterial>()!;
    });

    static SceneObject ShapeTap(SceneObject tap, uint color) => tap.Look($"cooler tap {color:x6}", kit => new Mesh()
        .Add(kit.Sweep(0.5f, new(0, 0, 0), new(0, 0.2f, 1.6f), new(0, -1.2f, 2.4f)).Paint(Palette.Pewter, Finish.Metal))
        .Add(kit.Box(1.8f, 0.7f, 3.6f, 0.3f).Paint(color, Finish.Plastic), new(0, 1.2f, 2.2f)));

    /// <summary>The heart of every office. Its jug stands on a warm plate.</summary>
    public static Template<EnvironmentMaterial> CoffeeMachine(uint color = Palette.Tomato) => new($"coffee machine {color:x6}", it =>
    {
        it.Layer = GameLayers.Ground;
        it.Look($"coffee machine {color:x6}", kit =>
        {
            var machine = new Mesh()
                .Add(kit.Box(14, 1.8f, 15, 0.7f).Paint(color, Finish.Gloss), new(0, 0.9f, 0))
                .Add(kit.Box(14, 20, 5.4f, 1.2f).Paint(color, Finish.Gloss), new(0, 10, -4.8f))
                .Add(kit.Box(14, 5.6f, 15, 1.4f).Paint(color, Finish.Gloss), new(0, 17.4f, 0));
            machine.Add(kit.Turned((4, 1.8f), (4.3f, 1.8f), (4.2f, 2.2f), (0, 2.2f)).Paint(Palette.Iron, Finish.Metal), new(0, 0, 2.6f))
                .Add(kit.Lathe((0, 12.6f), (1, 12.6f), (3.4f, 14.4f), (3.4f, 14.8f)).Paint(Palette.Iron, Finish.Plastic), new(0, 0, 2.6f));
            return machine.Add(kit.Box(12, 0.8f, 11, 0.3f).Paint(Palette.Brass, Finish.Metal), new(0, 20.4f, 0))
                .Add(kit.Ball(0.5f).Glow(Palette.Marigold, 1.2f), new(5, 16.4f, 7.4f));
        }).MadeOf(Metal).SolidBlock(14, 2.28f, 15)
            .SolidBox(new(14, 20, 5.4f), new(0, 10, -4.8f))
            .SolidBox(new(14, 6.4f, 15), new(0, 17.6f, 0));
        it.AddKnob("strength", new(1.6f, 17.4f, 7.6f), Palette.Cream, 1.4f);
        it.Add(Jug(), "jug", new(0, 2.3f, 2.6f));
        return it.Get<EnvironmentMaterial>()!;
    });

    static Template<RigidBody> Jug() => Prop.Loose("coffee jug", 1.5f, Glass, kit => new Mesh()
        .Add(kit.Lathe((0, 0), (3.4f, 0.1f), (3.9f, 1.6f), (3.6f, 5.4f), (2.7f, 7.4f)).Paint(0xc9dcdc, Finish.Glass))
        .Add(kit.Lathe((0, 0.4f), (3.2f, 0.4f), (3.6f, 1.7f), (3.5f, 4), (0, 4.1f)).Paint(Palette.Cocoa, Finish.Gloss))
        .Add(kit.Sweep(0.5f, new(0, 7.4f, 2.8f), new(0, 7.4f, 5), new(0, 3, 5.4f), new(0, 1.6f, 3.9f)).Paint(Palette.Iron, Finish.Plastic))
        // Shut but for the hole that it drips through: one stands on it.
        .Add(kit.Turned((0, 7.2f), (3.05f, 7.2f), (3.05f, 7.8f), (2.8f, 8), (0.8f, 8.1f), (0.6f, 7.6f), (0, 7.6f))
            .Paint(Palette.Iron, Finish.Plastic)),
        it => it.SolidBarrel(3.7f, 8).SolidBox(new(1, 5.6f, 1.4f), new(0, 4.6f, 4.9f)));
}
