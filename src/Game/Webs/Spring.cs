namespace Skeinvale;

/// <summary>A number on a damped spring: how far a flying thread waves aside.</summary>
public sealed class Spring
{
    const float LongestStep = 1 / 60f;   // slower frames are cut into such steps, or a stiff spring would fly apart

    float strength, damper, target, velocity;

    public float Value { get; private set; }

    public void Reset() => velocity = Value = 0;
    public void SetValue(float value) => Value = value;
    public void SetTarget(float value) => target = value;
    public void SetDamper(float value) => damper = value;
    public void SetStrength(float value) => strength = value;
    public void SetVelocity(float value) => velocity = value;

    public void Update(float delta)
    {
        for (; delta > 0; delta -= LongestStep)
        {
            float step = MathF.Min(delta, LongestStep);
            velocity += (strength * (target - Value) - velocity * damper) * step;
            Value += velocity * step;
        }
    }
}
