using static Skeinvale.PrintShapes;
using static Skeinvale.SpawnableObjectType;

namespace Skeinvale;

/// <summary>
/// What the toy printer knows, in the order in which its screen shows it: toys, a game of chess, and a house in seven parts.
/// </summary>
public static class Blueprints
{
    public static readonly Blueprint3DModelSo[] All =
    [
        new(RubberDuck3d, "Print_RubberDuck", RubberDuck),
        new(Rocket3d, "Print_Rocket", ToyRocket),
        new(ToyCarSedan3d, "Print_Car", Sedan),
        new(BalloonDog3d, "Print_BalloonDog", BalloonDog),
        Part(FloorThin3d, "Print_Floor", MagneticObjectType.FloorThin, Floor),
        Part(Stairs3d, "Print_Stairs", MagneticObjectType.Stairs, Stairs),
        Part(StraightWallWithDoor3d, "Print_Door", MagneticObjectType.StraightWallWithDoor, WallWithDoor),
        Part(StraightWallNoWindows3d, "Print_Wall", MagneticObjectType.StraightWallNoWindows, PlainWallBoards),
        Part(CornerWallOneWindow3d, "Print_CornerOneWindow", MagneticObjectType.CornerWallWithOneWindow, CornerWithOneWindow),
        Part(CornerWallTwoWindows3d, "Print_CornerTwoWindows", MagneticObjectType.CornerWallWithTwoWindows, CornerWithTwoWindows),
        new(Roof3d, "Print_Roof", Roof,
            static it => it.SolidHull("printed roof", Gable).SolidBox(new(1.3f, 2, 1.3f), new(2.6f, 2.9f, -1.6f)),
            fits: MagneticObjectType.Roof),
        new(Tugboat3d, "Print_Tugboat", Tugboat),
        new(Elephant3d, "Print_Elephant", Elephant),
        new(Donut3d, "Print_Donut", Donut),
        new(Banana3d, "Print_Banana", Banana),
        new(Mug3d, "Print_Mug", Mug, static it => it.SolidCup(2.8f, 6, 0.5f).SolidRod(new(4.3f, 4.2f, 0), new(4.3f, 2.6f, 0), 0.4f)),
        new(Boomerang3d, "Print_Boomerang", Boomerang, mass: 0.3f),
        new(ChessKing3d, "Print_King", King),
        new(ChessQueen3d, "Print_Queen", Queen),
        new(ChessRook3d, "Print_Rook", Rook),
        new(ChessBishop3d, "Print_Bishop", Bishop),
        new(ChessKnight3d, "Print_Knight", Knight),
        new(ChessPawn3d, "Print_Pawn", Pawn),
        new(Moai3d, "Print_Moai", Moai, mass: 1), new(GreatTorii3d, "Print_Torii", Torii, static it =>
        {
            it.SolidBox(new(11.4f, 1, 1.6f), new(0, 7.8f, 0)).SolidBox(new(9.4f, 0.7f, 1), new(0, 5.6f, 0));
            foreach (int s in (int[])[-1, 1]) it.SolidBox(new(1.4f, 7.4f, 1.4f), new(s * 3.6f, 3.7f, 0));
        }),
        new(HighHeel3d, "Print_Shoe", HighHeel), new(RanchTree3d, "Print_Tree", RanchTree),
    ];

    static Blueprint3DModelSo Part(SpawnableObjectType kind, string name, MagneticObjectType fits, Board[] boards) =>
        new(kind, name, kit => Built(kit, boards), it =>
        {
            foreach (var (size, at) in boards) it.SolidBox(size, at);
        }, fits: fits);

    public static Blueprint3DModelSo Of(SpawnableObjectType kind) => Array.Find(All, print => print.Kind == kind)!;
}
