namespace Skeinvale;

public sealed partial class HobbyRoomScene
{
    static readonly uint[] paints =
    [
        Palette.Tomato, Palette.Marigold, Palette.Leaf, Palette.Lagoon, Palette.Iris, Palette.Raspberry, Palette.Mustard, Palette.Denim
    ];

    /// <summary>Everything that was begun last week. All of it is light, and may be pushed out of the way.</summary>
    static void LeaveThingsBegun(Stage room)
    {
        // Sheep of popcorn hold up the traffic, and the village has come out to see whether it rains.
        var country = room.Part("country life", new(0, Country, TableAt));
        for (int i = 0; i < 7; i++)
            country.Add(Ingredients.Popcorn(i % 3), $"sheep {i + 1}", new(-51 + i * 3.1f, 0, 4 + i % 3 * 2.2f), turn: i * 80);
        for (int i = 0; i < 8; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 8);
            country.Add(ParlourThings.Piece(0, paints[i]), $"villager {i + 1}", new(20 + 4.4f * sin, 0, 6 + 3.6f * cos));
        }

        // How not to fly: eight lessons.
        (float X, float Z)[] crashes = [(66, 52), (102, -44), (-36, 20), (58, -54), (-6, -27), (60, -2), (-96, -60), (98, 20)];
        var floor = room.Part("on the floor");
        for (int i = 0; i < crashes.Length; i++)
            floor.Add(Stationery.PaperPlane(i % 3 == 0 ? Palette.Mint : Palette.Thread),
                $"lesson {i + 1}", new(crashes[i].X, 0, crashes[i].Z), turn: i * 77);
        for (int i = 0; i < 12; i++)
            floor.Add(Stationery.PaperBall(i % 3 + 1), $"bad idea {i + 1}",
                new((i < 6 ? 9 : 45) + i % 2 * 3.6f, 0, 71 + i % 6 / 2 * 6 + i % 2 * 2),
                turn: i * 50);

        // Below the great table stands a castle. Its king has run out of bricks.
        for (int i = 0; i < 20; i++)
        {
            int side = i % 4, at = i / 4 % 3;
            var along = new Vector3(at * 5 - 7.5f, i < 12 ? 0 : 3.32f, 9.8f);
            if (i >= 12 && at == 2) along.X -= 15;
            floor.Add(Toybox.Brick(i % 5 == 0 ? Palette.Coral : Palette.Cream, 2),
                $"castle stone {i + 1}",
                new Vector3(-14, 0, 34) + Vector3.Transform(along, Turn.Angles(0, side * 90, 0)),
                turn: side * 90);
        }
        floor.Add(Gates.OnRope(), "castle's gate", new(-14, 0, 49));        // the gate at least is finished
        for (int i = 0; i < 6; i++)
            floor.Add(Toys.Block(i % 2 == 0 ? Palette.Cream : Palette.Birch, i),
                $"leaning tower {i + 1}", new(-42 + i * 0.5f, 0.65f + i * 4.52f, -40), turn: i * 7);
        for (int i = 0; i < 8; i++)
            floor.Add(Decor.Matchbox(paints[i]), $"house under the bench {i + 1}", new(-70 + i % 4 * 8.4f, 0, i < 4 ? -88 : -71),
                turn: i < 4 ? 0 : 180);

        for (int i = 0; i < 6; i++)
            floor.Add(Books.Book(paints[i], 10, 1.8f, 13), $"how to finish things {i + 1}", new(64, i * 1.82f, -24),
                turn: i * 29 % 40 - 20);

        // The late show below the great table, and its poster. Everybody has seen it before, and likes how it ends.
        floor.Add(Contraptions.Theatre(), "theatre", new(36, 0, -17)).customizationCutsceneInputAction =
            PlayerActions.Shared.interact;
        floor.Add(DeskToys.Photo(Palette.Coral, Decor.Motif.Sunset), "late show", new(50, 0, -9), turn: -24);
        // The best seat is kept free.
        for (int i = 0; i < 6; i++)
            floor.Add(Pets.ToyMouse(paints[i]), $"mouse at the late show {i + 1}",
                new(i % 2 == 0 ? 28.5f : 43.5f, 0, i / 2 * 6 - 2),
                turn: i % 2 == 0 ? 195 : 165);
        for (int i = 0; i < 4; i++)
            floor.Add(Ingredients.Popcorn(i % 3), $"dropped popcorn {i + 1}",
                new(i < 2 ? 23.5f : 47.5f, 0, 2.5f + i % 2 * 5),
                turn: i * 70);
        // Somebody stood them up, and then had to go to supper.
        floor.AddRow("waiting domino", 12, new(11, 0, 31), new(3.4f, 0, 0),
            static i => Toybox.Domino(i % 6 + 1, i % 2 == 0 ? Palette.Cream : Palette.Mint),
            turn: 90);
        // White guests queue for a pizza: with everything, and with colour.
        floor.AddRow("pale guest", 6, new(-74, 0, -32), new(0, 0, 7.8f), static i => PaintTemplates.Plaster(i % 3), turn: 180);

