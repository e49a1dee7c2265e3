namespace Skeinvale;

static partial class PrintShapes
{
    /// <summary>The same foot for all of them.</summary>
    static Mesh Foot(MeshKit kit, float waist, float high, float collar) =>
        kit.Finer(1.2f).Turned((0, 0), (2, 0), (2.1f, 0.3f), (2, 0.8f), (1.5f, 1), (1.5f, 1.3f), (waist, 2.2f),
            (waist * 0.85f, high - 0.4f), (collar, high), (collar, high + 0.3f), (0, high + 0.4f));

    public static Mesh Pawn(MeshKit kit) => Foot(kit, 0.95f, 3.6f, 1.35f).Add(kit.Finer(1.2f).Ball(1.25f), new(0, 4.8f, 0));

    public static Mesh Rook(MeshKit kit)
    {
        var rook = Foot(kit, 1.3f, 4.4f, 1.5f).Add(kit.Turned((1.3f, 4.6f), (1.75f, 4.9f), (1.75f, 5.7f), (1.2f, 5.7f), (1.2f, 5.2f),
            (0, 5.2f)));
        for (int i = 0; i < 6; i++) rook.Add(new Mesh().Add(kit.Box(0.8f, 0.7f, 0.55f, 0.08f), new(0, 6, 1.47f)), turn: new(0, i * 60, 0));
        return rook;
    }

    public static Mesh Bishop(MeshKit kit) =>
        Foot(kit, 0.95f, 4.4f, 1.3f).Add(kit.Finer(1.2f).Lathe((0.6f, 4.7f), (1.2f, 5.6f), (0.9f, 6.8f), (0, 7.7f)))
            .Add(kit.Ball(0.35f), new(0, 7.9f, 0))
            .Add(kit.Box(0.25f, 1.7f, 0.5f, 0.08f), new(0.4f, 6.4f, 1), new(-14, 0, -24));

    public static Mesh Knight(MeshKit kit)
    {
        var knight = Foot(kit, 1.4f, 2.6f, 1.5f).Add(kit.Finer(1.2f).Sweep(static t => 1.45f - 0.35f * t,
                new(0, 2.6f, -0.3f), new(0, 4.4f, -0.7f), new(0, 6.2f, 0), new(0, 6.6f, 0.9f))
            .Stretch(0.75f, 1, 1));
        knight.Add(kit.Sweep(static t => 1 - 0.3f * t, new(0, 6.7f, 0.4f), new(0, 6.1f, 1.8f), new(0, 5.5f, 2.9f)).Stretch(0.8f, 1, 1));
        // Its mane.
        for (int i = 0; i < 5; i++)
            knight.Add(kit.Box(0.4f, 0.9f, 0.8f, 0.2f), new(0, 3.8f + i * 0.8f, -2 + 0.1f * i * i), new(-20 + i * 12, 0, 0));
        foreach (int s in (int[])[-1, 1])
            knight.Add(kit.Lathe((0.35f, 0), (0.25f, 0.6f), (0, 1)), new(s * 0.45f, 7.3f, 0.1f))
                .Add(kit.Ball(0.2f), new(s * 0.75f, 6.7f, 1.1f));
        return knight;
    }

    public static Mesh Queen(MeshKit kit)
    {
        var queen = Foot(kit, 1, 5.2f, 1.35f).Add(kit.Finer(1.2f).Turned((0.7f, 5.4f), (1.5f, 7.2f), (1.15f, 7.2f), (0.9f, 6.8f),
                (0, 6.8f)))
            .Add(kit.Ball(0.55f), new(0, 7.3f, 0));
        for (int i = 0; i < 7; i++)
            queen.Add(kit.Ball(0.3f),
                new Vector3(MathF.Sin(i * MathF.Tau / 7), 0, MathF.Cos(i * MathF.Tau / 7)) * 1.35f + new Vector3(0, 7.4f, 0));
        return queen;
    }

    public static Mesh King(MeshKit kit) =>
        Foot(kit, 1.05f, 5.4f, 1.4f).Add(kit.Finer(1.2f).Turned((0.75f, 5.6f), (1.35f, 7), (1, 7.3f), (0, 7.4f)))
            .Add(kit.Box(0.4f, 1.3f, 0.4f, 0.1f), new(0, 7.9f, 0))
            .Add(kit.Box(1.1f, 0.4f, 0.4f, 0.1f), new(0, 8, 0));
}
