namespace Skeinvale;

public sealed partial class OfficeScene
{
    /// <summary>
    /// When people go home, others begin to work. Their town stands on the ceiling: a way leads from the flat past the office and the
    /// canteen to the train, and those who are off lie on the beach.
    /// </summary>
    static void FurnishCeiling(Stage room)
    {
        FurnishFlat(room.Overhead("night flat", -70, -62));
        OpenOffice(room.Overhead("night office", -25, -58));
        OpenCanteen(room.Overhead("canteen", 24, -60));
        LayRails(room.Overhead("loop line", 78, -52));
        OpenAirport(room.Overhead("airport", -66, -18));
        PlantGarden(room.Overhead("garden", -16, -12));
        BuildSquare(room.Overhead("square", 34, -14));
        OpenLibrary(room.Overhead("library", 92, 6));
        LetThingsStick(room.Overhead("never came down", 0, 0));
        SpreadBeach(room.Overhead("beach", -76, 58));
        OpenCinema(room.Overhead("cinema", -16, 64));
        PlayChess(room.Overhead("chess club", 76, 62));

        HavePicnic(room.Overhead("summit", -101, -62));
        PlantAvenue(room.Overhead("window avenue", 0, -79), 13, new(13.4f, 0));
        PlantAvenue(room.Overhead("door avenue", 8, 81), 13, new(14, 0));
        PlantAvenue(room.Overhead("shelf avenue", -108, -9), 8, new(0, 12));

        var ways = room.Overhead("ways", 0, 0);
        ways.Add(NightTown.Trail(new(56, 0, -58), new(44, 0, -46), new(8, 0, -42), new(-30, 0, -44), new(-52, 0, -46)), "way to work");
        ways.Add(NightTown.Trail(new(62, 0, -48), new(44, 0, -34), new(38, 0, -6), new(58, 0, 6), new(78, 0, 42)), "way to the beach");
        ways.Add(NightTown.Trail(new(4, 0.06f, -42), new(-8, 0, -16), new(0, 0, 20), new(14, 0, 52)), "way to the cinema");
        ways.Add(NightTown.Trail(new(-46, 0, -8), new(-64, 0, -4), new(-70, 0, 14), new(-78, 0, 46)), "way to the club");
    }

    static void FurnishFlat(Stage flat)
    {
        const float rug = 0.7f;
        flat.Add(Soft.RoundRug(11, Palette.Coral, Palette.Cream, Palette.Petal), "rug");
        flat.Add(Sewing.Spool(Palette.Mustard), "table", new(1, rug, 0)).Fasten();
        flat.Add(Decor.Thimble(), "stool 1", new(5.6f, rug, 1)).Fasten();
        flat.Add(Decor.Thimble(), "stool 2", new(-1, rug, 4.6f)).Fasten();
        flat.Add(Decor.Matchbox(Palette.Lagoon), "bed", new(-6, rug, -3), turn: 30).Fasten();
        flat.Add(NightTown.House(), "house", new(13, 0, -10), turn: -30);
        flat.Add(NightTown.StreetLamp(), "lamp", new(14, 0, 3));
        flat.Add(NightTown.Tree(), "tree 1", new(-13, 0, 6));
        flat.Add(NightTown.Tree(), "tree 2", new(-17, 0, 1));
    }

    /// <summary>Eight desks, as everybody has eight hands. One of them belongs to the boss.</summary>
    static void OpenOffice(Stage office)
    {
        uint[] colors = [Palette.Denim, Palette.Sage, Palette.Mustard, Palette.Coral];
        for (int i = 0; i < 8; i++)
        {
            float x = i % 4 * 8.4f - 12.6f, z = i / 4 * 9 - 6;
            office.Add(Decor.Matchbox(colors[i % 4]), $"desk {i + 1}", new(x, 0, z)).Fasten();
            if (i == 5) office.Add(Tubs.RubberDuck(), "boss", new(x, 1.7f, z), turn: 180).Fasten();
            else office.Add(Decor.Thimble(), $"stool {i + 1}", new(x, 0, z + 3.6f)).Fasten();
        }
        office.Add(Stationery.NoteBlock(), "in tray", new(-20, 0, -2), turn: 20).Fasten();
        office.Add(NightTown.StreetLamp(), "lamp 1", new(20, 0, -8));
        office.Add(NightTown.StreetLamp(), "lamp 2", new(-19, 0, 7));
    }

