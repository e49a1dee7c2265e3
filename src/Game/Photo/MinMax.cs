namespace Skeinvale;

/// <summary>What a slider does from one end to the other.</summary>
public readonly record struct MinMax(float min, float max)
{
    public float Of(Slider slider) => min + slider.Share * (max - min);
}
