using static Skeinvale.EnvironmentMaterial.EnvironmentMat;

namespace Skeinvale;

/// <summary>A table with places for a large picture, and its twenty pieces.</summary>
public static class JigsawTemplate
{
    const int Rows = 4, Columns = 5;
    const float Cell = 3.1f, Thick = 0.5f, Board = 2.6f;        // units; the board's height
    const float Pile = 7;                                       // units: as high as all twenty on a spider's back
    /// <summary>From its middle, units: what is pulled against its side is brought as well.</summary>
    public static readonly Vector3 Reach = new(11.6f, Board + Pile, 9.6f);
    const int Stitches = 20;                                    // along each side of a piece
    const float KnobLong = 0.6f, KnobWide = 0.56f;             // units

    /// <summary>
    /// A table so low that one walks onto it, whatever one carries. Its places show faintly what belongs there. One reads it from its
    /// front, +z.
    /// </summary>
    public static Template<EnvironmentMaterial> Table() => new("jigsaw table", it =>
    {
        it.Layer = GameLayers.Ground;
        it.Look("jigsaw table", static kit =>
        {
            var table = new Mesh()
                .Add(kit.Box(18, 2, 14, 0.5f).Paint(Palette.Honey, Finish.Wood), new(0, 1, 0))
                .Add(kit.Box(19, 0.8f, 15, 0.3f).Paint(Palette.Honey, Finish.Wood), new(0, Board - 0.5f, 0));
            foreach (int s in (int[])[-1, 1])
                table.Add(kit.Box(17.2f, 0.6f, 0.6f, 0.2f).Paint(Palette.Chestnut, Finish.Wood), new(0, Board + 0.1f, s * 6.7f))
                    .Add(kit.Box(0.6f, 0.6f, 13.8f, 0.2f).Paint(Palette.Chestnut, Finish.Wood), new(s * 8.3f, Board + 0.1f, 0));
            return table.Add(
                kit.Box(Columns * Cell, 0.12f, Rows * Cell, 0, (80, 1, 64))
                    .Paint(static p => Color.Mix(Color.Hex(Palette.Cream), Color.Hex(JigsawPicture.At(-p.X / Cell, -p.Z / Cell)), 0.3f),
                        Finish.Paper),
                new(0, Board - 0.06f, 0));
        }).MadeOf(Wood).SolidBlock(19, Board - 0.06f, 15);
        var places = it.Add("places");
        for (int i = 0; i < Rows * Columns; i++)
        {
            var place = places.AddLock($"place {i + 1}",
                new((Columns / 2 - i % Columns) * Cell, Board, (i / Columns - (Rows - 1) / 2f) * Cell),
                2 + Pile, MagneticObjectType.None, "event:/game/kids_room/jigsaw_piece");
            place.ConfigureMagneticLock(distance: 3.4f);
            place.headroom = Pile;
            place.lockDuration = 0.4f;      // it may come from the other end of the table
            place.initialMagneticLockState = MagneticLock.MagneticLockState.Disabled;
            AddFrame(place.Object);
        }
        return it.Get<EnvironmentMaterial>()!;
    });

    static void AddFrame(SceneObject place) => place.Add("frame").Look("open place of a jigsaw", static kit =>
    {
        const float side = Cell - 0.3f;
        var frame = new Mesh();
        for (int i = 0; i < 4; i++)
            frame.Add(kit.Box(side, 0.1f, 0.22f, 0).Glow(Palette.Marigold, 0.9f),
                Vector3.Transform(new(0, 0.06f, side / 2), Turn.Angles(0, i * 90, 0)),
                new(0, i * 90, 0));
        return frame;
    });

    /// <summary>Counted from left to right and down. Its knobs fit into its neighbours and nowhere else.</summary>
    public static Template<RigidBody> Piece(int number) => new($"jigsaw piece {number}", it =>
    {
        it.Look($"jigsaw piece {number}", kit => Cut(kit, number)).MadeOf(Wood)
            .SolidBox(new(Cell - 0.1f, Thick, Cell - 0.1f), new(0, Thick / 2, 0)).FitsSocket(MagneticObjectType.None);
        var piece = it.MakeMovable(0.3f);
        it.Add<PulledOut>();
        return piece;
    });

    static Mesh Cut(MeshKit kit, int number)
    {
        int row = number / Columns, column = number % Columns;
        float half = Cell / 2, left = Knob(row, column - 1, false), right = Knob(row, column, false), up = Knob(row - 1, column, true),
            down = Knob(row, column, true);
        return new Mesh().Add(kit.Finer(1.6f).Box(Cell - 0.06f, Thick, Cell - 0.06f, 0, (Stitches, 1, Stitches)).PaintSquares(p =>
        {
            if (p.Y < 0.1f - Thick / 2) return Palette.Honey;
            var at = Shape(p);
            return JigsawPicture.At(column - Columns / 2 - at.X / Cell, (Rows - 1) / 2f - row - at.Z / Cell);
        }, Finish.Gloss).Bend(Shape), new(0, Thick / 2, 0));

        Vector3 Shape(Vector3 p) => new(p.X - Push(p.Z, p.X > 0 ? left : right, MathF.Abs(p.X) / half),
            p.Y,
            p.Z + Push(p.X, p.Z > 0 ? down : up, MathF.Abs(p.Z) / half));

        // How far the edge gives way there, ever less towards the middle of the piece.
        static float Push(float along, float knob, float edge) =>
            knob * MathF.Sqrt(MathF.Max(0, 1 - along * along / (KnobWide * KnobWide))) * KnobLong * MathF.Pow(MathF.Min(edge, 1), 4);
    }

    /// <summary>Between a place and the next one to the right or down: 1 towards there, -1 back, 0 at the rim.</summary>
    static float Knob(int row, int column, bool isDown)
    {
        if (row < 0 || column < 0 || (isDown ? row >= Rows - 1 : column >= Columns - 1)) return 0;
        return (row * 3 + column * 5 + (isDown ? 1 : 0)) % 4 < 2 ? 1 : -1;
    }
}
