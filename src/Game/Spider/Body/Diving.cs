namespace Skeinvale;

/// <summary>In water a spider is slower and lighter, and everything sounds and bubbles.</summary>
public sealed class Diving(BodyMovement spider)
{
    public float underwaterDrag = 0.5f, underwaterAngularDrag = 0.5f;
    public SoundEmitter? waterSplashSound;
    public Particles? underwaterAirBubbleParticles;

    readonly HashSet<Collider> waters = [];

    public bool IsUnderwater { get; private set; }

    /// <summary>Whether a place is lower than the surface of the water the spider is in.</summary>
    public bool IsInDepthOf(Vector3 place) => WaterOver(place) != null;

    /// <summary>The same water, where it reaches higher than that place.</summary>
    public Collider? WaterOver(Vector3 place)
    {
        foreach (var water in waters)
            if (water.IsAlive() && place.Y < water.Bounds.Max.Y) return water;
        return null;
    }

    /// <summary>Whether a thing holds the water the spider is in.</summary>
    public bool IsIn(Transform tank)
    {
        foreach (var water in waters)
            if (water.IsAlive() && water.Transform.Parent == tank) return true;
        return false;
    }

    /// <summary>Overlapping waters are kept apart, so leaving one of two stays wet.</summary>
    internal void Meet(Collider water, bool entering)
    {
        if (entering) waters.Add(water);
        else waters.Remove(water);
        DryOff();
    }

    /// <summary>Water that was destroyed tells nobody that it is gone.</summary>
    internal void DryOff()
    {
        if (waters.Count > 0) waters.RemoveWhere(static it => !it.IsAlive());
        bool now = waters.Count > 0;
        if (now == IsUnderwater) return;
        IsUnderwater = now;
        if (now) waterSplashSound?.Play();
        spider.PotionPowers.Weigh();
        spider.Rb.AngularDamping = now ? underwaterAngularDrag : spider.DefaultAngularDrag;
        spider.OnUnderwaterChanged.Raise(now);
        if (now) underwaterAirBubbleParticles?.Play();
        else underwaterAirBubbleParticles?.Stop();
        MusicController.Instance?.SetUnderwater(spider, now);
    }
}
