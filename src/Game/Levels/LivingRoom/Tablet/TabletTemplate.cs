using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>Where one orders, and where it lands.</summary>
public static class TabletTemplate
{
    /// <summary>A picture of the way home on glass, on a stand, with a mat beside it for whatever comes by air.</summary>
    public static Template<EnvironmentMaterial> In() => Prop.Standing("tablet", Plastic, static kit =>
    {
        var tablet = new Mesh().Add(kit.Box(24, 17, 1, 0.45f).Paint(Palette.Iron, Finish.Metal), new(0, 8.8f, 0), new(-18, 0, 0)).Add(kit.Box(22, 15, 0.2f, 0).Glow(0xcfe6d0, 0.45f), new(0, 8.9f, 0.5f), new(-18, 0, 0)).Add(kit.Rod(0.5f, new(0, 10, -3), new(0, 0.5f, -7)).Paint(Palette.Brass, Finish.Metal));
        Vector3[] way = [new(-8, 4, 2.1f), new(-4, 8, 0.9f), new(2, 7, 1.2f), new(7, 13, -0.8f)];
        return tablet.Add(kit.Sweep(0.25f, way).Glow(Palette.Tomato, 0.6f)).Add(kit.Ball(0.8f).Glow(Palette.Marigold, 0.9f), way[^1]);
    }, it => it.SolidHull("tablet", static kit => kit.Box(24, 17, 1.4f, 0).Bend(static p => new Vector3(p.X, 8.8f + p.Y * 0.95f, p.Z - p.Y * 0.31f))).SolidBox(new(3, 6, 6), new(0, 3, -4)));

    /// <summary>A round mat with rings, as large as a parcel is wide.</summary>
    public static Template<EnvironmentMaterial> LandingMat(float radius = 9) => Prop.Standing($"landing mat {radius}", Cloth, kit => new Mesh().Add(kit.Turned((0, 0), (radius, 0), (radius, 0.4f), (0, 0.4f)).Paint(Palette.Denim, Finish.Cloth))
        .Add(kit.Turned((radius * 0.62f, 0.42f), (radius * 0.76f, 0.42f)).Paint(Palette.Thread, Finish.Cloth)).Add(kit.Turned((radius * 0.3f, 0.42f), (0, 0.43f)).Paint(Palette.Marigold, Finish.Cloth)), it => it.SolidRoundSheet(radius, 0.4f));
}
