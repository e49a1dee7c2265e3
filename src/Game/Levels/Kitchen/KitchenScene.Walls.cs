namespace Skeinvale;

public sealed partial class KitchenScene
{
    /// <summary>What hangs over the worktops: cupboards, boards, a rail, herbs on the sill.</summary>
    static void FurnishWindowWall(Stage room)
    {
        var wall = room.Part("window wall things", new(0, 0, Window));
        // A row of herbs in the sun. They are the nearest to the tap, so they are the first that anybody waters.
        const float sill = WindowMiddle - WindowHeight / 2 + 0.35f, herbHigh = 7;
        wall.Add(Flora.Herb(), "basil", new(26.2f, sill, 3.8f)).MakeThirsty(herbHigh, standsOnFloor: false);
        wall.Add(Flora.Herb(Palette.Coral, 0x8dbb62, 2), "mint", new(20, sill, 3.6f), turn: 70)
            .MakeThirsty(herbHigh, standsOnFloor: false);
        wall.Add(Flora.Herb(Palette.Mint, 0x6fa545, 3), "thyme", new(13.5f, sill, 3.9f), turn: 140)
            .MakeThirsty(herbHigh, standsOnFloor: false);
        wall.Add(Crockery.Vase(Palette.Petal), "tulips", new(-2, sill, 3.8f));
        wall.Add(Decor.Thimble(), "thimble", new(3.5f, sill, 4.5f));
        wall.Add(ThirstyCactus, "thirsty cactus", new(-10, sill, 3.8f), turn: 30);
        // On the highest board over the baking corner: on the sill it would pass for the thirsty one.
        wall.Add(Flora.Cactus(Palette.Mint), "cactus", new(122.2f, 101, 83.5f), turn: 30);
        wall.Add(Flora.PottedPlant(Palette.Mustard, 8, 0.62f), "fern", new(-18, sill, 3.6f)).MakeThirsty(herbHigh, standsOnFloor: false);

        const float rod = 111;
        wall.Add(WallThings.Rail(76, 0), "curtain rod", new(WindowAt, rod, 0));
        wall.Add(Soft.Curtain(12, rod - sill - 0.4f), "left curtain", new(WindowAt + 33, rod, 2.6f));
        wall.Add(Soft.Curtain(12, rod - sill - 0.4f), "right curtain", new(WindowAt - 33, rod, 2.6f));

        FillGlassCupboard(wall);

        // Within the cook's reach.
        var rail = wall.Add(WallThings.Rail(), "rail", new(80, 74, 0)).Object;
        WallThings.Hang(rail, Cutlery.Ladle(), "ladle", WallThings.Hook(0), new(0, 1.2f, -6.6f), new(90, 0, 0));
        WallThings.Hang(rail, Cutlery.Whisk(Palette.Mustard), "whisk", WallThings.Hook(1), new(0, 1, -6.6f), new(90, 0, 0));
        WallThings.Hang(rail, Cutlery.WoodenSpoon(), "wooden spoon", WallThings.Hook(2), new(0, 0.5f, -7.2f), new(90, 0, 0));
        WallThings.Hang(rail, Soft.OvenGlove(), "oven glove", WallThings.Hook(4), new(0, 0.8f, -5), new(90, 0, 0));
    }

    static void FillGlassCupboard(Stage wall)
    {
        var at = new Vector3(83, 90, 0);
        wall.Add(Racks.GlassCupboard(), "left cupboard", at);
        var inside = wall.Part("left cupboard things", at);
        const float first = 1.2f, second = 12.13f, third = 23.07f;
        // Plates below, cups above them, glasses on top.
        for (int pile = 0; pile < 2; pile++)
            for (int i = 0; i < 3; i++)
                inside.Add(Crockery.Plate(5, rim: pile == 0 ? Palette.Denim : Palette.Coral),
                    $"plate {pile * 3 + i + 1}",
                    new(-13 + pile * 11.5f, first + i * 0.9f, 6.8f));
        inside.Add(Crockery.Bowl(), "bowl", new(10, first, 6.5f));
        uint[] mugs = [Palette.Coral, Palette.Mustard, Palette.Denim, Palette.Mint];
        for (int i = 0; i < mugs.Length; i++)
            inside.Add(Crockery.Mug(mugs[i], isFull: false), $"mug {i + 1}", new(-14 + i * 8.6f, second, 6), turn: 55);
        for (int i = 0; i < 4; i++) inside.Add(Crockery.Tumbler(), $"glass {i + 1}", new(-14 + i * 5.4f, third, 6 + i % 2));
        inside.Add(Crockery.Jug(), "jug", new(11, third, 6.5f), turn: 40);
    }

    /// <summary>Pans on an iron ring, high over the floor.</summary>
    static void HangPans(Stage room)
    {
        var ring = room.Add(Racks.PanRing(hang: 20), "pan ring", new(-8, Beams, PansAt)).Object;
        // For those who walk.
        room.Add(
            Cables.Run(Palette.Tomato, 0.6f, new(-19, 111, Window + 2.6f), new(-12, 106, Window + 15), new(-8, Beams - 20, PansAt - 15.5f)),
            "cord from the curtain to the pans");
        uint[] colors = [Palette.Iron, Palette.Tomato, Palette.Denim];
        for (int i = 0; i < colors.Length; i++)
            WallThings.Hang(ring, Cookware.Pan(colors[i], 6.5f - i), $"pan {i + 1}", Racks.Hook(i * 2 + 1, hang: 20),
                new(14 - i, 2.8f, 0), new(0, i * 70, 81.5f));
        WallThings.Hang(ring, Cutlery.Ladle(Palette.Brass), "ladle", Racks.Hook(2, hang: 20), new(0, 1.2f, -6.6f), new(90, 0, 0));
        // To be seen from below: somebody is up there.
        WallThings.Hang(ring, Linen.Sock(Palette.Mustard, Palette.Lagoon), "Comma's sock", Racks.Hook(7, hang: 20),
            new(1.44f, 0.7f, 3.6f), new(-90, 180, 0));
        ring.Add(Vegetables.GarlicBraid(), "garlic", Racks.Hook(4, hang: 20));
        ring.Add(Vegetables.DryingHerbs(), "lavender", Racks.Hook(6, hang: 20));
        ring.Add(Vegetables.DryingHerbs(Palette.Petal), "roses", Racks.Hook(0, hang: 20));
    }
}
