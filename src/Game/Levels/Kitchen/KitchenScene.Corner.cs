namespace Skeinvale;

public sealed partial class KitchenScene
{
    /// <summary>The dark corner behind the spices, and who lives there.</summary>
    static void FurnishCorner(Stage room)
    {
        var corner = room.Part("corner", new(0, Worktop, Window));
        corner.Add(Pantry.BiscuitTin(), "biscuit tin", new(102, 0, 25.6f), turn: 30);
        uint[] labels = [Palette.Tomato, Palette.Leaf, Palette.Mustard, Palette.Denim];
        // Two on two, so that a gate stays open beside them: who guards the jewels is seen through it, and comes out.
        for (int i = 0; i < labels.Length; i++)
            corner.Add(Pantry.Tin(labels[i]), $"tin {i + 1}", i > 0
                ? new(108.5f + i * 4.6f, 0, 15 + i % 2 * 0.7f)
                : new(122.1f, 5.7f, 15.5f), turn: 160 + i * 23);
        corner.Add(Pantry.Tin(Palette.Coral), "tin on top", new(117.4f, 5.7f, 15.1f), turn: 190);
        corner.Add(Kitchenware.CoffeeMill(), "coffee mill", new(99.5f, 0, 5), turn: 12);

        // Spices on a little board of their own.
        var shelf = corner.Add(Shelves.Board(24, 5), "spice board", new(111, 16, 0));
        uint[] spices = [Palette.Marigold, Palette.Tomato, Palette.Leaf, Palette.Chestnut, Palette.Mustard, Palette.Coral, Palette.Cocoa];
        for (int i = 0; i < spices.Length; i++)
            corner.AddOn(shelf, Pantry.SpiceJar(spices[i]), $"spice {i + 1}", x: -9.6f + i * 3.2f, z: 2.8f, turn: i * 31);

        // A bed, a table, a lamp: behind the tins somebody small has made a home.
        corner.Add(Decor.Matchbox(), "bed", new(119.5f, 0, 4), turn: 90);
        corner.Add(Decor.Thimble(), "chair", new(115, 0, 4));
        corner.Add(Decor.Button(Palette.Coral), "plate", new(112, 0, 4.2f));
        corner.Add(Lamps.Candle(Palette.Petal), "candle", new(108, 0, 4));
        corner.Add(Soft.RoundRug(3.6f, Palette.Coral, Palette.Cream, Palette.Denim), "small rug", new(114.6f, 0, 9));
        corner.Add(Soft.Teddy(size: 0.13f), "small teddy", new(121, 0, 9), turn: 230);
        corner.Add(Decor.Stamp(), "stamp 1", new(114.5f, 7.4f, 0));
        corner.Add(Decor.Stamp(Decor.Motif.Star, Palette.Mint), "stamp 2", new(119.6f, 6.6f, 0));
        corner.Add(Toys.Marble(), "marble", new(119.4f, 0, 11.6f));
        corner.Add(Lamps.FairyLights(default, new(22, 0, 0), 1.6f), "fairy lights", new(100.5f, 14.6f, 2.6f));
    }

    /// <summary>Where the cupboards meet they leave a cave, and tonight there is a party in it.</summary>
    static void FurnishCave(Stage room)
    {
        var cave = room.Part("cave", new(107, 0, -90));
        cave.Add(Soft.RoundRug(11, Palette.Denim, Palette.Cream, Palette.Coral), "rug", new(0, 0, 0));
        var table = cave.Add(Pantry.BiscuitTin(Palette.Mustard), "party table", new(0, 0.6f, 0), turn: 200);
        cave.AddOn(table, Lamps.Candle(Palette.Coral), "party candle");
        cave.AddOn(table, Food.SugarCube(), "party sugar", x: 3.4f, z: 1.2f, turn: 30);
        cave.Add(Soft.Teddy(0x9a7a68, size: 0.42f), "guest 1", new(1.5f, 0.6f, -8.6f), turn: -8);
        cave.Add(Tubs.RubberDuck(Palette.Coral), "guest 2", new(-7.8f, 0.6f, -2.6f), turn: 70);
        cave.Add(Soft.Yarn(Palette.Mustard, 2.6f, 7), "guest 3", new(8.2f, 0.6f, 0.5f));
        cave.Add(Food.HeartBiscuit(), "party biscuit", new(4.6f, 0.6f, 6.4f), turn: 150);
        cave.Add(Lamps.FairyLights(default, new(30, 0, -3), 4), "party lights", new(-16, 39, 4));
        cave.Add(Lamps.FairyLights(default, new(27, 0, 0), 5), "more party lights", new(-13, 33, -11));
        cave.Add(Decor.Stamp(Decor.Motif.Spider, Palette.Mustard), "portrait", new(3, 16, -15));
    }

    /// <summary>Along the left wall somebody is baking, with the radio on.</summary>
    static void FurnishBakingCorner(Stage room)
    {
        // x runs along the wall, away from the window.
        var top = room.Part("baking", new(Left, Worktop, 0), RoomShell.OnLeftWall);
        top.Add(Kitchenware.Scales(), "scales", new(-63.6f, 0, 7));
        top.Add(Pantry.FlourBag(), "flour", new(-55.5f, 0, 4.2f));
        top.Add(Crockery.Bowl(Palette.Petal, Palette.Thread, 7), "mixing bowl", new(-52, 0, 17.5f));
        top.Add(Cutlery.Whisk(), "whisk", new(-61.5f, 0, 22), turn: 65);
        top.Add(Cookware.RollingPin(), "rolling pin", new(-50, 0, 28), turn: 4);
        top.Add(Kitchenware.EggCarton(), "egg carton", new(-46.2f, 0, 7), turn: 4);
        top.Add(Food.Egg(), "egg 1", new(-44, 0, 13.5f));
        top.Add(Food.Egg(0xfff0dc), "egg 2", new(-19, 0, 9));
        top.Add(Books.OpenBook(), "recipes", new(-33, 0, 21), turn: -8);
        top.Add(Decor.Pencil(Palette.Lagoon), "pencil", new(-27, 1.6f, 20), turn: 70);
        var radio = top.Add(RadioTemplate.In(plays: true), "radio", new(-30, 0, 6.5f), turn: 6);
        var socket = top.Add(WallThings.Socket(), "radio socket", new(-40.1f, 14, 0));
        PowerCords.Lay(top, "radio cord", radio, new(-1, 0.8f, -3.4f), Palette.Cocoa, socket, new(-35.5f, 0, 1.6f), new(-40.1f, 0, 3.4f));

        var stand = top.Add(Kitchenware.CakeStand(Palette.Petal), "cake stand", new(-13.5f, 0, 20.5f));
        uint[] icing = [Palette.Petal, Palette.Mint, Palette.Marigold];
        for (int i = 0; i < icing.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 3);
            top.AddOn(stand, Food.Cupcake(icing[i]), $"cupcake {i + 1}", sin * 3.8f, cos * 3.8f, turn: i * 50);
        }
        top.Add(Food.Cupcake(Palette.Coral), "lost cupcake", new(-22, 0, 27), turn: 20);
        top.Add(Lamps.TableLamp(Palette.Mint), "lamp", new(-13, 0, 6));
        top.Add(Fruit.Cherries(), "cherries", new(-39.5f, 0, 28), turn: 60);
        top.Add(Fruit.Strawberry(), "strawberry 1", new(-36, 0, 29));
        top.Add(Fruit.Strawberry(), "strawberry 2", new(-21, 0, 13.5f), turn: 70);
    }
}
