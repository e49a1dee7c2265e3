namespace Skeinvale;

public sealed partial class KitchenScene
{
    const float TableTop = 37, RugTop = 0.7f, Beams = 124;
    static readonly Vector3 table = new(0, 0, 18);

    /// <summary>The table in the middle: a birthday breakfast that somebody left standing.</summary>
    static void BuildTable(Stage room)
    {
        var stage = room.Part("table things");
        var top = stage.Add(Tables.Table(88, 50, TableTop), "table", table);
        var cloth = top.Object.Add(Linen.TableCloth(52), "table cloth", new(0, TableTop, 0));
        SetMiddle(stage, cloth);
        SetPlaces(stage, cloth);
        SetEnds(stage, top);
        PlaceChairs(stage);
        HangLamps(stage);
        Coins.Add(stage, 60,
            // on the cake, behind the presents, in the bread basket, behind the teapot
            new(3, 48.6f, 16), new(41.5f, TableTop, 5), new(-16, 41, 3), new(23.5f, TableTop + 0.4f, -3),
            // both lamps; the back of a chair; below the table top; the stack of books
            new(-17, 98.2f, 26), new(29, 93.2f, 26), new(-4, 46, -25), new(-10, 31.5f, 10), new(34, 18.3f, 51.5f));
        Viewpoint.Mark(stage, "cake", new(0, 90, 17), new(0, 30, 18), 70);
        Viewpoint.Mark(stage, "table", new(-36, 41, 25), new(4, 42.4f, 14), 60);
        Viewpoint.Mark(stage, "above table", new(60, 90, 75), new(-10, 30, 0), 62);
        Viewpoint.Mark(stage, "lamp", new(-31, 107, 35), new(14, 76, 4), 70);
    }

    /// <summary>What everybody reaches for, in the sun.</summary>
    static void SetMiddle(Stage stage, Component cloth)
    {
        var stand = stage.AddOn(cloth, Kitchenware.CakeStand(), "cake stand", x: 3, z: -2);
        stage.AddOn(stand, Baking.Cake(), "cake", turn: 200);
        stage.AddOn(cloth, Crockery.Vase(), "flowers", x: -9, z: -4.6f, turn: 30);
        stage.AddOn(cloth, Crockery.Teapot(Palette.Mustard), "teapot", x: 18, z: -11, turn: 160);
        stage.AddOn(cloth, Treats.HoneyPot(), "honey pot", x: -8, z: 4, turn: 15);
        stage.AddOn(cloth, Food.Butter(), "butter", x: 17, z: 5, turn: 14);
        stage.AddOn(cloth, Pantry.Jar(Palette.Raspberry, 2.8f, 6), "jam", x: 8.6f, z: 9.2f, turn: 100);
        stage.AddOn(cloth, Crockery.Jug(), "milk jug", x: 21.5f, z: -2, turn: 140);
        var basket = stage.AddOn(cloth, Kitchenware.Basket(radius: 7.4f, height: 3.6f), "bread basket", x: -16, z: -15, turn: 20);
        basket.Object.Add(Baking.Croissant(), "croissant 1", new(-0.6f, 0.6f, -2.5f), new Vector3(0, 10, 0));
        basket.Object.Add(Baking.Croissant(), "croissant 2", new(0.5f, 0.6f, 2.7f), new Vector3(0, 190, 0));
        stage.AddOn(cloth, Food.Crumbs(10, 3, 3), "crumbs", x: 2, z: 11);
    }

    static void SetPlaces(Stage stage, Component cloth)
    {
        // the birthday child's: a slice already gone
        var plate = stage.AddOn(cloth, Crockery.Plate(6.4f, rim: Palette.Coral), "plate 1", x: -12, z: 17);
        stage.AddOn(plate, Baking.CakeSlice(), "cake slice", x: 0.4f, z: -0.6f, turn: 155);
        stage.AddOn(cloth, Cutlery.Fork(Palette.Tomato), "fork 1", x: -21.4f, z: 17, turn: 176);
        stage.AddOn(cloth, Crockery.Mug(), "cocoa", x: -2.4f, z: 13.4f, turn: 70);

        var second = stage.AddOn(cloth, Crockery.Plate(6.4f), "plate 2", x: 12, z: 17);
        stage.AddOn(second, Food.ToastSlice(), "toast", x: 0.3f, z: -0.4f, turn: 24);
        stage.AddOn(cloth, Cutlery.ButterKnife(), "butter knife", x: 20.6f, z: 16.4f, turn: -6);

        var third = stage.AddOn(cloth, Crockery.Plate(6.4f), "plate 3", x: 3, z: -18);
        stage.AddOn(third, Baking.Pancakes(), "pancakes", x: 0.2f, turn: 40);
        stage.AddOn(cloth, Cutlery.Fork(), "fork 2", x: 11.6f, z: -19, turn: 4);
    }

