namespace Skeinvale;

// In water it is slower, and everything sounds and bubbles.
public sealed partial class BodyMovement
{
    public float underwaterDrag = 0.5f, underwaterAngularDrag = 0.5f;
    public float underwaterGravity = 0.2f;      // a jump is a leap out of the water, and who lets go of the ground sinks slowly
    public SoundEmitter? waterSplashSound;

    public readonly Signal<bool> OnUnderwaterChanged = new();

    readonly HashSet<Collider> waters = [];
    bool isUnderwater;

    public bool IsUnderwater => isUnderwater;

    /// <summary>Whether a place is lower than the surface of the water the spider is in.</summary>
    public bool IsInDepthOf(Vector3 place)
    {
        foreach (var water in waters)
            if (water.IsAlive() && place.Y < water.Bounds.Max.Y) return true;
        return false;
    }

    /// <summary>Enters or leaves a body of water. Overlapping ones are kept apart, so leaving one of two stays wet.</summary>
    public void SetIsUnderwater(Collider water, bool entering)
    {
        if (!isPlayer) return;
        if (entering) waters.Add(water);
        else waters.Remove(water);
        DryOff();
    }

    /// <summary>Water that was destroyed tells nobody that it is gone.</summary>
    void DryOff()
    {
        if (waters.Count > 0) waters.RemoveWhere(static it => !it.IsAlive());
        ApplyWater(waters.Count > 0);
    }

    void ApplyWater(bool now)
    {
        if (now == isUnderwater) return;
        isUnderwater = now;
        if (now) waterSplashSound?.Play();
        Weigh(weight);
        rb.AngularDamping = now ? underwaterAngularDrag : defaultAngularDrag;
        OnUnderwaterChanged.Raise(now);
        if (now) underwaterAirBubbleParticles?.Play();
        else underwaterAirBubbleParticles?.Stop();
        MusicController.Instance?.SetUnderwater(this, now);
    }
}
