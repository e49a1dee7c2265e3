using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>
/// A telephone with a dial that runs back by itself, and a receiver on a cord. Somebody small once answered it, and was never believed.
/// </summary>
public static class TelephoneTemplate
{
    public static Template<RigidBody> In(uint color = Palette.Coral) => new($"telephone {color:x6}", it =>
    {
        it.Look($"telephone {color:x6}", kit =>
        {
            var body = new Mesh().Add(kit.Box(13, 6.4f, 11, 1.6f, (1, 5, 1)).Bend(static p =>
            {
                float up = p.Y / 6.4f + 0.5f;
                return new Vector3(p.X * (1 - 0.3f * up), p.Y, p.Z * (1 - 0.46f * up) - 1.6f * up);
            }).Paint(color, Finish.Gloss), new(0, 4, 0));
            body.Add(kit.Box(9, 1.8f, 3.4f, 0.8f).Paint(color, Finish.Gloss), new(0, 7.6f, -1.7f));
            foreach (int s in (int[])[-1, 1])
            {
                foreach (int t in (int[])[-1, 1])
                    body.Add(kit.Rod(0.5f, new(s * 4, 8, -1.7f + t * 1.6f), new(s * 4, 9.6f, -1.7f + t * 2))
                        .Paint(Palette.Brass, Finish.Metal));
                foreach (int t in (int[])[-1, 1])
                    body.Add(kit.Lathe((0, 0), (1, 0), (1.1f, 0.6f), (0.7f, 1), (0, 1)).Paint(Palette.Chestnut, Finish.Plastic),
                        new(s * 4.9f, 0, t * 3.9f));
            }
            return body.Add(kit.Plate(Outline.Circle, 3.9f, 0.8f).Paint(Palette.Cream, Finish.Gloss), new(0, 4.2f, 3.7f), new(-38, 0, 0));
        }).MadeOf(Plastic).SolidHull("telephone", kit => kit.Box(13, 7.6f, 11, 0, (1, 2, 1)).Bend(static p =>
        {
            float up = p.Y / 7.6f + 0.5f;
            return new Vector3(p.X * (1 - 0.3f * up), p.Y + 3.8f, p.Z * (1 - 0.46f * up) - 1.6f * up);
        })).SolidBox(new(9, 1.8f, 3.4f), new(0, 7.6f, -1.7f));
        var phone = it.MakeLoose(6);

        var dial = it.Add("dial", new(0, 4.6f, 4.1f), new(-38, 0, 0));
        dial.Look("telephone dial", kit =>
        {
            var wheel = new Mesh()
                .Add(kit.Plate(Outline.Circle, 3.3f, 0.5f).Paint(Palette.Brass, Finish.Metal))
                .Add(kit.Plate(Outline.Circle, 1.3f, 0.4f).Paint(Palette.Cream, Finish.Gloss), new(0, 0, 0.3f))
                .Add(kit.Plate(Outline.Heart, 0.6f, 0.2f).Paint(Palette.Tomato, Finish.Gloss), new(0, 0, 0.55f));
            for (int i = 0; i < 8; i++)      // a number for every leg
            {
                var (sin, cos) = MathF.SinCos(0.5f + i * 0.68f);
                wheel.Add(kit.Plate(Outline.Circle, 0.5f, 0.2f).Paint(Palette.Plum), new(sin * 2.3f, cos * 2.3f, 0.24f));
            }
            return wheel;
        }).MadeOf(Metal).SolidBox(new(5.4f, 5.4f, 0.5f));
        var turning = dial.MakeLoose(0.3f).Swings(Vector3.UnitZ, -280, 0, phone).IsWheel();
        turning.UseGravity = false;
        dial.Get<HingeJoint>()!.Drive = new JointDrive(Spring: 6, Damper: 2);
        return phone;
    });

    /// <summary>Lies across the cradle, with its ends hanging down on both sides, or beside it.</summary>
    public static Template<RigidBody> Receiver(uint color = Palette.Coral) => Prop.Loose($"receiver {color:x6}", 0.8f, Plastic, kit =>
    {
        var receiver = new Mesh().Add(kit.Sweep(t => 0.95f + 0.35f * MathF.Pow(MathF.Abs(2 * t - 1), 3),
                new(-7.2f, 1.9f, 0), new(-4.6f, 3, 0), new(0, 3.3f, 0), new(4.6f, 3, 0), new(7.2f, 1.9f, 0))
            .Paint(color, Finish.Gloss));
        foreach (int s in (int[])[-1, 1])
            receiver.Add(kit.Lathe((0, 0), (2, 0.1f), (2.2f, 0.8f), (1.4f, 2), (0, 2.4f)).Paint(color, Finish.Gloss), new(s * 7.4f, 0, 0))
                .Add(kit.Turned((2.05f, 0.2f), (2.3f, 0.3f), (2.3f, 0.7f), (2.1f, 0.8f)).Paint(Palette.Brass, Finish.Metal),
                    new(s * 7.4f, 0, 0));
        return receiver;
    }, it => it.SolidBox(new(4, 2, 4), new(-7.4f, 1, 0)).SolidBox(new(4, 2, 4), new(7.4f, 1, 0)).SolidBox(new(12, 1.8f, 2), new(0, 3, 0)));
}