    /// <summary>The tea stays in the cup. Nobody up here finds that odd.</summary>
    static void OpenCanteen(Stage canteen)
    {
        canteen.Add(NightTown.House(Palette.Mustard, Palette.Tomato), "kitchen", new(0, 0, -12));
        canteen.Add(Crockery.TeaCup(rim: Palette.Coral), "large tea", new(-12, 0, -8), turn: 40).Fasten();
        for (int i = 0; i < 3; i++)
        {
            float x = i * 10 - 10;
            canteen.Add(Sewing.Spool(i == 1 ? Palette.Coral : Palette.Lagoon), $"table {i + 1}", new(x, 0, i == 1 ? 4 : 0)).Fasten();
            canteen.Add(Decor.Thimble(), $"stool {i + 1}", new(x + 3.6f, 0, i == 1 ? 5 : 1)).Fasten();
        }
        canteen.Add(Food.Cupcake(Palette.Marigold), "dish of the day", new(13, 0, -8)).Fasten();
        canteen.Add(NightTown.StreetLamp(0xff9f8a), "lamp", new(7, 0, -8));
    }

    /// <summary>It stops at every lamp, and the seats are on top.</summary>
    static void LayRails(Stage line)
    {
        line.Add(Toys.Track(36, 24), "track");
        line.Add(Toys.Engine(), "engine", new(2, 1, 12), turn: 0).Fasten();
        line.Add(NightTown.House(Palette.Sage, Palette.Coral), "station", new(0, 0, -2));
        line.Add(NightTown.Signpost(), "sign", new(8, 0, 2));
        line.Add(NightTown.Tree(), "tree 1", new(-9, 0, 3));
        line.Add(NightTown.Tree(), "tree 2", new(-12, 0, -2));
        line.Add(NightTown.StreetLamp(), "lamp", new(24, 0, 14));
    }

    /// <summary>Where people's paper planes are when nobody finds them again.</summary>
    static void OpenAirport(Stage airport)
    {
        for (int i = 0; i < 3; i++) airport.Add(Sewing.Ruler(), $"runway {i + 1}", new(i * 15.4f - 15.4f, 0, 0)).Fasten();
        airport.Add(Stationery.PaperPlane(Palette.Marigold), "arrival", new(-10, 0.4f, 0), turn: 90).Fasten();
        airport.Add(Stationery.PaperPlane(Palette.Petal), "late arrival", new(-2, 0, 9), turn: 30).Fasten();
        airport.Add(Stationery.PaperPlane(Palette.Mint), "cancelled flight", new(8, 0, 9), turn: 30).Fasten();
        airport.Add(Sewing.Spool(Palette.Tomato), "tower", new(16, 0, 8)).Fasten();
        airport.Add(NightTown.StreetLamp(0x8fe0d4), "light 1", new(-21, 0, -3));
        airport.Add(NightTown.StreetLamp(0x8fe0d4), "light 2", new(21, 0, -3));
    }

    static void PlantGarden(Stage garden)
    {
        Vector2[] trees = [new(-10, -6), new(-5, -9), new(9, -7), new(12, 2), new(-12, 3), new(3, -10)];
        for (int i = 0; i < trees.Length; i++) garden.Add(NightTown.Tree(), $"tree {i + 1}", new(trees[i].X, 0, trees[i].Y), turn: i * 70);
        garden.Add(Sewing.PinCushion(), "flower bed", new(0, 0, 0)).Fasten();
        garden.Add(Fruit.Mushroom(Palette.Tomato), "mushroom 1", new(6, 0, 6)).Fasten();
        garden.Add(Fruit.Mushroom(), "mushroom 2", new(9, 0, 7)).Fasten();
        garden.Add(Decor.Matchbox(Palette.Mustard), "bench", new(-3, 0, 7), turn: 20).Fasten();
        garden.Add(NightTown.StreetLamp(), "lamp", new(-8, 0, 7));
    }

