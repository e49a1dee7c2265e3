namespace Skeinvale;

public sealed partial class HallwayScene
{
    const float FirstLamp = -84, LampStep = 44;

    /// <summary>
    /// Over the doors: a ledge all along both walls, the family above it, and lamps to cross from one side to the other in the air.
    /// </summary>
    static void FillHeights(Stage room)
    {
        var stage = room.Part("heights");
        uint[] shades = [Palette.Coral, Palette.Sage, Palette.Mustard, Palette.Sage, Palette.Coral];
        for (int i = 0; i < shades.Length; i++)
            stage.Add(Lamps.OnChain(26, shades[i], 1.1f, 0.5f), $"lamp {i + 1}", new(0, Size.Y, FirstLamp + i * LampStep));
        HangFamily(stage);
        BuildHighStreet(room);
        FillLeftLedge(stage.Part("left ledge things", new(Left, Ledge, 0), RoomShell.OnLeftWall));
        FillRightLedge(stage.Part("right ledge things", new(Right, Ledge, 0), RoomShell.OnRightWall));
        stage.Add(Lamps.Bunting(new(Left - 1, 121, 34), new(Right + 1, 121, 34), 9), "bunting");
    }

    /// <summary>Everybody who ever lived here, small and close together.</summary>
    static void HangFamily(Stage stage)
    {
        Decor.Motif[] faces =
        [
            Decor.Motif.Spider, Decor.Motif.Heart, Decor.Motif.Sunset, Decor.Motif.Spider, Decor.Motif.Leaves, Decor.Motif.Star,
            Decor.Motif.Spider
        ];
        uint[] frames = [Palette.Honey, Palette.Brass, Palette.Cocoa, Palette.Birch];
        for (int i = 0; i < 14; i++)
        {
            bool isLeft = i % 2 == 0;
            float along = (isLeft ? -6 : 0) + i / 2 * 17 - 6;
            stage.Add(Decor.PictureOnNail(9 + i % 3, 10 + i % 2, faces[i % 7], frames[i % 4]),
                $"family picture {i + 1}", new(isLeft ? Left : Right, 117, along),
                isLeft ? RoomShell.OnLeftWall : RoomShell.OnRightWall);
        }
    }

    /// <summary>The good china nobody uses, and a beach for one: from up here one sees the whole hallway.</summary>
    static void FillLeftLedge(Stage ledge)
    {
        (Template<RigidBody> Thing, string Name)[] row =
        [
            (Crockery.Vase(Palette.Petal), "vase"),
            (Crockery.Jug(Palette.Mint), "jug"),
            (Pantry.SpiceJar(Palette.Coral), "secret sugar"),
            (Crockery.EggCup(), "egg cup"),
            (Crockery.Teapot(Palette.Sage), "good teapot"),
            (Crockery.TeaCup(rim: Palette.Coral), "good cup 1"),
            (Crockery.TeaCup(rim: Palette.Sage), "good cup 2"),
            (Outdoors.SeaShell(Palette.Mustard), "sea shell"),
            (Decor.Matchbox(Palette.Coral), "sunbed"),
            (Decor.Thimble(), "cool drink"),
        ];
        for (int i = 0; i < row.Length; i++) ledge.Add(row[i].Thing, row[i].Name, new(-100 + i * 11.5f, 0, 3.8f), i * 37 % 30 - 15);
    }

    static void FillRightLedge(Stage ledge)
    {
        (Template<RigidBody> Thing, string Name)[] row =
        [
            (Toys.Block(Palette.Mustard, 1, 4), "block 1"),
            (Toys.Block(Palette.Coral, 2, 4), "block 2"),
            (Soft.Teddy(size: 0.33f), "lookout"),
            (Decor.Thimble(), "lookout's bucket"),
            (Sewing.Spool(Palette.Sage), "spool"),
            (Tubs.RubberDuck(), "duck far from home"),
            (Pantry.Tin(Palette.Denim), "tin of pennies"),
            (Flora.Herb(Palette.Coral), "herb"),
            (Pets.ToyMouse(Palette.Petal), "toy mouse"),
            (Crockery.Mug(Palette.Sage, isFull: false), "grandfather's mug"),
        ];
        for (int i = 0; i < row.Length; i++) ledge.Add(row[i].Thing, row[i].Name, new(-16 + i * 11.5f, 0, 3.8f), i * 53 % 30 - 15);
    }

    /// <summary>What lies about on the floor. Somebody carried biscuits out of the kitchen, and not very carefully.</summary>
    static void DropThings(Stage room)
    {
        var stage = room.Part("floor things");
        stage.Add(Soft.Rug(196, 38, Palette.Coral, Palette.Cream, Palette.Mustard), "runner", new(0, 0, 8), turn: 90);
        // Whoever arrives stands on them, and sees all the doors. On a wider one below one would get stuck between step and lid.
        stage.Add(Keepsakes.HatBoxes((Palette.Mint, 9.6f, 6), (Palette.Petal, 9.4f, Lid - RugTop - 6)),
            "hat boxes", new(0, RugTop, -34), turn: 180);
        // Like the ball, beside the doors' signs and not before them.
        stage.Add(Contraptions.Cannon(speed: 64), "way back by air", new(26, 0, 70), turn: 194);       // to the hat boxes, roughly
        stage.Add(Food.Crumbs(14, 3, 6), "crumbs 1", new(-14, RugTop, 100));
        stage.Add(Food.Crumbs(10, 4, 5), "crumbs 2", new(-12, RugTop, 76));
        stage.Add(Food.Crumbs(8, 5, 5), "crumbs 3", new(-13, RugTop, 50));
        stage.Add(Food.HeartBiscuit(), "lost biscuit", new(-10, RugTop, 88), turn: 40);
        stage.Add(Food.StarBiscuit(Palette.Mint), "second lost biscuit", new(-13, RugTop, 62), turn: 10);
        stage.Add(Outdoors.RollerSkate(), "roller skate", new(24, 0, -85), turn: 178);
        stage.Add(Toys.Ball(4.4f), "ball", new(25, 0, -31));
        stage.Add(Toys.Marble(), "marble 1", new(-8, RugTop, -6));
        stage.Add(Toys.Marble(Palette.Tomato), "marble 2", new(-4, RugTop, 4));
        stage.Add(Toys.Marble(Palette.Marigold), "marble 3", new(-11, RugTop, 8));
        stage.Add(Toys.Engine(), "express", new(7, RugTop, 74), turn: 8);
        stage.Add(Toys.Wagon(), "express wagon", new(4.8f, RugTop, 62), turn: 10);
        stage.Add(Decor.Pencil(Palette.Coral), "pencil", new(3, RugTop, 24), turn: 60);
        stage.Add(Decor.Button(Palette.Denim), "button", new(14, RugTop, 78));
        stage.Add(Outdoors.Conker(), "runaway conker", new(-14, RugTop, -52));
        stage.Add(Soft.Knitting(Palette.Raspberry, 3.2f), "yarn the cat forgot", new(-24, 0, 44));
        stage.Add(Post.Letter(Palette.Petal), "letter on its way", new(4, RugTop, -68), turn: 20);
    }
}
