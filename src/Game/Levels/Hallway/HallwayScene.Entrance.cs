namespace Skeinvale;

public sealed partial class HallwayScene
{
    const float CoatsAt = -66, PegHeight = 76, HatShelf = 91;

    /// <summary>Coats, boots and yesterday's rain. Up the coats and along the pegs leads the bold way to the top of the doors.</summary>
    static void FurnishEntrance(Stage room)
    {
        var stage = room.Part("entrance");
        stage.Add(HallStands.DoorMat(), "door mat", new(0, 0, Front + 15));
        HangCoats(stage);
        FillBench(stage);
        stage.Add(HallStands.UmbrellaStand(), "umbrella stand", new(42, 0, Front + 13), turn: 200);
        stage.Add(Umbrellas.Open(radius: 20), "open umbrella", new(-33, 0, Front + 22), turn: 40);

        // Post.
        stage.Add(Post.Letter(), "letter 1", new(-6, 1, Front + 11), turn: 24);
        stage.Add(Post.Letter(Palette.Petal, isSealed: true), "letter 2", new(7, 1, Front + 14), turn: -35);
        stage.Add(Post.Postcard(), "postcard", new(-13, 1, Front + 18), turn: 70);
        stage.Add(Post.Letter(Palette.Thread, Palette.Sage), "letter 3", new(15, 1, Front + 9), turn: 96);
        stage.Add(Post.Parcel(15, 8, 12), "parcel", new(17, 1, Front + 20), turn: -14);

        stage.Add(Outdoors.Leaves(14, 2, 15), "leaves", new(6, 1, Front + 17));
        stage.Add(Outdoors.Leaves(8, 5, 10), "more leaves", new(-30, 0, Front + 12));

        // What pockets were full of, sorted.
        var chest = stage.Add(Cabinets.Drawers(18, 25, 15, Faded, 3), "chest of drawers", new(Left - 9.5f, 0, Front + 30),
            RoomShell.OnLeftWall);
        stage.AddOn(chest, Crockery.Bowl(Palette.Denim, radius: 5), "bowl of conkers", x: -3.4f, z: -2);
        stage.AddOn(chest, Outdoors.SeaShell(), "sea shell", x: 1, z: 5, turn: 0);
        stage.AddOn(chest, Outdoors.Conker(), "conker 1", x: 4.6f, z: -4.6f);
        stage.AddOn(chest, Outdoors.Conker(), "conker 2", x: 7, z: -1);
        chest.Object.Add(Outdoors.Conker(), "conker 3", new(-4.8f, 25.8f, -2));
        chest.Object.Add(Outdoors.Conker(), "conker 4", new(-1.9f, 25.8f, -1.6f));

        // Who is up here has come in by another way.
        stage.Add(Decor.Picture(16, 20, Decor.Motif.Spider, Palette.Cocoa), "picture porter", new(0, 114.4f, Front));
        stage.Add(Decor.Picture(14, 17, Decor.Motif.Leaves), "picture summer", new(-24, 114, Front));
        stage.Add(Decor.Picture(12, 14, Decor.Motif.Heart, Palette.Brass), "picture welcome", new(23, 114, Front));

        // The sills.
        const float sill = Panels + 5.4f;
        stage.Add(Flora.PottedPlant(Palette.Mustard, 5, 0.7f), "fern", new(-40, sill, Front + 4), turn: 20);
        stage.Add(Flora.Cactus(), "cactus", new(36.4f, sill, Front + 4), turn: 50);
        stage.Add(Decor.Thimble(), "thimble", new(43.4f, sill, Front + 4));
    }

    static void HangCoats(Stage stage)
    {
        const float length = 96;
        const int pegs = 4;
        var rail = stage.Add(HallStands.Pegs(length, pegs), "coat pegs", new(Right, PegHeight, CoatsAt), RoomShell.OnRightWall).Object;
        WallThings.Hang(rail, Outerwear.Coat(size: 0.92f), "father's coat", HallStands.Peg(0, length, pegs), default);
        WallThings.Hang(rail,
            Outerwear.Coat(Palette.Sage, Palette.Petal, 0.84f),
            "mother's coat", HallStands.Peg(1, length, pegs), default);
        WallThings.Hang(rail,
            Outerwear.Coat(Palette.Tomato, Palette.Thread, 0.62f, isForRain: true),
            "small raincoat", HallStands.Peg(2, length, pegs), default);
        WallThings.Hang(rail, Outerwear.Mittens(), "mittens", HallStands.Peg(3, length, pegs), default);
        var shelf = stage.Add(Shelves.Board(length, 16, Palette.Honey), "hat shelf", new(Right, HatShelf, CoatsAt), RoomShell.OnRightWall);
        stage.AddOn(shelf, Outerwear.WoolHat(), "wool hat", x: -34, z: 8);
        stage.AddOn(shelf, Outerwear.StrawHat(Palette.Sage, isNest: true), "nest in a hat", x: -14, z: 9, turn: 30);
        stage.AddOn(shelf, Outerwear.WoolHat(Palette.Denim, Palette.Mustard), "small wool hat", x: 5, z: 8);
        stage.AddOn(shelf, Post.Parcel(16, 7, 10, Palette.Mint, Palette.Coral), "last year's present", x: 23, z: 8, turn: 4);
        stage.AddOn(shelf, Soft.Yarn(Palette.Coral, 2.6f), "yarn", x: 38, z: 8);
    }

