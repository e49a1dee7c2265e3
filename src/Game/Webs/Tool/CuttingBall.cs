namespace Skeinvale;

/// <summary>All threads in it are cut once the button is let go. Until then it grows, wherever the player looks.</summary>
sealed class CuttingBall(WebBuilder tool)
{
    const float HeldFrom = 0.2f;                        // seconds; shorter is a tap, which cuts one thread and not those beside it
    // Its size, and how it grows with each unit it is away: it looks equally large everywhere.
    const float Near = 1, WithDistance = 0.03f;
    const float Deep = 3;           // times its size, before and behind

    static readonly Color aboutToGo = Color.Hex(Palette.Tomato);

    readonly List<WebThread> shownCut = [];
    float age, depth;

    public List<WebThread> Within { get; } = [];
    /// <summary>The button is held.</summary>
    public bool IsOn { get; private set; }
    public bool IsShown => IsOn && age >= HeldFrom;

    float RadiusAt(float depth)
    {
        var config = WebConfigSo.Instance;
        return (Near + WithDistance * depth) / 2
            * float.Lerp(config.AreaDeleteMinRadius, config.AreaDeleteMaxRadius, MathF.Min(1, age / config.AreaDeleteChargeTime));
    }

    public void Begin()
    {
        (IsOn, age) = (true, 0);
        tool.OnModeChanged.Raise();
    }

    public void End()
    {
        IsOn = false;
        Within.Clear();
        ShowThreads();
    }

    public void Grow(Transform eye)
    {
        if (!IsOn) return;
        age += Time.Delta;
        depth = DepthOfWebs(eye);
        var center = eye.Position + eye.Forward * depth;
        float radius = RadiusAt(depth);
        Within.Clear();
        if (IsShown)
            foreach (var thread in WebGraphManager.Instance!.WebThreadList)
                if ((Vector3.Distance(thread.Strand.ClosestPoint(center), center) <= radius || IsSeenWithin(thread, eye, radius))
                    && !tool.Carries(null, thread) && !tool.IsProtected(thread))
                    Within.Add(thread);
        ShowThreads();
    }

    /// <summary>Of a web seen from its edge, much looks as if it were in the ball, and lies before or behind.</summary>
    bool IsSeenWithin(WebThread thread, Transform eye, float radius)
    {
        var ends = thread.WebJoints;
        var (ahead, point) = WebSight.Meet(eye.Position, eye.Forward, ends[0].Anchor.Position, ends[1].Anchor.Position);
        return MathF.Abs(ahead - depth) <= Deep * radius
            && Vector3.Distance(point, eye.Position + eye.Forward * ahead) <= radius * ahead / depth;
    }

    /// <summary>It keeps to the web that is swept: through a gap in it, it would jump to the wall behind.</summary>
    float DepthOfWebs(Transform eye)
    {
        float nearest = tool.Aimed.IsActive ? Vector3.Distance(eye.Position, tool.Aimed.Position) : tool.WebDistance,
            first = tool.View!.GetCameraDistance();
        foreach (var thread in WebGraphManager.Instance!.WebThreadList)
        {
            var ends = thread.WebJoints;
            var (ahead, point) = WebSight.Meet(eye.Position, eye.Forward, ends[0].Anchor.Position, ends[1].Anchor.Position);
            if (ahead > first && ahead < nearest && Vector3.Distance(point, eye.Position + eye.Forward * ahead) <= RadiusAt(ahead))
                nearest = ahead;
        }
        return nearest;
    }

    /// <summary>Nobody else sees it.</summary>
    public void Show(PlayerView view)
    {
        var ball = tool.webDeleteGfx;
        ball.Object.IsActive = IsShown;
        if (!IsShown) return;
        ball.Object.Layer = Math.Max(view.PlayerCameraLayer, 0);
        var eye = view.Aim;
        // Held close before the eye, as large as the ball seems there: nothing in the room hides it.
        const float Close = 3;
        ball.Transform.SetWorld(eye.Position + eye.Forward * Close, Turn.Look(-eye.Forward, eye.Up));
        ball.Transform.LocalScale = new Vector3(2 * RadiusAt(depth) * Close / depth);
    }

    /// <summary>Threads that would be cut now look so, and those the ball has left look like themselves again.</summary>
    void ShowThreads()
    {
        foreach (var thread in shownCut)
            if (thread.IsAlive() && !Within.Contains(thread)) thread.ShowColor(thread.WebColor);
        shownCut.Clear();
        foreach (var thread in Within)
        {
            thread.ShowColor(aboutToGo);
            shownCut.Add(thread);
        }
    }
}
