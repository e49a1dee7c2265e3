namespace Skeinvale;

/// <summary>
/// A neighbour who gets no nearer to where it wants to be leaps there, and whom the player left behind comes after on a thread. Nobody is
/// ever lost in this house.
/// </summary>
public sealed class Leaper : Component, IFrame
{
    public float patience = 2;              // seconds on one spot before it tries
    public float highestSpeed = 62;         // units a second, of a leap

    const float Spot = 1.5f, Reach = 1.5f;  // units: what counts as one spot, and as having arrived
    const float ThreadLength = 25;          // units; as far somebody at home throws one down
    const int TriesInSight = 6;             // then somebody may as well see how it is set down
    const float LeftBehind = 16;            // units from the player, at two looks
    const float Below = -20;                // nobody lives there
    const float Middle = 0.75f;             // of a body, above its feet

    static readonly float[] flights = [0.55f, 0.75f, 1, 1.3f, 1.7f];   // seconds

    BodyMovement body = null!;
    NPC npc = null!;
    Lifeline lifeline = null!;
    Vector3 spot, goalBefore;
    float untilNextLook, leftBefore;
    int tries;
    bool isStranded, hasMoved, isBehind;

    protected override void Created() => (body, npc, lifeline) = (Object.Get<BodyMovement>()!, Object.Get<NPC>()!, Object.Get<Lifeline>()!);

    public void Frame()
    {
        if (GameController.CurrentState == GameController.GameState.Paused || (untilNextLook -= Time.Delta) > 0) return;
        untilNextLook = patience;
        var here = Transform.Position;
        if (here.Y < Below) SetDownAt(HasGround(npc.place!) ? npc.place! : GameController.Instance?.resetPoint ?? npc.place!);
        else if (isStranded) WaitForPlace();
        else if (IsLeftBehind(here) && lifeline.Pull()) tries = 0;
        else if (!body.FollowingTarget
            || Vector3.Distance(here, body.FollowTarget!.Position) is var left && left < body.Follower.MinFollowDistance + Reach)
            tries = 0;
        else if (!GotOn(here, body.FollowTarget.Position, left) && !IsFlying && !IsInFlight(body.FollowTarget))
            GetThere(body.FollowTarget);
    }

    /// <summary>Whoever swings through the room outruns small legs, and may never stand still for them.</summary>
    bool IsLeftBehind(Vector3 here)
    {
        bool wasBehind = isBehind;
        isBehind = npc.IsFollowing && !body.IsDragged
            && Vector3.Distance(here, FollowerManager.OfMainPlayer!.Transform.Position) > LeftBehind;
        return isBehind && wasBehind;
    }

    /// <summary>Its ground has gone, as an island does in a flood. Until that is back, it stays where it is.</summary>
    void WaitForPlace()
    {
        isStranded = !npc.IsFollowing && !HasGround(npc.place!);
        if (isStranded) npc.SetFollowTarget(null);
        else if (!npc.IsFollowing) npc.ContinueDailyRoutine();
    }

    bool HasGround(Transform place) =>
        Physics.CastSphere(place.Position + place.Up * 2, 0.8f, -place.Up, 3, body.WhatIsGround.With(LayerMask.Of("Movable")), out _);

    /// <summary>Also who runs in circles below a friend gets no nearer.</summary>
    bool GotOn(Vector3 here, Vector3 goal, float left)
    {
        hasMoved = Vector3.Distance(here, spot) > Spot;
        bool isNearer = left < leftBefore - Spot || Vector3.Distance(goal, goalBefore) > Spot;
        (spot, goalBefore, leftBefore) = (here, goal, left);
        return hasMoved && isNearer;
    }

    /// <summary>
    /// Who has long left the ground and stays where it is has fallen into a crack, say under a drawer: it never lands there.
    /// </summary>
    bool IsFlying => body.State != BodyMovement.MovementState.Walking && (hasMoved || body.IsDragged);

    void GetThere(Transform goal)
    {
        if (goal == npc.place && !HasGround(goal))
        {
            WaitForPlace();
            return;
        }
        tries++;
        if (tries > 1 && npc.IsFollowing && lifeline.Pull()) return;
        if (tries > 1 && !PlayerManager.IsInSight(Transform.Position) && !PlayerManager.IsInSight(goal.Position) || tries > TriesInSight)
            SetDownAt(goal);
        else if (tries > 1 && !npc.IsFollowing && Vector3.Distance(Transform.Position, goal.Position) < ThreadLength)
            lifeline.PullHome(goal);
        else Leap(goal.Position + goal.Up * Middle);
    }

    void SetDownAt(Transform goal)
    {
        tries = 0;
        npc.SetDown(goal.Position, goal.Rotation);
    }

    /// <summary>The lowest arc that nothing stands in.</summary>
    void Leap(Vector3 to)
    {
        var from = body.Rb.WorldCenterOfMass;
        foreach (float seconds in flights)
        {
            var velocity = (to - from) / seconds - Physics.Gravity * seconds / 2;
            if (velocity.Length() > highestSpeed || !IsClear(from, velocity, seconds)) continue;
            body.YeetPlayer(body.Rb.Mass, velocity);
            return;
        }
    }

    static bool IsClear(Vector3 from, Vector3 velocity, float seconds)
    {
        const int pieces = 8;
        var solid = LayerMask.Of("Ground", "Movable");
        var last = from;
        for (int i = 1; i < pieces; i++)    // the last piece ends on something
        {
            float time = seconds * i / pieces;
            var next = from + velocity * time + Physics.Gravity * (time * time / 2);
            var way = next - last;
            if (Physics.CastSphere(last, 0.5f, Turn.Unit(way), way.Length(), solid, out _)) return false;
            last = next;
        }
        return true;
    }

    static bool IsInFlight(Transform goal) => goal.Object.Get<BodyMovement>() is { State: BodyMovement.MovementState.Jumping };
}
