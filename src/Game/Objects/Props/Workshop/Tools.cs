using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>Iron things with wooden handles. They lie flat, along z; on a peg board they hang by their upper end.</summary>
public static class Tools
{
    public static Template<RigidBody> Hammer(uint wood = Palette.Honey) => Prop.Loose($"hammer {wood:x6}", 2, Metal, kit => new Mesh()
        .Add(kit.Sweep(t => 0.7f - 0.2f * t, new(0, 0.9f, 8), new(0, 0.9f, 0), new(0, 0.9f, -7)).Paint(wood, Finish.Wood))
        .Add(
            kit.Box(7, 1.9f, 1.9f, 0.5f, (4, 1, 1))
                .Bend(static p => p with { Y = p.Y * (p.X > 1 ? 1.5f - 0.3f * p.X : 1) }).Paint(Palette.Iron, Finish.Metal),
            new(0.6f, 0.95f, -7.6f)),
        it => it.SolidBox(new(1.4f, 1.6f, 16), new(0, 0.8f, 0.4f)).SolidBox(new(7, 1.9f, 2), new(0.6f, 0.95f, -7.6f)));

    public static Template<RigidBody> Saw(uint handle = Palette.Tomato) => Prop.Loose($"saw {handle:x6}", 1.5f, Metal, kit =>
    {
        var saw = new Mesh().Add(
            kit.Box(5, 0.3f, 18, 0.1f, (1, 1, 6))
                .Bend(static p => p with { X = p.X * (0.75f + 0.025f * p.Z) }).Paint(Palette.Pewter, Finish.Metal),
            new(0, 0.5f, -3));
        for (int i = 0; i < 12; i++)
            saw.Add(kit.Box(0.6f, 0.28f, 0.6f, 0).Paint(Palette.Pewter, Finish.Metal),
                new(-1.5f - i * 0.08f, 0.5f, -11 + i * 1.4f), new(0, 45, 0));
        return saw.Add(kit.Sweep(0.9f, new(-1.6f, 0.9f, 6.4f), new(-2.4f, 0.9f, 9.4f), new(0, 0.9f, 11.4f), new(2.2f, 0.9f, 9.4f),
                new(1.6f, 0.9f, 6.4f))
            .Paint(handle, Finish.Gloss));
    }, it => it.SolidBox(new(4.6f, 0.8f, 18), new(0, 0.4f, -3)).SolidBox(new(5, 1.8f, 6), new(0, 0.9f, 9)));

    public static Template<RigidBody> Screwdriver(uint handle = Palette.Marigold) =>
        Prop.Loose($"screwdriver {handle:x6}", 0.6f, Metal, kit => new Mesh()
            .Add(
                new Mesh()
                    .Add(kit.Lathe((0, -7), (1, -6.8f), (1.15f, -5), (0.85f, -2.6f), (0.9f, -0.6f), (0.4f, 0)).Paint(handle, Finish.Gloss))
                    .Add(kit.Turned((0.3f, -0.4f), (0.3f, 6), (0.5f, 6.6f), (0.05f, 7.4f)).Paint(Palette.Pewter, Finish.Metal)),
                new(0, 1.1f, 0), new(-90, 0, 0)),
            it => it.SolidBox(new(2, 2, 6.6f), new(0, 1.05f, 3.6f)).SolidBox(new(0.7f, 0.7f, 7.4f), new(0, 1.1f, -3.6f)));

