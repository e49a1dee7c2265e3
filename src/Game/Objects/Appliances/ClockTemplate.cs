using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>A wall clock whose "hour hand" and "minute hand" can be pushed round. The origin is its middle, in the wall's face.</summary>
public static class ClockTemplate
{
    /// <param name="hour">With the minute, what it shows at first.</param>
    public static Template<Clock> In(uint color = Palette.Marigold, float radius = 11, int hour = 10, int minute = 10) =>
        new($"clock {color:x6} {radius} {hour} {minute}", it =>
        {
            it.Layer = GameLayers.Ground;
            it.Look($"clock {color:x6} {radius}", kit =>
            {
                var face = new Mesh().Add(kit.Turned((radius * 0.95f, 0), (radius * 0.95f, 1), (0, 1)).Paint(Palette.Thread));
                // Its rim is low: whoever walks round on it is seen over it from everywhere.
                face.Add(kit.Lathe((radius * 0.9f, 0), (radius, 0), (radius * 1.02f, 0.7f), (radius * 0.96f, 1.4f), (radius * 0.88f, 1.25f),
                        (radius * 0.88f, 0.9f))
                    .Paint(color, Finish.Gloss));
                for (int i = 0; i < 12; i++)
                {
                    var (sin, cos) = MathF.SinCos(i * MathF.Tau / 12);
                    float dot = radius * (i % 3 == 0 ? 0.065f : 0.04f);
                    face.Add(kit.Turned((dot, 0), (dot * 0.8f, 0.08f), (0, 0.1f)).Paint(i == 0 ? Palette.Tomato : Palette.Plum),
                        new(sin * radius * 0.74f, 1, -cos * radius * 0.74f));
                }
                return new Mesh().Add(face, default, new(90, 0, 0));
            }).MadeOf(Wood);
            var axis = it.Add("hands", new(0, 0, 1.1f), new(90, 0, 0));
            axis.SolidBarrel(radius * 1.02f, 1, -1.1f);
            var hours = Hand(axis, "hour hand", radius * 0.46f, radius * 0.055f, 0.35f, Palette.Plum);
            var minutes = Hand(axis, "minute hand", radius * 0.66f, radius * 0.04f, 0.8f, Palette.Tomato);
            // From below, its hands are no more than hairs.
            var dial = axis.Add<AimedThrough>();
            dial.either = [hours.Object.Get<MovableObject>()!, minutes.Object.Get<MovableObject>()!];
            foreach (var hand in dial.either) PullSign.Add(hand, reach: 2 * radius, height: 0);     // seen from its rim, too
            return it.Add<Clock>(clock =>
                (clock.hourHand, clock.minuteHand, clock.startHour, clock.startMinute) = (hours, minutes, hour, minute));
        });

    /// <summary>Balanced.</summary>
    static RigidBody Hand(SceneObject on, string name, float length, float width, float height, uint color)
    {
        var hand = on.Add(name, new(0, height, 0));
        hand.Look($"{name} {length}", kit => new Mesh()
            .Add(kit.Sweep(t => width * (1.2f - 0.6f * t), new(0, 0, length * 0.15f), new(0, 0, -length)).Stretch(1, 0.5f, 1)
                .Paint(color, Finish.Plastic))
            .Add(kit.Lathe((width * 2, -0.15f), (width * 2, 0.15f), (0, 0.3f)).Paint(Palette.Brass, Finish.Metal))).MadeOf(Plastic)
            .SolidBox(new(length * 0.4f, 0.35f, length), new(0, 0, -length / 2));       // so wide that a thread finds it from the floor
        var body = hand.MakeLoose(0.5f).Spins(Vector3.UnitY);
        (body.UseGravity, body.AngularDamping, body.LinearDamping) = (false, 12, 12);      // it stays where it was pushed to
        hand.Add<SoundEmitter>(static sound => sound.Path = "event:/game/objects/clock_hand");
        hand.Add<ClockHandSound>(static sound => sound.moveSound = sound.Object.Get<SoundEmitter>()!);
        return body;
    }
}
