namespace Skeinvale;

/// <summary>A turn by itself that starts and stops gently.</summary>
/// <param name="speed">Degrees a second at most.</param>
/// <param name="start">Degrees a second, each second.</param>
struct GentleTurn(float speed, float start)
{
    float rate;

    public void Stop() => rate = 0;

    /// <returns>Degrees for this frame.</returns>
    public float Step(float left)
    {
        float wanted = MathF.CopySign(MathF.Min(speed, MathF.Sqrt(1.6f * start * MathF.Abs(left))), left);
        rate += Math.Clamp(wanted - rate, -start * Time.Delta, start * Time.Delta);
        return rate * Time.Delta;
    }
}
