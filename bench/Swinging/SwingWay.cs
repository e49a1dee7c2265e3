/*
 * Lists the crossings that SwingTry plays, two for each of three rooms, there and back. Start and
 * Heading place the spider, Goal is what it steers for, and landing inside Arrival after a swing
 * counts as crossed. NextHold chooses by position alone, so the player gets the next hold by
 * moving on and not by counting shots.
 */
namespace Skeinvale.Bench;

/// <summary>A way through a room on lines: where one starts, what one swings from, and where one wants to be.</summary>
/// <param name="NextHold">The name of what one would shoot at from a place, and where of it.</param>
sealed record SwingWay(string Scene, string Name, Vector3 Start, float Heading, Vector3 Goal, Box Arrival,
    Func<Vector3, (string Name, Vector3 At)> NextHold)
{
    /// <summary>
    /// SwingTable picks ways by comparing these names exactly.
    /// </summary>
    const string Kitchen = "EA_Level_Kitchen", LivingRoom = "EA_Level_LivingRoom", HobbyRoom = "EA_Level_HobbyRoom";

    /// <summary>
    /// The names must match the beginning of an object's name in the scene, or no shot counts as
    /// meant.
    /// </summary>
    static readonly (string, Vector3) leftLamp = ("lamp 1", new(-24, 98, 26)), rightLamp = ("lamp 2", new(22, 93, 26));
    static readonly (string, Vector3) chandelier = ("chandelier", new(-8, 97, -34));
    /// <summary>
    /// Names hold only within their room: "lamp 2" is another lamp in the kitchen.
    /// </summary>
    static readonly (string, Vector3) lampAtBench = ("lamp 4", new(-2, 96, -34)), lampOverVillage = ("lamp 2", new(0, 96, 26));

    /// <summary>
    /// Heading 0 looks towards positive Z. In the first way the lamps serve up to Z 12, the right
    /// one where X is above 2, and beyond that the hutch. Each Arrival must stay above the height
    /// at which SwingTry takes a landing for the floor.
    /// </summary>
    public static readonly SwingWay[] All =
    [
        new(Kitchen, "worktop to dresser", new(38, 50, -81), -10, new(-22, 39, 90), Box.Between(new(-72, 36, 78), new(12, 200, 110)),
            static at => at.Z > 12 ? ("hutch", new(-22, 89, 93)) : at.X > 2 ? rightLamp : leftLamp),
        new(Kitchen, "dresser to worktop", new(-10, 42, 86), 170, new(44, 46, -84), Box.Between(new(-120, 43, -110), new(120, 75, -72)),
            static at => at.Z < 34 ? ("beam", new(40, 121, -62)) : at.X > 2 ? rightLamp : leftLamp),
        new(LivingRoom, "upper floor to couch", new(2, 62, 12.4f), 180, new(20, 46, -98),
            Box.Between(new(-30, 15, -112), new(90, 150, -58)),
            static at => at.Z < -62 ? ("curtain rail", new(20, 143, -116)) : chandelier),
        new(LivingRoom, "couch to upper floor", new(6, 47, -100), 0, new(-4, 49, 34), Box.Between(new(-120, 47, 8), new(120, 150, 118)),
            static at => at.Z > 0 ? ("lamp 4", new(-10, 102, 30)) : chandelier),
        new(HobbyRoom, "bench to painting table", new(2, 38, -66), 0, new(-30, 27, 84), Box.Between(new(-76, 24, 70), new(8, 110, 95)),
            static at => at.Z > 40 ? ("paint shelf", new(-34, 46, 88)) : at.Z > -10 ? lampOverVillage : lampAtBench),
        new(HobbyRoom, "painting table to bench", new(-8, 28, 78), 180, new(0, 37, -76), Box.Between(new(-115, 34, -95), new(72, 120, -60)),
            static at => at.Z < 6 ? lampAtBench : lampOverVillage),
    ];
}
