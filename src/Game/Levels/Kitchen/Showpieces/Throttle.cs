namespace Skeinvale;

/// <summary>A lever that springs back when nobody holds it, and tells how far it is thrown.</summary>
public sealed class Throttle : Component, IFrame
{
    public HingeJoint lever = null!;

    /// <summary>0 at rest to 1.</summary>
    public readonly Signal<float> OnValueChanged = new();

    const float Least = 0.01f;      // of its way: what trembles is no news

    float told;

    protected override void FirstFrame() => lever.TurnTo(0);

    public void Frame()
    {
        float value = lever.Value();
        if (value < 0.05f) value = 0;       // it leans on its stop
        if (MathF.Abs(value - told) < Least && (value > 0 || told == 0)) return;
        OnValueChanged.Raise(told = value);
    }
}
