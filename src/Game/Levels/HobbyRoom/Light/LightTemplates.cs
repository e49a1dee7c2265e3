using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>What sends a beam, what turns it, and what hums in it.</summary>
public static class LightTemplates
{
    /// <summary>
    /// Above what they stand on, light goes from one to the next at this height: over a spider, and through what it carries.
    /// </summary>
    const float BeamHeight = 4.5f;

    static readonly Material ray = new("beam");

    /// <summary>A torch on a cotton reel. It shines towards its front, and its switch lies on its back.</summary>
    public static Template<LaserBeam> Torch(uint color = Palette.Tomato) => new($"torch {color:x6}", it =>
    {
        it.Layer = GameLayers.Ground;
        it.Look($"torch {color:x6}", kit => new Mesh()
            .Add(
                kit.Turned((0, 0), (2, 0), (2, 0.6f), (1.3f, 0.9f), (1.3f, 2.2f), (2, 2.5f), (2, 2.9f), (0, 2.9f))
                    .Paint(Palette.Honey, Finish.Wood),
                new(0, 0, -1))
            .Add(TorchShape(kit, color), new(0, BeamHeight, 0), new(90, 0, 0)))
            .MadeOf(Metal).SolidBarrel(2, 3).SolidBox(new(3, 3, 8), new(0, BeamHeight, -0.8f));
        var rods = new List<Transform>();
        for (int i = 0; i < 10; i++)
        {
            var rod = it.Add($"ray {i + 1}");
            rod.Add<MeshRenderer>(static it =>
                (it.Model, it.Materials, it.Shadows) = (
                    Models.Get("ray of light", static kit => kit.Turned((0.8f, -1), (0.8f, 1))),
                    [ray], ShadowMode.Off));
            rods.Add(rod.Transform);
        }
        var lens = it.Add("lens", new(0, BeamHeight, 3.5f)).Transform;
        return it.Add<LaserBeam>(beam => (beam.cylinderPool, beam.autoAimTolerance, beam.lens) = (rods, 3, lens));
    });

    /// <summary>It shines upwards.</summary>
    internal static Mesh TorchShape(MeshKit kit, uint color) => new Mesh()
        .Add(kit.Turned((0, -5), (1.4f, -5), (1.5f, -4.4f), (1.5f, 1), (2.1f, 2.2f), (2.2f, 3.4f), (1.9f, 3.4f), (1.7f, 2.6f), (0, 2.4f))
            .Paint(color, Finish.Gloss))
        .Add(kit.Turned((1.54f, -1.4f), (1.54f, -0.8f)).Paint(Palette.Cream, Finish.Gloss))
        .Add(kit.Ball(1.5f).Stretch(1, 0.4f, 1).Glow(0xfff0c8, 1.6f), new(0, 2.6f, 0));

    /// <summary>A mirror on a foot that turns, bright on both sides.</summary>
    public static Template<EnvironmentMaterial> TurningMirror(uint color = Palette.Brass) => new($"turning mirror {color:x6}", it =>
    {
        it.Layer = GameLayers.Ground;
        it.Look($"mirror foot {color:x6}", kit =>
                new Mesh().Add(kit.Turned((0, 0), (2.8f, 0), (2.4f, 0.8f), (0, 1)).Paint(color, Finish.Metal)))
            .MadeOf(Metal).SolidBarrel(2.7f, 0.9f);
        var glass = it.Add("mirror", new(0, 1.1f, 0));
        glass.Look($"mirror on foot {color:x6}", kit => new Mesh()
                .Add(kit.Box(5, 5.4f, 0.8f, 0.35f).Paint(color, Finish.Metal), new(0, 3.4f, 0))
                .Add(kit.Box(4.2f, 4.6f, 1, 0).Paint(0xd8ecf2, Finish.Metal), new(0, 3.4f, 0))
                .Add(kit.Rod(0.4f, default, new(0, 1, 0)).Paint(color, Finish.Metal)))
            .MadeOf(Metal).SolidBox(new(5, 5.8f, 0.8f), new(0, 3.1f, 0));
        var turning = glass.MakeMovable(0.5f).Spins(Vector3.UnitY);
        (turning.UseGravity, turning.AngularDamping) = (false, 14);        // it stops where one lets go of it
        var middle = glass.Add("middle", new(0, BeamHeight - 1.1f, 0)).Transform;
        glass.Add<TurningMirror>(mirror => mirror.middle = middle);
        return it.Get<EnvironmentMaterial>()!;
    });

    /// <summary>A cylinder of coloured glass, 4 across. Ten in a row hum different notes when the light finds them.</summary>
    public static Template<HummingGlass> Cylinder(uint color = Palette.Lagoon, float height = 8, int note = 0) =>
        new($"light cylinder {color:x6} {height} {note}", it =>
        {
            it.Layer = GameLayers.Ground;
            it.Look($"light cylinder {color:x6} {height}", kit => new Mesh()
                .Add(kit.Turned((0, 0), (2.2f, 0), (2.2f, 0.7f), (0, 0.7f)).Paint(Palette.Iron, Finish.Metal))
                .Add(kit.Turned((2, 0.7f), (2, height)).Paint(color, Finish.Glass))
                .Add(kit.Turned((0, height), (2.2f, height), (2.2f, height + 0.6f), (0, height + 0.7f)).Paint(Palette.Iron, Finish.Metal))
                .Add(kit.Turned((0.5f, 0.8f), (0.5f, height - 0.4f)).Glow(color, 0.5f)))
                .MadeOf(Glass).SolidBarrel(2.1f, height + 0.6f);
            var glow = it.Add("glow").Look($"lit cylinder {color:x6} {height}", kit =>
                kit.Turned((1.5f, 0.75f), (1.5f, height - 0.1f)).Glow(color, 1.5f));
            glow.IsActive = false;
            var hum = it.Add<SoundEmitter>(sound => (sound.Path, sound.Presets) = ("event:/game/hobby_room/glass_hum", [("note", note)]));
            return it.Add<HummingGlass>(glass => (glass.glow, glass.hum) = (glow, hum));
        });
}
