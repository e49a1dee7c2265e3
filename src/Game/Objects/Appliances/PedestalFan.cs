using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>An old fan on a foot, as tall as a door handle.</summary>
public static class PedestalFan
{
    const float Beat = 1100;        // degrees a second

    static readonly Vector3 Bulb = new(3.7f, 5, 2.6f);      // on its control box

    /// <summary>Faces +z.</summary>
    public static Template<EnvironmentMaterial> Template(uint color = Palette.Mint, float height = 26) =>
        new($"pedestal fan {color:x6} {height}", it =>
        {
            const float radius = 9;
            it.Layer = GameLayers.Ground;
            it.Look($"pedestal fan {color:x6} {height}", kit =>
            {
                var fan = new Mesh()
                    .Add(kit.Lathe((0, 0), (6.4f, 0), (6.6f, 0.8f), (3, 2), (1.2f, 3), (1, 4)).Paint(color, Finish.Gloss))
                    .Add(kit.Turned((0.8f, 3), (0.8f, height - 3)).Paint(Palette.Brass, Finish.Metal));
                fan.Add(kit.Lathe((0, -5), (2, -4.6f), (2.8f, -2.6f), (2.6f, 0), (0, 0.4f)).Paint(color, Finish.Gloss),
                    new(0, height, 0), new(90, 0, 0));
                foreach (float z in (float[])[0.6f, 3.8f])
                {
                    fan.Add(
                        kit.Turned((radius - 0.2f, -0.2f), (radius + 0.3f, -0.2f), (radius + 0.3f, 0.2f), (radius - 0.2f, 0.2f),
                                (radius - 0.2f, -0.2f))
                            .Paint(Palette.Brass, Finish.Metal),
                        new(0, height, z), new(90, 0, 0));
                    for (int i = 0; i < 14; i++)
                    {
                        var (sin, cos) = MathF.SinCos(i * MathF.Tau / 14);
                        float middle = z < 1 ? 0.2f : 4.6f;
                        fan.Add(kit.Finer(0.6f).Sweep(0.1f, new(sin * 1.6f, height + cos * 1.6f, middle),
                                new(sin * radius * 0.6f, height + cos * radius * 0.6f, z < 1 ? 0 : 4.9f),
                                new(sin * radius, height + cos * radius, z))
                            .Paint(Palette.Brass, Finish.Metal));
                    }
                }
                return fan.Add(kit.Plate(Outline.Circle, 1.9f, 0.6f).Paint(color, Finish.Gloss), new(0, height, 4.8f))
                    .Add(kit.Plate(Outline.Heart, 0.9f, 0.4f).Paint(Palette.Coral, Finish.Gloss), new(0, height, 5.1f));
            }).MadeOf(Metal).SolidBarrel(6.4f, 1.4f).SolidRod(new(0, 2, 0), new(0, height - 6, 0), 1);
            it.SolidHull($"pedestal fan {height}", kit => new Mesh().Add(
                kit.Turned((0, -4.6f), (2.6f, -4.6f), (radius + 0.3f, 0.4f), (radius + 0.3f, 4), (0, 5)),
                new(0, height, 0), new(90, 0, 0)));

            it.Add("axle", new(0, height, 2.2f), new(90, 0, 0)).Add("blades").Look("pedestal fan blades", static kit =>
            {
                var blades = new Mesh().Add(kit.Ball(1.4f).Paint(Palette.Brass, Finish.Metal));
                for (int i = 0; i < 4; i++)
                    blades.Add(
                        new Mesh().Add(kit.Ball(1).Stretch(2.5f, 0.18f, 3.7f).Paint(Palette.Cream, Finish.Gloss),
                            new(0, 0, 4.6f), new(0, 0, 28)),
                        turn: new(0, i * 90, 0));
                return blades;
            }).Add<Spinner>(static blades => blades.speed = 0);
            return it.Get<EnvironmentMaterial>()!;
        });

