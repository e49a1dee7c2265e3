using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>Old music.</summary>
public static class RecordPlayerTemplate
{
    /// <summary>A record player. Whoever pulls the edge of its plate with a thread spins the record.</summary>
    public static Template<EnvironmentMaterial> In(uint wood = Palette.Chestnut) => new($"record player {wood:x6}", it =>
    {
        const float wide = 26, deep = 21, high = 5;
        it.Layer = GameLayers.Ground;
        it.Look($"record player {wood:x6}", kit => new Mesh().Add(kit.Box(wide, high, deep, 0.9f).Paint(wood, Finish.Wood), new(0, high / 2, 0)).Add(kit.Box(wide - 2, 0.3f, deep - 2, 0.1f).Paint(Palette.Cream, Finish.Plastic), new(0, high + 0.05f, 0))
            .Add(kit.Turned((1.3f, 0), (1.5f, 1.4f), (0, 1.5f)).Paint(Palette.Brass, Finish.Metal), new(10, high, -7))).MadeOf(Wood).SolidBlock(wide, high + 0.2f, deep);
        var plate = it.Add("plate", new(-3, high + 0.4f, 0));
        plate.Look("record", static kit =>
        {
            var record = new Mesh().Add(kit.Turned((0, 0), (8.6f, 0), (8.6f, 0.6f), (0, 0.6f)).Paint(Palette.Pewter, Finish.Metal)).Add(kit.Turned((2.8f, 0.6f), (8.2f, 0.6f), (8.2f, 0.85f), (2.8f, 0.85f)).Paint(Palette.Plum, Finish.Gloss));
            for (int i = 0; i < 3; i++) record.Add(kit.Turned((4 + i * 1.4f, 0.87f), (4.15f + i * 1.4f, 0.87f)).Paint(Palette.Iron, Finish.Gloss));
            return record.Add(kit.Turned((2.8f, 0.86f), (0, 0.9f)).Paint(Palette.Coral, Finish.Paper)).Add(kit.Box(1.4f, 0.1f, 0.7f, 0).Paint(Palette.Thread), new(1.6f, 0.92f, 0)).Add(kit.Turned((0.3f, 0.8f), (0.25f, 1.6f), (0, 1.7f)).Paint(Palette.Brass, Finish.Metal));
        }).MadeOf(Plastic).SolidBarrel(8.5f, 0.8f);
        var turning = plate.MakeMovable(1).Swings(Vector3.UnitY, float.NegativeInfinity, float.PositiveInfinity);
        (turning.UseGravity, turning.AngularDamping) = (false, 0.4f);
        var arm = it.Add("arm", new(10, high + 1.8f, -7));
        arm.Look("record arm", static kit => new Mesh().Add(kit.Sweep(0.3f, default, new(0.2f, 0.5f, 6), new(-1.2f, 0.1f, 11.4f)).Paint(Palette.Pewter, Finish.Metal)).Add(kit.Box(1.3f, 0.7f, 2, 0.2f).Paint(Palette.Tomato, Finish.Plastic), new(-1.4f, -0.1f, 12))).MadeOf(Metal).SolidBox(new(1, 0.9f, 13), new(-0.3f, 0.2f, 6));
        var needle = arm.MakeMovable(0.3f).Swings(Vector3.UnitY, -42, 4);
        (needle.UseGravity, needle.AngularDamping) = (false, 4);
        return it.Get<EnvironmentMaterial>()!;
    });
}