    public static Template<RigidBody> Pliers(uint handle = Palette.Lagoon) => Prop.Loose($"pliers {handle:x6}", 0.8f, Metal, kit =>
    {
        var pliers = new Mesh().Add(kit.Turned((1.2f, 0.3f), (1.2f, 1.3f), (0, 1.4f)).Paint(Palette.Iron, Finish.Metal));
        foreach (int s in (int[])[-1, 1])
            pliers.Add(kit.Sweep(0.55f, new(s * 0.4f, 0.8f, 0.6f), new(s * 2.1f, 0.8f, 4), new(s * 1.7f, 0.8f, 9))
                    .Paint(handle, Finish.Plastic))
                .Add(kit.Box(0.9f, 0.9f, 4.4f, 0.3f).Paint(Palette.Iron, Finish.Metal), new(s * 0.55f, 0.8f, -2.4f), new(0, s * 4, 0));
        return pliers;
    }, it => it.SolidBox(new(4.6f, 1.3f, 9), new(0, 0.7f, 4.4f)).SolidBox(new(2, 1.3f, 5), new(0, 0.7f, -2.2f)));

    public static Template<RigidBody> Wrench(uint metal = Palette.Pewter) => Prop.Loose($"wrench {metal:x6}", 1, Metal, kit =>
    {
        var wrench = new Mesh().Add(kit.Box(1.8f, 0.9f, 12, 0.3f).Paint(metal, Finish.Metal), new(0, 0.5f, 0));
        foreach (int s in (int[])[-1, 1])
            foreach (int t in (int[])[-1, 1])
                wrench.Add(kit.Box(1.1f, 1, 3, 0.4f).Paint(metal, Finish.Metal), new(t * 1.2f, 0.5f, s * 7), new(0, s * t * 12, 0));
        return wrench;
    }, it => it.SolidBlock(2.8f, 1, 16.6f));

    /// <summary>It goes in at one end and never quite comes out where one wanted.</summary>
    public static Template<RigidBody> Drill(uint color = Palette.Marigold) =>
        Prop.Loose($"drill {color:x6}", 2.5f, Plastic, kit => new Mesh()
            .Add(kit.Box(4, 4.4f, 11, 1.5f).Paint(color, Finish.Plastic), new(0, 10.4f, 0))
            .Add(kit.Box(2.6f, 8, 3.4f, 1).Paint(Palette.Iron, Finish.Plastic), new(0, 5.4f, 2.6f), new(8, 0, 0))
            .Add(kit.Box(4.6f, 2.4f, 6, 0.8f).Paint(Palette.Iron, Finish.Plastic), new(0, 1.2f, 2.6f))
            .Add(
                new Mesh()
                    .Add(kit.Turned((1.5f, 0), (0.8f, 2.6f), (0, 2.6f)).Paint(Palette.Iron, Finish.Metal))
                    .Add(kit.Turned((0.35f, 2), (0.35f, 7), (0, 7.6f)).Paint(Palette.Pewter, Finish.Metal)),
                new(0, 10.4f, -5.2f), new(-90, 0, 0))
            .Add(kit.Ball(0.7f).Paint(Palette.Tomato, Finish.Plastic), new(0, 7.6f, 0.6f)),
            it =>
                it.SolidBlock(4.6f, 2.4f, 6).SolidBox(new(2.6f, 7, 3.4f), new(0, 5.4f, 2.6f)).SolidBox(new(4, 4.4f, 11), new(0, 10.4f, 0)));

    public static Template<RigidBody> TapeMeasure(uint color = Palette.Lagoon) =>
        Prop.Loose($"tape measure {color:x6}", 0.8f, Plastic, kit =>
        {
            var measure = new Mesh()
                .Add(kit.Box(3, 5.4f, 5.4f, 1.2f).Paint(color, Finish.Plastic), new(0, 2.7f, 0))
                .Add(kit.Box(1.8f, 0.1f, 10, 0).Paint(Palette.Marigold, Finish.Metal), new(0, 0.4f, 7))
                .Add(kit.Box(1.9f, 0.9f, 0.2f, 0).Paint(Palette.Pewter, Finish.Metal), new(0, 0.5f, 12));
            for (int i = 0; i < 9; i++)
                measure.Add(kit.Box(i % 3 == 0 ? 1.2f : 0.7f, 0.06f, 0.14f, 0).Paint(Palette.Plum), new(0.2f, 0.48f, 3.4f + i));
            return measure.Add(kit.Plate(Outline.Circle, 1.5f, 0.2f).Paint(Palette.Thread), new(1.55f, 2.8f, 0), new(0, 90, 0));
        }, it => it.SolidBlock(3, 5.4f, 5.4f).SolidBox(new(1.9f, 0.5f, 10), new(0, 0.3f, 7)));

