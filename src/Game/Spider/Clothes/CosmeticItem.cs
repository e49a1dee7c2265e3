namespace Skeinvale;

/// <summary>At the root of everything to wear: what its wearer can change about it, and which of its two shapes is shown.</summary>
public abstract class CosmeticItem : Component
{
    public CosmeticItemEffect[] effects = [];
    /// <summary>The shape for a spider's body and the one for the ball that stands in for it. A thing of one shape has neither.</summary>
    public SceneObject? normal, arachnophobia;

    public abstract int NumberOfColors { get; }
    public int NumberOfEffects => effects.Length;
    public CosmeticItemEffect? GetEffect(int index) => index < effects.Length ? effects[index] : null;
    public float GetDefaultEffect(int index) => GetEffect(index)?.defaultValue ?? 0;
    public void SetEffect(int index, float value) => GetEffect(index)?.SetValue(value);

    /// <summary>Shows the shape for the body it is worn on. Spiders wear everything twice, and are seen as one or the other.</summary>
    public void Fit(bool onBall)
    {
        if (normal != null) normal.IsActive = !onBall;
        if (arachnophobia != null) arachnophobia.IsActive = onBall;
    }
}
