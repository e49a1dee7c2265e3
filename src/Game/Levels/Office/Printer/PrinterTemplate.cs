using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>
/// A printer is a place to be: paper goes in behind, through the middle and out in front, and so do spiders. Its lid opens, and on one side
/// its gears turn in the open.
/// </summary>
public static class PrinterTemplate
{
    const float Width = 24, Height = 14, Depth = 20, Floor = 2.6f, Way = 5;      // how high the paper's way is

    public static Template<EnvironmentMaterial> In(uint color = Palette.Thread, uint trim = Palette.Denim) => new($"printer {color:x6} {trim:x6}", it =>
    {
        const float cheek = 1.4f, over = Floor + Way;
        (Vector3 Size, Vector3 At, uint Color)[] boxes =
        [
            (new(Width, Floor, Depth), new(0, Floor / 2, 0), trim),
            (new(cheek, Height, Depth - 2), new((cheek - Width) / 2, Height / 2, 0), color), (new(cheek, Height, Depth - 2), new((Width - cheek) / 2, Height / 2, 0), color),
            (new(Width - 2, 1, Depth - 5), new(0, over + 0.5f, 0), color),
            (new(Width - 2, Height - over, 1), new(0, (Height + over) / 2, Depth / 2 - 2.6f), color), (new(Width - 2, Height - over, 1), new(0, (Height + over) / 2, 2.6f - Depth / 2), color),
        ];
        it.Layer = GameLayers.Ground;
        it.Look($"printer {color:x6} {trim:x6}", kit =>
        {
            var printer = new Mesh();
            foreach (var (size, at, paint) in boxes) printer.Add(kit.Box(size.X, size.Y, size.Z, MathF.Min(size.X, MathF.Min(size.Y, size.Z)) * 0.36f).Paint(paint, Finish.Plastic), at);
            foreach (float z in (float[])[-6, 6]) printer.Add(kit.Rod(0.6f, new(-10.6f, over - 0.5f, z), new(10.6f, over - 0.5f, z)).Paint(Palette.Iron, Finish.Plastic));
            // Cartridges sit under the lid like eggs in a nest.
            uint[] inks = [Palette.Lagoon, Palette.Raspberry, Palette.Marigold, Palette.Plum];
            for (int i = 0; i < 4; i++) printer.Add(kit.Box(3.4f, 2.4f, 5, 0.6f).Paint(inks[i], Finish.Gloss), new(i * 4.4f - 6.6f, over + 2.2f, 0));
            // The page that never came out whole.
            printer.Add(kit.Box(15, 0.16f, 16, 0, (1, 1, 6)).Bend(static p => p with { Y = p.Y - 0.012f * MathF.Pow(MathF.Max(0, p.Z - 1), 2) }).Paint(Palette.Thread, Finish.Paper), new(0, Floor + 0.7f, 10.4f));
            printer.Add(kit.Plate(Outline.Heart, 2.6f, 0.12f).Paint(Palette.Raspberry, Finish.Paper), new(0, Floor + 0.74f, 12.4f), new(-90, 0, 0));
            for (int i = 0; i < 3; i++) printer.Add(kit.Box(17, 0.2f, 15, 0).Paint(i == 1 ? Palette.Apricot : Palette.Thread, Finish.Paper), new(0.4f * i, Floor + 6.4f + 0.3f * i, -13.2f - 0.3f * i), new(-58, 0, 0));
            printer.Add(kit.Box(18.6f, 0.6f, 12, 0.25f).Paint(color, Finish.Plastic), new(0, Floor + 5.2f, -14), new(-58, 0, 0));
            printer.Add(kit.Box(17, 0.6f, 10, 0.25f).Paint(trim, Finish.Plastic), new(0, Floor - 0.8f, 13.6f));
            return printer.Add(kit.Ball(0.4f).Glow(Palette.Leaf, 1.3f), new(9.6f, Height - 2, 8)).Add(kit.Ball(0.4f).Glow(Palette.Marigold, 0.8f), new(8, Height - 2, 8));
        }).MadeOf(Plastic);
        foreach (var (size, at, _) in boxes) it.SolidBox(size, at);
        it.SolidBox(new(17, 0.8f, 10), new(0, Floor - 0.7f, 13.6f));
        it.Add("feeder", new(0, Floor + 5.6f, -13.8f), new(-58, 0, 0)).SolidBox(new(18.6f, 1.2f, 13));

        var lid = it.Add("lid", new(0, Height + 0.1f, 2.2f - Depth / 2));
        lid.Look($"printer lid {color:x6}", kit => new Mesh().Add(kit.Box(Width, 1, Depth - 4.2f, 0.45f).Paint(color, Finish.Plastic), new(0, 0.5f, (Depth - 4.2f) / 2)).Add(kit.Box(6, 0.6f, 1.4f, 0.25f).Paint(trim, Finish.Plastic), new(0, 0.7f, Depth - 3.8f)))
            .MadeOf(Plastic).SolidBox(new(Width, 1, Depth - 4.2f), new(0, 0.5f, (Depth - 4.2f) / 2)).SolidBox(new(6, 0.6f, 1.4f), new(0, 0.7f, Depth - 3.8f));
        lid.MakeLoose(1.5f).Swings(Vector3.UnitX, -105, 0).IsDoor(Depth - 4.2f, "fridge_door");

        (float Radius, Vector3 At, uint Color)[] gears = [(3.4f, new(0, 5, 2.6f), Palette.Marigold), (2.4f, new(0, 8.6f, -2.4f), Palette.Coral), (1.7f, new(0, 4.2f, -3.6f), Palette.Lagoon)];
        for (int i = 0; i < gears.Length; i++)
        {
            var (radius, at, paint) = gears[i];
            var gear = it.Add($"gear {i + 1} mount", at + new Vector3(Width / 2 + 0.7f, 0, 0), new(0, 90, 0)).Add($"gear {i + 1}");
            gear.Look($"gear {radius} {paint:x6}", kit => Gear(kit, radius, paint)).MadeOf(Plastic).SolidBox(new(radius * 1.7f, radius * 1.7f, 1.1f));
            var turning = gear.MakeLoose(0.4f).Swings(Vector3.UnitZ, float.NegativeInfinity, float.PositiveInfinity);
            (turning.UseGravity, turning.AngularDamping) = (false, 0.8f);
        }
        return it.Get<EnvironmentMaterial>()!;
    });

    internal static Mesh Gear(MeshKit kit, float radius, uint color)
    {
        int teeth = (int)(radius * 3) + 3;
        return new Mesh().Add(kit.Finer(1.6f).Plate(angle => 0.9f + 0.1f * Math.Clamp(MathF.Sin(angle * teeth) * 3, -1, 1), radius, 1.1f).Paint(color, Finish.Plastic)).Add(kit.Ball(radius * 0.2f).Paint(Palette.Brass, Finish.Metal), new(0, 0, 0.6f));
    }
}
