namespace Skeinvale;

public sealed partial class KitchenScene
{
    /// <summary>
    /// Lost buttons: a few on the way of the timid, most where one has to wonder what is behind. A profile remembers them
    /// by their numbers, so new ones go last.
    /// </summary>
    static void HideCoins(Stage room) => Coins.Add(room, 0,
        // the breakfast worktop
        new(56, Worktop, -79), new(38, Worktop, -77.5f), new(51, Worktop, -102.6f), new(52, 54.8f, -97.5f), new(27.5f, Worktop, -102),
        new(62, Worktop, -103.4f), new(83, Worktop, -102.6f),
        // the corner behind the tins
        new(116.5f, Worktop, -96.5f), new(122.4f, Worktop, -102.4f), new(117.4f, 56.5f, -89.9f), new(123.3f, 61, -101.6f),
        new(102, 53, -79.4f),
        // where somebody bakes
        new(107.5f, 46.5f, -52), new(122.4f, Worktop, -57.5f), new(118, 54.6f, -66), new(122.2f, Worktop, -30), new(118.5f, 58.2f, -30),
        new(98.2f, Worktop, -13.5f), new(119, 59, -13), new(104, 46.5f, -33), new(95.8f, Worktop, -66),
        // the boards above
        new(120.5f, 80, -14.6f), new(120.3f, 102, -40), new(117.8f, 101, -21),
        // up the steps
        new(108, 9, 14.2f), new(108, 27, 2.2f),
        // the dresser, and inside it
        new(109, 34, 57), new(122.5f, 35.4f, 48.6f), new(122.6f, 52.3f, 55.4f), new(122, 69.1f, 78), new(122.6f, 86, 59),
        new(115, 1.2f, 52), new(115, 17.6f, 68),
        // the sink and the sill
        new(19, 33, -89), new(6, 61.9f, -96.5f), new(-16.5f, Worktop, -103), new(8.4f, 66.4f, -101), new(-25, 66.4f, -100),
        new(36, 66.4f, -99.5f), new(6, 111.6f, -102.4f),
        // the glass cupboard and the rail
        new(100.6f, 113.1f, -98), new(83, 124.2f, -98), new(68, 124.2f, -97), new(90, 74.6f, -102.4f),
        // the stove
        new(-54, 56.8f, -97), new(-72.5f, 46, -103), new(-63, 14.6f, -90),
        // the nook by the fridge
        new(-111, 47.4f, -95.5f), new(-102.7f, 61, -96), new(-85.4f, 79, -100.2f), new(-121.6f, 100, -100.2f), new(-94.8f, Worktop, -93),
        new(-94, 1.4f, -101.5f), new(-120, 22, -101),
        // the iron ring
        new(8, 104.8f, -62), new(-8, 104.8f, -62),
        // below the worktops, where nobody sweeps
        new(112, 0, -92), new(119, 0, -100), new(6, 1.3f, -92),
        // on a picture
        new(123.9f, 95.1f, 5));
}
