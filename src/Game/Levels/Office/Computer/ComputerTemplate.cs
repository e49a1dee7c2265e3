using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>
/// A computer to look into: a glass side held by four screws, and behind it a small town that hums. On top a cover is missing,
/// just wide enough for eight legs.
/// </summary>
public static class ComputerTemplate
{
    const float Width = 26, Height = 26, Depth = 14, Foot = 0.9f, Wall = 1, Hatch = 8;

    public static Template<EnvironmentMaterial> In(uint color = Palette.Cream) => new($"computer {color:x6}", it =>
    {
        const float high = Height - Foot, middle = Foot + high / 2;
        (Vector3 Size, Vector3 At)[] sides =
        [
            (new(Width, Wall, Depth), new(0, Foot + Wall / 2, 0)), (new(Width, high, Wall), new(0, middle, (Wall - Depth) / 2)),
            (new(Wall, high, Depth), new((Wall - Width) / 2, middle, 0)), (new(Wall, high, Depth), new((Width - Wall) / 2, middle, 0)),
            (new(Width - Hatch, Wall, Depth), new(-Hatch / 2, Height - Wall / 2, 0)),
        ];
        it.Layer = GameLayers.Ground;
        it.Look($"computer {color:x6}", kit =>
        {
            var box = new Mesh();
            foreach (var (size, at) in sides) box.Add(kit.Box(size.X, size.Y, size.Z, 0.35f).Paint(color, Finish.Plastic), at);
            foreach (int s in (int[])[-1, 1]) foreach (int t in (int[])[-1, 1]) box.Add(kit.Turned((1, 0), (1.2f, Foot)).Paint(Palette.Iron, Finish.Plastic), new(s * 10.4f, 0, t * 5));
            box.Add(kit.Box(Width - 2.4f, high - 2.4f, 0.2f, 0).Paint(Palette.Plum), new(0, middle, Wall + 0.1f - Depth / 2));
            // A ribbon of light along the edge, and wires that someone once meant to tidy up.
            box.Add(kit.Box(0.4f, high - 4, 0.4f, 0.1f).Glow(Palette.Lagoon, 1.1f), new(Width / 2 - 1.6f, middle, 5.4f));
            uint[] wires = [Palette.Tomato, Palette.Marigold, Palette.Denim];
            for (int i = 0; i < 3; i++) box.Add(kit.Sweep(0.28f, new(-9 + i * 0.8f, 6, -4.4f), new(-5 + i, 9 + i, -2.8f + i * 0.5f), new(-1 + i, 7.4f, -3), new(1.6f + i * 0.5f, 12, -4.6f)).Paint(wires[i], Finish.Plastic));
            return box;
        }).MadeOf(Plastic);
        foreach (var (size, at) in sides) it.SolidBox(size, at);

        var glass = it.Add("glass", new(0, middle, Depth / 2 + 0.1f));
        glass.Look("computer glass", static kit => new Mesh().Add(kit.Box(Width - 0.6f, high - 0.6f, 0.3f, 0).Paint(0xbfe0e8, Finish.Glass))).MadeOf(Glass).SolidBox(new(Width, high, 0.4f));
        glass.Layer = GameLayers.Ground;
        int screw = 0;
        foreach (int s in (int[])[-1, 1])
            foreach (int t in (int[])[-1, 1]) it.AddKnob($"screw {++screw}", new(s * (Width / 2 - 1.7f), middle + t * (high / 2 - 1.7f), Depth / 2 + 0.3f), Palette.Brass, 0.75f, 170);
        AddParts(it);
        it.Add("glimmer", new(2, 12, 2)).Add<Light>(static light => (light.Color, light.Intensity, light.Range) = (Color.Hex(0x6fe0dc), 0.7f, 16));
        return it.Get<EnvironmentMaterial>()!;
    });