    /// <summary>For whoever has come up the climbing wall.</summary>
    static void HavePicnic(Stage summit)
    {
        summit.Add(Soft.RoundRug(7, Palette.Lagoon, Palette.Cream, Palette.Mint), "picnic rug");
        summit.Add(Food.HeartBiscuit(), "biscuit", new(-1, 0.7f, -1), turn: 30).Fasten();
        for (int i = 0; i < 3; i++) summit.Add(Decor.Thimble(), $"cup {i + 1}", new(3 - i * 3, 0.7f, 3 - i % 2)).Fasten();
        summit.Add(NightTown.Signpost(Palette.Coral, Palette.Marigold), "sign", new(1, 0, -10), turn: 40);
    }

    /// <summary>Where walls end: whoever comes up sees where it goes on.</summary>
    static void PlantAvenue(Stage avenue, int count, Vector2 step)
    {
        for (int i = 0; i < count; i++)
        {
            var at = step * (i - (count - 1) / 2f) + new Vector2(step.Y, step.X) * (i % 2 * 0.2f);
            if (i % 3 == 1) avenue.Add(NightTown.StreetLamp(), $"lamp {i + 1}", new(at.X, 0, at.Y));
            else avenue.Add(NightTown.Tree(i % 3 == 0 ? Palette.Leaf : Palette.Sage), $"tree {i + 1}", new(at.X, 0, at.Y), turn: i * 50);
        }
    }

    static void BuildSquare(Stage square)
    {
        square.Add(Books.Book(Palette.Iris), "steps", new(0, 0, 0), turn: 20).Fasten();
        square.Add(DeskToys.Trophy(), "monument", new(0, 1.8f, 0), turn: 20).Fasten();
        square.Add(NightTown.House(Palette.Petal, Palette.Iris), "house 1", new(-15, 0, -5), turn: 60);
        square.Add(NightTown.House(Palette.Mint, Palette.Raspberry), "house 2", new(14, 0, -7), turn: -50);
        square.Add(NightTown.Signpost(Palette.Petal, Palette.Marigold), "sign", new(9, 0, 6), turn: 30);
        square.Add(NightTown.StreetLamp(), "lamp 1", new(-8, 0, 7));
    }

    static void OpenLibrary(Stage library)
    {
        library.Add(Books.Pile(), "shelf 1", new(-6, 0, -8));
        library.Add(Books.Pile(15, 6.2f, Palette.Coral), "shelf 2", new(10, 0, -7), turn: 12);
        library.Add(Books.OpenBook(Palette.Lagoon), "reading room", new(2, 0, 6), turn: 16).Fasten();
        library.Add(NightTown.StreetLamp(), "lamp", new(-11, 0, 6));
        library.Add(Reading.Spectacles(), "spectacles for two", new(14, 0, 3), turn: 200).Fasten();
    }

