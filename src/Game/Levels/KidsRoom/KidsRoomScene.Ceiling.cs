namespace Skeinvale;

public sealed partial class KidsRoomScene
{
    /// <summary>
    /// What is too high for people is a playground for spiders: a game leads round it from field to field, and past each corner there is
    /// something else to do. All of it is low, as rocket, stars and balloons fly below.
    /// </summary>
    static void FurnishCeiling(Stage room)
    {
        var sky = room.Overhead("ceiling sky", 0, 0);
        foreach (int s in (int[])[-1, 1])
            sky.Add(Decor.GlowStars(Size.X / 2, Size.Z, s + 2), s < 0 ? "left stars" : "right stars", new(s * Size.X / 4, 0, 0));
        LayOutGame(room);
        BuildBench(room, "station by the bed", 114, 8, Palette.Denim);
        BuildBench(room, "station of dolls", -114, 12, Palette.Coral);
        LightWays(room);
        OpenSchool(room);
        PitchCamp(room);
        ReadAloud(room);
        PaintStars(room);
        OpenPlayground(room);
        BuildDownwards(room);
        OpenAirfield(room);
        SetOutMarket(room);
        SetUpRecord(room);
        LandOnMoon(room);

        // Somebody has thought of rockets that fly too high.
        var landing = room.Overhead("soft landing", -17, -89);
        landing.Add(Soft.RoundRug(13, Palette.Tomato, Palette.Thread, Palette.Tomato), "target rug");
        landing.Add(Soft.Cushion(Palette.Petal, size: 8), "rocket's cushion", new(0, 0.7f, 0), turn: 20).Fasten();
    }

    /// <summary>Nobody has won yet: they are still waiting for the die to fall.</summary>
    static void LayOutGame(Stage room)
    {
        const float wide = 184, deep = 146;
        var game = room.Overhead("ceiling game", 0, 0);
        game.Add(Toybox.BoardGame(wide, deep), "fields");
        uint[] players = [Palette.Lagoon, Palette.Raspberry, Palette.Marigold, Palette.Iris];
        var way = Toys.TrackWay(wide, deep, height: 0.3f);
        for (int i = 0; i < players.Length; i++)
            game.Add(ParlourThings.Piece(2, players[i]), $"player's piece {i + 1}", way.PositionAt(0.13 + i * 0.23)).Fasten();
        game.Add(Toys.Block(Palette.Tomato, 3), "die", new(-22, 0, 40), turn: 25).Fasten();

        // Its rails were lent to the living room.
        var railway = room.Overhead("ceiling railway", 0, 0);
        railway.Add(Toys.Engine(), "ceiling engine", new(-38, 0, 54), turn: 160).Fasten();
        railway.Add(Toys.Wagon(Palette.Lagoon), "ceiling wagon", new(-24, 0, 58), turn: 172).Fasten();
    }

    /// <summary>Whoever lands here misses a turn. Some have got used to it.</summary>
    static void BuildBench(Stage room, string name, float x, float z, uint color)
    {
        var station = room.Overhead(name, x, z, x < 0 ? 90 : -90);
        station.Add(Books.Book(color, 22, 1.2f, 9), "platform", turn: 90).Fasten();
        station.Add(Sewing.Spool(Palette.Marigold), "waiting room", new(-7, 1.2f, 0)).Fasten();
        for (int i = 0; i < 3; i++)
            station.Add(ParlourThings.Piece(i % 2, i == 1 ? Palette.Thread : Palette.Tomato),
                $"traveller {i + 1}", new(i * 3 - 1, 1.2f, i % 2 * 2)).Fasten();
        station.Add(Decor.Matchbox(Palette.Mint), "luggage", new(14, 0, 1), turn: 30).Fasten();
    }

    /// <summary>Little lamps over the streets, from one place to the next.</summary>
    static void LightWays(Stage room)
    {
        var ways = room.Part("ceiling lights", new(0, Size.Y - 0.2f, 0));
        Vector3 library = new(-92, 0, -86), landing = new(-30, 0, -92), workshop = new(96, 0, -86), school = new(90, 0, 92),
            airfield = new(34, 0, 96), camp = new(-88, 0, 90);
        ways.Add(Lamps.FairyLights(library, landing, 3), "lights to the landing");
        ways.Add(Lamps.FairyLights(landing with { X = -4 }, workshop, 3), "lights to the workshop");
        ways.Add(Lamps.FairyLights(school, airfield, 3), "lights to the airfield");
        ways.Add(Lamps.FairyLights(airfield with { X = -32 }, camp, 3), "lights to the camp");
    }

