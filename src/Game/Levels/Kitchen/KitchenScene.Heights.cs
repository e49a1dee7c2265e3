namespace Skeinvale;

public sealed partial class KitchenScene
{
    /// <summary>
    /// Whatever was ever thrown too high in here has stayed there, and somebody with eight legs has made a little town of it: noodles are
    /// its streets, and all of them lead to the pancake.
    /// </summary>
    static void FurnishHeights(Stage room)
    {
        ServePancake(room);
        BuildTown(room);
        MarkPlayingField(room);
        LayBeach(room);
        PlantCeiling(room);
        FurnishHighWalls(room);
        foreach (var (i, color) in ((int, uint)[])[(1, Palette.Tomato), (2, Palette.Marigold), (3, Palette.Lagoon)])
            room.Add(Balloon.Of(color), $"birthday balloon {i}", new(-14 + i * 9.4f, Size.Y - 10.8f, 90 + i % 2 * 5));
    }

    /// <summary>It flew up from the stove one Sunday, and never came back.</summary>
    static void ServePancake(Stage room)
    {
        var table = room.Overhead("pancake that stayed", CookerAt, -94);
        table.Add(Baking.Pancakes(1), "pancake").Fasten();
        for (int i = 0; i < 4; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 2 + 0.6f);
            table.Add(Decor.Thimble(), $"stool {i + 1}", new(sin * 6, 0, cos * 6)).Fasten();
        }
        table.Add(Cutlery.Fork(Palette.Tomato), "fork", new(-11, 0, 1), turn: 14).Fasten();
        table.Add(Linen.Napkin(), "napkin", new(14, 0, -1), turn: 20).Fasten();
        table.Add(Noodles.Street(new(-20, 0, 6), new(-32, 0, 0), new(-44, 0, 3), new(-56, 0, -4)), "noodles 1");
        table.Add(Noodles.Street(new(22, 0, 4), new(34, 0, -3), new(46, 0, 6), new(56, 0, -2)), "noodles 2");
    }

    /// <summary>Tins with a roof over them, or below.</summary>
    static void BuildTown(Stage room)
    {
        var cafe = room.Overhead("ceiling café", 10, -90);
        cafe.Add(Soft.RoundRug(8, Palette.Denim, Palette.Cream, Palette.Mustard), "rug");
        cafe.Add(Sewing.Spool(Palette.Coral), "table", new(-2.6f, 0.7f, 0)).Fasten();
        cafe.Add(Decor.Thimble(), "stool 1", new(-6, 0.7f, 1.4f)).Fasten();
        cafe.Add(Decor.Thimble(), "stool 2", new(0.4f, 0.7f, 2.4f)).Fasten();
        cafe.Add(Food.Cupcake(Palette.Mint), "cake of the day", new(4.4f, 0.7f, -2)).Fasten();

        var square = room.Overhead("tin town", 28, -32);
        (uint Color, float X, float Z)[] houses =
        [
            (Palette.Tomato, -9, -6), (Palette.Denim, -3, -9), (Palette.Leaf, 5, -8), (Palette.Mustard, 10, -2), (Palette.Coral, -10, 3)
        ];
        for (int i = 0; i < houses.Length; i++)
        {
            var house = square.Add(Pantry.Tin(houses[i].Color), $"house {i + 1}", new(houses[i].X, 0, houses[i].Z), turn: i * 70).Fasten();
            if (i % 2 == 0) square.AddOn(house, Crockery.EggCup(Palette.Cream), $"tower {i + 1}").Fasten();
        }
        square.Add(Fruit.Mushroom(), "tree 1", new(1, 0, 0)).Fasten();
        square.Add(Decor.Matchbox(Palette.Raspberry), "bench", new(5, 0, 5), turn: -20).Fasten();
        square.Add(Noodles.Street(new(-14, 0, 8), new(-26, 0, 10), new(-34, 0, 2), new(-46, 0, 4), new(-60, 0, -6), new(-78, 0, -8)),
            "noodles 1");
        square.Add(Noodles.Street(new(0, 0, 8), new(4, 0, 20), new(-4, 0, 32), new(2, 0, 50)), "noodles 2");

        var school = room.Overhead("ceiling school", 104, 50);
        school.Add(Books.Book(Palette.Denim, 9, 1.6f, 12), "book 1", new(0, 0, 0), turn: 16).Fasten();
        school.Add(Books.Book(Palette.Coral, 7, 1.4f, 9), "book 2", new(0, 1.6f, 0), turn: -12).Fasten();
        for (int i = 0; i < 4; i++)
            school.Add(Food.SugarCube(), $"seat {i + 1}", new(i % 2 * 4 - 11, 0, i / 2 * 4 - 2), turn: i * 8 - 12).Fasten();
        school.Add(Decor.Pencil(Palette.Lagoon), "pencil", new(-2, 0, 10), turn: 30).Fasten();
        school.Add(Noodles.Street(new(8, 0, 8), new(22, 0, 2), new(36, 0, 8), new(52, 0, -2), new(66, 0, 6)), "noodles");

        var bakery = room.Overhead("ceiling bakery", 8, 52);
        bakery.Add(Pantry.BiscuitTin(Palette.Raspberry), "bakery", new(0, 0, 0), turn: 40).Fasten();
        bakery.Add(Food.StarBiscuit(), "sign", new(8, 0, 3)).Fasten();
        bakery.Add(Food.HeartBiscuit(), "other sign", new(-8.4f, 0, -3), turn: 30).Fasten();
        bakery.Add(Food.RoundBiscuit(), "step", new(1, 0, 9), turn: 30).Fasten();
        bakery.Add(Noodles.Street(new(48, 0, 8), new(62, 0, 2), new(76, 0, 10), new(92, 0, 0), new(112, 0, 6)), "noodles");
    }

    /// <summary>A marble never rolls away here.</summary>
    static void MarkPlayingField(Stage room)
    {
        var field = room.Overhead("playing field", 96, 8);
        field.Add(Toys.Marble(Palette.Tomato), "ball", new(2, 0, 1)).Fasten();
        foreach (int s in (int[])[-1, 1])
            foreach (int post in (int[])[-1, 1])
                field.Add(Food.SugarCube(), $"{(s < 0 ? "left" : "right")} goal, post {(post < 0 ? 1 : 2)}", new(s * 13, 0, post * 3.4f)).Fasten();
        field.Add(Decor.Matchbox(Palette.Mustard), "stand", new(0, 0, -9), turn: 4).Fasten();
        field.Add(Noodles.Street(new(20, 0, 2), new(34, 0, -4), new(46, 0, 4), new(60, 0, 0)), "noodles");

        var camp = room.Overhead("camp", -102, 50);
        camp.Add(Decor.Matchbox(Palette.Leaf), "bed 1", new(-5, 0, -3), turn: 70).Fasten();
        camp.Add(Decor.Matchbox(Palette.Coral), "bed 2", new(4, 0, -5), turn: 110).Fasten();
        camp.Add(Outdoors.Conker(), "pot", new(0, 0, 3)).Fasten();
    }

    /// <summary>Where the sun comes in by the skylight.</summary>
    static void LayBeach(Stage room)
    {
        var beach = room.Overhead("beach", -10, -38);
        beach.Add(Linen.Napkin(Palette.Coral), "towel 1", new(3, 0, -8), turn: 82).Fasten();
        beach.Add(Linen.Napkin(Palette.Mint), "towel 2", new(3, 0, 5), turn: 98).Fasten();
        beach.Add(Treats.IceLolly(), "ice lolly", new(-6, 0, -1), turn: 40).Fasten();
        beach.Add(Outdoors.SeaShell(), "shell", new(-7, 0, 11), turn: 120).Fasten();
        beach.Add(Reading.Spectacles(Palette.Plum), "sunglasses", new(2, 0, 16), turn: 100).Fasten();

        var harbour = room.Overhead("harbour", -64, 6);
        harbour.Add(Crockery.Plate(7, Palette.Lagoon, Palette.Thread), "sea").Fasten();
        harbour.Add(Toybox.PaperBoat(), "boat", new(0, 0.9f, 0), turn: 30).Fasten();
        harbour.Add(Tubs.RubberDuck(), "whale", new(-13, 0, 2), turn: 70).Fasten();
        harbour.Add(Noodles.Street(new(12, 0, 2), new(24, 0, -4), new(36, 0, 6), new(52, 0, 0)), "noodles 1");
        harbour.Add(Noodles.Street(new(-20, 0, 0), new(-32, 0, 8), new(-46, 0, 0), new(-60, 0, 6)), "noodles 2");
    }

    /// <summary>Nothing grows down here as well as up there.</summary>
    static void PlantCeiling(Stage room)
    {
        var wood = room.Overhead("mushroom wood", 108, -88);
        (float X, float Z, uint Color)[] mushrooms =
        [
            (0, 0, Palette.Tomato), (5, -4, Palette.Honey), (-5, 4, Palette.Chestnut), (6, 5, Palette.Tomato), (13, 1, Palette.Honey),
            (-4, -6, Palette.Tomato)
        ];
        for (int i = 0; i < mushrooms.Length; i++)
            wood.Add(Fruit.Mushroom(mushrooms[i].Color), $"mushroom {i + 1}", new(mushrooms[i].X, 0, mushrooms[i].Z), turn: i * 50).Fasten();
        wood.Add(Noodles.Street(new(18, 0, 6), new(30, 0, -4), new(42, 0, -6), new(56, 0, 4)), "noodles 1");
        wood.Add(Noodles.Street(new(4, 0, 34), new(-4, 0, 48), new(6, 0, 62), new(0, 0, 80), new(6, 0, 100)), "noodles 2");

        var beds = room.Overhead("herb garden", 40, 92);
        for (int i = 0; i < 3; i++)
            beds.Add(Flora.Herb(i == 1 ? Palette.Coral : Palette.Mint, 0x7fb04f, i + 1), $"herb {i + 1}", new(i * 7 - 7, 0, i % 2 * 3), turn: i * 70)
                .Fasten();
        beds.Add(Fruit.Carrot(), "carrot", new(0, 0, -6), turn: 60).Fasten();
        beds.Add(Noodles.Street(new(-14, 0, 0), new(-28, 0, 6), new(-42, 0, -4), new(-58, 0, 2), new(-76, 0, -2)), "noodles");

        var orchard = room.Overhead("orchard", -34, 92);
        orchard.Add(Fruit.Cherries(), "cherries", new(0, 0, 0), turn: 40).Fasten();
        orchard.Add(Fruit.Strawberry(), "strawberry 1", new(6, 0, -4), turn: 70).Fasten();
        orchard.Add(Fruit.Strawberry(), "strawberry 2", new(7, 0, 3)).Fasten();
        orchard.Add(Fruit.Lemon(), "lemon", new(-7, 0, 2), turn: 35).Fasten();
        orchard.Add(Noodles.Street(new(14, 0, 0), new(28, 0, 6), new(44, 0, -4), new(60, 0, 4), new(82, 0, 0)), "noodles");
    }

    /// <summary>Above the furniture: the ways up to town, and what got stuck there before it got so far.</summary>
    static void FurnishHighWalls(Stage room)
    {
        var back = room.Part("high back wall", new(0, 0, Back), RoomShell.OnBackWall);
        back.Add(OldToys.Kite(), "kite", new(79, 114, 0));
        back.Add(Decor.Hoop(6.4f, Decor.Motif.Star), "star in a hoop", new(44, 110, 0));
        back.Add(Decor.Hoop(4.6f, Decor.Motif.Heart, Palette.Mint), "heart in a hoop", new(29, 116, 0));
        back.Add(Decor.Hoop(5.6f, Decor.Motif.Leaves, Palette.Petal), "leaves in a hoop", new(14, 109, 0));
        PutBalcony(back, "balcony", new(106, 106, 0), Flora.Herb(Palette.Coral), Decor.Matchbox(Palette.Leaf));
        Climb(back, "noodles 1", new(-4, 98), new(-10, 108), new(-3, 118), new(-8, 128));
        Climb(back, "noodles 2", new(96, 116), new(100, 128));
        Climb(back, "noodles 3", new(117, 56), new(113, 70), new(118, 84), new(114, 98));

        // x runs along it, away from the window.
        var left = room.Part("high left wall", new(Left, 0, 0), RoomShell.OnLeftWall);
        left.Add(Decor.Hoop(5.6f, Decor.Motif.Sunset), "sunset in a hoop", new(-93, 106, 0));
        Climb(left, "noodles 1", new(-94, 66), new(-90, 78), new(-95, 92));
        Climb(left, "noodles 2", new(-92, 116), new(-84, 128));
        Climb(left, "noodles 3", new(-6, 100), new(2, 110), new(-4, 120), new(2, 129));
        PutBalcony(left, "balcony", new(30, 110, 0), Tubs.RubberDuck(Palette.Petal), Crockery.EggCup());
        Climb(left, "noodles 4", new(58, 106), new(64, 118), new(59, 129));
        left.Add(Decor.Picture(11, 13, Decor.Motif.Spider, Palette.Brass), "explorer", new(92, 98, 0));

        // Here it runs towards the window.
        var right = room.Part("high right wall", new(Right, 0, 0), RoomShell.OnRightWall);
        PutBalcony(right, "balcony", new(-93, 102, 0), Pantry.SpiceJar(), Crockery.TeaCup());
        right.Add(Decor.Hoop(5.6f, Decor.Motif.Heart, Palette.Mustard), "heart in a hoop", new(-76, 112, 0));
        Climb(right, "noodles 1", new(-54, 102), new(-50, 114), new(-56, 128));
        Climb(right, "noodles 2", new(-22, 94), new(-27, 106), new(-20, 117), new(-25, 128));
        Climb(right, "noodles 3", new(8, 104), new(2, 116), new(7, 128));
        Climb(right, "noodles 4", new(42, 104), new(49, 116), new(43, 128));
        Climb(right, "noodles 5", new(69, 10), new(70, 24), new(68, 37));
        Climb(right, "noodles 6", new(83, 104), new(76, 116), new(82, 128));
    }

    static void Climb(Stage wall, string name, params ReadOnlySpan<Vector2> way)
    {
        var flat = new Vector3[way.Length];
        for (int i = 0; i < flat.Length; i++) flat[i] = new Vector3(way[i].X - way[0].X, 0, way[0].Y - way[i].Y);
        wall.Root.Add(Noodles.Street(flat), name, new(way[0], 0), new Vector3(90, 0, 0));
    }

    /// <summary>A small board with a view over everything.</summary>
    static void PutBalcony(Stage wall, string name, Vector3 at, Template<RigidBody> first, Template<RigidBody> second)
    {
        var board = wall.Add(Shelves.Board(17, 7, Palette.Honey), name, at);
        wall.AddOn(board, first, "left neighbour", x: -4.4f, z: 3.6f, turn: 20).Fasten();
        wall.AddOn(board, second, "right neighbour", x: 3.6f, z: 3.6f, turn: -15).Fasten();
    }
}
