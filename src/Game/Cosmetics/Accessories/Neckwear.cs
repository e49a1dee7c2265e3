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
            return new Vector3(sin * 4.9f, cos * 4.5f - 0.2f, 0.6f * cos);
        }, 1.15f, new(-3.6f, -3.4f, 1.5f), new(10, -30, 8)));
        onBall.Shape("scarf round a ball", static kit => Knit(kit, static turn =>
        {
            var (sin, cos) = MathF.SinCos(turn);
            float high = -4.4f - 1.5f * cos, far = MathF.Sqrt(8.9f * 8.9f - high * high);
            return new Vector3(sin * far, high, cos * far);
        }, 1.25f, new(-4.6f, -7.2f, 5.8f), new(28, -36, 0)));
        return Fasten(it, onNeck, onBall, [Palette.Mustard, Palette.Cream], onBody: true, Slider("Size", 1, 0.85f, 1.15f, size => onNeck.Transform.LocalScale = onBall.Transform.LocalScale = new Vector3(size)));
    });

    static Mesh[] Knit(MeshKit kit, Func<float, Vector3> way, float thick, Vector3 end, Vector3 hanging)
    {
        const int bands = 16;
        var parts = new[] { new Mesh(), new Mesh() };
        for (int i = 0; i < bands; i++)      // each a little puffed up between two seams
        {
            float from = i * MathF.Tau / bands, to = (i + 1) * MathF.Tau / bands;
            parts[i % 2].Add(kit.Finer(1.1f).Sweep(t => thick * (0.86f + 0.2f * MathF.Sin(t * MathF.PI)), way(from), way((from + to) / 2), way(to)).Paint(Dyed, Finish.Rug));
        }
        for (int i = 0; i < 6; i++)
        {
            var row = kit.Finer(1.2f).Box(2.3f, 1.15f, 0.85f, 0.36f).Paint(Dyed, Finish.Rug);
            parts[i % 2].Add(new Mesh().Add(row, new(0.1f * MathF.Sin(i * 1.3f), -i * 1.02f, 0.05f * i * i * 0.3f)), end, hanging);
        }
        var fringe = new Mesh();
        for (int i = -2; i <= 2; i++) fringe.Add(kit.Finer(1.1f).Sweep(0.14f, new(i * 0.45f, -5.4f, 0.4f), new(i * 0.5f, -6.6f, 0.5f)).Paint(Dyed, Finish.Cloth));
        parts[1].Add(fringe, end, hanging);
        return parts;
    }

    public static Template<Accessory> BowTie() => new("bow tie", static it =>
    {
        var (onHead, onBall) = (it.Add("under a chin", new(0, -0.47f, 0.34f), new(24, 0, 0)), it.Add("on a ball", new(0, -0.53f, 0.73f), new(30, 0, 0)));
        foreach (var place in (SceneObject[])[onHead, onBall])
            place.Add("bow").Shape("bow tie", static kit =>
            {
                var bow = new Mesh();
                foreach (int side in (int[])[-1, 1]) bow.Add(SewnHats.Loop(kit, side).Paint(static p => Color.Mix(new(0.7f, 0.64f, 0.66f), Color.White, Math.Clamp(MathF.Abs(p.X) / 1.5f, 0, 1)), Finish.Cloth), default, default, 0.62f);
                return [bow, kit.Finer(1.4f).Box(0.9f, 1.15f, 1, 0.35f).Paint(Dyed, Finish.Cloth)];
            });
        var bows = new[] { onHead.Transform.Child(0), onBall.Transform.Child(0) };
        return Fasten(it, onHead, onBall, [Palette.Plum, Palette.Tomato], onBody: false,
            Slider("Size", 1, 0.7f, 1.3f, size => Array.ForEach(bows, bow => bow.LocalScale = new Vector3(size))), Slider("Turn", 0, -30, 30, angle => Array.ForEach(bows, bow => bow.LocalAngles = new(0, 0, angle))));
    });

    /// <summary>Nobody lives in it any more, and it holds a surprising lot.</summary>
    public static Template<Accessory> SnailRucksack() => new("snail rucksack", static it =>
    {
        var (onBack, onBall) = (it.Add("on a back", new(0, 0.62f, -0.86f), new(-26, 0, 0)), it.Add("on a ball", new(0, 0.42f, -0.86f), new(-58, 0, 0)));
        foreach (var place in (SceneObject[])[onBack, onBall])
            place.Add("shell").Shape("snail rucksack", static kit =>
            {
                var shell = kit.Finer(1.3f).Sweep(static t => 0.5f + 2.1f * MathF.Pow(1 - t, 1.15f), Spiral(0, 11)).Paint(static p => Color.Mix(Color.White, new(0.78f, 0.7f, 0.66f), Math.Clamp(MathF.Abs(p.X) / 3, 0, 1)), Finish.Gloss);
                var line = new Mesh();
                foreach (int side in (int[])[-1, 1])
                    line.Add(kit.Finer(1.3f).Sweep(static t => 0.36f - 0.16f * t, Array.ConvertAll(Spiral(0, 11), p => p with { X = side * (2.05f - 0.75f * SpiralShare(p)) })).Paint(Dyed, Finish.Gloss));
                var rim = kit.Finer(1.3f).Sweep(0.5f, new(-2.4f, -1.4f, 2.6f), new(0, -0.9f, 3.4f), new(2.4f, -1.4f, 2.6f), new(1.8f, -3, 1.6f), new(-1.8f, -3, 1.6f), new(-2.4f, -1.4f, 2.6f)).Paint(Dyed, Finish.Cloth);
                return [shell, line, rim];
            });
        onBack.Add("straps").Shape("snail rucksack's straps", static kit =>
        {
            var straps = new Mesh();
            foreach (int side in (int[])[-1, 1])
                straps.Add(kit.Finer(1.3f).Sweep(0.42f, new(side * 1.6f, -2, 2.2f), new(side * 3, -1.9f, 4.6f), new(side * 3.9f, -4.2f, 6.6f), new(side * 4.4f, -7, 6.4f)).Paint(Dyed, Finish.Cloth));
            return [new Mesh(), new Mesh(), straps];
        });
        var shells = new[] { onBack.Transform.Child(0), onBall.Transform.Child(0) };
        return Fasten(it, onBack, onBall, [Palette.Honey, Palette.Chestnut, Palette.Tomato], onBody: true, Slider("Size", 1, 0.7f, 1.3f, size => Array.ForEach(shells, shell => shell.LocalScale = new Vector3(size))));
    });

    /// <summary>Standing upright, winding in from its mouth.</summary>
    static Vector3[] Spiral(float from, int points)
    {
        var path = new Vector3[points];
        for (int i = 0; i < points; i++)
        {
            float t = i / (points - 1f), far = 2.9f * (1 - 0.86f * t);
            var (sin, cos) = MathF.SinCos(from - 0.6f + t * 11);
            path[i] = new Vector3(0, 0.6f + far * sin, far * cos);
        }
        return path;
    }

    static float SpiralShare(Vector3 p) => 1 - Math.Clamp(new Vector2(p.Y - 0.6f, p.Z).Length() / 2.9f, 0, 1);

    static Accessory Fasten(SceneObject it, SceneObject normal, SceneObject ball, uint[] colors, bool onBody, params CosmeticItemEffect[] effects)
    {
        var accessory = it.Sew<Accessory>(colors, effects);
        (accessory.normal, accessory.arachnophobia, accessory.isOnBody) = (normal, ball, onBody);
        return accessory;
    }
}
