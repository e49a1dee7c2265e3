namespace Skeinvale;

public sealed partial class TestRoom
{
    /// <summary>Loose things, where somebody left them.</summary>
    void PlaceLooseThings(Stage stage)
    {
        // breakfast, half eaten
        stage.AddOn(table, Crockery.Mug(Palette.Raspberry), "mug", x: -14, z: 3, turn: 40);
        var plate = stage.AddOn(table, Crockery.Plate(5), "plate", x: -4.5f, z: 4.5f);
        stage.AddOn(plate, Food.StarBiscuit(), "star biscuit", x: -1.2f, z: 0.4f, turn: 20);
        stage.AddOn(plate, Food.HeartBiscuit(), "heart biscuit", x: 2, z: -0.8f, turn: -35);
        stage.AddOn(table, Crockery.Teapot(Palette.Mustard), "teapot", x: 12, z: -4, turn: 200);
        stage.AddOn(table, Crockery.TeaCup(), "tea cup", x: 5.5f, z: 1, turn: -60);
        stage.AddOn(table, Flora.PottedPlant(seed: 5, size: 0.9f), "plant", x: 17, z: 5);
        stage.AddOn(table, Fruit.Apple(), "apple", x: -8, z: -5);
        stage.AddOn(table, Fruit.Lemon(), "lemon", x: -4.5f, z: -6.5f, turn: 30);
        stage.AddOn(table, Cutlery.Spoon(), "spoon", x: 5.5f, z: 7.5f, turn: 80);
        stage.AddOn(table, Food.SugarCube(), "sugar cube 1", x: 8.5f, z: 5);
        stage.AddOn(table, Food.SugarCube(), "sugar cube 2", x: 10.2f, z: 6, turn: 25);
        stage.AddOn(table, Food.Crumbs(), "crumbs", x: -9, z: 7);
        stage.AddOn(table,
            SpiderTemplate.Resident(SpiderLook.Of(Palette.Coral, Palette.Lagoon), BodyMovement.PlayerInteraction.LookAt),
            "neighbour", x: 9, z: -9, turn: 30);

        // the bookcase: a row to climb, toys above
        stage.AddOn(bookcase, Toys.Engine(), "toy engine", x: 6, turn: 8);
        bookcase.Object.Add(Books.Row(24, 13, 8.5f, 4), "books 1", new(-1.5f, 1.4f, 0.6f));
        bookcase.Object.Add(Books.Row(15, 12.5f, 8.5f, 9), "books 2", new(-5.6f, 17.7f, 0.6f));
        bookcase.Object.Add(Flora.Cactus(Palette.Lagoon), "cactus", new(7.6f, 17.7f, 1));

        // the thin shelf
        stage.AddOn(shelf, Pantry.Jar(Palette.Tomato, 2.6f, 6), "jam", x: -8, z: 4);
        stage.AddOn(shelf, Pantry.Jar(Palette.Marigold, 2.6f, 7), "honey", x: -2, z: 4.2f);
        stage.AddOn(shelf, Crockery.Mug(Palette.Denim), "hanging mug", x: 4, z: 4, turn: -30);
        stage.AddOn(shelf, Pantry.SpiceJar(), "spice jar", x: 9, z: 4);

        // the floor
        stage.Add(Soft.Cushion(Palette.Coral, Palette.Cream, 14), "cushion", new(-15.6f, 0.7f, 5.4f), turn: -36);
        stage.Add(Toys.Ball(4), "ball", new(17, 0, 17));
        stage.Add(Soft.Yarn(Palette.Lagoon), "yarn", new(13.5f, 0.7f, 10));
        stage.Add(Toys.Block(Palette.Tomato), "block 1", new(2, 0.7f, 4), turn: 15);
        stage.Add(Toys.Block(Palette.Lagoon, 1), "block 2", new(8, 0.7f, 3), turn: -20);
        stage.Add(Toys.Block(Palette.Marigold, 2), "block 3", new(5, 5.2f, 3.6f), turn: 40);
        stage.Add(Toys.Marble(), "marble", new(-4, 0.7f, 7));
        var teddy = stage.Add(Soft.Teddy(size: 0.65f), "teddy", new(-22.5f, 0, -20), turn: 20);
        DialogueTrigger.Add(teddy.Object, "TestRoom/Humphrey", reach: 14);
        stage.Add(Toys.Rings(), "rings", new(27, 0, -22));
        stage.Add(Tubs.RubberDuck(), "rubber duck", new(-31, 7.5f, 17), turn: 150);

        // on a board across the tub, for a thread to pull them in: yesterday's plates; what dripped off them, and soap
        stage.Add(Shell.Ramp(21, 0, 6), "tub board", new(-15.5f, 9.45f, 24.4f), turn: 90);
        var plates = stage.Add(Crockery.Plate(3.4f), "dirty plate 1", new(-26, 10, 24.4f));
        var second = stage.AddOn(plates, Crockery.Plate(3.4f, rim: Palette.Coral), "dirty plate 2");
        foreach (var dirty in (RigidBody[])[plates, second]) dirty.Object.Get<CleanableObject>()!.initialDirtAmount = 0.9f;
        stage.Add(Splats.Splash(Palette.Cocoa, 3), "splash", new(1, 0, 26));
        stage.Add(Splats.SoapBar(), "soap bar", new(7.5f, 0, 25.4f), turn: 70);
        stage.Add(Decor.Pencil(), "pencil", new(15, 0, 24), turn: 20);
    }
}