    static void FillBench(Stage stage)
    {
        var bench = stage.Add(HallStands.BootBench(), "boot bench", new(Right + 13, 0, CoatsAt + 6), RoomShell.OnRightWall);
        stage.AddOn(bench, Soft.Cushion(Palette.Coral, Palette.Cream, 13), "cushion", x: -17, turn: 12);
        stage.AddOn(bench, Books.Book(Palette.Mustard), "library book", x: 14, z: 1, turn: 20);
        stage.AddOn(bench, Outerwear.WoolHat(Palette.Mint, Palette.Coral), "hat that was too small", x: 0, z: 0);
        // Whose are these? They stand before the bench, where everybody trips over them.
        stage.Add(Linen.Boot(Palette.Tomato), "red boot", new(-26.5f, 0, -66), turn: 14);
        stage.Add(Linen.Boot(Palette.Tomato, isLeft: false), "other red boot", new(-27, 0, -51), turn: -24);
        stage.Add(Linen.Boot(Palette.Sage), "green boot", new(-27.6f, 0, -36), turn: 8);
        stage.Add(Linen.Sock(Palette.Mustard, Palette.Coral), "sock", new(-14, RugTop, -76), turn: 30);
        stage.Add(Outdoors.Satchel(), "satchel", new(-43, 0, -25), turn: 12);
    }

    /// <summary>The telephone, and below it a shop that nobody tall has ever noticed.</summary>
    static void FurnishTelephone(Stage room)
    {
        const float at = -58;
        var stage = room.Part("telephone corner");
        var table = stage.Add(Tables.Table(44, 24, 30, Palette.Chestnut), "telephone table", new(Left - 15, 0, at), RoomShell.OnLeftWall);
        stage.AddOn(table, TelephoneTemplate.In(), "telephone", x: 9, z: -2, turn: -10);
        stage.AddOn(table, TelephoneTemplate.Receiver(), "receiver", x: -6, z: 5, turn: 14);
        stage.AddOn(table, Lamps.TableLamp(Palette.Sage), "table lamp", x: -17, z: -5);
        stage.AddOn(table, Decor.Pencil(), "pencil", x: -18, z: 6, turn: 80);
        stage.AddOn(table, Crockery.Bowl(Palette.Mustard), "bowl of buttons", x: 17, z: 7.4f).Object
            .Add(Decor.Button(Palette.Coral), "button", new(0, 0.8f, 0));
        stage.Add(TailorStall.In(), "tailor's stall", new(Left - 16, 0, at), RoomShell.OnLeftWall);
        stage.Add(Soft.RoundRug(9, Palette.Sage, Palette.Cream, Palette.Coral), "stall's rug", new(Left - 33, 0, at));
        stage.Add(Sewing.Spool(Palette.Marigold), "customer's seat", new(Left - 32, 0.6f, at - 6));
        stage.Add(HallStands.Mirror(), "mirror", new(Left, 64, at), RoomShell.OnLeftWall);
        stage.Add(Decor.Picture(14, 17, Decor.Motif.Leaves), "picture leaves", new(Left, 62, at + 28), RoomShell.OnLeftWall);
        stage.Add(Decor.Picture(16, 20, Decor.Motif.Spider, Palette.Cocoa),
            "picture great-aunt", new(Left, 66, at - 29), RoomShell.OnLeftWall);
        stage.Add(Decor.Picture(12, 14, Decor.Motif.Heart, Palette.Brass), "picture heart", new(Left, 86, at + 26), RoomShell.OnLeftWall);
        stage.Add(Flora.PottedPlant(Palette.Coral, 9, 1.5f, 30), "big plant", new(Left - 12, 0, at + 29));
    }
}