    /// <summary>Its jaw turns open and shut.</summary>
    public static Template<EnvironmentMaterial> Vice(uint color = Palette.Denim) => new($"vice {color:x6}", it =>
    {
        it.Layer = GameLayers.Ground;
        it.Look($"vice {color:x6}", kit => new Mesh()
                .Add(kit.Lathe((0, 0), (4.4f, 0), (4.2f, 1), (2.4f, 2), (2.6f, 4)).Paint(color, Finish.Metal))
                .Add(kit.Box(6, 3, 8, 0.8f).Paint(color, Finish.Metal), new(0, 5, -1))
                .Add(kit.Box(9, 6, 2.4f, 0.7f).Paint(color, Finish.Metal), new(0, 7.6f, -3))
                .Add(kit.Box(8.4f, 2, 0.4f, 0).Paint(Palette.Pewter, Finish.Metal), new(0, 9.4f, -1.7f)))
            .MadeOf(Metal).SolidBarrel(4.2f, 1.4f).SolidBox(new(6, 6, 8), new(0, 3.6f, -1)).SolidBox(new(9, 6, 2.4f), new(0, 7.6f, -3));
        var jaw = it.Add("jaw", new(0, 0, 5.4f));
        jaw.Look($"vice jaw {color:x6}", kit => new Mesh()
                .Add(kit.Box(9, 6, 2.2f, 0.7f).Paint(color, Finish.Metal), new(0, 7.8f, 0))
                .Add(kit.Rod(0.7f, new(0, 5.2f, 0), new(0, 5.2f, 4)).Paint(Palette.Pewter, Finish.Metal))
                .Add(kit.Rod(0.4f, new(-4, 5.2f, 4), new(4, 5.2f, 4)).Paint(Palette.Pewter, Finish.Metal)))
            .MadeOf(Metal).SolidBox(new(9, 5.4f, 2.2f), new(0, 8.1f, 0)).SolidBox(new(8, 1, 1), new(0, 5.8f, 4));
        var sliding = jaw.MakeMovable(1.5f);
        (sliding.UseGravity, sliding.LinearDamping) = (false, 5);
        jaw.Add<ConfigurableJoint>(static slide => slide.Z = new AxisLimit(-5, 2));
        return it.Get<EnvironmentMaterial>()!;
    });

    public static Template<RigidBody> ToolBox(uint color = Palette.Tomato) => Prop.Loose($"tool box {color:x6}", 4, Metal, kit => new Mesh()
        .Add(kit.Box(20, 7, 10, 0.8f).Paint(color, Finish.Metal), new(0, 3.5f, 0))
        .Add(kit.Box(20.4f, 2.6f, 10.4f, 1.1f).Paint(color, Finish.Metal), new(0, 8, 0))
        .Add(kit.Sweep(0.6f, new(-6, 9, 0), new(-5, 12, 0), new(5, 12, 0), new(6, 9, 0)).Paint(Palette.Iron, Finish.Plastic))
        .Add(kit.Box(1.8f, 2.6f, 0.6f, 0.2f).Paint(Palette.Brass, Finish.Metal), new(-5, 7, 5.2f))
        .Add(kit.Box(1.8f, 2.6f, 0.6f, 0.2f).Paint(Palette.Brass, Finish.Metal), new(5, 7, 5.2f)),
        it => it.SolidBlock(20, 9.2f, 10).SolidBox(new(11, 1.2f, 1.2f), new(0, 12, 0)));

