namespace Skeinvale;

public sealed partial class HallwayScene
{
    /// <summary>
    /// High Street: who lives on the ceiling has the lamps for street lamps, and looks down on nobody. It runs from lamp to lamp, and what
    /// was lost below has become a house up here.
    /// </summary>
    static void BuildHighStreet(Stage hallway)
    {
        var street = hallway.Overhead("high street", 0, 0);
        for (int i = 0; i < 4; i++)
            street.Add(Soft.Rug(196, 38, Palette.Coral, Palette.Cream, Palette.Mustard),
                $"pavement {i + 1}", new(0, 0, FirstLamp + (i + 0.5f) * LampStep),
                turn: 90).Transform.LocalScale = new(0.18f, 0.4f, 0.18f);
        foreach (int s in (int[])[-1, 1])
            street.Add(HallStands.DoorMat(), s < 0 ? "mat by the front door" : "mat by the kitchen", new(0, 0, s * 114), turn: s * 90 + 90)
                .Transform.LocalScale = new(0.28f);
        BuildHouses(street.Part("houses"));
        OpenCafe(street.Part("café", new(0, 0, 72)));
        OpenPostOffice(street.Part("post office", new(0, 0, 16)));
        PlantPark(street.Part("park", new(0, 0, -62)));
        BuildBusStop(street.Part("bus stop", new(0, 0, -102)));
        FurnishPlayground(street.Part("playground", new(0, 0, 106)));
    }

    static void BuildHouses(Stage street)
    {
        House("red boot", Linen.Boot(Palette.Tomato), new(-14, 0, -31), 90, 0.42f, 1.5f, Palette.Mustard);
        House("other red boot", Linen.Boot(Palette.Tomato, isLeft: false), new(-15, 0, -17), 90, 0.42f, 1.5f, Palette.Sage);
        House("green boot", Linen.Boot(Palette.Sage), new(15, 0, -26), -90, 0.42f, 1.5f, Palette.Tomato);
        House("wool hat", Outerwear.WoolHat(), new(16, 0, -10), -90, 0.6f, 3.4f, Palette.Mustard);
        House("small wool hat", Outerwear.WoolHat(Palette.Denim, Palette.Mustard), new(-33, 0, -24), 90, 0.6f, 3.4f, Palette.Tomato);
        House("jug", Crockery.Jug(Palette.Mint), new(34, 0, -18), -90, 0.8f, 2.6f, Palette.Sage);
        House("vase", Crockery.Vase(Palette.Petal), new(33, 0, 44), -90, 0.7f, 2.4f, Palette.Tomato);
        House("block", Toys.Block(Palette.Coral, 2, 4), new(-32, 0, 40), 90, 1.2f, 2.4f, Palette.Sage);

        void House(string name, Template<RigidBody> thing, Vector3 at, float turn, float size, float deep, uint door)
        {
            var plot = street.Part($"{name} house", at, turn);
            plot.Add(thing, name, turn: 90).Fasten().Transform.LocalScale = new(size);
            plot.Add(WallThings.MouseDoor(door), "door", new(0, 0, deep - 0.4f));
        }
    }

    /// <summary>Over the kitchen door it smells best.</summary>
    static void OpenCafe(Stage cafe)
    {
        Vector3[] tables = [new(-14, 0, -6), new(-17, 0, 8), new(14, 0, 4), new(30, 0, -8)];
        for (int i = 0; i < tables.Length; i++)
        {
            var table = cafe.Part($"table {i + 1}", tables[i], turn: i * 50);
            table.Add(Sewing.Spool(i % 2 == 0 ? Palette.Sage : Palette.Marigold), "foot").Fasten();
            table.Add(Food.HeartBiscuit(), "top", new(0, 3.8f, 0)).Fasten();
            table.Add(Decor.Thimble(), "drink", new(0, 4.5f, 0)).Fasten();
            foreach (int s in (int[])[-1, 1])
                table.Add(Decor.Button(s < 0 ? Palette.Coral : Palette.Denim), $"seat {s}", new(s * 4.4f, 0, 0.6f)).Fasten();
        }
        var kitchen = cafe.Part("bar", new(-33, 0, 0), turn: 90);
        kitchen.Add(Crockery.Teapot(Palette.Sage), "teapot that never drips", turn: 90).Fasten().Transform.LocalScale = new(0.8f);
        kitchen.Add(WallThings.MouseDoor(Palette.Mustard), "door", new(0, 0, 2.7f));
        kitchen.Add(Food.StarBiscuit(Palette.Mint), "today's biscuit", new(-7, 0, 3)).Fasten();
    }

