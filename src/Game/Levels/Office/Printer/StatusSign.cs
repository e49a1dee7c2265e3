namespace Skeinvale;

/// <summary>A small lit sign on a machine: a tick when something is as it should be, and a cross when it isn't.</summary>
public sealed class StatusSign : Component
{
    public void Show(bool isGood) => Object.Get<MeshRenderer>()!.Model = isGood ? Tick : Cross;

    public static StatusSign Add(SceneObject device, string name, Vector3 at)
    {
        var it = device.Add(name, at);
        it.Add<MeshRenderer>(static sign => sign.Model = Cross);
        return it.Add<StatusSign>();
    }

    static Model Cross => Models.Get("sign with a cross", static kit =>
        Disc(kit, Palette.Tomato).Add(kit.Box(1.7f, 0.42f, 0.2f, 0.1f).Glow(Palette.Thread), new(0, 0, 0.3f), new(0, 0, 45))
            .Add(kit.Box(1.7f, 0.42f, 0.2f, 0.1f).Glow(Palette.Thread), new(0, 0, 0.3f), new(0, 0, -45)));
    static Model Tick => Models.Get("sign with a tick", static kit =>
        Disc(kit, Palette.Leaf).Add(kit.Sweep(0.2f, new(0.75f, 0, 0.3f), new(0.25f, -0.55f, 0.3f)).Glow(Palette.Thread))
            .Add(kit.Sweep(0.2f, new(0.25f, -0.55f, 0.3f), new(-0.75f, 0.65f, 0.3f)).Glow(Palette.Thread)));

    static Mesh Disc(MeshKit kit, uint color) => new Mesh().Add(kit.Finer(1.2f).Plate(Outline.Circle, 1.35f, 0.5f).Glow(color, 0.9f));
}