    /// <summary>What was thrown up in the office, and is missed below.</summary>
    static void LetThingsStick(Stage stuck)
    {
        stuck.Add(Toys.Ball(3.4f), "ball", new(44, 0, 22)).Fasten();
        stuck.Add(Stationery.PaperBall(7), "idea that was too high", new(50, 0, 28)).Fasten();
        stuck.Add(Stationery.PaperBall(5, Palette.Apricot), "other idea", new(39, 0, 30)).Fasten();
        stuck.Add(Toybox.YoYo(), "yo-yo", new(0, 0, 26), turn: 40).Fasten();
        stuck.Add(Decor.Pencil(Palette.Leaf), "pencil", new(-4, 0, 32), turn: 70).Fasten();
        stuck.Add(Stationery.PaperPlane(Palette.Petal), "plane", new(-44, 0, 30), turn: 200).Fasten();
        stuck.Add(Stationery.Eraser(), "eraser", new(-40, 0, 20), turn: 50).Fasten();
        stuck.Add(Toys.Block(Palette.Marigold, 2), "block", new(-34, 0, 66), turn: 30).Fasten();
        stuck.Add(Linen.Sock(Palette.Mint), "sock", new(-104, 0, 66), turn: 30).Fasten();
        stuck.Add(Toys.Marble(Palette.Tomato), "marble", new(103, 0, 22)).Fasten();
        stuck.Add(Outdoors.Conker(), "conker", new(100, 0, 28)).Fasten();
        stuck.Add(Stationery.PaperPlane(Palette.Mint), "plane that went furthest", new(103, 0, -36), turn: 130).Fasten();
    }

    /// <summary>Out of office.</summary>
    static void SpreadBeach(Stage beach)
    {
        beach.Add(Soft.RoundRug(13, Palette.Mustard, Palette.Apricot, Palette.Cream), "sand");
        beach.Add(DeskToys.MouseMat(), "sea", new(-17, 0, 2));
        beach.Add(Toybox.PaperBoat(), "boat", new(-17, 0.5f, 2), turn: 50).Fasten();
        beach.Add(Decor.Matchbox(Palette.Raspberry), "deck chair 1", new(-4, 0.7f, 0), turn: 80).Fasten();
        beach.Add(Decor.Matchbox(Palette.Lagoon), "deck chair 2", new(2, 0.7f, 0), turn: 100).Fasten();
        beach.Add(Outdoors.SeaShell(), "shell", new(6, 0.7f, 7), turn: 40).Fasten();
        beach.Add(Treats.IceLolly(), "ice", new(-3, 0.7f, 7), turn: 70).Fasten();
        beach.Add(NightTown.House(Palette.Lagoon, Palette.Marigold), "bathing hut", new(15, 0, -8), turn: -40);
    }

    /// <summary>Tonight: the sunset, which everybody here has missed.</summary>
    static void OpenCinema(Stage cinema)
    {
        cinema.Add(DeskToys.Photo(Palette.Tomato, Decor.Motif.Sunset), "screen", new(0, 0, -8)).Fasten();
        for (int i = 0; i < 8; i++)
            cinema.Add(Decor.Thimble(), $"seat {i + 1}", new(i % 4 * 4 - 6, 0, i / 4 * 4 + 2)).Fasten();
        for (int i = 0; i < 3; i++) cinema.Add(Ingredients.Popcorn(i), $"popcorn {i + 1}", new(12 + i % 2 * 2.6f, 0, i * 2.6f)).Fasten();
        cinema.Add(NightTown.StreetLamp(0xff9f8a), "exit", new(-13, 0, 4));
    }

    /// <summary>White has been thinking since March.</summary>
    static void PlayChess(Stage club)
    {
        club.Add(ParlourThings.ChessBoard(), "board");
        (int Kind, uint Color, int X, int Z)[] pieces =
            [(2, Palette.Thread, -3, 2), (0, Palette.Thread, 0, 1), (0, Palette.Tomato, 1, -1), (2, Palette.Tomato, 3, -2), (0, Palette.Tomato, -2, -2)];
        for (int i = 0; i < pieces.Length; i++)
            club.Add(ParlourThings.Piece(pieces[i].Kind, pieces[i].Color), $"piece {i + 1}",
                new(pieces[i].X * 2.2f + 1.1f, 1.3f, pieces[i].Z * 2.2f + 1.1f)).Fasten();
        club.Add(Decor.Thimble(), "seat 1", new(0, 0, 12)).Fasten();
        club.Add(Decor.Thimble(), "seat 2", new(0, 0, -12)).Fasten();
        club.Add(NightTown.StreetLamp(), "lamp", new(13, 0, 6));
    }
}
