namespace Skeinvale;

public sealed partial class KitchenScene
{
    const float DresserAt = -30, DresserTop = 38.4f, HighShelf = 113;

    /// <summary>The wall with the door to the hallway: grandmother's dresser, aprons, and a shelf nobody has dusted for years.</summary>
    static void BuildBackWall(Stage room)
    {
        var stage = room.Part("back wall things");
        stage.Add(Shell.Skirting(161), "back skirting 1", new(-44.5f, 0, Back), RoomShell.OnBackWall);
        stage.Add(Shell.Skirting(37), "back skirting 2", new(106.5f, 0, Back), RoomShell.OnBackWall);
        BuildDresser(stage);
        HangThingsBesideDoor(stage);
        stage.Add(Flora.HangingPlant(Palette.Cream, 17), "hanging plant", new(-92, Beams, 76));
        stage.Add(Decor.BobbingStar(), "bobbing star", new(30, Beams, 76));
        FillHighShelf(stage);
        Coins.Add(stage, 81,
            // all over the dresser, and in it
            new(-50, 48.4f, 96.5f), new(-64, 55.2f, 100), new(-26, 71.8f, 102), new(-30, 89.6f, 96), new(-5.4f, 1.2f, 94),
            new(-54.6f, 18.6f, 94),
            // the high shelf, the door frame, grandmother's picture
            new(119.5f, HighShelf, 100), new(105, HighShelf, 99.5f), new(62, 104, 103), new(-104, 88.1f, 104));
        Viewpoint.Mark(stage, "dresser", new(3.6f, DresserTop + 20.6f, 94), new(-40, DresserTop + 20.5f, 100.5f), 66);
        Viewpoint.Mark(stage, "high shelf", new(118, HighShelf + 5, 92), new(64, HighShelf + 2, 100), 70);
        Viewpoint.Mark(stage, "back wall", new(-20, 62, -50), new(-10, 50, 105), 76);
    }

    static void BuildDresser(Stage stage)
    {
        const float high = DresserTop - 2.4f, deep = 20, z = Back - 1.4f - deep / 2;
        stage.Add(Cabinets.Cupboard(25, high, deep, Palette.Mint),
            "dresser cupboard 1", new(DresserAt + 24.6f, 0, z), RoomShell.OnBackWall);
        stage.Add(Cabinets.Drawers(24, high, deep, Palette.Mint, 3), "dresser drawers", new(DresserAt, 0, z), RoomShell.OnBackWall);
        stage.Add(Cabinets.Cupboard(25, high, deep, Palette.Mint),
            "dresser cupboard 2", new(DresserAt - 24.6f, 0, z), RoomShell.OnBackWall);
        var top = stage.Add(Cabinets.Worktop(77, 23), "dresser top", new(DresserAt, DresserTop, Back - 11.5f), RoomShell.OnBackWall);
        var hutch = stage.Add(Dressers.Hutch(), "hutch", new(DresserAt, DresserTop, Back), RoomShell.OnBackWall).Object;
        hutch.SolidBox(new(74, DresserTop, 1.4f), new(0, -DresserTop / 2, 0.7f));     // nobody slips in behind the dresser

        Decor.Motif[] motifs = [Decor.Motif.Heart, Decor.Motif.Star, Decor.Motif.Leaves, Decor.Motif.Heart];
        uint[] colors = [Palette.Denim, Palette.Coral, Palette.Sage, Palette.Mustard];
        for (int i = 0; i < 4; i++)
        {
            Put(1, Dressers.ShowPlate(colors[i], motifs[i]), $"show plate {i + 1}", i * 17 - 25.5f, 4);
            if (i > 0) Put(1, Crockery.TeaCup(rim: colors[i]), $"cup {i + 1}", i * 17 - 34, 8, i * 70);
        }
        Put(2, Crockery.Teapot(Palette.Thread), "good teapot", -25, 6, 170);
        Put(2, Crockery.Bowl(), "bowl", -11, 6);
        Put(2, Crockery.Jug(Palette.Coral), "jug", 2, 6, 40);
        Put(2, Crockery.EggCup(), "egg cup 1", 10, 8);
        Put(2, Crockery.EggCup(Palette.Coral), "egg cup 2", 14.6f, 6);
        Put(2, Kitchenware.CoffeeMill(), "coffee mill", 26, 6, -12);
        Put(3, Pantry.BiscuitTin(), "biscuit tin", -24, 7.6f, 10);
        Put(3, Kitchenware.Basket(radius: 5.6f), "basket", 24, 7.6f);
        Put(3, Brittle.PiggyBank(), "piggy bank", 11, 7, 15);

        hutch.Add(Books.Row(21, 13, 8, 21), "cookery books", new(-2, 0, 5.4f));
        stage.Add(
            Lamps.FairyLights(new(DresserAt + 37, DresserTop + 50, Back - 14.4f), new(DresserAt - 37, DresserTop + 50, Back - 14.4f), 3),
            "fairy lights");

        stage.AddOn(top, Lamps.TableLamp(), "table lamp", x: -31, z: 4);
        stage.AddOn(top, Kitchenware.BreadBin(), "bread bin", x: 20, z: -3, turn: -4);
        stage.AddOn(top, Books.OpenBook(), "open cookery book", x: -14, z: 4.8f, turn: 8);
        stage.AddOn(top, Crockery.Bowl(Palette.Mustard, radius: 5.4f), "fruit bowl", x: 5, z: 5.4f).Object
            .Add(Fruit.Pear(), "pear", new(0.3f, 0.8f, 0));
        stage.AddOn(top, Pantry.Jar(Palette.Coral, 2.6f, 7), "apricot jam", x: 33, z: 5, turn: 20);
        stage.AddOn(top, Fruit.Apple(), "apple", x: 13, z: 8, turn: 40);
        stage.AddOn(top, Fruit.Orange(), "orange", x: 17.8f, z: 7.4f);

        void Put(int shelf, Template<RigidBody> thing, string name, float x, float z, float turn = 0) =>
            hutch.Add(thing, name, new(x, Dressers.ShelfHeight(shelf), z), new Vector3(0, turn, 0));
    }

