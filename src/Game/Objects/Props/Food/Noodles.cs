using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>Thrown at a wall to see whether they are done. They were.</summary>
public static class Noodles
{
    const float Apart = 7;      // units along the way from one bow to the next

    /// <summary>
    /// Spaghetti on a surface along these points, which count from the origin, with bows on both sides: a street for whoever needs one.
    /// </summary>
    public static Template<EnvironmentMaterial> Street(params Vector3[] way)
    {
        var path = new Spline(false, Array.ConvertAll(way, static at => (SplinePoint)at));
        int count = Math.Max(2, (int)(path.Length / Apart));
        return Prop.Standing($"noodle street {string.Join(' ', way)}", Grass, kit =>
        {
            uint[] colors = [0xffdf8e, 0xf08a5c, 0xffdf8e, 0xa9c46c];
            var (noodles, curls) = (new Mesh(), new Vector3[count * 5 + 1]);
            for (int i = 0; i < curls.Length; i++) curls[i] = Beside(i / 5f, 0.8f * MathF.Sin(i * 1.1f)) + new Vector3(0, 0.1f, 0);
            noodles.Add(kit.Finer(0.7f).Sweep(0.25f, curls).Paint(0xffeab4, Finish.Plastic));
            for (int i = 0; i < count; i++)
                noodles.Add(Bow(kit).Paint(colors[i * 5 % 4], Finish.Plastic), Bows(i), new(0, i * 137, 0));
            return noodles;
        }, it =>
        {
            for (int i = 0; i < count; i++) it.SolidBox(new(2.2f, 0.4f, 2.2f), Bows(i) + new Vector3(0, 0.2f, 0));
        });

        Vector3 Bows(int i) => Beside(i + 0.5f, i % 2 == 0 ? 2.4f : -2.4f);

        Vector3 Beside(float i, float aside)
        {
            var (at, turned) = path.At(i / count);
            return at + Vector3.Normalize(Vector3.Cross(Vector3.UnitY, Vector3.Transform(Vector3.UnitZ, turned))) * aside;
        }
    }

    /// <summary>Lies flat, its edges cut with a little wheel, and pinched in the middle.</summary>
    static Mesh Bow(MeshKit kit) => new Mesh()
        .Add(kit.Box(4, 0.22f, 2.8f, 0, (6, 1, 8)).Bend(static p =>
        {
            float wide = MathF.Abs(p.X) / 2, fold = MathF.Cos(p.Z * 9 / 2.8f * MathF.PI);
            return new Vector3(p.X * (1 + 0.06f * fold * wide), p.Y + 0.25f + 0.12f * fold * (1 - wide), p.Z * (0.22f + 0.78f * wide));
        }))
        .Add(kit.Ball(0.5f).Stretch(0.9f, 0.8f, 0.7f), new(0, 0.3f, 0));
}
