using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>The small sea upstairs.</summary>
public static class AquariumTemplate
{
    /// <summary>A small sea with two inhabitants. Its lamp is a lid that opens.</summary>
    public static Template<EnvironmentMaterial> In() => new("aquarium", it =>
    {
        const float wide = 50, high = 30, deep = 25, wall = 0.8f, sand = 3.6f, water = 24;
        it.Layer = GameLayers.Ground;
        it.Look("aquarium", static kit =>
        {
            var tank = new Mesh();
            foreach (int s in (int[])[-1, 1])
                tank.Add(kit.Box(wide, 1.6f, deep, 0.5f).Paint(Palette.Iron, Finish.Plastic), new(0, s < 0 ? 0.8f : high - 0.4f, 0)).Add(kit.Box(wide - 0.4f, high - 2, 0.3f, 0).Paint(0xbfe4ee, Finish.Glass), new(0, high / 2, s * (deep / 2 - 0.3f))).Add(kit.Box(0.3f, high - 2, deep - 0.4f, 0).Paint(0xbfe4ee, Finish.Glass), new(s * (wide / 2 - 0.3f), high / 2, 0));
            tank.Add(kit.Box(wide - 2, 2.4f, deep - 2, 0.6f, (10, 1, 5)).Bend(static p => p with { Y = p.Y + (p.Y > 0 ? 0.8f * MathF.Sin(p.X * 0.3f) * MathF.Cos(p.Z * 0.4f) : 0) }).Paint(Palette.Apricot), new(0, 2.6f, 0));
            for (int i = 0; i < 9; i++)
            {
                float x = i * 5.4f - 21.6f, z = i * 37 % 14 - 7;
                tank.Add(kit.Sweep(t => 0.7f - 0.5f * t, new(x, 3, z), new(x + 1.4f * MathF.Sin(i), 7 + i % 3 * 2, z + 0.6f), new(x + 0.8f * MathF.Cos(i), 12 + i % 4 * 2.4f, z)).Stretch(1, 1, 1).Paint(i % 2 == 0 ? Palette.Leaf : Palette.Sage, Finish.Leaf));
            }
            // A castle for rent.
            tank.Add(kit.Box(7, 7, 5, 0.6f).Paint(Palette.Dusk), new(12, 6.4f, -3)).Add(kit.Turned((2, 0), (2, 11), (2.5f, 11), (0, 15)).Paint(Palette.Coral), new(16.4f, 3, -3)).Add(kit.Plate(Outline.Circle, 1.6f, 0.3f).Paint(Palette.Plum), new(12, 5.6f, -0.4f));
            return tank;
        }).MadeOf(Glass).SolidBox(new(wide, sand, deep), new(0, sand / 2, 0)).SolidBox(new(7, 7, 5), new(12, 6.4f, -3)).SolidRod(new(16.4f, 4, -3), new(16.4f, 15.4f, -3), 2.1f);
        foreach (int s in (int[])[-1, 1]) it.SolidBox(new(wide, high, wall), new(0, high / 2, s * (deep - wall) / 2)).SolidBox(new(wall, high, deep), new(s * (wide - wall) / 2, high / 2, 0));
        it.SolidBox(new(wide * 0.55f, 1.6f, deep), new(wide * 0.225f, high - 0.4f, 0));
        it.AddWater(new(0, sand, 0), new(wide - 2 * wall, water - sand, deep - 2 * wall), static kit => kit.Box(wide - 2, 0.2f, deep - 2, 0)).Object.Add<CleaningArea>(static bath => bath.startCleaningAtStart = true);
        uint[] fish = [Palette.Marigold, Palette.Raspberry];
        for (int i = 0; i < 2; i++)
        {
            uint color = fish[i];
            it.Add($"fish {i + 1}", new(i * 6 - 6, 11 + i * 6, 0), new(0, i * 180, 0)).Add("round").Look($"fish {color:x6}", kit =>
            {
                var swimmer = new Mesh().Add(kit.Ball(1.7f).Stretch(0.55f, 0.9f, 1.5f).Paint(color, Finish.Gloss), new(7, 0, 0)).Add(kit.Lathe((0, 0), (1.4f, 2)).Stretch(0.2f, 1, 1).Paint(Palette.Thread, Finish.Gloss), new(7, 0, 2), new(90, 0, 0));
                foreach (int s in (int[])[-1, 1]) swimmer.Add(kit.Finer(0.8f).Ball(0.35f).Paint(Palette.Plum, Finish.Gloss), new(7 + s * 0.75f, 0.4f, -1.6f));
                return swimmer;
            }).Add<Spinner>(spin => spin.speed = 26 + i * 11);
        }
        var lid = it.Add("lamp panel", new(-wide / 2, high + 0.5f, 0));
        lid.Look("aquarium lamp", static kit => new Mesh().Add(kit.Box(wide * 0.44f, 1.4f, deep, 0.5f).Paint(Palette.Iron, Finish.Plastic), new(wide * 0.22f, 0.7f, 0)).Add(kit.Box(wide * 0.36f, 0.3f, 3, 0).Glow(0xd8f4ff, 1.1f), new(wide * 0.22f, -0.05f, 0))
            .Add(kit.Rod(0.6f, new(2.4f, 2.2f, -4), new(2.4f, 2.2f, 4)).Paint(Palette.Marigold, Finish.Plastic)).Add(kit.Rod(0.5f, new(2.4f, 1, -3.4f), new(2.4f, 2.2f, -3.4f)).Paint(Palette.Marigold, Finish.Plastic)).Add(kit.Rod(0.5f, new(2.4f, 1, 3.4f), new(2.4f, 2.2f, 3.4f)).Paint(Palette.Marigold, Finish.Plastic)))
            .MadeOf(Plastic).SolidBox(new(wide * 0.44f, 1.4f, deep), new(wide * 0.22f, 0.7f, 0)).SolidRod(new(2.4f, 2.2f, -4), new(2.4f, 2.2f, 4), 0.7f);
        // Its hinge is beside the fixed half: who stands there pulls it open. A spring bears its weight, so it stays as it is left.
        var panel = lid.MakeMovable(2).Swings(Vector3.UnitZ, -100, 0);
        (panel.UseGravity, panel.AngularDamping, lid.Get<HingeJoint>()!.Anchor) = (false, 3, new(wide * 0.44f, 0, 0));
        it.Add("light", new(-6, 20, 0)).Add<Light>(static light => (light.Color, light.Intensity, light.Range) = (Color.Hex(0x9fe4f0), 1.1f, 34));
        return it.Get<EnvironmentMaterial>()!;
    });
}
