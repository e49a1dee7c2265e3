using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>Keys, and whoever looks after them.</summary>
public static class Keys
{
    /// <summary>Hangs by its ring, the origin.</summary>
    public static Template<RigidBody> Key(uint metal = Palette.Brass, uint ribbon = Palette.Coral, int teeth = 2) =>
        Prop.Loose($"key {metal:x6} {ribbon:x6} {teeth}", 0.4f, Metal, kit =>
        {
            var key = new Mesh();
            var ring = new Vector3[13];
            for (int i = 0; i < ring.Length; i++)
                ring[i] = new(MathF.Sin(i * MathF.Tau / 12) * 1.5f, -1.6f - MathF.Cos(i * MathF.Tau / 12) * 1.5f, 0);
            key.Add(kit.Sweep(0.42f, ring).Paint(metal, Finish.Metal))
                .Add(kit.Rod(0.42f, new(0, -3.2f, 0), new(0, -9.6f, 0)).Paint(metal, Finish.Metal));
            for (int i = 0; i < teeth; i++)
                key.Add(kit.Box(1.7f - i % 2 * 0.5f, 0.8f, 0.6f, 0.2f).Paint(metal, Finish.Metal), new(1, -9.2f + i * 1.4f, 0));
            foreach (int s in (int[])[-1, 1])
                key.Add(kit.Box(1.5f, 0.9f, 0.4f, 0.18f).Paint(ribbon, Finish.Cloth), new(s * 0.9f, -3.6f, 0.5f), new(0, 0, s * 26));
            return key.Add(kit.Ball(0.45f).Paint(ribbon, Finish.Cloth), new(0, -3.6f, 0.55f));
        }, it => it.SolidBox(new(3.4f, 10, 0.9f), new(0, -5, 0)));

    /// <summary>
    /// A board with a hook for each room; hang keys from <see cref="Hook"/>. The origin is its middle, in the wall's face.
    /// </summary>
    public static Template<EnvironmentMaterial> Board(int hooks = 5, uint wood = Palette.Chestnut) =>
        Prop.Standing($"key board {hooks} {wood:x6}", Wood, kit =>
        {
            float width = hooks * 5 + 3;
            var board = new Mesh().Add(kit.Box(width, 7, 1.2f, 0.5f).Paint(wood, Finish.Wood), new(0, 0, 0.6f));
            board.Add(kit.Plate(static angle => MathF.Sin(angle) > 0 ? 1 : 0.3f, 4, 1.1f).Paint(wood, Finish.Wood), new(0, 3, 0.6f))
                .Add(kit.Plate(Outline.Heart, 1.3f, 0.4f).Paint(Palette.Coral, Finish.Gloss), new(0, 4.6f, 1.2f));
            for (int i = 0; i < hooks; i++)
                board.Add(
                    kit.Sweep(0.22f, new(0, 0.8f, -0.6f), new(0, 0.6f, 0.5f), new(0, -0.6f, 0.9f), new(0, -0.4f, 1.6f), new(0, 0.5f, 1.7f))
                        .Paint(Palette.Brass, Finish.Metal),
                    Hook(i, hooks));
            return board;
        }, it => it.SolidBox(new(hooks * 5 + 3, 7, 1.2f), new(0, 0, 0.6f)));

    public static Vector3 Hook(int index, int hooks = 5) => new((index + 0.5f - hooks / 2f) * 5, -0.6f, 2);

