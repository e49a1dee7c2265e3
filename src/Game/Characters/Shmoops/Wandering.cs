namespace Skeinvale;

/// <summary>Turns now this way and now that, as whoever runs or swims about without a plan.</summary>
public sealed class Wandering
{
    public float minRotationSpeed = 20, maxRotationSpeed = 90;      // degrees per second
    public bool randomizeRotationDirection = true;
    public float smoothing = 1;             // per second, of what is missing
    public float changeInterval = 3;        // seconds until it wants to turn another way

    float current, target, timer;

    /// <returns>Degrees per second, about what it calls up.</returns>
    public float Turn(float step)
    {
        if ((timer -= step) <= 0)
        {
            timer = changeInterval;
            target = Chance.Range(minRotationSpeed, maxRotationSpeed) * (randomizeRotationDirection && Chance.Range(0, 1f) < 0.5f ? -1 : 1);
        }
        return current = Utils.ExponentialDecay(current, target, smoothing, step);
    }
}
