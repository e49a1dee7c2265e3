using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>A googly eye without anybody behind it. It looks wherever it rolls.</summary>
public sealed class LooseEye : Component
{
    const string Named = "googly eye ";
    /// <summary>Percent.</summary>
    public const int Smallest = 30, Largest = 300;

    const float Radius = 3, Height = 1.5f, Mass = 0.6f;

    static readonly Material[] dyed = Array.ConvertAll(
        (uint[])[Palette.Plum, Palette.Tomato, Palette.Marigold, Palette.Leaf, Palette.Lagoon, Palette.Raspberry],
        static color => Material.Lit.With(ShaderValue.Color, Color.Hex(color)));

    internal static Template<LooseEye> Template { get; } = new("googly eye", static it =>
    {
        it.Look("loose eye", static kit => kit.Turned((0, 0), (2.8f, 0), (2.8f, 0.9f), (0, 0.9f)).Paint(Palette.Thread, Finish.Gloss))
            .MadeOf(Plastic).SolidBarrel(Radius, Height);
        var rim = it.Add("rim").Look("loose rim", static kit =>
            kit.Finer(1.3f).Turned((2.6f, 0.3f), (2.8f, 0), (3, 0.2f), (3, 1.2f), (2.85f, 1.5f), (2.6f, 1.4f))
                .Paint(0xffffff, Finish.Plastic));
        it.Add<RandomizeMaterial>(rims => (rims.meshRenderers, rims.materials) = ([rim.Get<MeshRenderer>()!], dyed));
        it.MakeMovable(Mass);
        var glass = it.Add("glass", turn: new(-90, 0, 0));
        var pupil = glass.Add("pupil");
        pupil.Add("black", turn: new(90, 0, 0))
            .Look("loose pupil", static kit =>
                kit.Finer(2).Turned((0, 0.9f), (1.5f, 0.95f), (1.5f, 1.25f), (1.4f, 1.35f), (0, 1.35f)).Paint(0x17131a, Finish.Gloss));
        glass.Add<GooglyEye>(eye => (eye.eye, eye.maxDistance) = (pupil.Transform, 1.1f));
        return it.Add<LooseEye>();
    });

    /// <summary>A saved room keeps what a thing is called, and with that how large it is.</summary>
    protected override void Created()
    {
        if (Object.Name.StartsWith(Named, StringComparison.Ordinal) && int.TryParse(Object.Name.AsSpan(Named.Length), out int percent))
            Grow(percent);
    }

    public void Grow(int percent)
    {
        percent = Math.Clamp(percent, Smallest, Largest);
        Object.Name = $"{Named}{percent}";
        Transform.LocalScale = new(percent / 100f);
        Object.Get<RigidBody>()!.Mass = Mass * percent / 100;
    }
}
