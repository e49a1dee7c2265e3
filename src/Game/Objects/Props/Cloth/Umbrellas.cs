using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>It rained yesterday.</summary>
public static class Umbrellas
{
    const int Ribs = 8;

    /// <summary>Left open to dry, on the points of its ribs and the end of its handle: a tent for eight.</summary>
    public static Template<EnvironmentMaterial> Open(uint a = Palette.Coral, uint b = Palette.Cream, float radius = 24) =>
        new($"open umbrella {a:x6} {b:x6} {radius}", it =>
        {
            float high = radius * 0.42f, handle = 24 + 5.6f - high;
            // It leans over until its handle touches the floor; its open side looks towards +z.
            float tilt = -float.RadiansToDegrees(MathF.Atan2(handle, radius)),
                lift = radius * handle / new Vector2(radius, handle).Length();
            it.Layer = GameLayers.Ground;
            var top = it.Add("canopy", new(0, lift, 0), new(tilt, 0, 0));
            top.Look($"open umbrella {a:x6} {b:x6} {radius}", kit =>
            {
                var canopy = new Mesh();
                for (int i = 0; i < Ribs; i++)
                {
                    var gore = Gore(kit, radius, high, 0.5f).Paint(i % 2 == 0 ? a : b, Finish.Cloth);
                    canopy.Add(gore, default, new(0, i * 360f / Ribs, 0));
                    var (sin, cos) = MathF.SinCos((i + 0.5f) * MathF.Tau / Ribs);
                    canopy.Add(kit.Sweep(0.2f, Rib(sin, cos, 1.02f), Rib(sin, cos, 0.75f), Rib(sin, cos, 0.5f), Rib(sin, cos, 0.05f))
                            .Paint(Palette.Pewter, Finish.Metal))
                        .Add(kit.Ball(0.5f).Paint(Palette.Brass, Finish.Metal), Rib(sin, cos, 1.03f));
                    canopy.Add(kit.Rod(0.14f, Rib(sin, cos, 0.55f), new(0, high - 9, 0)).Paint(Palette.Pewter, Finish.Metal));
                }
                canopy.Add(kit.Rod(0.45f, new(0, high + 3.4f, 0), new(0, high - 24, 0)).Paint(Palette.Chestnut, Finish.Wood))
                    .Add(kit.Lathe((0, 0), (1.4f, 0), (0.6f, 1), (0.3f, 3.4f), (0, 3.6f)).Paint(Palette.Brass, Finish.Metal),
                        new(0, high, 0));
                return canopy.Add(Crook(kit), new(0, high - 24, 0));

                Vector3 Rib(float sin, float cos, float far) => new(sin * radius * far, high * Dome(far) - 0.5f, cos * radius * far);
            });
            for (int i = 0; i < Ribs; i++)
                top.Add($"gore {i + 1}", default, new(0, i * 360f / Ribs, 0))
                    .SolidHull($"umbrella {radius} outer", kit => Piece(kit, 0.5f, 1))
                    .SolidHull($"umbrella {radius} inner", kit => Piece(kit, 0, 0.5f));
            top.SolidRod(new(0, high, 0), new(0, high - 24, 0), 0.5f);
            return it.MadeOf(Cloth).Get<EnvironmentMaterial>()!;

            Mesh Piece(MeshKit kit, float from, float to) => kit.Box(1, 0.5f, 1, 0).Bend(p =>
            {
                float far = float.Lerp(from, to, p.Z + 0.5f), half = MathF.Tan(MathF.PI / Ribs) * far * radius;
                return new Vector3(p.X * 2 * half, high * Dome(far) + p.Y, far * radius * 0.98f);
            });
        });

    /// <summary>Rolled up, standing on its point: for stands. The origin is the point.</summary>
    internal static Mesh Rolled(MeshKit kit, uint color, uint strap)
    {
        var it = new Mesh().Add(kit.Lathe((0, 0), (0.35f, 0.2f), (0.4f, 4), (1.3f, 6), (2.3f, 18), (2.6f, 26), (1.2f, 29), (0.5f, 29.4f))
            .Bend(static p =>
            {
                float turn = MathF.Atan2(p.Z, p.X) * 5 + p.Y * 0.25f;      // its folds wind round it
                return new Vector3(p.X * (1 + 0.1f * MathF.Sin(turn)), p.Y, p.Z * (1 + 0.1f * MathF.Sin(turn)));
            }).Paint(color, Finish.Cloth));
        it.Add(kit.Turned((2.1f, 15), (2.7f, 15.2f), (2.8f, 16.6f), (2.2f, 16.8f)).Paint(strap, Finish.Cloth))
            .Add(kit.Rod(0.5f, new(0, 28, 0), new(0, 36, 0)).Paint(Palette.Chestnut, Finish.Wood));
        return it.Add(Crook(kit), new(0, 36, 0), new(180, 0, 0));
    }

    static Mesh Crook(MeshKit kit) =>
        kit.Sweep(0.8f, new(0, 0.4f, 0), new(0, -3, 0), new(1.2f, -5.6f, 0), new(3.8f, -5.8f, 0), new(5, -3.4f, 0))
            .Paint(Palette.Honey, Finish.Wood);

    static float Dome(float far) => 1 - far * far;

    /// <summary>One eighth of the roof, towards +z, arched between its ribs.</summary>
    static Mesh Gore(MeshKit kit, float radius, float high, float thick) => kit.Box(1, thick, 1, 0, (6, 1, 8)).Bend(p =>
    {
        float far = p.Z + 0.5f, angle = p.X * MathF.Tau / Ribs, sag = 1 - 0.1f * far * (1 - 4 * p.X * p.X);
        var (sin, cos) = MathF.SinCos(angle);
        return new Vector3(sin * radius * far * sag, high * Dome(far * sag) + p.Y, cos * radius * far * sag);
    });
}
