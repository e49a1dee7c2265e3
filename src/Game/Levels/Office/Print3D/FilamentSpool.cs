using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>Thread as thick as a leg, for the toy printer. What is printed from it has its colour.</summary>
public sealed class FilamentSpool : Component
{
    public Color filamentColor;
    public MeshRenderer filamentMeshRenderer = null!;
    public Spinner reel = null!;

    readonly InstancedMaterials instancedMaterials = new();

    public Color FilamentColor => filamentColor;

    protected override void Created() => instancedMaterials.Build([filamentMeshRenderer]);
    protected override void Enabled() => instancedMaterials.SetColorOnSubmesh(0, ShaderValue.Color, filamentColor);
    protected override void Destroyed() => instancedMaterials.Release();

    /// <summary>Turns while its thread is used.</summary>
    public void Wind(bool isUsed) => reel.IsEnabled = isUsed;

    /// <summary>It lies flat, and its middle sits on the printer's peg.</summary>
    public static Template<FilamentSpool> In(uint color) => new($"filament spool {color:x6}", it =>
    {
        it.MadeOf(Plastic).SolidBarrel(3.2f, 3.6f);
        var wound = it.Add("wound");        // turns on the peg, and the body below it doesn't
        wound.Look("filament reel", static kit =>
        {
            var reel = new Mesh();
            foreach (float y in (float[])[0, 3.1f])
                reel.Add(kit.Finer(1.2f).Turned((0.8f, 0), (3.2f, 0), (3.2f, 0.5f), (0.8f, 0.5f)).Paint(Palette.Cream, Finish.Plastic),
                    new(0, y, 0));
            for (int i = 0; i < 3; i++)
                reel.Add(kit.Box(0.5f, 0.1f, 1.3f, 0).Paint(Palette.Iron, Finish.Plastic),
                    new Vector3(MathF.Sin(i * MathF.Tau / 3), 0, MathF.Cos(i * MathF.Tau / 3)) * 2 + new Vector3(0, 3.62f, 0),
                    new(0, i * 120, 0));
            return reel.Add(kit.Turned((0.8f, 3.5f), (0.8f, 0.1f)).Paint(Palette.Iron, Finish.Plastic));
        });
        var thread = wound.Add("thread");
        thread.Look("filament", static kit =>
        {
            var rounds = new (float, float)[19];
            for (int i = 0; i < rounds.Length; i++) rounds[i] = (i % 2 == 0 ? 2.55f : 2.8f, 0.45f + i * 2.7f / 18);
            return kit.Finer(1.2f).Turned(rounds).Paint(0xffffff, Finish.Thread);
        });
        it.MakeMovable(0.8f);
        it.FitsSocket(MagneticObjectType.Filament);
        it.Add<FallenThing>();
        var reel = wound.Add<Spinner>(static turns => (turns.speed, turns.IsEnabled) = (90, false));
        return it.Add<FilamentSpool>(spool =>
            (spool.filamentColor, spool.filamentMeshRenderer, spool.reel) = (Color.Hex(color), thread.Get<MeshRenderer>()!, reel));
    });
}
