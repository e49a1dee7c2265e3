using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>Stands before the aquarium, so that one sees what one does.</summary>
public static class LightPanel
{
    const float Wide = 22, High = 2.6f, Deep = 11;
    // Units: the knobs stand on a step behind the keys, or nobody on the floor would get a thread to them.
    const float Raised = 3.6f, Back = 5.8f;
    const float Top = High + Raised, KnobsAt = (Back - Deep) / 2;
    static readonly uint[] keys = [Palette.Tomato, Palette.Marigold, 0x3fc43a, Palette.Raspberry, Palette.Lagoon, Palette.Iris];

    public static Template<AquariumLightControl> In() => new("aquarium light panel", static it =>
    {
        it.Layer = GameLayers.Ground;
        it.Look("aquarium light panel", static kit =>
        {
            var desk = new Mesh()
                .Add(kit.Box(Wide, High, Deep, 0.7f).Paint(Palette.Iron, Finish.Plastic), new(0, High / 2, 0))
                .Add(kit.Box(Wide - 1.4f, 0.2f, Deep - 1.4f, 0.1f).Paint(Palette.Cream, Finish.Plastic), new(0, High, 0))
                .Add(kit.Box(Wide, Raised, Back, 0.7f).Paint(Palette.Iron, Finish.Plastic), new(0, High + Raised / 2, (Back - Deep) / 2))
                .Add(kit.Box(Wide - 1.4f, 0.2f, Back - 1.2f, 0.1f).Paint(Palette.Cream, Finish.Plastic), new(0, Top, (Back - Deep) / 2));
            // One knob leads from grey to colour, the other from dark to light.
            for (int i = 0; i < 7; i++)
            {
                float share = i / 6f, angle = float.DegreesToRadians(45 * i - 135);
                foreach (int s in (int[])[-1, 1])
                    desk.Add(
                        kit.Ball(0.34f).Stretch(1, 0.5f, 1)
                            .Paint(_ =>
                                s < 0 ? Color.FromHsv(0.35f, share, 0.85f) : Color.FromHsv(0.12f, 0.5f * share, 0.15f + 0.85f * share)),
                        new(s * 7 + MathF.Sin(angle) * 2.6f, Top + 0.15f, KnobsAt + MathF.Cos(angle) * 2.3f));
            }
            return desk;
        }).MadeOf(Plastic).SolidBlock(Wide, High, Deep);
        it.SolidBox(new(Wide, Raised, Back), new(0, High + Raised / 2, (Back - Deep) / 2));
        it.Add<UniqueID>();
        var lamp = it.Add("indicator", new(0, Top + 0.2f, KnobsAt))
            .Look("aquarium light indicator", static kit => kit.Ball(1.5f).Stretch(1, 0.7f, 1).Paint(0xffffff, Finish.Glow))
            .Get<MeshRenderer>()!;
        var (deep, bright) = (Knob("depth of colour", -7), Knob("brightness", 7));
        var control = it.Add<AquariumLightControl>(panel =>
            (panel.colorIndicator, panel.saturationKnob, panel.valueKnob, panel.buttonColors) =
                (lamp, deep, bright, Array.ConvertAll(keys, Color.Hex)));
        for (int i = 0; i < keys.Length; i++)
        {
            int index = i;
            it.Add(ButtonWebAndPlayer.In(keys[i], radius: 1.4f), $"color {i + 1}", new((i - 2.5f) * 3.4f, High, 3)).OnPressed
                .Add(() => control.OnButtonPressed(index));
        }
        return control;

        HingeJoint Knob(string name, float x) =>
            it.Add(Knobs.Knob(Palette.Marigold, radius: 1.6f, to: 135), name, new(x, Top + 0.1f, KnobsAt)).Object.Get<HingeJoint>()!;
    });
}
