using static Skeinvale.Tailoring;

namespace Skeinvale;

/// <summary>What keeps the rest of a spider warm, smart or packed.</summary>
static class Neckwear
{
    /// <summary>Knitted in bands, with one end over the shoulder.</summary>
    public static Template<Accessory> Scarf() => new("scarf", static it =>
    {
        var (onNeck, onBall) = (it.Add("round a neck"), it.Add("round a ball"));
        onNeck.Shape("scarf round a neck", static kit => Knit(kit, static turn =>
        {
            var (sin, cos) = MathF.SinCos(turn);
            return new Vector3(sin * 5.1f, cos * 4.8f - 0.1f, 0.6f * cos);
        }, 1.3f, middle: new(0, 0.8f, -5.3f), 7.4f, from: 0.8f));
        onBall.Shape("scarf round a ball", static kit => Knit(kit, static turn =>
        {
            var (sin, cos) = MathF.SinCos(turn);
            float high = -4.4f - 1.5f * cos, far = MathF.Sqrt(8.9f * 8.9f - high * high);
            return new Vector3(sin * far, high, cos * far);
        }, 1.3f, middle: default, 10.1f, from: 2.1f));
        return Fasten(it, onNeck, onBall, [Palette.Mustard, Palette.Cream], onBody: true,
            Slider("Size", 1, 0.85f, 1.15f, size => onNeck.Transform.LocalScale = onBall.Transform.LocalScale = new Vector3(size)));
    });

    /// <param name="way">Round the neck.</param>
    /// <param name="middle">Of the round back that its long end lies on, with the fur's radius.</param>
    /// <param name="from">Where that end begins, in radians from the front over the top.</param>
    static Mesh[] Knit(MeshKit kit, Func<float, Vector3> way, float thick, Vector3 middle, float radius, float from)
    {
        const int bands = 16, rows = 10;
        var parts = new[] { new Mesh(), new Mesh() };
        for (int i = 0; i < bands; i++)      // each a little puffed up between two seams
        {
            float start = i * MathF.Tau / bands, end = (i + 1) * MathF.Tau / bands;
            parts[i % 2].Add(kit.Finer(1.1f).Sweep(t => thick * (0.86f + 0.2f * MathF.Sin(t * MathF.PI)),
                    way(start), way((start + end) / 2), way(end))
                .Paint(Dyed, Finish.Rug));
        }
        // To one side, so that the heart on the back stays free.
        var aside = Turn.About(Vector3.UnitZ, 46);
        for (int i = 0; i <= rows; i++)
        {
            float turn = from + i * 1.36f / radius;
            var outward = Vector3.Transform(new Vector3(0, MathF.Sin(turn), MathF.Cos(turn)), aside);
            var angles = Turn.ToAngles(Turn.Look(Vector3.Transform(new Vector3(0, MathF.Cos(turn), -MathF.Sin(turn)), aside), outward));
            var row = i < rows ? kit.Finer(1.2f).Box(2.8f, 0.9f, 1.55f, 0.4f).Paint(Dyed, Finish.Rug) : new Mesh();
            for (int k = -2; i == rows && k <= 2; k++)
                row.Add(kit.Finer(1.1f).Sweep(0.17f, new(k * 0.55f, 0, -0.9f), new(k * 0.62f, 0, 0.7f)).Paint(Dyed, Finish.Cloth));
            parts[i % 2].Add(row, middle + outward * radius, angles);
        }
        return parts;
    }

    public static Template<Accessory> BowTie() => new("bow tie", static it =>
    {
        var (onHead, onBall) = (
            it.Add("under a chin", new(0, -0.41f, 0.5f), new(20, 0, 0)),
            it.Add("on a ball", new(0, -0.53f, 0.73f), new(30, 0, 0)));
        foreach (var place in (SceneObject[])[onHead, onBall])
            place.Add("bow").Shape("bow tie", static kit =>
            {
                var bow = new Mesh();
                foreach (int side in (int[])[-1, 1])
                    bow.Add(
                        SewnHats.Loop(kit, side)
                            .Paint(static p => Color.Mix(new(0.7f, 0.64f, 0.66f), Color.White, Math.Clamp(MathF.Abs(p.X) / 1.5f, 0, 1)),
                                Finish.Cloth),
                        default, default, 0.56f);
                return [bow, kit.Finer(1.4f).Box(0.9f, 1.15f, 1, 0.35f).Paint(Dyed, Finish.Cloth)];
            });
        var bows = new[] { onHead.Transform.Child(0), onBall.Transform.Child(0) };
        return Fasten(it, onHead, onBall, [Palette.Tomato, Palette.Plum], onBody: false,
            Slider("Size", 1, 0.7f, 1.3f, size => Array.ForEach(bows, bow => bow.LocalScale = new Vector3(size))),
            Slider("Turn", 0, -30, 30, angle => Array.ForEach(bows, bow => bow.LocalAngles = new(0, 0, angle))));
    });