    /// <summary>At noon all children are at school, those with eight legs, too. Today a duck teaches how to swim.</summary>
    static void OpenSchool(Stage room)
    {
        var school = room.Overhead("ceiling school", 104, 84, 220);
        school.Add(Soft.Rug(26, 20, Palette.Denim), "school rug");
        school.Add(DeskToys.Photo(Palette.Birch, Decor.Motif.Leaves), "blackboard", new(-4, 0.7f, -7)).Fasten();
        school.Add(Tubs.RubberDuck(), "teacher", new(4, 0.7f, -6), turn: 20).Fasten();
        for (int i = 0; i < 6; i++)
        {
            var desk = new Vector3(i % 3 * 6 - 6, 0.7f, i / 3 * 5.4f);
            school.Add(Decor.Matchbox(i % 2 == 0 ? Palette.Marigold : Palette.Mint), $"school desk {i + 1}", desk).Fasten();
            // Pupil 5 has found something better to do.
            var place = i == 4 ? new(-26, 0, 15) : desk + new Vector3(0, 0, 2.9f);
            school.Add(ParlourThings.Piece(0, i % 2 == 0 ? Palette.Lagoon : Palette.Raspberry), $"pupil {i + 1}", place).Fasten();
        }
        school.Add(Toys.Block(Palette.Tomato, 1), "school tower 1", new(17, 0, -4), turn: 10).Fasten();
        school.Add(Toys.Block(Palette.Iris, 2), "school tower 2", new(17, 0, 2), turn: -8).Fasten();
        school.Add(Toybox.Hopscotch(), "school hopscotch", new(-31.7f, 0, 21.4f), turn: -50);
    }

