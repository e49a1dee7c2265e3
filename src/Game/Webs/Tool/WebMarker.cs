namespace Skeinvale;

/// <summary>
/// What a player sees of the own web tool: a loop of thread round the place aimed at, outlined so that it shows on anything. One unit
/// across.
/// </summary>
static class WebMarker
{
    const float Rim = 0.035f;

    public static Model Ring => Models.Get("web target", static kit => Loop(kit).Add(Dot(kit, 0.07f)));
    /// <summary>Where a chain goes on: no ring like the aim's, or one would take it for a second aim.</summary>
    public static Model Knot => Models.Get("web anchor", static kit => Dot(kit, 0.32f));

    /// <summary>Where a fan begins: pinned, it stays.</summary>
    public static Model Pin => Models.Get("web pin", static kit => new Mesh()
        .Add(kit.Plate(Outline.Star, 0.5f, 0.12f).Paint(Palette.Plum))
        .Add(kit.Plate(Outline.Star, 0.4f, 0.2f).Paint(Palette.Thread)));

    /// <summary>A ring of darts that point to where a thing belongs.</summary>
    public static Model Fits => Models.Get("socket marker", static kit =>
    {
        const int Darts = 6;
        var ring = new Mesh();
        for (int i = 0; i < Darts; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Darts);
            Vector3 way = new(cos, sin, 0), aside = new(-sin * 0.09f, cos * 0.09f, 0);
            Vector3[] dart = [way * 0.5f + aside, way * 0.4f, way * 0.5f - aside];
            ring.Add(Rimmed(kit.Sweep(0.03f, dart), kit.Sweep(0.048f, dart), Palette.Leaf));
        }
        return ring;
    });

    /// <summary>A dashed ring: all threads within will be cut.</summary>
    public static Model Scissors => Models.Get("web delete marker", static kit =>
    {
        const int Dashes = 20;
        var ring = new Mesh();
        for (int i = 0; i < Dashes; i++)
            ring.Add(kit.Sweep(0.012f, Arc(0.5f, (i - 0.25f) / Dashes, (i + 0.25f) / Dashes, 4)).Paint(Palette.Tomato));
        return ring;
    });

    static Vector3[] Arc(float radius, float from, float to, int pieces)
    {
        var path = new Vector3[pieces + 1];
        for (int i = 0; i <= pieces; i++)
        {
            var (sin, cos) = MathF.SinCos(float.Lerp(from, to, (float)i / pieces) * MathF.Tau);
            path[i] = new Vector3(cos * radius, sin * radius, 0);
        }
        return path;
    }

    static Mesh Loop(MeshKit kit)
    {
        const float Thick = 0.055f;
        var path = Arc(0.5f - Thick - Rim, 0, 1, 24);
        return Rimmed(kit.Sweep(Thick, path), kit.Sweep(Thick + Rim, path));
    }

    static Mesh Dot(MeshKit kit, float radius) => Rimmed(kit.Ball(radius), kit.Ball(radius + Rim));

    /// <summary>Light on a dark one that lies flat behind it.</summary>
    static Mesh Rimmed(Mesh it, Mesh larger, uint color = Palette.Thread) =>
        it.Paint(color).Add(larger.Stretch(1, 1, 0.3f).Paint(Palette.Plum), new(0, 0, -0.04f));

    public static MeshRenderer Add(SceneObject tool, string name, Model model)
    {
        var it = tool.Add(name);
        it.IsActive = false;
        return it.Add<MeshRenderer>(marker => (marker.Model, marker.Materials, marker.Shadows) = (model, [Material.Flat], ShadowMode.Off));
    }
}
