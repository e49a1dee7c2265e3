namespace Skeinvale;

/// <summary>Walks a round of its own, or keeps to its seat; it joins the player who comes near, or stops for a talk.</summary>
public sealed class WalkingNPC : NPC, IComesToTalk
{
    public enum InteractionType { NONE = 0, DIALOGUE = 1 }

    const float Memory = 5;                 // seconds for which it knows a visitor again

    /// <summary>Moves a marker along its round, and the neighbour follows that. Without one it has a seat.</summary>
    public SplineFollower? splineFollower;
    public InteractionType interactionType;
    public float waitingDuration = 1;       // seconds from the player's leaving until it goes on
    public float patience = 7;              // units; when the marker is further ahead it waits
    public float attention = 14;            // seconds for a visitor who says nothing; there is work to do
    public float modesty = 1.2f;            // seconds it stands between a player and their view

    Routine? leaving, pausing;
    float pace;                             // units a second, of the marker
    float ignored, inTheWay;                // seconds
    double visitedUntil = double.NegativeInfinity;
    bool isStopped, isReturningToPath;

    public Vector3? TalksAt =>
        Dialogue.Partner == Object && GameController.Instance?.Player is { } listener ? Body.Attention.ComesTo(listener.Rb.Position) : null;

    protected override void Created()
    {
        base.Created();
        pace = splineFollower?.Speed ?? 0;
        place ??= splineFollower?.Transform;
    }

    protected override void VisitorCame(Collider range)
    {
        leaving?.Stop();
        leaving = null;
        if (!IsVisited) ignored = 0;
        else if (ignored > attention) return;       // on its way already
        if (interactionType == InteractionType.NONE) base.VisitorCame(range);
        else
        {
            Body.lookAtTarget = BodyMovement.LookAtTarget.TargetTransform;
            Body.SetLookAtTargetTransform((range.Body?.Object ?? range.Object).Transform);
            StartLookingAtPlayer();
        }
        StopSplineFollower();
    }

    /// <summary>Who stands right at the end of its sight comes and goes all the time, and would hold it up for ever.</summary>
    bool IsVisited => Time.Now < visitedUntil + Memory;

    protected override void VisitorLeft()
    {
        visitedUntil = Time.Now;
        if (!followInfinitely) leaving ??= Run(TakeLeave());
    }

    IEnumerator<Wait> TakeLeave()
    {
        yield return Wait.Seconds(waitingDuration);
        // Nobody walks off in the middle of a sentence.
        yield return Wait.Until(static () => GameController.CurrentState != GameController.GameState.Dialogue);
        leaving = null;
        if (interactionType == InteractionType.NONE) base.VisitorLeft();
        else if (!Body.CanFollow || isStopped) ContinueDailyRoutine();
    }

    /// <summary>Stands where somebody looks past to see their own spider.</summary>
    bool HidesSomebody()
    {
        const float Wide = 1.5f;        // units from the line of sight
        if (PlayerManager.Instance is not { } players) return false;
        foreach (var player in players.Contexts)
        {
            if (player is not { Rb: { } spider, CameraRig: { } rig }) continue;
            var (eye, own) = (rig.MainCamera.Transform.Position, Body.Rb.WorldCenterOfMass);
            var way = spider.WorldCenterOfMass - eye;
            float along = Vector3.Dot(own - eye, way) / way.LengthSquared();
            if (along is > 0 and < 0.9f && Vector3.DistanceSquared(own, eye + way * along) < Wide * Wide) return true;
        }
        return false;
    }

    public void UpdateInteractionType(InteractionType type) => interactionType = type;
    public void StopSplineFollower() => isStopped = true;
    public void ResumeSplineFollower() => isStopped = false;

    /// <summary>Stands still for some seconds: to look at something, or to stir a pot.</summary>
    public void PauseRoaming(float seconds)
    {
        pausing?.Stop();
        StopSplineFollower();
        pausing = After(seconds, () => { if (!HasVisitor && !IsFollowing) ResumeSplineFollower(); });
    }

    /// <summary>To the nearest place of its round; from there it goes on.</summary>
    protected override void GoToPlace()
    {
        if (splineFollower != null)
        {
            splineFollower.Share = splineFollower.Path.Nearest(splineFollower.Transform.Parent!.ToLocal(Transform.Position));
            StopSplineFollower();
            isReturningToPath = true;
        }
        base.GoToPlace();
    }

    public override void Frame()
    {
        base.Frame();
        if ((HasVisitor || IsVisited) && !Body.CanFollow && GameController.CurrentState == GameController.GameState.Playing)
        {
            ignored += Time.Delta;
            inTheWay = HidesSomebody() ? inTheWay + Time.Delta : 0;
            if (ignored > attention || inTheWay > modesty) ContinueDailyRoutine();
        }
        if (splineFollower == null) return;
        float ahead = Vector3.Distance(splineFollower.Transform.Position, Transform.Position);
        if (isReturningToPath && ahead < 3)
        {
            isReturningToPath = false;
            ResumeSplineFollower();
        }
        splineFollower.Speed = isStopped || ahead > patience ? 0 : pace;
    }
}
