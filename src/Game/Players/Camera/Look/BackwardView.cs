namespace Skeinvale;

/// <summary>
/// Who goes backwards below a ceiling soon reaches the wall behind the viewer, who would lose them in that corner. So the view comes round
/// on the way there, and sees them come down the wall. The stick counts from the old view until its player lets go.
/// </summary>
sealed class BackwardView(CameraMouseLook look)
{
    public float soon = 24;                // units to the wall

    const float Below = -0.8f, Corner = -0.5f, Back = -0.8f, Nearer = -0.5f;       // cosines
    const float Touch = 15;                // degrees a second; a mouse is never still

    GentleTurn turn = new(speed: 110, start: 300);
    Vector3 before, goal;
    bool isHeld;

    public (Vector3 Forward, Vector3 Right)? Stick => goal == default ? null : From(isHeld ? before : goal);

    public void Forget()
    {
        goal = default;
        turn.Stop();
    }

    /// <returns>Whether it is on its way.</returns>
    public bool ComesRound()
    {
        if (look.OwnerPlayer is not { State: BodyMovement.MovementState.Walking, WebActive: false } spider || look.UsesSpiderUp
            || look.TurnedByHand > Touch * Time.Delta || look.IsAiming || look.Level.Into.IsDeep || look.Rig.driver.IsShutIn)
        {
            Forget();
            return false;
        }
        var stick = spider.Hand.Stick;
        float up = Vector3.Transform(Vector3.UnitY, spider.StableVisualRotation).Y;
        bool isBack = stick != default && stick.Y < Back * stick.Length();
        if (goal == default)
        {
            if (!isBack || up > Below || WallBehind(spider) is not { } wall) return false;
            (before, goal, isHeld) = (look.Heading, wall, true);
        }
        // Who changes their mind half-way sees again what they saw before.
        if (isHeld && !isBack && up < Corner && MathF.Abs(Turn.Between(look.Heading, before, Vector3.UnitY)) < 90) goal = before;
        isHeld &= isBack;
        float left = Turn.Between(look.Heading, goal, Vector3.UnitY);
        look.Angles.Turn(new(turn.Step(left), 0));
        if (MathF.Abs(left) < 0.5f && !(isHeld && up < Corner)) goal = default;
        return true;
    }

    static (Vector3, Vector3) From(Vector3 forward) => (forward, Vector3.Cross(Vector3.UnitY, forward));

    /// <summary>Where to look to see it straight.</summary>
    Vector3? WallBehind(BodyMovement spider)
    {
        var way = Turn.Unit(spider.MoveIntent with { Y = 0 });
        return Vector3.Dot(way, look.Heading) < Nearer
            && Physics.CastRay(look.Rig.FollowCameraFollowTarget.Body, way, soon, spider.WhatIsGround, out var wall)
            && MathF.Abs(wall.Normal.Y) < 0.3f && Obstacle.IsHouse(wall.Collider) ? Turn.Unit(-wall.Normal with { Y = 0 }) : null;
    }
}