    /// <summary>Above the tent they camp, too.</summary>
    static void PitchCamp(Stage room)
    {
        var camp = room.Overhead("ceiling camp", -102, 82, 20);
        camp.Add(Soft.RoundRug(8, Palette.Leaf, Palette.Cream, Palette.Leaf), "camp meadow");
        camp.Add(Food.StarBiscuit(Palette.Marigold), "camp fire", new(0, 0.7f, 0)).Fasten();
        for (int i = 0; i < 5; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 1.25f);
            var seat = i % 2 == 0 ? Decor.Thimble() : Sewing.Spool(Palette.Coral);
            camp.Add(seat, $"camp seat {i + 1}", new(sin * 5.6f, 0.7f, cos * 5.6f)).Fasten();
            camp.Add(Books.Book(i % 2 == 0 ? Palette.Petal : Palette.Mustard, 5, 0.8f, 7), $"camp tent {i + 1}",
                new(sin * 14, 0, cos * 14), turn: i * 72).Fasten();
        }
    }

    /// <summary>Above the bookcase: who reads with the head down sees everything the other way round.</summary>
    static void ReadAloud(Stage room)
    {
        var library = room.Overhead("ceiling library", -102, -78, -30);
        library.Add(Soft.RoundRug(9, Palette.Iris, Palette.Cream, Palette.Petal), "library rug");
        library.Add(Books.OpenBook(Palette.Lagoon), "story of the floor", new(0, 0.7f, 0), turn: 12).Fasten();
        uint[] colors = [Palette.Tomato, Palette.Marigold, Palette.Leaf, Palette.Denim];
        for (int i = 0; i < 4; i++)
            library.Add(Books.Book(colors[i], 8 - i, 1.3f, 10 - i), $"library step {i + 1}", new(-15, i * 1.3f, -3), turn: i * 24).Fasten();
        library.Add(Soft.Cushion(Palette.Mustard, size: 9), "library cushion", new(14, 0, -4), turn: 30).Fasten();
    }

    /// <summary>Somebody has to paint the stars, and to hang them up to dry.</summary>
    static void PaintStars(Stage room)
    {
        var workshop = room.Overhead("star workshop", 112, -76, 60);
        workshop.Add(Toybox.Drawing(2), "plan of the stars", new(0, 0, 0));
        workshop.Add(Sewing.Brush(Palette.Lagoon, Palette.Marigold), "star painter's brush", new(3, 0.3f, 5), turn: 30).Fasten();
        workshop.Add(Toybox.Bucket(Palette.Marigold), "star paint", new(-11, 0, 4)).Fasten();
        for (int i = 0; i < 4; i++)
            workshop.Add(Food.StarBiscuit(i % 2 == 0 ? Palette.Marigold : Palette.Thread), $"wet star {i + 1}",
                new(i * 6 - 8, 0, -10 - i % 2 * 3), turn: i * 50).Fasten();
    }

    /// <summary>Between the lamps: a seesaw, a sandpit, and something to climb.</summary>
    static void OpenPlayground(Stage room)
    {
        var playground = room.Overhead("ceiling playground", -50, -6, 10);
        playground.Add(Soft.RoundRug(7, Palette.Mustard, Palette.Cream, Palette.Mustard), "sandpit", new(12, 0, 6));
        playground.Add(Toys.Marble(Palette.Tomato), "sand marble", new(13, 0.7f, 4)).Fasten();
        playground.Add(Sewing.Spool(Palette.Raspberry), "seesaw's foot", new(-6, 0, 2)).Fasten();
        playground.Root.Add(Sewing.Ruler(), "seesaw", new(-6, 3.6f, 2), new Vector3(0, 0, 12)).Fasten();
        playground.Add(Toybox.Hopscotch(Palette.Petal), "playground hopscotch", new(0, 0, -12), turn: -70);
        playground.Add(Toybox.YoYo(Palette.Lagoon), "roundabout", new(-18, 0, -8), turn: 40).Fasten();
    }

    /// <summary>The highest house of all, as its builders say. Its roof is where others have the cellar.</summary>
    static void BuildDownwards(Stage room)
    {
        uint[] colors = [Palette.Tomato, Palette.Marigold, Palette.Lagoon, Palette.Leaf, Palette.Iris];
        var site = room.Overhead("ceiling houses", 30, -12, 30);
        for (int i = 0; i < 5; i++)
            site.Add(Toybox.Brick(colors[i], 2 + i % 2 * 2),
                $"ceiling brick {i + 1}", new(i * 9 - 18, 0, i % 2 * 9 - 4), turn: i * 35).Fasten();
        for (int i = 0; i < 2; i++)
            site.Add(Toybox.Brick(colors[4 - i], 2), $"ceiling floor {i + 1}", new(i * 18 - 18, 3.3f, -4), turn: i * 70).Fasten();
        site.Add(Toys.Wagon(Palette.Marigold), "builder's wagon", new(8, 0, -12), turn: 30).Fasten();
    }

    /// <summary>Whatever flew up here and never came down has a place to park.</summary>
    static void OpenAirfield(Stage room)
    {
        var field = room.Overhead("ceiling airfield", 4, 92);
        uint[] colors = [Palette.Thread, Palette.Petal, Palette.Mint, Palette.Marigold];
        for (int i = 0; i < 4; i++)
            field.Add(Stationery.PaperPlane(colors[i]), $"parked plane {i + 1}", new(i * 11 - 24, 0, 4), turn: 20).Fasten();
        for (int i = 0; i < 8; i++)
            field.Add(Decor.Button(i % 2 == 0 ? Palette.Tomato : Palette.Marigold), $"runway light {i + 1}",
                new(i / 2 * 14 - 24, 0, i % 2 * 8 - 13)).Fasten();
        field.Add(Stationery.PaperPlane(Palette.Coral), "last flight", new(24, 0, -9), turn: 90).Fasten();
    }

    /// <summary>In the middle of the town, between two lamps. Nothing here falls off the table: it would have to fall up.</summary>
    static void SetOutMarket(Stage room)
    {
        var market = room.Overhead("ceiling market", 2, 18, 15);
        market.Add(Soft.RoundRug(10, Palette.Coral, Palette.Cream, Palette.Petal), "market rug");
        (Template<RigidBody> Dish, uint Color)[] tables =
            [(Food.Cupcake(), Palette.Lagoon), (Food.HeartBiscuit(), Palette.Marigold), (Food.SugarCube(), Palette.Raspberry)];
        for (int i = 0; i < tables.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 3);
            market.Add(Sewing.Spool(tables[i].Color), $"market table {i + 1}", new(sin * 5.6f, 0.7f, cos * 5.6f)).Fasten();
            market.Add(tables[i].Dish, $"market dish {i + 1}", new(sin * 5.6f, 4.5f, cos * 5.6f), turn: i * 50).Fasten();
            market.Add(Decor.Thimble(), $"market seat {i + 1}", new(sin * 9, 0.7f, cos * 9)).Fasten();
        }
    }

    /// <summary>The third record, and the first that nobody can spoil: here dominoes fall away from each other.</summary>
    static void SetUpRecord(Stage room)
    {
        var record = room.Overhead("ceiling record", 0, -42);
        for (int i = 0; i < 13; i++)
            record.Add(Toybox.Domino(1 + i % 6, i % 2 == 0 ? Palette.Petal : Palette.Thread),
                $"third record {i + 1}", new(i * 3.9f - 23.4f, 0, 2 * MathF.Sin(i * 0.5f)), turn: 90 - 15 * MathF.Cos(i * 0.5f)).Fasten();
    }

    /// <summary>Beside the planets. Those who came first are still looking for the cheese.</summary>
    static void LandOnMoon(Stage room)
    {
        var moon = room.Overhead("ceiling moon", 76, -2, -20);
        moon.Add(Soft.RoundRug(12, Palette.Cream, Palette.Thread, Palette.Pewter), "moon rug");
        moon.Add(Decor.Matchbox(Palette.Pewter), "lunar module", new(-4, 0.7f, 3), turn: 30).Fasten();
        moon.Add(Toys.Marble(Palette.Marigold), "lunar dome", new(-4, 2.4f, 3)).Fasten();
        for (int i = 0; i < 2; i++)
            moon.Add(ParlourThings.Piece(2, Palette.Thread), $"moon walker {i + 1}", new(i * 5, 0.7f, i * 6 - 3)).Fasten();
        moon.Add(Decor.Button(Palette.Pewter), "crater 1", new(-2, 0.7f, -6)).Fasten();
        moon.Add(Decor.Button(Palette.Pewter), "crater 2", new(8, 0.7f, -3)).Fasten();
    }
}
