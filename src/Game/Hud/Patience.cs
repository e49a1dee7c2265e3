namespace Skeinvale;

/// <summary>Counts how long somebody gets no further, and then has them told how to go on. Whoever has just talked is not lost.</summary>
public sealed class Patience : Component, IFrame
{
    public Func<float> seconds = null!;
    public float pause;                                 // seconds more until it tells again
    public Func<bool> counts = static () => true;       // whether somebody looks for the way at all
    public Action tell = null!;

    float lost;         // seconds

    /// <summary>Somebody got on.</summary>
    public void Restart() => lost = 0;

    public void Frame()
    {
        if (Dialogue.IsRunning) lost = MathF.Min(lost, 0);
        else if (counts() && (lost += Time.Delta) >= seconds())
        {
            lost = -pause;
            tell();
        }
    }
}
