using System.Globalization;

namespace Skeinvale.Bench;

/// <summary>What became of some tries to cross a room.</summary>
sealed class SwingFigures
{
    public int Tries, Crossed, Shots, Meant, Knocks;
    /// <summary>Of those who got there.</summary>
    public float Seconds;
    /// <summary>Seconds in the air, and how many of them one could not see the spider.</summary>
    public float Aloft, Unseen;

    public const string Head = "                                 crosses     in   shots   meant  knocks  unseen";

    public void Add(SwingFigures other)
    {
        (Tries, Crossed, Shots, Meant, Knocks) = (Tries + other.Tries, Crossed + other.Crossed, Shots + other.Shots, Meant + other.Meant,
            Knocks + other.Knocks);
        (Seconds, Aloft, Unseen) = (Seconds + other.Seconds, Aloft + other.Aloft, Unseen + other.Unseen);
    }

    public string Row(string name) =>
        string.Create(CultureInfo.InvariantCulture, $"{name,-31} {$"{Crossed}/{Tries}",8} {Seconds / MathF.Max(1, Crossed),4:0.0} s "
            + $"{(float)Shots / Tries,7:0.0} "
            + $"{Meant / MathF.Max(1, Shots),7:0%} ")
        + FormattableString.Invariant($"{(float)Knocks / Tries,7:0.0} {Unseen / MathF.Max(0.01f, Aloft),7:0%}");
}
