namespace Skeinvale.Bench;

/// <summary>A way through the kitchen on lines: where one starts, what one swings from, and where one wants to be.</summary>
/// <param name="NextHold">The name of what one would shoot at from a place, and where of it.</param>
sealed record SwingWay(string Name, Vector3 Start, float Heading, Vector3 Goal, Box Arrival, Func<Vector3, (string Name, Vector3 At)> NextHold)
{
    static readonly (string, Vector3) leftLamp = ("lamp 1", new(-24, 98, 26)), rightLamp = ("lamp 2", new(22, 93, 26));

    public static readonly SwingWay[] All =
    [
        new("worktop to dresser", new(38, 50, -81), -10, new(-22, 39, 90), Box.Between(new(-72, 36, 78), new(12, 200, 110)),
            static at => at.Z > 12 ? ("hutch", new(-22, 89, 93)) : at.X > 2 ? rightLamp : leftLamp),
        new("dresser to worktop", new(-10, 42, 86), 170, new(44, 46, -84), Box.Between(new(-120, 43, -110), new(120, 75, -72)),
            static at => at.Z < 34 ? ("beam", new(40, 121, -62)) : at.X > 2 ? rightLamp : leftLamp),
    ];
}
