using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>The detector as it stands in a room: a small old radio with a screen, a button on its antenna, and a slider to pull.</summary>
public static class CoinDetectorTemplate
{
    public const float Width = 13, Height = 10, Depth = 5;
    const float Way = 4.6f;     // units that the slider slides

    public static Template<EnvironmentMaterial> In(uint color = Palette.Lagoon) => new($"coin detector {color:x6}", it =>
    {
        it.Layer = GameLayers.Ground;
        it.Look($"coin detector {color:x6}", kit => Shape(kit, color)).MadeOf(Wood).SolidBlock(Width, Height, Depth);
        DeviceScreen.Add(it, new(0, 6.7f, Depth / 2 + 0.12f), size: new(8.4f, 4.2f), drawnAt: CoinDetectorDial.Size).Object
            .Add<CoinDetectorDial>();
        var knob = it.Add("slot", new(Way / 2, 2.2f, Depth / 2 + 0.3f), new(0, 0, 180)).Add(Slider(), "slider");
        it.Add<CoinDetector>(detector =>
        {
            detector.slider = knob.Object.Get<MovableObject>()!;
            detector.configurableJointSlider = knob.Object.Get<ConfigurableJoint>()!;
            detector.coinDetectorSound = it.Add<SoundEmitter>(static sound => sound.Path = "event:/game/coin_detector/signal");
            bool Sleeps() => detector.State == CoinDetector.CoinDetectorState.Disabled;
            detector.slider.onMainWebAttached.Add(() => { if (Sleeps()) Tips.Show("Detector_Sleeps", () => !Sleeps(), place: it.Transform); });
        });
        it.Add<CoinDetectorBar>();
        return it.Get<EnvironmentMaterial>()!;
    });

    static Template<RigidBody> Slider() => new("detector slider", it =>
    {
        it.Look("detector slider", static kit =>
            new Mesh().Add(kit.Box(1.5f, 2.1f, 1.4f, 0.45f).Paint(Palette.Tomato, Finish.Gloss), new(0, 0, 0.5f))
                .Add(kit.Box(0.25f, 1.4f, 0.2f, 0.08f).Paint(Palette.Thread), new(0, 0, 1.2f))).MadeOf(Plastic)
                    .SolidBox(new(1.5f, 2.1f, 1.4f), new(0, 0, 0.5f));
        var slider = it.MakeMovable(0.4f);
        (slider.LinearDamping, slider.UseGravity) = (3, false);
        it.Add<ConfigurableJoint>(static slide =>
            (slide.X, slide.SlideDrive) = (new AxisLimit(0, Way), new JointDrive(Spring: 6, Damper: 2)));
        return slider;
    });

    static Mesh Shape(MeshKit kit, uint color)
    {
        var radio = new Mesh().Add(kit.Box(Width, Height - 0.6f, Depth, 1.4f).Paint(color, Finish.Gloss), new(0, Height / 2 + 0.3f, 0));
        radio.Add(kit.Box(9.4f, 5.2f, 0.5f, 0.25f).Paint(Palette.Cream, Finish.Plastic), new(0, 6.7f, Depth / 2 - 0.18f));
        radio.Add(kit.Box(Way + 2.2f, 0.7f, 0.3f, 0.1f).Paint(Palette.Plum), new(0, 2.2f, Depth / 2 - 0.05f));
        for (int i = 0; i < 5; i++)
            radio.Add(kit.Box(0.12f, i % 4 == 0 ? 0.7f : 0.4f, 0.1f, 0).Paint(Palette.Cream),
                new((i - 2) * Way / 4, 3.15f, Depth / 2 + 0.02f));
        foreach (int s in (int[])[-1, 1])
        {
            radio.Add(kit.Box(1.8f, 0.6f, 3.8f, 0.25f).Paint(Palette.Brass, Finish.Metal), new(s * 4.2f, 0.3f, 0));
            radio.Add(kit.Turned((0.75f, -0.2f), (0.9f, 0), (0.75f, 0.2f), (0, 0.25f)).Paint(Palette.Brass, Finish.Metal),
                new(s * 5.2f, 2.2f, Depth / 2), new(90, 0, 0));
        }
        // The antenna is a knitting needle with a button on it.
        var tip = new Vector3(-7.4f, 16.4f, -0.8f);
        radio.Add(kit.Rod(0.16f, new(-4.6f, Height - 0.6f, -0.8f), tip).Paint(Palette.Pewter, Finish.Metal));
        return radio.Add(
            kit.Lathe((0, -0.1f), (0.8f, -0.12f), (1, -0.3f), (1.2f, -0.2f), (1.25f, 0), (1.2f, 0.2f), (1, 0.3f), (0.8f, 0.12f), (0, 0.1f))
                .Paint(Palette.Marigold, Finish.Gloss),
            tip, new(90, 0, 0));
    }
}
