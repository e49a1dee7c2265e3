namespace Skeinvale;

/// <summary>What an inventor needs on the head. Hats sit on y = 0.</summary>
public static class InventorWear
{
    /// <summary>A thimble, and a lamp on a spring that shines when there is an idea. There always is.</summary>
    public static Model IdeaCap => Models.Get("idea cap", static kit =>
    {
        var cap = kit.Finer(1.6f).Lathe((0.44f, -0.04f), (0.46f, 0.02f), (0.4f, 0.08f), (0.33f, 0.34f), (0.2f, 0.42f), (0, 0.43f))
            .Paint(Palette.Brass, Finish.Metal);
        var spring = new Vector3[25];
        for (int i = 0; i < spring.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 6);
            spring[i] = new(sin * 0.07f, 0.42f + i * 0.014f, cos * 0.07f);
        }
        cap.Add(kit.Finer(1.4f).Sweep(0.016f, spring).Paint(Palette.Pewter, Finish.Metal))
            .Add(kit.Finer(1.4f).Turned((0, 0.74f), (0.07f, 0.74f), (0.07f, 0.84f), (0, 0.84f)).Paint(Palette.Pewter, Finish.Metal));
        return cap.Add(kit.Finer(1.6f).Ball(0.13f).Stretch(1, 1.15f, 1).Glow(0xffe08a, 1.5f), new(0, 0.95f, 0));
    });
}