    public static Template<RigidBody> Glue(uint color = Palette.Marigold) => Prop.Loose($"glue {color:x6}", 0.6f, Plastic, kit => new Mesh()
        .Add(kit.Lathe((0, 0), (2.2f, 0), (2.3f, 0.6f), (2.3f, 5.6f), (1, 7.2f), (0.8f, 7.6f)).Paint(Palette.Thread, Finish.Plastic))
        .Add(kit.Turned((2.2f, 1.4f), (2.42f, 1.4f), (2.42f, 4.6f), (2.2f, 4.6f)).Paint(color, Finish.Paper))
        .Add(kit.Lathe((0.9f, 7.4f), (0.9f, 8), (0.2f, 10.4f), (0, 10.5f)).Paint(Palette.Tomato, Finish.Plastic)),
        it => it.SolidBarrel(2.3f, 7.2f).SolidBarrel(0.9f, 3, 7.2f));

    /// <summary>A screw as long as a spider, or a nut to sit in.</summary>
    public static Template<RigidBody> Screw(float length = 4) => Prop.Loose($"screw {length}", 0.2f, Metal, kit =>
    {
        var screw = new Mesh().Add(kit.Turned((0, 0), (0.95f, 0), (0.95f, 0.5f), (0.4f, 0.9f), (0.36f, length - 0.8f), (0, length))
            .Paint(Palette.Brass, Finish.Metal));
        for (int i = 0; i < 5; i++)
            screw.Add(kit.Finer(0.5f).Turned((0.36f, 0), (0.55f, 0.12f), (0.36f, 0.25f)).Paint(Palette.Brass, Finish.Metal),
                new(0, 1.2f + i * 0.5f, 0));
        return new Mesh().Add(screw, new(0, 0.6f, -length / 2), new(90, 0, 0));
    }, it => it.SolidBlock(1.2f, 1.1f, length));

