using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>Somebody has to turn it.</summary>
public static class WindWheelTemplate
{
    /// <summary>It turns for whoever climbs its sails, or pulls at them.</summary>
    public static Template<WindWheel> In(float height = 20) => new($"wind wheel {height}", it =>
    {
        it.Layer = GameLayers.Ground;
        it.Look($"wind wheel {height}", kit => new Mesh()
                .Add(kit.Lathe((0, 0), (2.6f, 0), (2.4f, 0.8f), (0.6f, 1.4f)).Paint(Palette.Coral, Finish.Gloss))
                .Add(kit.Turned((0.5f, 0.8f), (0.45f, height), (0, height)).Paint(Palette.Birch, Finish.Wood)))
            .MadeOf(Wood).SolidBarrel(2.6f, 0.9f)
            .SolidRod(new(0, 1, 0), new(0, height, 0), 0.5f);
        var wheel = it.Add("wheel", new(0, height - 1, 1.1f));
        wheel.Look("wind wheel sails", static kit =>
        {
            uint[] colors = [Palette.Tomato, Palette.Marigold, Palette.Lagoon, Palette.Iris];
            var sails = new Mesh().Add(kit.Ball(0.9f).Paint(Palette.Thread, Finish.Gloss), new(0, 0, 0.6f));
            for (int i = 0; i < 4; i++)
                sails.Add(
                    new Mesh().Add(
                        kit.Box(4, 7, 0.2f, 0, (4, 4, 1))
                            .Bend(static p =>
                                new Vector3((p.X + 2) * (0.4f + 0.09f * p.Y), p.Y, p.Z + 0.32f * (p.X + 2) * (p.X + 2) * 0.4f))
                            .Paint(colors[i], Finish.Paper),
                        new(0, 4, 0)),
                    turn: new(0, 0, i * 90));
            return sails;
        }).MadeOf(Paper).SolidBox(new(12, 3, 1.4f), new(0, 0, 0.6f)).SolidBox(new(3, 12, 1.4f), new(0, 0, 0.6f));
        var turning = wheel.MakeMovable(0.5f).Spins(Vector3.UnitZ).Dips();
        (turning.UseGravity, turning.AngularDamping) = (false, 0.1f);
        var hinge = wheel.Get<HingeJoint>()!;
        wheel.Add<Ratchet>(ratchet => ratchet.wheel = hinge);
        wheel.Add<PulledWheel>();
        return it.Add<WindWheel>(count => count.wheel = hinge);
    });
}
