namespace Skeinvale;

/// <summary>A part of the computer with something alive in it: it wiggles where one should pull.</summary>
public sealed class PCPart : Component, IPhysicsStep
{
    public Transform wiggleTransform = null!;
    public RoomSign sign = null!;
    public float wiggleAmplitude = 0.5f;        // units: seen from the street
    public float wiggleFrequency = 5;           // hertz

    public readonly Signal onStartWiggleEvent = new(), onStopWiggleEvent = new();

    public bool IsWiggling { get; private set; }

    /// <summary>To pull here: in the dark of the case a wiggle alone is hardly seen.</summary>
    public void Invite(bool shows) => sign.Show(shows);

    public void StartWiggle()
    {
        if (IsWiggling) return;
        IsWiggling = true;
        onStartWiggleEvent.Raise();
    }

    public void StopWiggle()
    {
        if (!IsWiggling) return;
        IsWiggling = false;
        wiggleTransform.LocalPosition = default;
        onStopWiggleEvent.Raise();
    }

    public void PhysicsStep()
    {
        if (!IsWiggling) return;
        // Sideways, too: whoever stands right before the part sees nothing of what comes towards them.
        float sway = wiggleAmplitude * MathF.Sin(wiggleFrequency * MathF.Tau * Time.Now);
        wiggleTransform.LocalPosition = new(sway, 0, sway);
    }
}