    /// <summary>The bare wood at both ends: the news, and the presents.</summary>
    static void SetEnds(Stage stage, Component top)
    {
        stage.AddOn(top, Reading.Newspaper(), "newspaper", x: -35, z: 9, turn: 97);
        stage.AddOn(top, Reading.Spectacles(), "spectacles", x: -33, z: 18.6f, turn: 160);
        var saucer = stage.AddOn(top, Crockery.Saucer(), "saucer", x: -34, z: -5);
        stage.AddOn(saucer, Crockery.TeaCup(), "tea cup", turn: 50);
        stage.AddOn(top, Baking.Croissant(), "croissant 3", x: -31, z: -15, turn: 200);
        stage.AddOn(top, Food.SugarCube(), "sugar cube 1", x: -40, z: -8, turn: 20);
        stage.AddOn(top, Food.SugarCube(), "sugar cube 2", x: -39, z: -5.6f, turn: 50);

        stage.AddOn(top, Toys.Present(), "present 1", x: 35, z: -9, turn: 12);
        stage.AddOn(top, Toys.Present(Palette.Mustard, Palette.Denim, 11, 4, 8), "present 2", x: 35, z: -18.8f, turn: 5);
        stage.AddOn(top, Toys.Present(Palette.Petal, Palette.Leaf, 5, 5, 5), "present 3", x: 33, z: 15.5f, turn: 28);
        stage.AddOn(top, Linen.Napkin(), "napkin", x: 36, z: 5, turn: 14);
        stage.AddOn(top, Lamps.Candle(), "candle", x: 39, z: 19);
    }

    static void PlaceChairs(Stage stage)
    {
        stage.Add(Tables.Chair(), "chair 1", new(-13, RugTop, 50), turn: 184);
        stage.Add(Tables.Chair(cushion: Palette.Mustard), "chair 2", new(15, RugTop, 54), turn: 166);
        stage.Add(Tables.Chair(cushion: Palette.Mint), "chair 3", new(4, RugTop, -14), turn: -3);
        stage.Add(Tables.Chair(cushion: Palette.Denim), "chair 4", new(-56, RugTop, 22), turn: 84);

        // For the timid: steps, then books, then the seat, then the cloth.
        var steps = stage.Add(Tables.StepStool(), "step stool", new(35, RugTop, 56), turn: 12);
        stage.AddOn(steps, Books.Book(Palette.Coral, 8, 2, 12), "book 1", z: -4.6f, turn: 4);
        stage.AddOn(steps, Books.Book(Palette.Denim, 7, 1.8f, 11), "book 2", z: -4.6f, turn: -8);
    }

    static void HangLamps(Stage stage)
    {
        const float daylight = 0.35f, z = 26;      // beside the sun's way from the skylight to the cake
        stage.Add(Doors.Beam(Size.X), "beam 1", new(0, Beams, z));
        stage.Add(Doors.Beam(Size.X), "beam 2", new(0, Beams, 76));
        stage.Add(Lamps.Bunting(new(Right + 1, 116, 70), new(0, Beams, z)), "bunting 1");
        stage.Add(Lamps.Bunting(new(0, Beams, z), new(Left - 1, 116, 70)), "bunting 2");
        // What the sunny cloth throws back.
        stage.Root.Add("bounce", table + new Vector3(-4, TableTop + 16, -4))
            .Add<Light>(static bounce => (bounce.Color, bounce.Intensity, bounce.Range) = (Color.Hex(0xffd0a0), 0.6f, 50));
        EnvironmentMaterial[] lamps =
        [
            stage.Add(Lamps.OnChain(18, Palette.Coral, 1.25f, daylight), "lamp 1", new(-24, Beams, z)),
            stage.Add(Lamps.OnChain(23, Palette.Mustard, 1.25f, daylight), "lamp 2", new(22, Beams, z))
        ];
        WireLights(stage, lamps);
    }
}
