using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>Where one could fly to, if the ceiling were open.</summary>
public static class Planets
{
    /// <summary>Sun, moon and four others on threads. The origin is where it hangs.</summary>
    public static Template<EnvironmentMaterial> In() => new("planets", it =>
    {
        it.Layer = GameLayers.Ground;
        it.Look("planets' hook", static kit =>
                new Mesh().Add(kit.Turned((0, -1), (1.4f, -1), (1.6f, 0)).Paint(Palette.Brass, Finish.Metal)))
            .MadeOf(Metal)
            .SolidBox(new(2.4f, 0.8f, 2.4f), new(0, -0.4f, 0));
        var ring = it.Add("ring");
        ring.Look("planets", static kit =>
        {
            (uint Color, float Size, float Far, float Low)[] worlds =
            [
                (Palette.Marigold, 3.6f, 0, 15), (Palette.Coral, 1.6f, 8, 13), (Palette.Lagoon, 2.1f, 10, 18),
                (Palette.Iris, 1.4f, 12, 14), (Palette.Mustard, 2.5f, 12, 20), (Palette.Thread, 0.9f, 7, 20)
            ];
            var all = new Mesh()
                .Add(kit.Rod(0.1f, default, new(0, -9, 0)).Paint(Palette.Thread, Finish.Thread))
                .Add(kit.Turned((11.6f, -9.3f), (12, -9.3f), (12, -8.7f), (11.6f, -8.7f), (11.6f, -9.3f))
                    .Paint(Palette.Birch, Finish.Wood));
            for (int i = 0; i < worlds.Length; i++)
            {
                var (color, size, far, low) = worlds[i];
                var (sin, cos) = MathF.SinCos(i * 2.4f);
                var at = new Vector3(sin * far, -low, cos * far);
                all.Add(kit.Rod(0.08f, at with { Y = -9 }, at).Paint(Palette.Thread, Finish.Thread))
                    .Add(i == 0 ? kit.Ball(size).Glow(color, 1) : kit.Ball(size).Paint(color, Finish.Gloss), at);
                if (i == 4)
                    all.Add(
                        kit.Turned((size * 1.2f, 0), (size * 1.8f, 0), (size * 1.8f, 0.2f), (size * 1.2f, 0.2f), (size * 1.2f, 0))
                            .Paint(Palette.Petal, Finish.Gloss),
                        at, new(20, 0, 14));
            }
            foreach (int s in (int[])[0, 90])
                all.Add(kit.Rod(0.3f, new(-11.8f, 0, 0), new(11.8f, 0, 0)).Paint(Palette.Birch, Finish.Wood), new(0, -9, 0), new(0, s, 0));
            return all;
        }).Add<Spinner>(static spin => spin.speed = 7);
        return it.Get<EnvironmentMaterial>()!;
    });
}
