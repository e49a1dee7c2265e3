using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>
/// Feeds the arrows on the road. Each battery in it makes them push harder; without any they are tired, and the cars come to rest.
/// </summary>
public sealed class BatteryBox : Component
{
    public MeshRenderer? arrows;
    public CarTrackBooster[] carTrackBoosters = [];
    public int initialNumberOfBatteries;
    public Color colorBattery0 = Color.Hex(Palette.Dusk), colorBattery1 = Color.Hex(Palette.Marigold),
        colorBattery2 = Color.Hex(Palette.Tomato);
    // Mass times units per second, each second.
    public float forceMagnitudeBattery0 = 24, forceMagnitudeBattery1 = 100, forceMagnitudeBattery2 = 300;

    const int Most = 2;

    public readonly MagneticLock[] places = new MagneticLock[Most];

    int numberOfBatteries;

    public int NumberOfBatteries => numberOfBatteries;

    protected override void FirstFrame()
    {
        numberOfBatteries = Math.Max(numberOfBatteries, initialNumberOfBatteries);
        ApplyBatterySettings();
    }

    public void AddBattery()
    {
        numberOfBatteries = Math.Min(numberOfBatteries + 1, Most);
        ApplyBatterySettings();
    }

    /// <summary>Somebody has pulled one out.</summary>
    public void RemoveBattery()
    {
        numberOfBatteries = Math.Max(numberOfBatteries - 1, 0);
        ApplyBatterySettings();
    }

    public void ApplyBatterySettings()
    {
        if (arrows == null || carTrackBoosters.Length == 0) return;
        var (color, force) = numberOfBatteries switch
        {
            0 => (colorBattery0, forceMagnitudeBattery0),
            1 => (colorBattery1, forceMagnitudeBattery1),
            _ => (colorBattery2, forceMagnitudeBattery2)
        };
        arrows.Set(ShaderValue.Color, color);
        foreach (var booster in carTrackBoosters) booster.SetBoostLevel(numberOfBatteries, force);
    }

    /// <summary>An open box with two places on top. Its arrows have the colour of those on the road. It faces +z.</summary>
    public static Template<BatteryBox> In() => new("battery box", it =>
    {
        const float wide = 12, high = 3.4f, deep = 8;
        it.Layer = GameLayers.Ground;
        it.Look("battery box", static kit =>
        {
            var box = new Mesh()
                .Add(kit.Box(wide, high, deep, 0.7f).Paint(Palette.Lagoon, Finish.Plastic), new(0, high / 2, 0))
                .Add(kit.Box(wide, 7, 1.2f, 0.5f).Paint(Palette.Lagoon, Finish.Plastic), new(0, high + 2, 0.6f - deep / 2))
                .Add(kit.Box(wide - 1.6f, 4.4f, 0.3f, 0.1f).Paint(Palette.Plum, Finish.Gloss), new(0, high + 2.6f, 1.2f - deep / 2));
            foreach (int s in (int[])[-1, 1])
            {
                box.Add(kit.Box(4.2f, 0.14f, 5.6f, 0).Paint(Palette.Iron, Finish.Metal), new(s * 2.7f, high, 0.9f))
                    .Add(kit.Finer(1.2f).Sweep(0.14f, new(s * 2.7f, high + 0.2f, -2), new(s * 2.7f + 0.7f, high + 0.9f, -1.8f),
                            new(s * 2.7f - 0.7f, high + 1.2f, -1.6f), new(s * 2.7f, high + 0.8f, -1.4f))
                        .Paint(Palette.Pewter, Finish.Metal));
                box.Add(kit.Box(1.3f, 0.2f, 0.4f, 0).Paint(Palette.Thread), new(s * 2.7f, high + 0.02f, 4 - 0.1f))
                    .Add(kit.Box(0.4f, 0.2f, 1.3f, 0).Paint(Palette.Thread), new(s * 2.7f, high + 0.02f, 3.86f));
            }
            return box;
        }).MadeOf(Plastic).SolidBlock(wide, high, deep).SolidBox(new(wide, 7, 1.2f), new(0, high + 2, 0.6f - deep / 2));
        var arrows = it.Add("arrows", new(0, high + 2.6f, 1.5f - deep / 2));
        arrows.Look("battery arrows", static kit =>
        {
            var signs = new Mesh();
            for (int i = 0; i < 3; i++)
                foreach (int s in (int[])[-1, 1])
                    signs.Add(kit.Box(2.2f, 0.6f, 0.2f, 0.1f).Glow(0xffffff, 0.9f), new(2.6f - i * 2.6f, s * 0.66f, 0), new(0, 0, s * 45));
            return signs;
        });
        return it.Add<BatteryBox>(box =>
        {
            box.arrows = arrows.Get<MeshRenderer>();
            for (int i = 0; i < Most; i++)
            {
                var place = box.places[i] = it.AddLock($"battery place {i + 1}", new(2.7f - i * 5.4f, high + 0.1f, 0.9f), 5,
                    MagneticObjectType.Battery, "event:/game/kids_room/battery_in");
                place.ConfigureMagneticLock(distance: 3.4f);
                place.onMagneticLockActivated.Add(box.AddBattery);
                place.onMagneticLockDeactivated.Add(box.RemoveBattery);
            }
        });
    });

    public static Template<RigidBody> Battery() => new("battery", it =>
    {
        it.Look("battery", static kit => new Mesh()
                .Add(kit.Turned((0, -2.3f), (1.25f, -2.3f), (1.25f, 0.9f)).Paint(Palette.Marigold, Finish.Gloss),
                    new(0, 1.25f, 0), new(90, 0, 0))
                .Add(kit.Turned((1.25f, 0.9f), (1.25f, 2), (0, 2)).Paint(Palette.Iron, Finish.Metal), new(0, 1.25f, 0), new(90, 0, 0))
            .Add(kit.Turned((0.5f, 2), (0.5f, 2.5f), (0, 2.5f)).Paint(Palette.Brass, Finish.Metal), new(0, 1.25f, 0), new(90, 0, 0))
            .Add(kit.Plate(Outline.Star, 0.8f, 0.14f).Paint(Palette.Tomato), new(0, 2.5f, -0.6f), new(-90, 0, 0)))
            .MadeOf(Metal).SolidBox(new(2.3f, 2.4f, 4.6f), new(0, 1.25f, 0)).FitsSocket(MagneticObjectType.Battery);
        var battery = it.MakeMovable(0.5f);
        it.Add<PulledOut>();
        return battery;
    });
}