        // Its crew has asked for the way, and put up cones.
        for (int i = 0; i < 6; i++)
        {
            var (sin, cos) = MathF.SinCos((i + 0.1f) * MathF.Tau / 6);
            floor.Add(Decor.Thimble(), $"cone {i + 1}", new(-88 + 24 * cos, 0, 30 + 24 * sin));
        }
        floor.Add(Toybox.Robot(Palette.Mint, Palette.Raspberry), "captain", new(-82, 0, 61), turn: 190);
        floor.Add(Toybox.Robot(Palette.Cream, Palette.Birch), "unpainted officer", new(-58, 0, 34), turn: 250);

        var hill = room.Part("pizzeria's yard", new(Right + 13.4f, 24.05f, -26), RoomShell.OnRightWall);
        for (int i = 0; i < 9; i++)
            hill.Add(PizzaTemplates.Box(), $"pizza {i + 1}", new(-17 + 0.3f * MathF.Sin(i * 2), i * 1.13f, 5), turn: i * 5 % 12 - 6);

        var bench = room.Part("on the bench", new(-22, BenchTop, BenchMiddle));
        for (int row = 0, spool = 1; row < 4; row++)
            for (int i = 0; i < 4 - row; i++, spool++)
                bench.Add(Sewing.Spool(paints[(row * 3 + i) % 8]), $"pyramid {spool}",
                    new(-5.6f + (i + row * 0.5f) * 3.2f, row * 3.82f, 11));
        for (int i = 0; i < 8; i++)
            bench.Add(Decor.Button(paints[i]), $"ordinary button {i + 1}", new(70 + i * 1.9f, 0, 8 + i % 3 * 2.6f), turn: i * 40);
        for (int i = 0; i < 8; i++) bench.Add(Tools.Screw(4), $"marching screw {i + 1}", new(-44 + i * 2.6f, 0, 13));

        var back = room.Part("unpainted", new(0, 0, Back));
        // The shelf hides its own pots from whoever stands below.
        BrushColor[] atHand = [BrushColor.SizeUp, BrushColor.SizeDown, BrushColor.ZeroGravity, BrushColor.ZeroFriction];
        for (int i = 0; i < atHand.Length; i++)
            back.Add(PaintTemplates.LittlePot(atHand[i]), $"little pot {i + 1}", new(-62 + i * 9, 26.05f, -4), RoomShell.OnBackWall);
        for (int i = 0; i < 8; i++) back.Add(Toybox.Crayon(paints[i]), $"crayon {i + 1}", new(-66 + i * 8, 26.05f, -19.8f));
        var shelf = back.Add(Shelves.Board(32, 10, Palette.Honey), "shelf of the unpainted", new(101, 46, 0), RoomShell.OnBackWall);
        back.AddOn(shelf, Toybox.Robot(Palette.Cream, Palette.Thread), "robot without a face", x: -10, z: 5);
        back.AddOn(shelf, Toybox.PaperBoat(Palette.Cream), "plain boat", x: 1, z: 5, turn: 10);
        back.AddOn(shelf, Toybox.YoYo(Palette.Birch), "plain yo-yo", x: 9, z: 4);

        var sill = room.Part("on the sill", new(30, 60.4f, Window + 4.4f));
        sill.Add(Flora.Cactus(Palette.Mustard), "cactus", new(-30, 0, 0));
        sill.Add(PaintTemplates.Plaster(2), "snail who likes rain", new(0, 0, 0), turn: 200);
        sill.Add(Flora.Herb(Palette.Coral), "basil", new(30, 0, 0));
        float[] berths = [-13, -8, 8, 13, 23];     // a regatta, should it rain in
        for (int i = 0; i < berths.Length; i++)
            sill.Add(Toybox.PaperBoat(paints[i]), $"boat in harbour {i + 1}", new(berths[i], 0, 0.4f), turn: 84 + i * 4);
    }
}
