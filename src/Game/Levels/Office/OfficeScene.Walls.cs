namespace Skeinvale;

public sealed partial class OfficeScene
{
    /// <summary>How one gets up to the town on the ceiling, and who could not wait and has settled halfway.</summary>
    static void FurnishWalls(Stage room)
    {
        BuildClimbingWall(room.Part("climbing wall", new(Right, 72, -76), new Vector3(0, 0, -90)));
        PitchBaseCamp(room.Part("base camp", new(-108, 0, -70)));
        PlantSlope(room.Part("wood", new(-101, 78, Window), new Vector3(90, 0, 0)));
        BuildVillage(room.Part("village", new(72, 104, Window), new Vector3(90, 0, 0)));
        HangBalconies(room.Part("balconies", new(Left, 0, -65), RoomShell.OnLeftWall));
        OpenStand(room.Part("stand", new(Left, 92, 76), RoomShell.OnLeftWall));

        SettleAbove(room.Part("above the door", new(40, 111, Back), new Vector3(-90, 0, 0)));
        ClimbBehind(room.Part("behind the shelf", new(Right, 80, 80), new Vector3(0, 0, -90)));
        var back = room.Part("over the door", new(0, 0, Back), RoomShell.OnBackWall);
        back.Add(Lamps.Bunting(new(8, 110, 1.6f), new(102, 108, 1.6f), 6, isStrong: true), "bunting");
        back.Add(Decor.Picture(13, 10, Decor.Motif.Leaves, Palette.Birch), "leaves in winter", new(-100, 100, 0));
        back.Add(Decor.Picture(16, 12, Decor.Motif.Sunset, Palette.Honey), "same holiday", new(98, 84, 0));
    }

    /// <summary>Whoever lives here hears first who comes home.</summary>
    static void SettleAbove(Stage wall)
    {
        wall.Add(NightTown.House(Palette.Sage, Palette.Tomato), "porter's lodge", new(-2, 0, 0), turn: 180);
        wall.Add(NightTown.StreetLamp(), "lamp 1", new(8, 0, -1));
        wall.Add(NightTown.Tree(), "tree 1", new(-14, 0, 0));
        wall.Add(NightTown.Tree(Palette.Sage), "tree 2", new(-20, 0, 2));
        wall.Add(NightTown.House(Palette.Apricot, Palette.Lagoon), "corner house", new(66, 0, 1), turn: 160);
        wall.Add(NightTown.StreetLamp(), "lamp 2", new(56, 0, 2));
    }

    /// <summary>Its x leads down.</summary>
    static void ClimbBehind(Stage wall)
    {
        wall.Add(NightTown.Trail(new(76, 0, 1), new(50, 0, 3), new(20, 0, -1), new(-14, 0, 1)), "back stairs");
        wall.Add(NightTown.House(Palette.Mint, Palette.Coral), "house", new(3, 0, 4), turn: 90);
        wall.Add(NightTown.StreetLamp(), "lamp", new(-10, 0, -4));
    }

    /// <summary>A door with six doors: whoever moves house here takes the neighbours along.</summary>
    static void FillFlats(SceneObject wall)
    {
        var leaf = wall.GetBelow<DoorSounds>(inactive: true)!.Object;
        uint[] colors = [Palette.Tomato, Palette.Marigold, Palette.Mint, Palette.Coral, Palette.Petal, Palette.Lagoon];
        for (int i = 0; i < colors.Length; i++)
            leaf.Add(WallThings.MouseDoor(colors[i]), $"flat {i + 1}", new Vector3(i % 2 == 0 ? 12 : 31, 30 + i * 11, 0.2f));
        leaf.Add(NightTown.Trail(new(24, 0, -8), new(16, 0, -27), new(27, 0, -38), new(16, 0, -49), new(27, 0, -60), new(16, 0, -71), new(24, 0, -94)),
            "stairs", new(0, 0, 0.4f), new Vector3(90, 0, 0));
    }

    /// <summary>Its x leads down. The hut in the middle is for those who have looked there.</summary>
    static void BuildClimbingWall(Stage wall)
    {
        uint[] colors = [Palette.Tomato, Palette.Marigold, Palette.Leaf, Palette.Lagoon, Palette.Iris];
        for (int i = 0; i < 16; i++)
        {
            Vector3 at = new(42 - i * 5.4f, 0, i * 31 % 24 - 10);
            if (i is not (7 or 8)) wall.Add(Stationery.Eraser(colors[i % 5]), $"hold {i + 1}", at, turn: i * 50).Fasten();
        }
        wall.Add(Toybox.Brick(Palette.Marigold, 2), "first step", new(50, 0, 4), turn: 20).Fasten();
        wall.Add(Toybox.Brick(Palette.Lagoon, 2), "place to rest", new(-22, 0, -11), turn: 70).Fasten();
        wall.Add(NightTown.House(Palette.Tomato, Palette.Cream), "hut", new(-1, 0, 5), turn: 90);
        wall.Add(NightTown.StreetLamp(), "lamp", new(5, 0, -3));
        wall.Add(NightTown.Signpost(), "summit", new(-42, 0, -3), turn: 90);
        wall.Add(NightTown.Trail(new(62, 0, 12), new(30, 0, 17), new(0, 0, 15), new(-20, 0, 18), new(-46, 0, 12)), "easy way");
    }