    static void HangThingsBesideDoor(Stage stage)
    {
        var rail = stage.Add(WallThings.Rail(32, 4), "coat rail", new(106.5f, 78, Back), RoomShell.OnBackWall).Object;
        rail.Add(Linen.Apron(size: 0.85f), "apron", WallThings.Hook(0, 32, 4) + new Vector3(2, 0, -1));
        rail.Add(Soft.Towel(), "towel", WallThings.Hook(3, 32, 4) + new Vector3(-1, 0, -0.6f));
        stage.Add(Decor.Picture(14, 17, Decor.Motif.Leaves), "picture leaves", new(-84, 74, Back), RoomShell.OnBackWall);
        stage.Add(Decor.Picture(16, 20, Decor.Motif.Spider, Palette.Cocoa),
            "picture grandmother", new(-104, 78, Back), RoomShell.OnBackWall);

        var hook = stage.Add(WallThings.Rail(16, 1), "broom hook", new(21.5f, 80, Back), RoomShell.OnBackWall).Object;
        WallThings.Hang(hook, Kitchenware.Broom(), "broom", WallThings.Hook(0, 16, 1), new(0, 61, 0));
        stage.Add(Linen.Boot(isLeft: false), "boot", new(12.6f, 0, 95), turn: 184);
    }

    /// <summary>Above the door, for those who dare the jump from the dresser.</summary>
    static void FillHighShelf(Stage stage)
    {
        var shelf = stage.Add(Shelves.Board(88, 10), "high shelf", new(78, HighShelf, Back), RoomShell.OnBackWall);
        stage.AddOn(shelf, Vegetables.Pumpkin(), "pumpkin", x: -35, z: 5);
        stage.AddOn(shelf, Soft.Teddy(size: 0.5f), "forgotten teddy", x: -20, z: 4.6f);
        stage.AddOn(shelf, Pantry.Tin(), "tin 1", x: 2, z: 4.6f, turn: 40);
        stage.AddOn(shelf, Pantry.Tin(Palette.Denim), "tin 2", x: 7, z: 5, turn: -70);
        stage.AddOn(shelf, Cookware.Kettle(Palette.Mint), "old kettle", x: 36, z: 5, turn: 160);
        shelf.Object.Add(Books.Row(12, 11, 5.6f, 8), "forgotten books", new(-8, 0, 3));      // one can pass in front
        stage.AddOn(shelf, Flora.PottedPlant(Palette.Mustard, 9), "plant", x: 22, z: 5);
    }
}
