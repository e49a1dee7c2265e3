using System.Globalization;

namespace Skeinvale.Bench;

/// <summary>How a player finds the view on one way or on several.</summary>
sealed class CameraFigures
{
    /// <summary>
    /// Degrees a second by which the view turns while the hand does not, and degrees between the stick and the way on the surface as it is
    /// seen.
    /// </summary>
    public readonly List<float> Turns = [], Errors = [];
    public int Ways, Arrived, Frames, Large, Askew, Looks, Dotted, Covered;
    /// <summary>Seconds.</summary>
    public float LongestHidden;

    public const string Head = "                                arrives  view °/s  agrees  median  large  askew  hidden  dotted covered";

    public void Add(CameraFigures other)
    {
        Turns.AddRange(other.Turns);
        Errors.AddRange(other.Errors);
        (Ways, Arrived, Frames, Large) = (Ways + other.Ways, Arrived + other.Arrived, Frames + other.Frames, Large + other.Large);
        Askew += other.Askew;
        (Looks, Dotted, Covered) = (Looks + other.Looks, Dotted + other.Dotted, Covered + other.Covered);
        LongestHidden = MathF.Max(LongestHidden, other.LongestHidden);
    }

    public string Row(string name)
    {
        Errors.Sort();
        float agrees = Errors.Count(static it => it <= 20) / MathF.Max(1, Errors.Count);
        return string.Create(CultureInfo.InvariantCulture, $"{name,-30} {$"{Arrived}/{Ways}",8} {Turns.DefaultIfEmpty().Max(),9:0} ")
            + string.Create(CultureInfo.InvariantCulture, $"{agrees,7:0%} {Errors.ElementAtOrDefault(Errors.Count / 2),6:0}° ")
            + Share(Large, Frames) + Share(Askew, Frames)
            + string.Create(CultureInfo.InvariantCulture, $"{LongestHidden,6:0.0} s ")
            + Share(Dotted, Looks) + " " + Share(Covered, Looks);

        static string Share(int some, int all) => string.Create(CultureInfo.InvariantCulture, $"{some / MathF.Max(1, all),7:0.0%}");
    }
}
