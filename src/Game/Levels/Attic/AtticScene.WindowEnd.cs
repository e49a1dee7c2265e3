namespace Skeinvale;

public sealed partial class AtticScene
{
    /// <summary>
    /// Below the round window: a gap with nothing to hang from, a fan that bars the way, and the hatch with the hallway's light in it.
    /// </summary>
    static void BuildWindowEnd(Stage room)
    {
        var stage = room.Part("window end");
        var drawers = stage.Add(Cabinets.Drawers(32, Deck, 36, Palette.Petal, 3), "old drawers", new(42, 0, -96.4f));
        stage.Add(Bedding.Quilt(24, 6, 30, 3), "quilt below the window", new(13, 0, -96));
        stage.Add(RainSpout.Template(), "rain spout", new(46, 38, Window));
        stage.Add(Cookware.Pot(Palette.Denim), "pot for the drops", new(46, Deck, Window + 9));
        stage.AddOn(drawers, Flora.Cactus(Palette.Mint), "patient cactus", x: 11, z: 13);
        stage.AddOn(drawers, Crockery.TeaCup(rim: Palette.Denim), "cup for the drops", x: 10, z: 4, turn: 60);
        var hatch = stage.Add(RoofTimber.Hatch(52, Deck, 36), "hatch", new(-26, 0, -97));
        var fan = stage.Add(PedestalFan.Template(height: 15.5f), "fan", new(-45, Deck, -92), turn: 90);
        // Away from the window, where the drop hangs: nobody looks for that through a tin.
        var box = stage.Add(PedestalFan.ControlBox(), "control box", new(-5.6f, Deck, -83.6f), turn: 160);
        fan.Bars(box, from: new(5, 11, 6), size: new(36, 24, 25));
        var way = PlayerZone.Add(hatch.Object, "way to the hallway", new(0, 6, 0), new(19, 9, 17));
        var door = way.Object.Add<TutorialDone>(static it => it.nextLevelEarlyAccess = LevelList.Hub);
        way.onEntered.Add(door.LoadNextLevel);
        // Who holds on to its wall, high enough to see the tick first, would wait for something to happen.
        PlayerZone.Add(hatch.Object, "mouth", new(0, Deck - 7, 0), new(19, 10, 17)).onEntered.Add(door.LoadSoon);
    }
}
