using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>
/// What spiders build where people only see a ceiling: from matches, matchboxes and notes. It glows, and is no light that a view has to
/// reckon with.
/// </summary>
public static class NightTown
{
    /// <summary>A matchbox with a folded roof. Somebody is still up.</summary>
    public static Template<EnvironmentMaterial> House(uint color = Palette.Coral, uint roof = Palette.Denim) =>
        Prop.Standing($"matchbox house {color:x6} {roof:x6}", Paper, kit =>
        {
            var house = new Mesh()
                .Add(kit.Box(6.4f, 4.4f, 5, 0.16f).Paint(color, Finish.Paper), new(0, 2.2f, 0))
                .Add(kit.Box(6.5f, 0.8f, 5.1f, 0.1f).Paint(Palette.Cocoa, Finish.Paper), new(0, 0.4f, 0));     // to strike matches on
            foreach (int side in (int[])[-1, 1])
                house.Add(kit.Box(4.8f, 0.24f, 6, 0.08f).Paint(roof, Finish.Paper), new(side * 1.9f, 5.4f, 0), new(0, 0, side * -34))
                    .Add(kit.Box(0.1f, 1.5f, 1.5f, 0).Glow(0xffcf80, 1.1f), new(side * 3.22f, 2.5f, 0))
                    .Add(kit.Box(1.3f, 1.3f, 0.1f, 0).Glow(0xffcf80, 1.1f), new(side * 1.8f, 2.7f, 2.52f));
            foreach (int end in (int[])[-1, 1])
                house.Add(kit.Plate(Outline.Corners(3), 3, 0.3f).Stretch(1.1f, 0.62f, 1).Paint(color, Finish.Paper), new(0, 5, end * 2.3f));
            return house
                .Add(kit.Box(1.5f, 2.7f, 0.3f, 0.1f).Paint(Palette.Thread, Finish.Paper), new(0, 1.35f, 2.5f))
                .Add(kit.Ball(0.14f).Paint(Palette.Brass, Finish.Metal), new(0.5f, 1.3f, 2.7f))
                .Add(kit.Plate(Outline.Heart, 0.6f, 0.2f).Glow(0xff9f8a, 1), new(0, 5.1f, 2.5f))
                .Add(kit.Lathe((0.6f, 0), (0.5f, 1.7f), (0.62f, 1.7f), (0.62f, 2), (0, 2)).Paint(Palette.Brass, Finish.Metal),
                    new(1.9f, 5.2f, -1));
        }, static it => it.SolidBlock(6.4f, 4.4f, 5)
            .SolidHull("matchbox house's roof", static kit => new Mesh()
                .Add(kit.Box(7.8f, 0.3f, 6, 0), new(0, 4.3f, 0)).Add(kit.Box(0.6f, 0.3f, 6, 0), new(0, 6.7f, 0))));

    /// <summary>A match that burns without end.</summary>
    public static Template<EnvironmentMaterial> StreetLamp(uint light = 0xffd27a) =>
        Prop.Standing($"match lamp {light:x6}", Wood, kit => new Mesh()
            .Add(kit.Lathe((0, 0), (1.1f, 0), (0.9f, 0.5f), (0, 0.6f)).Paint(Palette.Brass, Finish.Metal))
            .Add(kit.Box(0.5f, 5.4f, 0.5f, 0.06f).Paint(Palette.Birch, Finish.Wood), new(0, 3, 0))
            .Add(kit.Ball(0.85f).Stretch(1, 1.25f, 1).Glow(light, 1.5f), new(0, 6, 0)),
            static it => it.SolidRod(default, new(0, 6.4f, 0), 0.6f));

    /// <summary>A fir of pencil shavings.</summary>
    public static Template<EnvironmentMaterial> Tree(uint color = Palette.Leaf) =>
        Prop.Standing($"tree of shavings {color:x6}", Wood, kit =>
        {
            var tree = new Mesh().Add(kit.Box(0.6f, 2, 0.6f, 0.06f).Paint(Palette.Birch, Finish.Wood), new(0, 1, 0));
            for (int i = 0; i < 3; i++)
            {
                float wide = 2.4f - i * 0.6f;
                tree.Add(kit.Lathe((0, 0.3f), (wide, 0), (0.3f, 2.4f), (0, 2.5f))
                    .Bend(p => p with { Y = p.Y + 0.22f * MathF.Sin(7 * MathF.Atan2(p.Z, p.X)) * new Vector2(p.X, p.Z).Length() / wide })
                    .Paint(i == 1 ? Palette.Birch : color, Finish.Paper), new(0, 1.4f + i * 1.5f, 0), new(i * 3 - 3, i * 40, 0));
            }
            return tree;
        }, static it => it.SolidHull("tree of shavings", static kit => kit.Turned((0, 0), (0.5f, 0), (2.3f, 1.5f), (0.3f, 6.8f), (0, 6.8f))));

    /// <summary>Two arrows on a match: a star to the one side, a heart to the other.</summary>
    public static Template<EnvironmentMaterial> Signpost(uint one = Palette.Marigold, uint other = Palette.Mint) =>
        Prop.Standing($"match signpost {one:x6} {other:x6}", Wood, kit =>
        {
            var post = new Mesh()
                .Add(kit.Box(0.5f, 6.6f, 0.5f, 0.06f).Paint(Palette.Birch, Finish.Wood), new(0, 3.3f, 0))
                .Add(kit.Ball(0.5f).Stretch(1, 1.3f, 1).Paint(Palette.Tomato), new(0, 6.8f, 0));
            foreach (int side in (int[])[-1, 1])
            {
                uint color = side > 0 ? one : other;
                float high = side > 0 ? 5.4f : 3.9f;
                post.Add(kit.Box(3.4f, 1.3f, 0.2f, 0).Paint(color, Finish.Paper), new(side * 1.5f, high, 0.35f))
                    .Add(kit.Box(0.92f, 0.92f, 0.2f, 0).Paint(color, Finish.Paper), new(side * 3.2f, high, 0.35f), new(0, 0, 45))
                    .Add(kit.Plate(side > 0 ? Outline.Star : Outline.Heart, 0.5f, 0.1f).Paint(Palette.Plum, Finish.Paper),
                        new(side * 1.6f, high, 0.5f));
            }
            return post;
        }, static it => it.SolidBox(new(0.8f, 7, 0.8f), new(0, 3.5f, 0)).SolidBox(new(7, 2.8f, 0.3f), new(0, 4.6f, 0.35f)));

    /// <summary>Notes laid out one after the other, so that nobody loses the way where up is down.</summary>
    public static Template<EnvironmentMaterial> Trail(params Vector3[] way) =>
        Prop.Standing($"trail {string.Join(' ', way)}", Paper, kit =>
        {
            uint[] colors = [Palette.Marigold, Palette.Petal, Palette.Mint, Palette.Apricot];
            var path = new Spline(false, [.. way]);
            int count = Math.Max(2, (int)(path.Length / 5.4f));
            var trail = new Mesh();
            for (int i = 0; i <= count; i++)
            {
                var (at, _) = path.At(i / (double)count);
                trail.Add(kit.Box(3, 0.1f, 3, 0).Paint(colors[i % 4], Finish.Paper), at + new Vector3(i % 2 - 0.5f, 0.08f, 0),
                    new(0, i * 47 % 30 - 15, 0));
            }
            return trail;
        }, static _ => { });
}
