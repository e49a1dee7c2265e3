using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>A carpet with real fur, knitted on from a ball of yarn that lies before it.</summary>
public static class FurCarpetTemplate
{
    const float BallSize = 3.4f, Way = 24;      // units; how far the yarn can be pulled

    static readonly Material deepFur = new("deep-fur");

    /// <summary>Whoever pulls the yarn's end along the front edge makes the fur grow.</summary>
    public static Template<Carpet> In(float width = 70, float depth = 50, uint color = Palette.Cream, uint yarn = Palette.Raspberry) =>
        new($"fur carpet {width} {depth} {color:x6}", it =>
        {
            it.Layer = GameLayers.Ground;
            it.LookFurry($"fur carpet {width} {depth} {color:x6}", kit => new Mesh().Add(
                kit.Box(width, 1.2f, depth, 0.5f, (10, 1, 8))
                    .Bend(p => p * new Vector3(1 + 0.03f * MathF.Sin(p.Z * 0.2f), 1, 1 + 0.04f * MathF.Sin(p.X * 0.14f)))
                    .Fur(color, Carpet.FurOfModel),
                new(0, 0.6f, 0)));
            it.Get<ShellRenderer>()!.Materials = [deepFur];
            it.MadeOf(Cloth).SolidBlock(width, 1.3f, depth);

            var rail = it.Add("yarn", new(width / 2 - 6, 0, depth / 2 + 6), new(0, -90, 0));
            var ball = rail.Add("ball", new(0, BallSize, -5));
            ball.Look($"ball of yarn {yarn:x6}", kit => Soft.Wound(kit, yarn, BallSize)).MadeOf(Cloth).SolidBall(BallSize * 0.94f);
            var handle = rail.Add("handle", new(0, 0.2f, 2));
            handle.Look($"yarn handle {yarn:x6}", kit => new Mesh()
                    .Add(kit.Box(5, 0.8f, 3.4f, 0.35f).Paint(Palette.Honey, Finish.Wood), new(0, 0.4f, 0))
                    .Add(kit.Sweep(0.6f, new(-1.8f, 0.6f, 0), new(-2.2f, 2.8f, 0), new(0, 4.6f, 0), new(2.2f, 2.8f, 0), new(1.8f, 0.6f, 0))
                        .Paint(yarn, Finish.Thread)))
                .MadeOf(Wood).SolidBlock(5, 0.8f, 3.4f)
                .SolidRod(new(-1.9f, 2.8f, 0), new(1.9f, 2.8f, 0), 1.1f)
                .SolidRod(new(-1, 4, 0), new(1, 4, 0), 0.8f);
            var sliding = handle.MakeMovable(0.4f).Slides(Way);
            sliding.UseGravity = false;
            var line = rail.Add("thread")
                .Add<LineRenderer>(line =>
                    (line.Width, line.Yarn, line.Start, line.End) = (0.4f, Yarn.Wool, Color.Hex(yarn), Color.Hex(yarn)));
            return it.Add<Carpet>(carpet =>
                (carpet.fur, carpet.thicknessHandle, carpet.thicknessHandleLimit, carpet.yarnBall, carpet.yarnBallSize, carpet.yarnString)
                    = (it.Get<ShellRenderer>()!, handle.Transform, Way, ball.Transform, BallSize, line));
        });
}
