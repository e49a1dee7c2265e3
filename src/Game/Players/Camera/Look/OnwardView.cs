namespace Skeinvale;

/// <summary>
/// Who comes up the wall ahead, or a table's leg, goes on below the ceiling towards the viewer, though "forward" leads into the depth
/// everywhere else. So the view comes round behind them, where there is room for it. Who turns off meanwhile may see again what they saw
/// before.
/// </summary>
sealed class OnwardView(CameraMouseLook look)
{
    public float onwardAfter = 0.4f;       // seconds of "forward" that does not lead into the depth, the hand off the view
    public float onwardRoom = 8;           // units behind the spider that should be free
    public float onwardLong = 20;          // units to the next wall, or one is off the ceiling before the view is round

    const float Below = -0.8f, Straight = 0.8f, Aside = 0.5f;      // cosines
    const float Touch = 15;                // degrees a second; a mouse is never still
    const float Width = 1.1f;              // units: so much of the spider to all sides
    const float Near = 3;                  // units from it to what it walks on

    GentleTurn turn = new(speed: 100, start: 250);
    float leadsFor;
    Vector3 ahead, before, goal, led;
    bool goesOn;

    /// <summary>On the way the stick already counts from where the view will be: else a held one would lead in a curve.</summary>
    public (Vector3 Forward, Vector3 Right)? Stick => ahead == default ? null : (ahead, Vector3.Cross(Vector3.UnitY, goal));

    public void Forget()
    {
        (ahead, leadsFor) = (default, 0);
        turn.Stop();
    }

    /// <returns>Whether it is on its way.</returns>
    public bool ComesRound()
    {
        if (look.OwnerPlayer is not { State: BodyMovement.MovementState.Walking, WebActive: false } spider || look.UsesSpiderUp
            || look.TurnedByHand > Touch * Time.Delta || look.IsAiming || look.LooksInto || look.Rig.driver.IsShutIn)
        {
            Forget();
            return false;
        }
        var stick = spider.Hand.Stick;
        bool isForward = stick.Y > Straight * stick.Length();
        if (ahead == default)
        {
            bool isBelow = Vector3.Transform(Vector3.UnitY, spider.StableVisualRotation).Y < Below, rests = stick == default;
            if (!rests) led = Turn.Unit(spider.MoveIntent with { Y = 0 });
            if (!isBelow || !isForward && !rests || Vector3.Dot(led, look.Heading) >= Aside) leadsFor = 0;
            else if (!rests) leadsFor += Time.Delta;
            if (leadsFor < onwardAfter || !IsWorthIt(spider, led, rests)) return false;
            (ahead, before, goal, goesOn) = (led, look.Heading, led, true);
        }
        float left = Turn.Between(look.Heading, ahead, Vector3.UnitY);
        if (stick != default && isForward != goesOn) (goesOn, goal) = (isForward, isForward || MathF.Abs(left) < 90 ? ahead : before);
        left = Turn.Between(look.Heading, goal, Vector3.UnitY);
        look.Angles.Turn(new(turn.Step(left), 0));
        if (MathF.Abs(left) < 0.5f) ahead = default;
        return true;
    }

    /// <summary>
    /// Furniture is soon past, and on top of it "forward" would then lead back over the edge: there the view waits until the spider rests.
    /// </summary>
    bool IsWorthIt(BodyMovement spider, Vector3 way, bool rests)
    {
        var body = look.Rig.FollowCameraFollowTarget.Body;
        return (rests || IsHouse(Vector3.UnitY, Near)) && !IsHouse(way, onwardLong)
            && look.Rig.ClearView.RoomBehind(body, Width, -way, onwardRoom, Width / 2) >= onwardRoom;

        bool IsHouse(Vector3 where, float within) =>
            Physics.CastRay(body, where, within, spider.WhatIsGround, out var hit) && Obstacle.IsHouse(hit.Collider);
    }
}
