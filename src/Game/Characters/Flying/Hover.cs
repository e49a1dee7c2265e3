namespace Skeinvale;

/// <summary>Bobs up and down in the air.</summary>
public sealed class Hover : Component, IFrame
{
    public float hoveringAmplitude = 1;     // units from top to bottom
    public float hoverDuration = 0.5f;      // seconds for one way

    float middle, time;

    protected override void Created()
    {
        middle = Transform.LocalPosition.Y;
        time = Chance.Range(0, 2 * hoverDuration);      // a swarm does not bob in step
    }

    public void Frame()
    {
        time += Time.Delta;
        Transform.LocalPosition = Transform.LocalPosition with
        {
            Y = middle - hoveringAmplitude / 2 * MathF.Cos(time / hoverDuration * MathF.PI)
        };
    }
}