    /// <summary>
    /// It blows along a space before it, as wide and high as said, and whoever comes in is blown out again. Its box stops it.
    /// </summary>
    public static FanControlUnit Bars(this EnvironmentMaterial fan, EnvironmentMaterial box, Vector3 from, Vector3 size)
    {
        var (it, blades) = (fan.Object, fan.Object.GetBelow<Spinner>()!);
        blades.speed = Beat;
        var air = it.Add("wind", from, new(90, 0, 0));
        air.Layer = GameLayers.Trigger;
        // Its up is where the wind blows to.
        air.Add<BoxCollider>(wind => (wind.IsTrigger, wind.Size, wind.Center) = (true, new(size.X, size.Z, size.Y), new(0, size.Z / 2, 0)));
        var dust = air.Add("air")
            .Add<Particles>(wind =>
                wind.Style = new ParticleStyle(PerSecond: 60, Life: 1.3f, Speed: size.Z, Size: 0.3f, Spread: 4)
                    { Shape = ParticleShape.Dot, Radius = size.Y / 2 });
        var area = air.Add<WindArea>(wind => (wind.windParticleSystem, wind.forceMagnitude) = (dust, 60));
        area.OnPlayerEnteredWind.Add(area, static (wind, spider) => spider.YeetPlayer(1, wind.Transform.Up * 17 + new Vector3(0, 9, 0)));
        var rush = air.Add<SoundEmitter>(static sound => (sound.Path, sound.PlaysAtOnce) = ("event:/game/tutorial/fan_loop", true));
        var control = box.Object.Add<FanControlUnit>();
        control.onTurnedOff.Add(area, static wind => wind.SetActive(false));
        control.onTurnedOff.Add(rush.Stop);
        var glow = box.Object.Add("glow", Bulb).Look("control box glow", static kit => kit.Ball(0.8f).Glow(0xffd27a, 1.6f));
        control.onTurnedOff.Add(glow.Get<MeshRenderer>()!, static glow => glow.IsEnabled = false);
        control.onTurnedOff.Add(blades, static blades => Tween.Value(blades, Beat, 0, 3, speed => blades.speed = speed));
        return control;
    }

    /// <summary>What the fan is wired to: a tin with its lid off and a bulb that glows while the fan runs. Water would not do it good.</summary>
    public static Template<EnvironmentMaterial> ControlBox(uint color = Palette.Tomato) =>
        Prop.Standing($"control box {color:x6}", Metal, kit =>
        {
            var box = new Mesh().Add(kit.Box(8, 0.7f, 6, 0.3f).Paint(color, Finish.Gloss), new(0, 0.4f, 0));
            foreach (int s in (int[])[-1, 1])
                box.Add(kit.Box(8, 4.4f, 0.6f, 0.25f).Paint(color, Finish.Gloss), new(0, 2.4f, s * 2.7f))
                    .Add(kit.Box(0.6f, 4.4f, 6, 0.25f).Paint(color, Finish.Gloss), new(s * 3.7f, 2.4f, 0));
            uint[] wires = [Palette.Marigold, Palette.Denim, Palette.Leaf];
            for (int i = 0; i < 3; i++)
                box.Add(kit.Sweep(0.22f, new(-3 + i, 1, -1.4f), new(-1.8f + i, 3.2f + 0.5f * i, 0.6f - i),
                        new(0.4f + i * 0.4f, 2.4f, 1.6f - i), new(2.4f, 1, i - 1))
                    .Paint(wires[i], Finish.Plastic));
            foreach (int s in (int[])[-1, 1])
                box.Add(kit.Turned((0.5f, 0.7f), (0.5f, 2.6f), (0, 2.7f)).Paint(Palette.Brass, Finish.Metal), new(s * 1.8f, 0, -1.6f));
            box.Add(kit.Box(8.2f, 6.2f, 0.5f, 0.2f).Paint(color, Finish.Gloss), new(0, 3, -4.4f), new(-24, 0, 0))
                .Add(kit.Plate(Outline.Circle, 1.7f, 0.3f).Paint(Palette.Cream, Finish.Paper), new(0, 3.4f, -4), new(-24, 0, 0));
            // A drop, crossed out.
            box.Add(kit.Lathe((0, -1), (0.9f, 0), (0.75f, 0.55f), (0, 1.3f)).Stretch(1, 1, 0.2f).Paint(Palette.Denim, Finish.Paper),
                new(0, 3.3f, -3.8f), new(-24, 0, 0));
            box.Add(kit.Rod(0.18f, new(-1.1f, 2.4f, -3.9f), new(1.1f, 4.4f, -3.5f)).Paint(Palette.Tomato));
            return box.Add(kit.Ball(0.65f).Paint(Palette.Iron, Finish.Gloss), Bulb)
                .Add(kit.Turned((0.7f, 4.4f), (0.7f, 4.9f)).Paint(Palette.Brass, Finish.Metal), new(3.7f, 0, 2.6f));
        }, it =>
        {
            it.SolidBlock(8, 0.8f, 6);
            it.Add("lid", new(0, 3, -4.4f), new(-24, 0, 0)).SolidBox(new(8.2f, 6.2f, 0.5f));
            foreach (int s in (int[])[-1, 1])
                it.SolidBox(new(8, 4.4f, 0.6f), new(0, 2.4f, s * 2.7f)).SolidBox(new(0.6f, 4.4f, 6), new(s * 3.7f, 2.4f, 0));
        });
}
