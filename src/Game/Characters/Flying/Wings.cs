namespace Skeinvale;

/// <summary>Beats a pair of wings: fast in a hurry, just enough otherwise.</summary>
public sealed class Wings : Component, IFrame
{
    public Transform left = null!, right = null!;
    public float beatsPerSecond = 9;        // more would only blur
    public float lowest = -18, highest = 58;        // degrees above level

    float beat;

    public void Frame()
    {
        beat += Time.Delta * beatsPerSecond * MathF.Tau;
        float angle = lowest + (highest - lowest) * (0.5f + 0.5f * MathF.Sin(beat));
        left.LocalRotation = Turn.Angles(0, 0, angle);
        right.LocalRotation = Turn.Angles(0, 0, -angle);
    }
}