    /// <summary>Five parts, large enough to climb. Bugs would love it here.</summary>
    static void AddParts(SceneObject it)
    {
        const float back = Wall + 0.2f - Depth / 2;
        Part("processor", new(2.6f, 17, back), static kit =>
        {
            var cooler = new Mesh().Add(kit.Box(7.6f, 7.6f, 0.8f, 0.15f).Paint(Palette.Leaf), new(0, 0, 0.4f));
            for (int i = 0; i < 6; i++) cooler.Add(kit.Box(6.4f, 0.6f, 3, 0.2f).Paint(Palette.Pewter, Finish.Metal), new(0, i * 1.2f - 3, 2.2f));
            return cooler;
        }, new(7.4f, 7.4f, 3.6f), 1.8f);
        Part("memory", new(8.6f, 15, back), static kit =>
        {
            var plates = new Mesh();
            uint[] colors = [Palette.Tomato, Palette.Marigold, Palette.Iris];
            for (int i = 0; i < 3; i++) plates.Add(kit.Box(0.7f, 10, 3, 0.15f).Paint(colors[i]), new(i * 1.6f - 1.6f, 0, 1.5f)).Add(kit.Box(0.9f, 0.4f, 2.4f, 0.1f).Glow(0xffe6b0, 1), new(i * 1.6f - 1.6f, 5, 1.6f));
            return plates;
        }, new(4, 10, 3), 1.5f);
        Part("graphics card", new(-1, 9.4f, back), static kit =>
        {
            var card = new Mesh().Add(kit.Box(18, 1.4f, 6.4f, 0.4f).Paint(Palette.Iron, Finish.Metal), new(0, 0, 3.2f));
            foreach (int s in (int[])[-1, 1]) card.Add(kit.Turned((0.4f, 0.7f), (2.3f, 0.7f), (2.5f, 0.9f), (2.5f, 0.7f)).Paint(Palette.Raspberry, Finish.Plastic), new(s * 4.4f, 0, 3.2f));
            return card.Add(kit.Box(14, 0.3f, 0.3f, 0).Glow(Palette.Raspberry, 1), new(0, 0, 6.4f));
        }, new(18, 1.6f, 6.4f), 3.2f);
        Part("disk", new(-8, 3.9f, -1), static kit => new Mesh().Add(kit.Box(7, 3.8f, 8, 0.5f).Paint(Palette.Pewter, Finish.Metal)).Add(kit.Turned((0.5f, 1.9f), (2.9f, 1.9f), (2.9f, 2.2f), (0.5f, 2.2f)).Paint(Palette.Thread, Finish.Metal)).Add(kit.Ball(0.4f).Glow(Palette.Leaf, 1.2f), new(2.7f, 0.9f, 4)),
            new(7, 4, 8), 0);

        var fan = Part("fan", new(-7.4f, 17.4f, back), static kit => new Mesh().Add(kit.Turned((4, -0.8f), (4.5f, -0.8f), (4.5f, 0.8f), (4, 0.8f), (4, -0.8f)).Paint(Palette.Iron, Finish.Plastic), new(0, 0, 1.4f), new(90, 0, 0)), new(8.6f, 8.6f, 1.6f), 0.8f);
        fan.Add("blades mount", new(0, 0, 1.5f), new(90, 0, 0)).Add("blades").Look("computer fan", static kit =>
        {
            var blades = new Mesh().Add(kit.Ball(1.1f).Stretch(1, 0.7f, 1).Paint(Palette.Marigold, Finish.Plastic));
            for (int i = 0; i < 7; i++) blades.Add(new Mesh().Add(kit.Box(2.8f, 0.16f, 1.7f, 0).Paint(Palette.Lagoon, Finish.Plastic), new(2.3f, 0, 0), new(28, 0, 0)), turn: new(0, i * 360 / 7f, 0));
            return blades;
        }).Add<Spinner>(static spin => spin.speed = 260);

        SceneObject Part(string name, Vector3 at, Func<MeshKit, Mesh> shape, Vector3 solid, float ahead)
        {
            var part = it.Add(name, at);
            part.Layer = GameLayers.Ground;
            return part.Look($"computer {name}", shape).MadeOf(Metal).SolidBox(solid, new(0, 0, ahead));
        }
    }
}