    static void PitchBaseCamp(Stage camp)
    {
        camp.Add(NightTown.House(Palette.Marigold, Palette.Iris), "house", new(0, 0, 0), turn: 60);
        camp.Add(NightTown.Signpost(), "sign", new(1, 0, 9), turn: 60);
        camp.Add(NightTown.StreetLamp(), "lamp", new(3, 0, -8));
    }

    /// <summary>Its z leads down. It ends below the old web, which can be swept only where one sees it.</summary>
    static void PlantSlope(Stage wood)
    {
        Vector2[] trees = [new(-8, -12), new(1, -14), new(7, -7), new(-5, -3), new(5, 3), new(-9, 8), new(1, 14), new(7, 21), new(-6, 25)];
        for (int i = 0; i < trees.Length; i++)
            wood.Add(NightTown.Tree(i % 3 == 1 ? Palette.Sage : Palette.Leaf), $"tree {i + 1}", new(trees[i].X, 0, trees[i].Y), turn: i * 50);
        for (int i = 0; i < 4; i++)
            wood.Add(Fruit.Mushroom(i % 2 == 0 ? Palette.Tomato : Palette.Chestnut), $"mushroom {i + 1}", new(i * 5 % 8 - 2, 0, i * 11 - 14)).Fasten();
        wood.Add(NightTown.StreetLamp(0x8fe0d4), "glow-worm", new(-2, 0, 1));
    }

    static void BuildVillage(Stage village)
    {
        (float X, float Z, uint Color, uint Roof)[] houses =
        [
            (-30, -3, Palette.Coral, Palette.Denim), (-8, 3, Palette.Mustard, Palette.Raspberry), (11, -4, Palette.Mint, Palette.Tomato),
            (27, 19, Palette.Petal, Palette.Lagoon), (26, 42, Palette.Lagoon, Palette.Cream), (-75, -2, Palette.Apricot, Palette.Sage),
            (-110, -2, Palette.Petal, Palette.Denim)
        ];
        for (int i = 0; i < houses.Length; i++)
            village.Add(NightTown.House(houses[i].Color, houses[i].Roof), $"house {i + 1}", new(houses[i].X, 0, houses[i].Z), turn: i * 37 % 60 - 30);
        Vector2[] lamps = [new(-19, 1), new(4, -3), new(15, 10), new(31, 30), new(-58, -2), new(-84, -2), new(-122, -2)];
        for (int i = 0; i < lamps.Length; i++) village.Add(NightTown.StreetLamp(), $"lamp {i + 1}", new(lamps[i].X, 0, lamps[i].Y));
        village.Add(NightTown.Trail(new(-34, 0, 6), new(-10, 0, 9), new(9, 0, 5), new(20, 0, 18), new(19, 0, 46), new(32, 0, 86)), "street");
    }

    static void HangBalconies(Stage wall)
    {
        var lower = wall.Add(Shelves.Board(26, 9), "lower balcony", new(0, 62, 0));
        wall.AddOn(lower, Flora.Herb(Palette.Coral), "basil", x: -9, z: 4.4f).Fasten();
        wall.AddOn(lower, Flora.Herb(Palette.Mustard, seed: 4), "thyme", x: -3, z: 4.4f).Fasten();
        wall.AddOn(lower, Flora.Cactus(Palette.Lagoon), "cactus that waits for rain", x: 7, z: 4.4f).Fasten();
        var upper = wall.Add(Shelves.Board(26, 9), "upper balcony", new(0, 92, 0));
        wall.AddOn(upper, Books.Pile(), "books for tall people", x: -4, z: 4.4f);
        wall.AddOn(upper, Tubs.RubberDuck(Palette.Lagoon), "duck that never listens", x: 9, z: 4.4f, turn: 180).Fasten();
    }

    /// <summary>From here one sees best who hits the targets.</summary>
    static void OpenStand(Stage wall)
    {
        var stand = wall.Add(Shelves.Board(20, 9), "stand");
        for (int i = 0; i < 4; i++) wall.AddOn(stand, Decor.Thimble(), $"seat {i + 1}", x: i * 4 - 8, z: 6).Fasten();
        wall.AddOn(stand, Ingredients.Popcorn(1), "popcorn", x: 7.4f, z: 6).Fasten();
        wall.AddOn(stand, Outerwear.WoolHat(), "fan's hat", x: 1, z: 0).Fasten();
    }
}
