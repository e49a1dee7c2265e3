namespace Skeinvale;

static partial class PrintShapes
{
    public const float HouseWide = 9.6f, HouseFloor = 1.2f, HouseWall = 4.8f;
    const float Thick = 0.5f, Window = 1.9f, Sill = 1.5f, DoorWide = 3.4f, DoorHigh = 3.9f, DoorSide = 0.9f;

    /// <summary>Walls on the front: one with the door, one beside it.</summary>
    public const float DoorWall = DoorWide + 2 * DoorSide, PlainWall = HouseWide - 2 * Thick - DoorWall;

    /// <summary>Parts of a house are made of boards, and solid where these are.</summary>
    public readonly record struct Board(Vector3 Size, Vector3 At);

    public static readonly Board[] Floor = [new(new(HouseWide + 0.6f, HouseFloor, HouseWide + 0.6f), new(0, HouseFloor / 2, 0))];

    public static readonly Board[] Stairs =
    [
        .. Enumerable.Range(0, 3)
            .Select(static i => new Board(new(DoorWide + 0.4f, 0.4f * (i + 1), 0.9f), new(0, 0.2f * (i + 1), 0.9f - i * 0.9f)))
    ];

    public static readonly Board[] WallWithDoor =
    [
        new(new(DoorSide, HouseWall, Thick), new((DoorSide - DoorWall) / 2, HouseWall / 2, 0)),
        new(new(DoorSide, HouseWall, Thick), new((DoorWall - DoorSide) / 2, HouseWall / 2, 0)),
        new(new(DoorWide, HouseWall - DoorHigh, Thick), new(0, (HouseWall + DoorHigh) / 2, 0)),
    ];

    public static readonly Board[] PlainWallBoards = [new(new(PlainWall, HouseWall, Thick), new(0, HouseWall / 2, 0))];

    /// <summary>A whole side and half of the back. The other corner is its mirror image, and has one window less.</summary>
    public static readonly Board[] CornerWithTwoWindows =
    [
        .. Side(1),
        .. WithWindow(HouseWide / 2 - Thick).Select(static board =>
            board with { At = board.At + new Vector3(HouseWide / 4 - Thick / 2, 0, (Thick - HouseWide) / 2) })
    ];
    public static readonly Board[] CornerWithOneWindow =
    [
        .. Side(-1),
        new(new(HouseWide / 2 - Thick, HouseWall, Thick), new(Thick / 2 - HouseWide / 4, HouseWall / 2, (Thick - HouseWide) / 2))
    ];

    static IEnumerable<Board> Side(int side) => WithWindow(HouseWide).Select(board =>
        new Board(new(board.Size.Z, board.Size.Y, board.Size.X), new(side * (HouseWide - Thick) / 2, board.At.Y, board.At.X)));

    static Board[] WithWindow(float wide)
    {
        float beside = (wide - Window) / 2;
        return
        [
            new(new(beside, HouseWall, Thick), new((beside - wide) / 2, HouseWall / 2, 0)),
            new(new(beside, HouseWall, Thick), new((wide - beside) / 2, HouseWall / 2, 0)),
            new(new(Window, Sill, Thick), new(0, Sill / 2, 0)),
            new(new(Window, HouseWall - Sill - Window, Thick), new(0, (HouseWall + Sill + Window) / 2, 0)),
        ];
    }

    public static Mesh Built(MeshKit kit, Board[] boards)
    {
        var part = new Mesh();
        foreach (var (size, at) in boards) part.Add(kit.Box(size.X, size.Y, size.Z, 0.06f), at);
        return part;
    }

    /// <summary>With a chimney, for whoever has a hearth.</summary>
    public static Mesh Roof(MeshKit kit)
    {
        var roof = Gable(kit).Add(kit.Box(1.3f, 2, 1.3f, 0.15f), new(2.6f, 2.9f, -1.6f));
        foreach (int s in (int[])[-1, 1])
            for (int i = 0; i < 4; i++)
                roof.Add(kit.Box(HouseWide + 1.6f, 0.22f, 0.5f, 0.08f),
                    new(0, 0.75f + i * 0.77f, s * (4.75f - i * 1.3f)),
                    new(s * 30, 0, 0));
        return roof;
    }

    /// <summary>What of the roof is solid.</summary>
    public static Mesh Gable(MeshKit kit) => new Mesh().Add(
        kit.Box(HouseWide + 1.4f, 3.6f, HouseWide + 1.4f, 0).Bend(static p => p.Y > 0 ? p with { Z = p.Z * 0.06f } : p),
        new(0, 1.8f, 0));
}
