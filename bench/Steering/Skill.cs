namespace Skeinvale.Bench;

/// <summary>How well somebody plays.</summary>
/// <param name="Reaction">Seconds from seeing to doing.</param>
/// <param name="Aim">Degrees by which the aim strays.</param>
/// <param name="Timing">Seconds by which a press or release is early or late.</param>
/// <param name="Hand">How fast the thumb corrects the aim, per second.</param>
/// <param name="Patience">Seconds of aiming after which one shoots anyway.</param>
sealed record Skill(string Name, float Reaction, float Aim, float Timing, float Hand, float Patience)
{
    public static readonly Skill[] All =
    [
        new("child", 0.5f, 6, 0.25f, 2.5f, 1.2f),
        new("practised", 0.25f, 1.6f, 0.07f, 5.5f, 2.5f),
    ];
}
