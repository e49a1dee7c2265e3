namespace Skeinvale;

public sealed partial class KidsRoomScene
{
    /// <summary>Lost buttons. A profile remembers them by their numbers, so new ones go last.</summary>
    static void HideCoins(Stage room) => Coins.Add(room, 0,
        // the free floor, the pen, the bridge
        new(-24, 0.7f, 22), new(10, 0.7f, 14), new(-8, 0.7f, 10), new(-40, 0, 0), new(36, 0, -2), new(28, 0, 43), new(-6, 13, -20),
        new(-11, 0, -20), new(50, 0.8f, 20), new(-62, 0.8f, 20), new(-50, 0, 34),
        // the bed: above, between, below
        new(100, 65.2f, -24), new(91.6f, 65.2f, -68), new(119.6f, 65.2f, -10), new(95, 69, -90.4f), new(109.6f, 71.4f, -82),
        new(105, 23.3f, -7), new(124, 23.3f, -92), new(119.6f, 0, -50), new(101.6f, 0.7f, -84), new(121.6f, 0, -8),
        new(126.6f, 84.5f, -2),
        // the slide
        new(105.6f, 65.6f, -2), new(105.6f, 1.8f, 71), new(105.6f, 0, 30), new(118, 0, 60),
        // the corner of art
        new(106, 19.2f, 98), new(108, 1.6f, 94), new(76, 0, 22), new(88, 0, 24), new(71.5f, 21.3f, 79.1f), new(79, 66.3f, 108.2f),
        new(79, 0, 98),
        // the piano and its wall
        new(50, 104.1f, 108), new(-30, 18.2f, 104), new(-12, 29, 104.8f), new(8, 9.4f, 93.4f), new(-48.5f, 0, 106.4f),
        new(-55, 48.8f, 98), new(-14, 70.4f, 108.4f), new(-38, 66.4f, 108.4f),
        // the tent
        new(-90, 0.7f, 82), new(-124, 0, 104), new(-87, 79, 82),
        // the wall of secrets, and what is behind it
        new(-128.4f, 37, 38), new(-128.4f, 89.8f, 10), new(-140, 0, 60), new(-146, 0, 69), new(-149, 3.4f, 53),
        // the dolls' house
        new(-115.2f, 16.2f, 22), new(-114.2f, 16.2f, -8), new(-114.2f, 32.7f, 9), new(-117, 49.7f, 4), new(-119.2f, 69, -4),
        new(-116, 1.4f, 20),
        // the shelf
        new(-116, 1.5f, -62), new(-112.6f, 1.5f, -40), new(-111.8f, 23.1f, -80), new(-111.9f, 23.1f, -92), new(-112.4f, 44.6f, -84),
        new(-125, 44.6f, -43), new(-118, 66.2f, -73), new(-119, 78.3f, -34),
        // the great bear and his neighbours
        new(-79, 44, -87), new(-92, 0, -105), new(-50, 20.4f, -98), new(-84, 0, -40), new(-92, 24.8f, -14),
        // the launch site
        new(18, 26.2f, -97), new(-35, 26.2f, -92), new(-8, 0, -86), new(-17, 56, -89), new(-6, 14.4f, -61), new(-28, 0, -60),
        // the window
        new(-10, 54.6f, -106), new(27, 54.6f, -106), new(18, 55.4f, -107), new(0, 116.5f, -107.6f),
        // building works
        new(71, 57.6f, -101.8f), new(57, 45, -98.4f), new(55, 2.2f, -101), new(79, 0, -104), new(58.8f, 10.9f, -66), new(35, 18.4f, -50),
        // in the air
        new(-63, 99.6f, 22), new(-17, 99.6f, 48), new(29, 99.6f, 22), new(-2, 64.5f, 38.5f), new(41, 71, 17.8f), new(-45, 66.2f, 59.3f),
        new(-101, 70.8f, 30), new(126, 124.6f, 105), new(-126, 124.6f, -105),
        // where nobody has swept
        new(60, 0, 72), new(92, 0, 60), new(64, 0, -24), new(-84, 0, 10), new(-30, 0, -40), new(11, 3.4f, -59.6f), new(-58, 0, 84));
}
