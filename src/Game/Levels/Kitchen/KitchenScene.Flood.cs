using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

public sealed partial class KitchenScene
{
    /// <summary>When the sink runs over, the water goes down its front and stays on the floor until somebody pulls the plug there.</summary>
    static void PrepareFlood(Stage room)
    {
        var flood = room.Root.Add("flood");
        var water = flood.AddWater(default, new(Size.X, 1, Size.Z), static kit => kit.Box(Size.X, 0.1f, Size.Z, 0));
        const float edge = Worktop + 0.25f, front = Middle + SinkTemplate.Depth / 2;
        var fall = flood.AddWaterfall("overflow", new(SinkAt, edge, front + 0.5f), static kit =>
        {
            // Strands that run together. As long as its scale, so what bends over the rim is thin here.
            var sheet = new Mesh().Add(kit.Box(14, 0.01f, 2.8f, 0), new(0, 0.003f, -1.2f));
            for (int i = 0; i < 9; i++)
            {
                float wide = 1.1f + 0.5f * MathF.Sin(i * 2.3f);
                sheet.Add(kit.Turned((wide * (0.55f + 0.3f * MathF.Sin(i * 4)), -1), (wide * 0.7f, -0.5f), (wide, -0.03f), (wide * 0.9f, 0)), new((i - 4) * 1.5f, 0, 0.35f * MathF.Sin(i * 5)), scale: 1);
            }
            return sheet;
        });
        // What it tears along.
        for (int i = 0; i < 4; i++)
            fall.Add($"spray {i + 1}", new((i - 1.5f) * 3.4f, 0, 0.3f)).Add<Particles>(static spray => (spray.PlaysAtOnce, spray.Style, spray.Start) =
                (true, new ParticleStyle(PerSecond: 26, Life: 1.4f, Speed: 1, Size: 0.75f, Gravity: 40, Spread: 180) { Radius = 1.1f, Grows = 1.6f }, Color.Hex(0xeaf8f6) with { A = 0.55f }));
        var splashes = flood.AddSplashes(new(SinkAt, 0, front + 0.6f), radius: 6);
        flood.Add<UniqueID>();
        var kitchen = flood.Add<WaterKitchen>(it => (it.water, it.waterFall, it.waterfallParticles, it.waterFallMaxHeight) = (water, fall.Transform, splashes, edge));
        water.Level = 0;
        room.Root.GetBelow<KitchenSink>()!.waterKitchen = kitchen;

        var drain = room.Add(FloorDrain, "floor drain", new(15, 0, -64));
        var hole = SinkTemplate.Lock(drain.Object);
        hole.onMagneticLockActivated.Add(kitchen.CloseDrain);
        hole.onMagneticLockDeactivated.Add(kitchen.OpenDrain);
        SinkTemplate.Fit(room.Root, "floor drain", room.Add(SinkTemplate.Plug(Palette.Denim, 1.3f), "floor plug", new(15, 0.15f, -64)), isIn: true);
    }

    /// <summary>Flush with the boards, so it is they that are solid.</summary>
    static readonly Template<EnvironmentMaterial> FloorDrain = Prop.Standing("floor drain", Metal, static kit =>
    {
        var drain = new Mesh().Add(kit.Turned((3.9f, 0.02f), (3.8f, 0.16f), (2.9f, 0.16f), (2.7f, 0.08f)).Paint(Palette.Brass, Finish.Metal)).Add(kit.Turned((2.8f, 0.06f), (0, 0.06f)).Paint(Palette.Plum));
        for (int i = 0; i < 5; i++) drain.Add(kit.Box(0.28f, 0.1f, 5.3f - MathF.Abs(i - 2) * 0.9f, 0).Paint(Palette.Brass, Finish.Metal), new((i - 2) * 0.95f, 0.1f, 0));
        return drain;
    }, static _ => { });
}
