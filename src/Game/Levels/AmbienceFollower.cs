namespace Skeinvale;

/// <summary>Lets a level's ambience come from the place on its path that is nearest to a player, and stays with that player.</summary>
public sealed class AmbienceFollower : Component, IFrame
{
    const float RetargetInterval = 0.25f;

    public SplineProjector? splineProjector;
    public SoundEmitter? ambienceLoopSound;
    /// <summary>Another player takes the ambience over only when this much nearer to the path; metres.</summary>
    public float handoverMargin = 2;

    Transform? currentTarget;
    float retargetTimer;
    bool following;

    protected override void FirstFrame()
    {
        if (GameController.Instance == null || splineProjector == null) return;
        splineProjector.targetObject = ambienceLoopSound?.Object;
        following = true;
        Retarget();
    }

    public void Frame()
    {
        if (!following) return;
        retargetTimer -= Time.Delta;
        if (retargetTimer > 0) return;
        retargetTimer = RetargetInterval;
        Retarget();
    }

    void Retarget()
    {
        if (PlayerManager.Instance is not { } players || splineProjector is not { spline: not null }) return;
        float best = float.MaxValue, current = float.MaxValue;
        Transform? nearest = null;
        for (int i = 0; i < players.Contexts.Count; i++)
        {
            if (players.Contexts[i].Player.OrNull() is not { } spider) continue;
            var place = spider.Transform.Position;
            float distance = Vector3.Distance(place, splineProjector.Project(place));
            if (spider.Transform == currentTarget) current = distance;
            if (distance >= best) continue;
            (best, nearest) = (distance, spider.Transform);
        }
        if (nearest == null || nearest != currentTarget && current - best < handoverMargin) return;
        currentTarget = nearest;
        splineProjector.projectTarget = nearest;
    }
}
