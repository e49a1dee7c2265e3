using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>The flag of all toys.</summary>
public static class FlagTemplate
{
    public const float Wide = 11, High = 7;
    const int Strips = 6;

    /// <summary>Its edge with the rope is at the origin, its middle at half its height; it flies towards +x.</summary>
    public static Template<RigidBody> In() => new("toys' flag", it =>
    {
        const float strip = Wide / Strips;
        it.Look("flag's hem", static kit => new Mesh()
                .Add(kit.Rod(0.28f, new(0, -High / 2 - 0.3f, 0), new(0, High / 2 + 0.3f, 0)).Paint(Palette.Honey, Finish.Wood))
                .Add(kit.Ball(0.45f).Paint(Palette.Brass, Finish.Metal), new(0, High / 2 + 0.5f, 0)))
            .MadeOf(Cloth).SolidBox(new(Wide, High, 0.5f), new(Wide / 2, 0, 0)).FitsSocket(MagneticObjectType.None);
        var strips = new Transform[Strips];
        var on = it;
        for (int i = 0; i < Strips; i++)
        {
            on = on.Add($"strip {i + 1}", new(i == 0 ? 0 : strip, 0, 0));
            AddStrip(on, i);
            strips[i] = on.Transform;
        }
        it.Add<Waving>(cloth => cloth.strips = strips);
        return it.MakeMovable(0.4f);
    });

    static void AddStrip(SceneObject on, int number) => on.Look($"flag strip {number + 1}", kit =>
    {
        const float strip = Wide / Strips;
        return new Mesh().Add(
            kit.Box(strip + 0.06f, High, 0.16f, 0, (9, 34, 1))
                .PaintSquares(p => Paint(number * strip + strip / 2 + p.X, p.Y), Finish.Cloth),
            new(strip / 2, 0, 0));
    });

    /// <summary>Stripes, and a heart that belongs to everybody.</summary>
    static uint Paint(float x, float y)
    {
        var at = new Vector2(x - Wide / 2, y + 0.2f);
        if (at.Length() < 2.9f * Outline.Heart(MathF.Atan2(at.Y, at.X))) return Palette.Raspberry;
        if (at.Length() < 3.1f) return Palette.Thread;
        return y > High / 6 ? Palette.Marigold : y > -High / 6 ? Palette.Lagoon : Palette.Iris;
    }
}

/// <summary>A cloth in strips that flies in the wind once it is up.</summary>
public sealed class Waving : Component, IFrame
{
    public Transform[] strips = [];
    public bool flies;

    const float Swing = 13, Speed = 4.2f, Wave = 0.9f;      // degrees, radians per second, radians from strip to strip

    public void Frame()
    {
        if (!flies) return;
        for (int i = 0; i < strips.Length; i++)
            strips[i].LocalRotation = Turn.Angles(0, Swing * MathF.Sin(Time.Now * Speed - i * Wave) * (i + 1) / strips.Length, 0);
    }
}
