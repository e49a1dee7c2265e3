namespace Skeinvale.Engine;

// A physics step of the net as a whole: who is awake, and where everything is drawn.
internal sealed partial class StrandNet
{
    /// <summary>Units per second by which a thread must leave a sleeping body's knot for the body to feel it.</summary>
    const float Tug = 0.3f;

    /// <summary>Part of a thread's length by which its other end may meanwhile have moved.</summary>
    const float Play = 0.05f;

    /// <summary>Riders whose threads are drawn between two physics steps.</summary>
    readonly List<int> drawnBetween = [];

    /// <summary>Before the solver's steps.</summary>
    /// <param name="bodies">In the same order in every run.</param>
    public void BeginTick(List<RigidBody> bodies)
    {
        Settle();
        IsAwake = false;
        if (lines.Length == 0) return;
        foreach (var web in webs)
        {
            if (web.IsAsleep && IsStirred(web)) web.Wake();
            if (!web.IsAsleep || web.Load.Weight == default) continue;
            web.Load = default;
            // Else it would gather all the while, and throw off whoever moves at last.
            for (int i = web.Node; i < web.NodesEnd; i++) nodes[i].Load = default;
        }
        FindNear(bodies);
        foreach (var web in webs)
        {
            if (web.IsAsleep && !web.HasMoved) continue;
            for (int i = web.Node; i < web.NodesEnd; i++) nodes[i].Before = nodes[i].At;
            web.HasMoved = !web.IsAsleep;
            IsAwake |= web.HasMoved;
        }
    }

    bool IsStirred(Web web)
    {
        foreach (int i in web.Tied)
            if (nodes[i].Body is { IsAwake: true }) return true;
        return Vector3.Distance(web.Load.Weight, web.LoadAtRest.Weight) > 0.5f || MathF.Abs(web.Load.Place - web.LoadAtRest.Place) > 0.02f;
    }

    public void EndTick(float seconds)
    {
        if (!IsAwake) return;
        foreach (var web in webs)
        {
            if (web.IsAsleep) continue;
            float fastest = 0;
            for (int i = web.Node; i < web.NodesEnd; i++)
            {
                fastest = MathF.Max(fastest, nodes[i].Speed.LengthSquared());
                nodes[i].Load = default;
            }
            web.StillFor = fastest < PhysicsWorld.Stillness * PhysicsWorld.Stillness ? web.StillFor + seconds : 0;
            WakeWhatIsPulled(web);
            if (web.StillFor >= PhysicsWorld.StillFor && !HasCompany(web)) FallAsleep(web);
            web.Load = default;
            for (int i = web.Line; i < web.LinesEnd; i++) Show(i, nodes[lines[i].A].At, nodes[lines[i].B].At);
        }
        tree.Refit(lines, nodes);
    }

    void FallAsleep(Web web)
    {
        web.IsAsleep = true;
        web.LoadAtRest = web.Load;
        for (int i = web.Node; i < web.NodesEnd; i++) nodes[i].Speed = default;
    }

    /// <summary>A sleeper holds still like a wall. When its thread goes elsewhere it must feel that.</summary>
    void WakeWhatIsPulled(Web web)
    {
        if (web.Tied.Count == 0) return;
        foreach (ref var line in lines.AsSpan(web.Line..web.LinesEnd))
        {
            if (!line.IsTied) continue;
            ref Node a = ref nodes[line.A], b = ref nodes[line.B];
            var way = b.At - a.At;
            if (a.Body is not { IsAwake: false } && b.Body is not { IsAwake: false }) line.WayAtRest = way;
            // Free knots draw themselves up a little once an end holds still, which must not wake it again, for ever.
            if ((way - line.WayAtRest).LengthSquared() < Play * Play * way.LengthSquared()) continue;
            if ((MotionOf(a) - MotionOf(b)).LengthSquared() < Tug * Tug) continue;
            if (a.Body is { IsAwake: false }) a.Body.Wake();
            if (b.Body is { IsAwake: false }) b.Body.Wake();
        }
    }

    bool HasCompany(Web web)
    {
        foreach (int i in web.Tied)
            if (nodes[i].Body is { IsAwake: true }) return true;
        foreach (var it in near)
            if (it.IsTouching && it.Body.IsAwake && webs[lines[it.Line].Web] == web) return true;
        return false;
    }

    /// <summary>Physics steps begin: everything stands where it is.</summary>
    public void ShowSimulated()
    {
        for (int i = 0; i < nodes.Length; i++)
            if (IsMoving(nodes[i])) knotAt[i].Transform.SetWorldQuietly(PositionOf(knotAt[i]), knotAt[i].Transform.Rotation);
        foreach (int i in drawnBetween)
            if (i < lines.Length) Show(i, nodes[lines[i].A].At, nodes[lines[i].B].At);
        drawnBetween.Clear();
    }

    /// <summary>
    /// For everything but physics steps: knots stand between their last two places, and so do threads that carry a rider.
    /// The others need no second pose: they are drawn from knot to knot.
    /// </summary>
    public void ShowDrawn(float share)
    {
        if (lines.Length == 0) return;
        for (int i = 0; i < nodes.Length; i++)
            if (IsMoving(nodes[i])) knotAt[i].Transform.SetWorldQuietly(Drawn(nodes[i], share), knotAt[i].Transform.Rotation);
        foreach (var web in webs)
        {
            if (web.IsAsleep) continue;
            for (int i = web.Line; i < web.LinesEnd; i++)
            {
                if (strandAt[i].Transform.ChildCount == 0) continue;
                Show(i, Drawn(nodes[lines[i].A], share), Drawn(nodes[lines[i].B], share));
                drawnBetween.Add(i);
            }
        }
    }

    bool IsMoving(in Node node) => node.Web >= 0 ? webs[node.Web].HasMoved : node.Body is { Moving.HasMoved: true };

    static Vector3 Drawn(in Node node, float share) => node.Body?.Moving is { } body
        ? body.Transform.Position + (node.Anchor + node.Body.CenterOfMass).Turned(body.Transform.Rotation)
        : Vector3.Lerp(node.Before, node.At, share);

    void Show(int line, Vector3 a, Vector3 b) => strandAt[line].Transform.SetWorldQuietly((a + b) / 2, Turn.Look(b - a, Vector3.UnitY));
}