    /// <summary>Sixteen small drawers, all of them named after what is not in them. It looks towards +z.</summary>
    public static Template<EnvironmentMaterial> ScrewDrawers(uint color = Palette.Sage) => new($"screw drawers {color:x6}", it =>
    {
        const float cell = 6, wall = 0.5f, deep = 9;
        const int columns = 4, rows = 3;
        float wide = columns * (cell + wall) + wall, high = rows * (cell + wall) + wall;
        it.Layer = GameLayers.Ground;
        it.Look($"screw drawers {color:x6}", kit =>
        {
            var box = new Mesh().Add(kit.Box(wide, high, wall, 0).Paint(color), new(0, high / 2, (wall - deep) / 2));
            for (int i = 0; i <= columns; i++)
                box.Add(kit.Box(wall, high, deep, 0.1f).Paint(color), new(i * (cell + wall) + (wall - wide) / 2, high / 2, 0));
            for (int i = 0; i <= rows; i++) box.Add(kit.Box(wide, wall, deep, 0.1f).Paint(color), new(0, i * (cell + wall) + wall / 2, 0));
            return box;
        }).MadeOf(Wood).SolidBox(new(wide, high, wall), new(0, high / 2, (wall - deep) / 2));
        for (int i = 0; i <= columns; i++) it.SolidBox(new(wall, high, deep), new(i * (cell + wall) + (wall - wide) / 2, high / 2, 0));
        for (int i = 0; i <= rows; i++) it.SolidBox(new(wide, wall, deep), new(0, i * (cell + wall) + wall / 2, 0));
        var ways = new OpensFromInside[columns];
        for (int i = 0; i < columns; i++)
        {
            float x = i * (cell + wall) + (cell + 2 * wall - wide) / 2;
            // So wide that who climbs about on the sides of a cell is in there, too.
            ways[i] = it.Add<OpensFromInside>(way =>
                (way.inside, way.share) = (new(new(x, high / 2, 0), new(cell + 3, high, deep)), 0.75f));
        }
        const float rim = 2;
        var side = static (MeshKit kit) => kit.Box(0.3f, rim, deep - 1.6f, 0).Paint(Palette.Birch, Finish.Wood);
        uint[] fronts = [Palette.Coral, Palette.Mustard, Palette.Lagoon, Palette.Cream];
        for (int i = 0; i < columns * rows; i++)
        {
            uint front = fronts[(i + i / columns) % 4];
            // So high that the lowest slide over a rug, too.
            var drawer = it.Add($"small drawer {i + 1}",
                new(i % columns * (cell + wall) + (cell + 2 * wall - wide) / 2, i / columns * (cell + wall) + wall + 0.3f, deep / 2));
            drawer.Look($"small drawer {front:x6}", kit => new Mesh()
                    .Add(side(kit), new((cell - 1) / 2, rim / 2, 0.8f - deep / 2))
                    .Add(side(kit), new((1 - cell) / 2, rim / 2, 0.8f - deep / 2))
                    .Add(kit.Box(cell - 1, rim, 0.3f, 0).Paint(Palette.Birch, Finish.Wood), new(0, rim / 2, 1.65f - deep))
                    .Add(kit.Box(cell - 0.4f, cell - 0.5f, 0.6f, 0.2f).Paint(front, Finish.Gloss), new(0, cell / 2 - 0.2f, 0))
                    .Add(kit.Box(cell - 1, 0.4f, deep - 1.6f, 0).Paint(Palette.Birch, Finish.Wood), new(0, 0.2f, 0.8f - deep / 2))
                    .Add(kit.Ball(0.6f).Paint(Palette.Brass, Finish.Metal), new(0, cell / 2, 0.7f)))
                .MadeOf(Wood)
                .SolidBox(new(cell - 0.4f, cell - 0.5f, 0.6f), new(0, cell / 2 - 0.2f, 0))
                .SolidBox(new(cell - 1, 0.4f, deep - 1.6f), new(0, 0.2f, 0.8f - deep / 2))
                .SolidBox(new(0.3f, rim, deep - 1.6f), new((cell - 1) / 2, rim / 2, 0.8f - deep / 2))
                .SolidBox(new(0.3f, rim, deep - 1.6f), new((1 - cell) / 2, rim / 2, 0.8f - deep / 2));
            ways[i % columns].fronts.Add(drawer.MakeLoose(0.5f).Slides(7));
            drawer.Get<MovableObject>()!.canBePushed = false;
            drawer.Add<DrawnOpen>();
        }
        return it.Get<EnvironmentMaterial>()!;
    });

    /// <summary>Denim cloth on a board, with rows of pegs. Hang things from <see cref="Peg"/>.</summary>
    public static Template<EnvironmentMaterial> PegBoard(float width = 80, float height = 44) =>
        Prop.Standing($"peg board {width} {height}", Wood, kit =>
        {
            var board = new Mesh().Add(kit.Box(width, height, 1.2f, 0.4f).Paint(Palette.Denim, Finish.Cloth), new(0, 0, 0.6f));
            foreach (int s in (int[])[-1, 1])
                board.Add(kit.Box(width + 2, 1.8f, 2, 0.6f).Paint(Palette.Honey, Finish.Wood), new(0, s * height / 2, 0.9f))
                    .Add(kit.Box(1.8f, height, 2, 0.6f).Paint(Palette.Honey, Finish.Wood), new(s * width / 2, 0, 0.9f));
            for (int i = 0; i < 16; i++)
                board.Add(kit.Rod(0.35f, Peg(i, width, height) with { Z = 1 }, Peg(i, width, height) + new Vector3(0, 0.3f, 1.6f))
                    .Paint(Palette.Brass, Finish.Metal));
            return board;
        }, it => it.SolidBox(new(width + 1.8f, height + 1.8f, 1.5f), new(0, 0, 0.75f)));

    /// <summary>Two rows of eight.</summary>
    public static Vector3 Peg(int index, float width = 80, float height = 44) =>
        new((index % 8 - 3.5f) * (width - 6) / 8, index < 8 ? height / 2 - 4 : -1, 2.8f);
}
