namespace Skeinvale.Engine;

// What moves on screens.
public sealed partial class Tween
{
    /// <summary>To a <see cref="Area.Position"/>.</summary>
    public static Tween Move(Area what, Vector2 to, float seconds)
    {
        Vector2 from = default;
        return new(what, seconds, () => Vector2.Distance(from = what.Position, to), share => what.Position = Vector2.Lerp(from, to, share));
    }

    public static Tween Fade(Group what, float to, float seconds)
    {
        float from = 0;
        return new(what, seconds, () => MathF.Abs((from = what.Alpha) - to), share => what.Alpha = from + (to - from) * share);
    }

    public static Tween Fill(Image what, float to, float seconds)
    {
        float from = 0;
        return new(what, seconds, () => MathF.Abs((from = what.Fill) - to), share => what.Fill = from + (to - from) * share);
    }
}
