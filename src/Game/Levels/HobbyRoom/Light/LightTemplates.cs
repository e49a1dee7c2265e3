using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>What turns a beam, and what hums in it.</summary>
public static class LightTemplates
{
    /// <summary>A mirror on a foot that turns. Light would know where to go.</summary>
    public static Template<EnvironmentMaterial> TurningMirror(uint color = Palette.Brass) => new($"turning mirror {color:x6}", it =>
    {
        it.Layer = GameLayers.Ground;
        it.Look($"mirror foot {color:x6}", kit => new Mesh().Add(kit.Turned((0, 0), (2.8f, 0), (2.4f, 0.8f), (0, 1)).Paint(color, Finish.Metal))).MadeOf(Metal).SolidBarrel(2.7f, 0.9f);
        var glass = it.Add("mirror", new(0, 1.1f, 0));
        glass.Look($"mirror on foot {color:x6}", kit => new Mesh().Add(kit.Box(5, 5.4f, 0.8f, 0.35f).Paint(color, Finish.Metal), new(0, 3.4f, 0)).Add(kit.Box(4.2f, 4.6f, 0.2f, 0).Paint(0xd8ecf2, Finish.Metal), new(0, 3.4f, 0.4f)).Add(kit.Rod(0.4f, default, new(0, 1, 0)).Paint(color, Finish.Metal))).MadeOf(Metal).SolidBox(new(5, 5.8f, 0.8f), new(0, 3.1f, 0));
        var turning = glass.MakeMovable(0.5f).Swings(Vector3.UnitY, -180, 180);
        (turning.UseGravity, turning.AngularDamping) = (false, 6);
        return it.Get<EnvironmentMaterial>()!;
    });

    /// <summary>A cylinder of coloured glass, 4 across. Ten in a row hum different notes when the light finds them.</summary>
    public static Template<EnvironmentMaterial> Cylinder(uint color = Palette.Lagoon, float height = 8) => Prop.Standing($"light cylinder {color:x6} {height}", Glass, kit => new Mesh()
        .Add(kit.Turned((0, 0), (2.2f, 0), (2.2f, 0.7f), (0, 0.7f)).Paint(Palette.Iron, Finish.Metal)).Add(kit.Turned((2, 0.7f), (2, height)).Paint(color, Finish.Glass)).Add(kit.Turned((0, height), (2.2f, height), (2.2f, height + 0.6f), (0, height + 0.7f)).Paint(Palette.Iron, Finish.Metal)).Add(kit.Turned((0.5f, 0.8f), (0.5f, height - 0.4f)).Glow(color, 0.5f)), it => it.SolidBarrel(2.1f, height + 0.6f));
}
