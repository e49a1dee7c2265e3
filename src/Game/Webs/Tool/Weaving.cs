namespace Skeinvale;

/// <summary>Threads that stay. The player begins one where the anchor is set, and each shot from then on ties one more.</summary>
sealed class Weaving(WebBuilder tool)
{
    const float Off = 0.6f;         // units between what is aimed at and the line that shows the next thread

    readonly Vector3[] next = new Vector3[2];

    public WebBuilder.WebBuildingMode Mode { get; private set; }
    public SceneObject? AnchorObject { get; private set; }
    public bool IsOn => AnchorObject != null;
    public bool IsChain => IsOn && Mode == WebBuilder.WebBuildingMode.MovingAnchor;
    AimedPlace Aimed => tool.Aimed;
    Transform Anchor => tool.webAnchor;

    static WebConfigSo Config => WebConfigSo.Instance;

    /// <summary>Begins a chain or a fan. While one is being built, it goes on from here.</summary>
    public void Begin(WebBuilder.WebBuildingMode mode)
    {
        if (!tool.CanBuildWebs || !tool.CanControl || tool.WebActive || tool.Mode == WebBuilder.WebMode.Deleting) return;
        if (tool.Brush.RefusesToBuild()) return;
        Mode = mode;
        if (Aimed.IsActive && Aimed.Object.IsAlive()) AnchorAtAim();
        tool.OnModeChanged.Raise();
    }

    void AnchorAtAim()
    {
        PlaceAnchor(Aimed.Object!, Aimed.Position);
        // Its marker lies on that surface, wherever it turns.
        if (Aimed.Normal != default) Anchor.Rotation = Turn.Look(Aimed.Normal, Vector3.UnitY);
        tool.Emitters.attachAnchorSound.Play();
    }

    void PlaceAnchor(SceneObject on, Vector3 at)
    {
        AnchorObject = on;
        Anchor.Parent = on.Transform;
        Anchor.Position = at;
    }

    public void End()
    {
        AnchorObject = null;
        Anchor.Parent = tool.Transform;
    }

    /// <summary>A shot while an anchor is set.</summary>
    public void GoOn()
    {
        Aimed.Recall();
        if (!AnchorObject.IsAlive()) return;     // the next frame ends it
        if (!Aimed.Object.IsAlive())
        {
            tool.Emitters.cantBuildSound.Play();
            return;
        }
        ThreadEnd from = new(AnchorObject, Anchor.Position), to = Aimed.End;
        // Along threads that are there already a chain just goes on.
        if (IsChain && IsLongEnough(from, to) && from.IsLinkedTo(to)) AnchorAtAim();
        else if (Build(from, to) is { } thread)
        {
            var joint = thread.WebJoints[IsChain ? 1 : 0];
            PlaceAnchor(joint.Object, joint.Anchor.Position);
        }
    }

    /// <summary>One thread from where the spider stands.</summary>
    public void TieFromFeet()
    {
        Aimed.Recall();
        if (!Aimed.Object.IsAlive()) return;
        if (Feet is { } feet) Build(feet, Aimed.End);
        else tool.Emitters.cantBuildSound.Play();
    }

    /// <summary>The joint at its feet, or else the ground.</summary>
    ThreadEnd? Feet
    {
        get
        {
            var feet = tool.Spider.TargetTransform;
            WebJoint? found = null;
            float nearest = Config.RaycastMaxRadius;
            foreach (var joint in WebGraphManager.Instance!.WebJointList)
            {
                float distance = Vector3.Distance(joint.Anchor.Position, feet.Position);
                if (distance >= nearest || joint.AttachedWebThreads.Count == 0) continue;
                (found, nearest) = (joint, distance);
            }
            if (found != null) return new ThreadEnd(found.Object, found.Anchor.Position);
            return feet.Parent is { } ground && Config.WhatCanBeWebbed.With(Config.WhatIsWeb).Has(ground.Object.Layer)
                ? new ThreadEnd(ground.Object, feet.Position)
                : null;
        }
    }

    static bool IsLongEnough(in ThreadEnd from, in ThreadEnd to) => Vector3.Distance(from.At, to.At) >= Config.MinBuildDistance;

    bool CanBuild(in ThreadEnd from, in ThreadEnd to) => IsLongEnough(from, to) && !from.IsLinkedTo(to)
        && !tool.IsProtected(from.Joint) && !tool.IsProtected(from.Thread) && !tool.IsProtected(to.Joint) && !tool.IsProtected(to.Thread);

    /// <summary>Ties a thread, or says aloud that it can't.</summary>
    WebThread? Build(in ThreadEnd from, in ThreadEnd to)
    {
        if (!CanBuild(from, to) || WebGraphManager.Instance is not { } graph)
        {
            tool.Emitters.cantBuildSound.Play();
            return null;
        }
        var thread = graph.CreateNewWebThread(
            from.Joint, from.Thread, from.On, out var first, to.Joint, to.Thread, to.On, from.At, to.At, out var last, tool.Wool.Index,
            tool.Wool.Between(from.On, to.On))!;
        thread.SetOwnerPlayerId(tool.OwnerPlayerId);
        tool.LineSounds.Fly();
        // Last: marker and anchor may hang on the threads that go now.
        if (to.Thread != null) WebTools.Split(to.Thread, last);
        if (from.Thread != null) WebTools.Split(from.Thread, first);
        tool.OnWebBuild.Raise();
        AchievementEvents.WebBuild(tool.Pilot);
        AchievementEvents.WebBuildDistance(Vector3.Distance(from.At, to.At));
        return thread;
    }

    /// <summary>From the anchor to where the next thread would end. Nobody else sees it.</summary>
    public void ShowNext(PlayerView view, bool isShown)
    {
        var line = tool.webIndicationLine;
        ThreadEnd from = default, to = default;
        isShown = isShown && AnchorObject.IsAlive() && Aimed.IsActive && Aimed.Object.IsAlive() && !tool.WebActive
            && CanBuild(from = new(AnchorObject, Anchor.Position), to = Aimed.End);
        line.IsEnabled = isShown;
        if (!isShown) return;
        // Lying on a floor that is seen at a flat angle, it would be hidden in there.
        (next[0], next[1]) = (from.At + Anchor.Forward * Off, to.At + Aimed.Normal * Off);
        var color = tool.Wool.Between(from.On, to.On).Color;
        line.Object.Layer = Math.Max(view.PlayerCameraLayer, 0);
        (line.Start, line.End) = (color, color);
        line.SetPoints(next);
    }
}