    /// <summary>The doorkeeper's lodge: a matchbox for a desk, a bell, a lantern, and the book in which everybody signs.</summary>
    public static Template<EnvironmentMaterial> Lodge() => new("doorkeeper's lodge", it =>
    {
        it.Layer = GameLayers.Ground;
        it.Look("doorkeeper's lodge", kit =>
        {
            var lodge = new Mesh().Add(kit.Box(17, 0.8f, 11, 0.3f).Paint(Palette.Chestnut, Finish.Wood), new(0, 0.4f, 0));
            lodge.Add(kit.Box(15, 0.14f, 9, 0.05f).Paint(Palette.Tomato, Finish.Rug), new(0, 0.85f, 0));
            // A striped post on either side, and a roof cut from a playing card.
            foreach (int s in (int[])[-1, 1])
                for (int i = 0; i < 7; i++)
                    lodge.Add(kit.Turned((0.5f, i * 1.5f), (0.5f, i * 1.5f + 1.5f)).Paint(i % 2 == 0 ? Palette.Thread : Palette.Sage),
                        new(s * 7.6f, 0.8f, -4.4f));
            foreach (int s in (int[])[-1, 1])
                lodge.Add(kit.Box(9.6f, 0.3f, 9.6f, 0.1f, (4, 1, 1)).Paint(Palette.Thread, Finish.Paper),
                        new(s * 4.4f, 13.2f, -1.4f), new(0, 0, -s * 22))
                    .Add(kit.Plate(Outline.Heart, 1.9f, 0.1f).Paint(Palette.Tomato, Finish.Paper),
                        new(s * 4.5f, 13.45f, -0.4f), new(-90, 0, 0));
            lodge.Add(kit.Rod(0.4f, new(0, 14.9f, -6.4f), new(0, 14.9f, 3.6f)).Paint(Palette.Brass, Finish.Metal));
            // The desk with the big book.
            lodge.Add(kit.Box(7, 2.6f, 3.6f, 0.2f).Paint(Palette.Denim, Finish.Paper), new(-1.4f, 2.1f, 1.6f))
                .Add(kit.Box(7.1f, 1.8f, 2.6f, 0.1f).Paint(Palette.Birch, Finish.Paper), new(-1.2f, 2.1f, 1.6f))
                .Add(kit.Plate(Outline.Star, 0.9f, 0.1f).Paint(Palette.Marigold, Finish.Paper), new(-1.4f, 2.1f, 3.42f));
            foreach (int s in (int[])[-1, 1])
                lodge.Add(kit.Box(1.5f, 0.25f, 2, 0.1f).Paint(Palette.Thread, Finish.Paper),
                    new(-1.8f + s * 0.74f, 3.5f, 1.6f), new(0, 0, -s * 7));
            lodge.Add(kit.Lathe((0, 0), (0.9f, 0), (0.8f, 0.5f), (0.3f, 0.8f), (0, 0.85f)).Paint(Palette.Brass, Finish.Metal),
                    new(1.2f, 3.4f, 1.6f))
                .Add(kit.Ball(0.14f).Paint(Palette.Tomato, Finish.Gloss), new(1.2f, 4.35f, 1.6f));
            lodge.Add(kit.Rod(0.1f, new(0, 12.4f, 1.6f), new(0, 11, 1.6f)).Paint(Palette.Iron, Finish.Metal))
                .Add(kit.Finer(1.4f).Lathe((0, 8.8f), (0.8f, 9.1f), (0.9f, 10.2f), (0.4f, 10.9f), (0, 11)).Glow(0xffdf9a, 1.5f),
                    new(0, 0, 1.6f));
            return lodge;
        }).MadeOf(Wood).SolidBox(new(17, 0.9f, 11), new(0, 0.45f, 0))
            .SolidBox(new(7, 2.6f, 3.6f), new(-1.4f, 2.1f, 1.6f))
            .SolidBox(new(1, 12, 1), new(-7.6f, 6.8f, -4.4f))
            .SolidBox(new(1, 12, 1), new(7.6f, 6.8f, -4.4f));
        foreach (int s in (int[])[-1, 1])
            it.Add(s < 0 ? "left roof" : "right roof", new(s * 4.4f, 13.2f, -1.4f), new(0, 0, -s * 22)).SolidBox(new(9.6f, 0.5f, 9.6f));
        it.Add("lantern", new(0, 9.6f, 2.4f))
            .Add<Light>(static light => (light.Color, light.Intensity, light.Range) = (Color.Hex(0xffcf90), 0.9f, 22));
        return it.Get<EnvironmentMaterial>()!;
    });
}
