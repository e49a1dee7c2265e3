namespace Skeinvale;

/// <summary>What a player sees of the own web tool: a loop of thread round the place aimed at. One unit across.</summary>
static class WebMarker
{
    static readonly Material Light = Material.Flat;

    public static Model Ring => Models.Get("web marker", static kit => Loop(kit, 0.44f, 0.05f, Palette.Thread).Add(Loop(kit, 0.5f, 0.03f, Palette.Plum)).Add(kit.Ball(0.08f).Paint(Palette.Thread)));
    public static Model Knot => Models.Get("web anchor", static kit => Loop(kit, 0.44f, 0.05f, Palette.Thread).Add(kit.Ball(0.3f).Paint(Palette.Thread)));

    static Mesh Loop(MeshKit kit, float radius, float thick, uint color)
    {
        var path = new Vector3[25];
        for (int i = 0; i < path.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / (path.Length - 1));
            path[i] = new Vector3(cos * radius, sin * radius, 0);
        }
        return kit.Sweep(thick, path).Paint(color);
    }

    public static MeshRenderer Add(SceneObject tool, string name, Model model)
    {
        var it = tool.Add(name);
        it.IsActive = false;
        return it.Add<MeshRenderer>(marker => (marker.Model, marker.Materials, marker.Shadows) = (model, [Light], ShadowMode.Off));
    }
}
