using System.Globalization;

namespace Skeinvale;

/// <summary>Small sums that many features share.</summary>
public static class Utils
{
    /// <summary>Moves a towards b by the same share in the same time, whatever the frame rate. The rate counts per second.</summary>
    public static float ExponentialDecay(float a, float b, float rate, float seconds) => (a - b) * MathF.Exp(-rate * seconds) + b;

    public static Vector3 ExponentialDecay(Vector3 a, Vector3 b, float rate, float seconds) => (a - b) * MathF.Exp(-rate * seconds) + b;

    public static Quaternion ExponentialDecay(Quaternion a, Quaternion b, float rate, float seconds) =>
        Quaternion.Slerp(a, b, 1 - MathF.Exp(-rate * seconds));

    /// <summary>A race clock: minutes only when there are any, then seconds with this many digits behind the point.</summary>
    public static string FormatTime(float seconds, int digits)
    {
        // Rounded to whole milliseconds first, so that 59.9996 never reads as 60 seconds; the digits are then cut.
        long total = (long)Math.Round(seconds * 1000.0, MidpointRounding.AwayFromZero);
        long minutes = total / 60_000 % 60, whole = total / 1000 % 60, milliseconds = total % 1000;
        var text = minutes > 0
            ? string.Create(CultureInfo.InvariantCulture, $"{minutes}:{whole:00}")
            : whole.ToString(CultureInfo.InvariantCulture);
        return digits == 0
            ? text
            : $"{text}.{milliseconds.ToString("000", CultureInfo.InvariantCulture)[..(digits is 1 or 2 ? digits : 3)]}";
    }

    /// <summary>What nobody named is kept as "Kitchen_0": for players that is number 1. Null for names that somebody gave.</summary>
    public static int? RunningNumber(string name, string stem) =>
        name.StartsWith(stem + "_", StringComparison.Ordinal)
        && int.TryParse(name.AsSpan(stem.Length + 1), NumberStyles.None, CultureInfo.InvariantCulture, out int number)
            ? number + 1
            : null;

    /// <summary>Degrees; the aspect is width over height.</summary>
    public static float ConvertVerticalToHorizontalFOV(float vertical, float aspect) => Widen(vertical, aspect);

    public static float ConvertHorizontalToVerticalFOV(float horizontal, float aspect) => Widen(horizontal, 1 / aspect);

    static float Widen(float degrees, float times) =>
        float.RadiansToDegrees(2 * MathF.Atan(MathF.Tan(float.DegreesToRadians(degrees) / 2) * times));

    /// <summary>Anywhere in a cube from -1 to 1.</summary>
    public static Vector3 RandomVector3() => new(Chance.Range(-1, 1), Chance.Range(-1, 1), Chance.Range(-1, 1));

    /// <summary>Those of this name at or below, from the top down, also where they are switched off.</summary>
    public static List<SceneObject> FindChildrenByName(this SceneObject parent, string name) =>
        parent.GetAllBelow<Transform>(inactive: true).FindAll(it => it.Object.Name == name).ConvertAll(static it => it.Object);

    /// <summary>Any one of a list that is not empty.</summary>
    public static T RandomValue<T>(this IReadOnlyList<T> list) => list[Chance.Index(list.Count)];
}
