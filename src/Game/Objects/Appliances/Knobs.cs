using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>What is turned and pressed on devices. All face +z from the origin.</summary>
public static class Knobs
{
    /// <summary>
    /// Turns about its own y axis, which points out of the panel, between two angles (degrees). Its notches are two for off and on; none:
    /// it stays wherever it is left.
    /// </summary>
    public static Template<RigidBody> Knob(uint color = Palette.Cream, float radius = 1.4f, float to = 45, int notches = 0) =>
        new($"knob {color:x6} {radius} {to} {notches}", it =>
        {
            it.Look($"knob {color:x6} {radius}", kit => new Mesh().Add(new Mesh()
                .Add(kit.Finer(1.7f).Lathe((1.08f, 0), (1.05f, 0.35f), (0.95f, 0.55f), (0.85f, 0.8f), (0, 0.85f))
                    .Paint(color, Finish.Gloss))
                .Add(kit.Turned((0, 0), (1.08f, 0)).Paint(color, Finish.Gloss))     // a screw comes off, and panels turn to glass
                .Add(kit.Box(0.36f, 0.55f, 1.75f, 0.16f).Paint(color, Finish.Gloss), new(0, 0.95f, 0)), scale: radius));
            it.MadeOf(Plastic).SolidBox(new(radius * 1.6f, radius * 0.85f, radius * 1.6f), new(0, radius * 0.45f, 0))
                .SolidBox(new(radius * 0.4f, radius * 1.25f, radius * 1.8f), new(0, radius * 0.62f, 0));
            var knob = it.MakeLoose(0.3f).Swings(Vector3.UnitY, -to, to);
            knob.AngularDamping = 6;
            var pointer = it.Add("pointer").Look($"knob pointer {radius}", kit => new Mesh().Add(
                kit.Box(0.2f, 0.12f, 0.66f, 0.05f).Paint(0xffffff, Finish.Glow),
                new Vector3(0, 1.23f, -0.5f) * radius, scale: radius));
            it.Add<Turnable>(turnable =>
                (turnable.notches, turnable.reach, turnable.pointer) = (notches, radius + 1, pointer.Get<MeshRenderer>()));
            return knob;
        });

    /// <summary>Sets a knob on a panel that faces +z. Its angle counts from pointing up.</summary>
    public static RigidBody AddKnob(this SceneObject it, string name, Vector3 at, uint color = Palette.Cream, float radius = 1.4f,
        float to = 45, RigidBody? on = null, int notches = 0)
    {
        var knob = it.Add($"{name} mount", at, new(90, 0, 0)).Add(Knob(color, radius, to, notches), name);
        if (on != null) knob.Object.Get<HingeJoint>()!.Connected = on;
        return knob;
    }

    /// <summary>Goes in when pressed and comes back by itself; it faces +y, as knobs do.</summary>
    public static Template<WeightButton> PushButton(uint color = Palette.Tomato, float radius = 1, float travel = 0.4f) =>
        new($"push button {color:x6} {radius} {travel}", mount =>
        {
            var it = mount.Add("button");
            float top = travel + radius * 0.62f;
            it.Look($"push button {color:x6} {radius} {travel}", kit => new Mesh().Add(kit.Lathe((radius, 0),
                    (radius, travel + radius * 0.45f), (radius * 0.75f, travel + radius * 0.62f), (0, travel + radius * 0.68f)))
                    .Add(kit.Turned((0, 0), (radius, 0))).Paint(color, Finish.Plastic))
                .MadeOf(Plastic).SolidBarrel(radius, top - travel, bottom: travel);     // what it goes into is solid too
            var body = it.MakeLoose(0.3f);
            (body.UseGravity, body.LinearDamping) = (false, 4);
            it.Add<ConfigurableJoint>(slide =>
                (slide.Y, slide.SlideDrive) = (new AxisLimit(-travel, 0), new JointDrive(Spring: 120, Damper: 6)));
            var click = it.Add<SoundEmitter>(static sound => sound.Path = "event:/game/objects/button_press");
            var press = mount.Add<WeightButton>(down =>
                (down.button, down.activationThreshold, down.deactivationThreshold) = (it.Transform, -0.6f * travel, -0.4f * travel));
            press.OnActivate.Add(click.Play);
            return press;
        });

    /// <summary>A round dial with marks for a knob to point at.</summary>
    internal static Mesh Scale(MeshKit kit, float radius, int marks, float from, float to, uint color)
    {
        var scale = new Mesh();
        for (int i = 0; i < marks; i++)
        {
            float angle = float.DegreesToRadians(from + (to - from) * i / (marks - 1));
            scale.Add(Dot(kit, radius * (i % 2 == 0 ? 0.085f : 0.055f), color),
                new(-MathF.Sin(angle) * radius, MathF.Cos(angle) * radius, 0));
        }
        return scale;
    }

    /// <summary>A dab of paint on a surface that faces +z.</summary>
    internal static Mesh Dot(MeshKit kit, float radius, uint color, Finish finish = default) =>
        new Mesh().Add(kit.Turned((radius, -0.05f), (radius * 0.8f, 0.08f), (0, 0.1f)).Paint(color, finish), default, new(90, 0, 0));

    /// <summary>A switch on the wall: its knob turns 45 degrees each way.</summary>
    public static Template<EnvironmentMaterial> Dimmer(uint color = Palette.Thread, uint knob = Palette.Marigold) =>
        new($"dimmer {color:x6} {knob:x6}", it =>
        {
            it.Layer = GameLayers.Ground;
            it.Look($"dimmer {color:x6}", kit => new Mesh().Add(kit.Box(7, 7, 1, 0.45f).Paint(color, Finish.Plastic), new(0, 0, 0.5f))
                .Add(Scale(kit, 2.6f, 7, -45, 45, Palette.Plum), new(0, 0, 1))).MadeOf(Plastic).SolidBox(new(7, 7, 1), new(0, 0, 0.5f));
            var turned = it.AddKnob("knob", new(0, 0, 1.05f), knob);
            it.Add<SwitchKnob>(dimmer => dimmer.knob = turned.Object.Get<HingeJoint>()!);
            return it.Get<EnvironmentMaterial>()!;
        });
}
