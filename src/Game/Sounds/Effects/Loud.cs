namespace Skeinvale;

/// <summary>
/// How loud the ear finds things, in LUFS, in a room whose music has -24. The more often something is heard, the softer it is.
/// </summary>
static class Loud
{
    public const float Reward = -20, Breaking = -22;
    /// <summary>Players find the volume of speech at a half; then it has -23.</summary>
    public const float Talk = -17;
    /// <summary>Strings and keys that somebody plays.</summary>
    public const float Played = -24;
    public const float Emote = -25;
    /// <summary>A thing that wants to be noticed, or is knocked hard.</summary>
    public const float Signal = -28, Knock = -28;
    /// <summary>Whatever a spider does all day.</summary>
    public const float Deed = -30;
    public const float Click = -33, Step = -40, Machine = -40, Air = -46;
}