    /// <summary>Nobody lives in it any more, and it holds a surprising lot.</summary>
    public static Template<Accessory> SnailRucksack() => new("snail rucksack", static it =>
    {
        var (onBack, onBall) = (
            it.Add("on a back", new(0, 0.62f, -0.86f), new(-26, 0, 0)),
            it.Add("on a ball", new(0, 0.42f, -0.86f), new(-58, 0, 0)));
        foreach (var place in (SceneObject[])[onBack, onBall])
            place.Add("shell").Shape("snail rucksack", static kit =>
            {
                var shell = kit.Finer(1.5f).Sweep(static t => 0.47f * Far(t), Spiral(static _ => 0))
                    .Paint(static p => Color.Mix(Color.White, new(0.72f, 0.64f, 0.6f), Math.Clamp(MathF.Abs(p.X) / 2, 0, 1)), Finish.Gloss);
                var line = new Mesh();
                foreach (int side in (int[])[-1, 1])
                    line.Add(kit.Finer(1.3f).Sweep(static t => 0.1f * Far(t) + 0.06f, Spiral(t => side * 0.45f * Far(t)))
                        .Paint(Dyed, Finish.Gloss));
                var rim = kit.Finer(1.3f).Sweep(0.5f, new(-2.4f, -1.4f, 2.6f), new(0, -0.9f, 3.4f), new(2.4f, -1.4f, 2.6f),
                        new(1.8f, -3, 1.6f), new(-1.8f, -3, 1.6f), new(-2.4f, -1.4f, 2.6f))
                    .Paint(Dyed, Finish.Cloth);
                return [shell, line, rim];
            });
        onBack.Add("straps").Shape("snail rucksack's straps", static kit =>
        {
            var straps = new Mesh();
            foreach (int side in (int[])[-1, 1])
                straps.Add(kit.Finer(1.3f).Sweep(0.42f, new(side * 1.6f, -2, 2.2f), new(side * 3, -1.9f, 4.6f),
                        new(side * 3.9f, -4.2f, 6.6f), new(side * 4.4f, -7, 6.4f))
                    .Paint(Dyed, Finish.Cloth));
            return [new Mesh(), new Mesh(), straps];
        });
        var shells = new[] { onBack.Transform.Child(0), onBall.Transform.Child(0) };
        return Fasten(it, onBack, onBall,
            [Palette.Honey, Palette.Chestnut, Palette.Tomato],
            onBody: true,
            Slider("Size", 1, 0.7f, 1.3f, size => Array.ForEach(shells, shell => shell.LocalScale = new Vector3(size))));
    });

    /// <summary>From the middle of a snail's shell to its winding, from its mouth on.</summary>
    static float Far(float share) => 3.1f * MathF.Exp(-1.75f * share);

    static Vector3[] Spiral(Func<float, float> aside)
    {
        const int points = 18;
        var path = new Vector3[points];
        for (int i = 0; i < points; i++)
        {
            float t = i / (points - 1f);
            var (sin, cos) = MathF.SinCos(t * 10.5f - 0.9f);
            path[i] = new Vector3(aside(t), 0.8f + Far(t) * sin, Far(t) * cos);
        }
        return path;
    }

    static Accessory Fasten(SceneObject it, SceneObject normal, SceneObject ball, uint[] colors, bool onBody,
        params CosmeticItemEffect[] effects)
    {
        var accessory = it.Sew<Accessory>(colors, effects);
        (accessory.normal, accessory.arachnophobia, accessory.isOnBody) = (normal, ball, onBody);
        return accessory;
    }
}
