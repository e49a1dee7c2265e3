namespace Skeinvale.Engine;

/// <summary>How a motion gathers and loses speed. In starts gently, Out ends gently, Back swings past its goal.</summary>
public enum Ease { Linear, InSine, OutSine, InOutSine, InQuad, OutQuad, InOutQuad, InQuint, OutQuint, OutCubic, InBack, OutBack }

public static class Eases
{
    /// <summary>Swings a tenth of the way past.</summary>
    const float Overshoot = 1.70158f;

    /// <summary>From 0 at 0 to 1 at 1.</summary>
    public static float At(this Ease ease, float t) => ease switch
    {
        Ease.InSine => 1 - MathF.Cos(t * MathF.PI / 2),
        Ease.OutSine => MathF.Sin(t * MathF.PI / 2),
        Ease.InOutSine => (1 - MathF.Cos(t * MathF.PI)) / 2,
        Ease.InQuad => t * t,
        Ease.OutQuad => 1 - (1 - t) * (1 - t),
        Ease.InOutQuad => t < 0.5f ? 2 * t * t : 1 - 2 * (1 - t) * (1 - t),
        Ease.InQuint => t * t * t * t * t,
        Ease.OutQuint => 1 - Ease.InQuint.At(1 - t),
        Ease.OutCubic => 1 - (1 - t) * (1 - t) * (1 - t),
        Ease.InBack => t * t * ((Overshoot + 1) * t - Overshoot),
        Ease.OutBack => 1 - Ease.InBack.At(1 - t),
        _ => t,
    };
}
