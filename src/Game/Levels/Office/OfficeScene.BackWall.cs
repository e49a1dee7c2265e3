namespace Skeinvale;

public sealed partial class OfficeScene
{
    const float DoorAt = 40, Ledge = 54, SideboardTop = 30;

    /// <summary>The wall with the door: a picture that wants to be put in order, and coffee.</summary>
    static void BuildBackWall(Stage room)
    {
        var stage = room.Part("back wall things");
        stage.Add(Shell.Skirting(123), "back skirting 1", new(-49.5f, 0, Back), RoomShell.OnBackWall);
        stage.Add(Shell.Skirting(45), "back skirting 2", new(88.5f, 0, Back), RoomShell.OnBackWall);
        var ledge = stage.Add(Shelves.Board(75, 8), "ledge", new(-24.5f, Ledge, Back), RoomShell.OnBackWall);
        stage.Add(OfficeFurniture.StarLock(), "star lock", new(-57, 61, Back), RoomShell.OnBackWall);
        stage.AddOn(ledge, Stationery.RubberStamp(), "heart stamp", x: -12, z: 4, turn: 20);
        stage.AddOn(ledge, Stationery.RubberStamp(Palette.Lagoon, 1), "star stamp", x: -6, z: 5, turn: 60);
        stage.AddOn(ledge, Stationery.RubberStamp(Palette.Marigold, 2), "flower stamp", x: 0, z: 3.6f, turn: -10);
        stage.AddOn(ledge, Stationery.InkPad(), "ink pad", x: 9, z: 4.4f);
        stage.AddOn(ledge, Flora.Herb(Palette.Cream), "office mint", x: 19, z: 4);

        var sideboard = stage.Add(Cabinets.Cupboard(60, SideboardTop, 18, Palette.Mustard),
            "sideboard", new(-34, 0, Back - 9.4f), RoomShell.OnBackWall);
        stage.AddOn(sideboard, OfficeMachines.CoffeeMachine(), "coffee machine", x: -19);
        stage.AddOn(sideboard, Crockery.Mug(Palette.Coral, isFull: false), "coral mug", x: -7, z: 2, turn: 30);
        stage.AddOn(sideboard, Crockery.Mug(Palette.Denim, isFull: false), "denim mug", x: -0.6f, z: -2, turn: 200);
        stage.AddOn(sideboard, Pantry.Jar(Palette.Cream, 2.6f, 6), "sugar", x: 5, z: 3);
        stage.AddOn(sideboard, Kitchenware.CakeStand(Palette.Petal), "cake stand", x: 14.6f);
        stage.AddOn(sideboard, Food.Cupcake(Palette.Marigold), "somebody's birthday", x: 24.6f, z: 3);
        stage.AddOn(sideboard, Pantry.SpiceJar(Palette.Cocoa), "cocoa", x: 24, z: -3.4f);

        stage.Add(OfficeMachines.Server(), "server", new(-99, 0, Back - 10.6f), RoomShell.OnBackWall);
        var warm = stage.Part("warm place", new(-99, 58, Back - 10.6f));
        warm.Add(Pets.ToyMouse(), "caretaker", new(-6, 0, -2), turn: 160);
        warm.Add(Decor.Matchbox(Palette.Lagoon), "caretaker's bed", new(7, 0, 3), turn: 84);
        warm.Add(Food.Cheese(), "caretaker's supper", new(-1, 0, -6), turn: 30);
        stage.Add(Decor.Picture(20, 15, Decor.Motif.Sunset, Palette.Brass), "holiday", new(-28, 80, Back), RoomShell.OnBackWall);
        stage.Add(Decor.Picture(12, 14, Decor.Motif.Spider, Palette.Honey),
            "spider of the month", new(-50, 78, Back), RoomShell.OnBackWall);
        var pegs = stage.Add(HallStands.Pegs(36, 3), "pegs", new(89, 64, Back), RoomShell.OnBackWall).Object;
        WallThings.Hang(pegs, Outerwear.Mittens(Palette.Marigold), "marigold mittens", HallStands.Peg(2, 36, 3), default);
    }
}