    /// <summary>Air mail only.</summary>
    static void OpenPostOffice(Stage post)
    {
        post.Add(Post.Parcel(16, 7, 10, Palette.Mint, Palette.Coral),
            "counter", new(-18, 0, 0), turn: 90).Fasten().Transform.LocalScale = new(0.6f);
        post.Add(Post.Letter(), "letter that fell up", new(-9, 0, 8), turn: 30).Fasten();
        post.Add(Post.Letter(Palette.Petal, isSealed: true), "letter to below", new(13, 0, 5), turn: -20).Fasten();
        post.Add(Post.Postcard(), "postcard from the floor", new(16, 0, -7), turn: 70).Fasten();
        post.Add(Decor.Matchbox(Palette.Coral), "letter box", new(-9, 0, -7), turn: 80).Fasten();
        post.Add(Post.Parcel(15, 8, 12), "parcel nobody can lift down", new(34, 0, 4), turn: 12).Fasten().Transform.LocalScale = new(0.6f);
        post.Add(Post.Letter(Palette.Thread, Palette.Sage), "letter in the gutter", new(-36, 0, -4), turn: 100).Fasten();
    }

    /// <summary>Under the trees it is cool, and the leaves fall upwards.</summary>
    static void PlantPark(Stage park)
    {
        Vector3[] trees = [new(-16, 0, -7), new(15, 0, 8), new(-34, 0, 6), new(34, 0, -6)];
        for (int i = 0; i < trees.Length; i++)
            park.Add(Flora.Herb(Palette.Coral), $"tree {i + 1}", trees[i], turn: i * 80).Fasten();
        park.Add(Outdoors.Leaves(8, 5, 10), "leaves", new(-15, 0, 6));
        park.Add(HallStands.BootBench(), "bench", new(14, 0, -6), turn: -90).Transform.LocalScale = new(0.17f);
        park.Add(Umbrellas.Open(radius: 20), "parasol", new(-26, 0, 0), turn: 40).Transform.LocalScale = new(0.2f);
        park.Add(Outdoors.Conker(), "conker 1", new(-10, 0, 3)).Fasten();
        park.Add(Outdoors.Conker(), "conker 2", new(24, 0, 3)).Fasten();
        park.Add(Outdoors.SeaShell(), "monument", new(28, 0, 10), turn: 40).Fasten();
    }

    /// <summary>The bus comes when somebody pulls it. Whoever waits here has begun to spin.</summary>
    static void BuildBusStop(Stage stop)
    {
        stop.Add(HallStands.BootBench(), "bench", new(-13, 0, 0), turn: 90).Transform.LocalScale = new(0.17f);
        stop.Add(Decor.Pencil(), "post", new(-10, 4.4f, 8)).Fasten().Transform.LocalAngles = new(0, 0, 90);
        stop.Add(Decor.Stamp(Decor.Motif.Star, Palette.Mustard), "sign", new(-9.4f, 7, 8), turn: 90);
        stop.Add(Outdoors.RollerSkate(), "bus", new(12, 0, 2), turn: 178).Fasten().Transform.LocalScale = new(0.45f);
        stop.Add(Decor.Button(Palette.Coral), "lost fare", new(4, 0, -6)).Fasten();
        stop.Add(Crockery.Mug(Palette.Sage, isFull: false), "litter bin", new(-30, 0, 4)).Fasten().Transform.LocalScale = new(0.6f);
        stop.Add(Keepsakes.HatBoxes((Palette.Mint, 11.4f, 6), (Palette.Petal, 9.4f, Lid - RugTop - 6)), "kiosk", new(33, 0, 0), turn: -90)
            .Transform.LocalScale = new(0.42f);
    }

    /// <summary>Everything that rolled away and never came down.</summary>
    static void FurnishPlayground(Stage playground)
    {
        uint[] colors = [Palette.Lagoon, Palette.Tomato, Palette.Marigold];
        for (int i = 0; i < 6; i++)
            playground.Add(Toys.Marble(colors[i % 3]), $"marble {i + 1}", new(5 + i % 3 * 4, 0, i / 3 * 5 - 5)).Fasten();
        playground.Add(Toys.Block(Palette.Mustard, 1, 4), "climbing block", new(-12, 0, -2), turn: 20).Fasten();
        playground.Add(Toys.Block(Palette.Coral, 2, 4), "other climbing block", new(-16.4f, 0, 1), turn: 70).Fasten();
        playground.Add(Tubs.RubberDuck(), "duck that can fly after all", new(-33, 0, 0), turn: 130).Fasten();
        playground.Add(Toys.Ball(4.4f), "lost ball", new(32, 0, 2)).Fasten();
    }
}
