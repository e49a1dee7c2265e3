namespace Skeinvale;

public sealed partial class OfficeScene
{
    /// <summary>Lost buttons. A profile remembers them by their numbers, so new ones go last.</summary>
    static void HideCoins(Stage room) => Coins.Add(room, 0,
        // main street, from end to end
        new(44, 37, -49), new(-30, 37, -49), new(-60, 37, -47), new(-76, 37, -47), new(76.4f, 37, -47),
        // in and on its houses
        new(36, 37, -86.4f), new(-42, 52.3f, -70), new(-42, 39.7f, -69), new(60, 63.1f, -80), new(74, 39, -78), new(36, 61.9f, -79),
        new(66, 49.2f, -58), new(54.6f, 37, -66), new(-62, 41.1f, -79), new(-67, 63.1f, -80), new(-69, 38.1f, -54), new(-14, 60.6f, -72.3f),
        new(7, 63.8f, -69.3f), new(16.6f, 47.1f, -75),
        // the sill
        new(11, 51, -86), new(-57, 51, -86), new(-32, 51, -86),
        // drawers, and the den below
        new(60, 13.1f, -68), new(-62, 24.2f, -66), new(-20, 0.7f, -66), new(36, 0, -85), new(30, 0, -74),
        // the near shelf, the safe in it, and on top
        new(-102.6f, 1.5f, -25.5f), new(-104, 25.3f, -13), new(-104, 33.2f, -11), new(-97.4f, 23.7f, -36), new(-96.8f, 45.8f, -14),
        new(-96.8f, 68, -40), new(-104, 15.5f, -11), new(-96.8f, 45.8f, -31), new(-105, 100.2f, -36), new(-99, 90, -26),
        // both sides of the gate
        new(-105, 90.1f, 3.2f), new(-105, 90.1f, 15.2f),
        // the far shelf
        new(-99, 90, 48), new(-108.4f, 90, 19.4f), new(-96.6f, 1.5f, 30), new(-110.8f, 23.7f, 54), new(-97, 45.8f, 50), new(-103, 68, 43),
        new(-105, 97.2f, 38), new(-100, 10.2f, 57),
        // halfway along the cable
        new(-46, 74.6f, -80),
        // the filing cabinet
        new(110, 62.1f, 57.4f), new(100, 17.3f, 70), new(98, 47.7f, 68), new(96, 61.7f, 87.4f),
        // where the darts go
        new(78.2f, 53.9f, -16), new(101.3f, 38.5f, -16), new(109, 46.2f, -16), new(95, 61.6f, -17), new(95, 1.3f, -14),
        new(88, 15.7f, -14), new(95, 0, -30), new(98, 42.1f, -74), new(110, 0, -58),
        // the left wall
        new(107, 52.2f, 36), new(98.4f, 20.1f, 36), new(113.6f, 89.1f, 20), new(113.6f, 110.4f, 20), new(113.6f, 86.7f, -30),
        new(110, 0, 47),
        // the back wall, the ledge, the sideboard and what hums beside it
        new(40, 104.1f, 88), new(1, 76.1f, 88.4f), new(6, 54.1f, 86), new(-59, 54.1f, 86), new(-15, 51, 75.4f), new(-53.6f, 30.1f, 76),
        new(-40, 1.3f, 80), new(-24, 15.7f, 79), new(-99, 29.3f, 80), new(-99, 58.1f, 79), new(-50, 85.1f, 88.4f), new(-28, 87.6f, 88.4f),
        // the floor
        new(-16, 1.4f, 24), new(30, 1.4f, 4), new(34, 25.9f, -27), new(-87.4f, 15.2f, 44.4f), new(-68.4f, 29.2f, 72.4f), new(-96, 0, -80),
        new(-91, 20.4f, -69), new(-41, 0, -42), new(90.6f, 13.9f, -50.6f), new(-108, 0, 9), new(60, 0, 44), new(12, 0, 60),
        new(-30, 0, 58), new(-58, 0, -30),
        // the lamps, and corners where only webs have been
        new(-63, 91.6f, 12), new(-19, 91.6f, 28), new(25, 91.6f, 12), new(110, 115.4f, -85), new(-110, 115.4f, 84),
        new(-20, 103.4f, -87.6f), new(69, 91.6f, 28));
}
