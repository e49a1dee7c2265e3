namespace Skeinvale;

/// <summary>
/// Who looks steeply down a wall from a corner has it askew in the picture, and does not know where up is. So the view turns until
/// the wall lies straight, unless its player aims.
/// </summary>
sealed class StraightWall(CameraMouseLook look)
{
    public float letsLook = 0.35f;         // seconds after the hand's last move
    public float straightAfter = 0.25f;    // seconds for which it lies askew
    public float steep = 30;               // degrees down; a slighter look along a wall shows it like a corridor's
    public float askew = 14;               // degrees in the picture that bother somebody
    public float along = 50;               // degrees from the way out of the wall from which on one rather looks along it
    public float straightMost = 72;        // degrees to turn; beyond, the wall is beside the viewer and "forward" leads along it

    const float Sheer = 0.8f;              // sine of a way that leads down or up rather than along
    const float Touch = 15;                // degrees a second; a mouse is never still

    GentleTurn turn = new(speed: 70, start: 250);
    float untouchedFor, askewFor;
    bool isOn, leadsDown;
    float goal;                            // degrees from the view that it turns to to the way out of the wall

    public void Forget()
    {
        (isOn, leadsDown, askewFor) = (false, false, 0);
        turn.Stop();
    }

    /// <returns>Whether it is on its way.</returns>
    public bool ComesRound()
    {
        untouchedFor = look.TurnedByHand > Touch * Time.Delta ? 0 : untouchedFor + Time.Delta;
        if (look.OwnerPlayer is not { State: BodyMovement.MovementState.Walking } spider || look.UsesSpiderUp
            || untouchedFor < letsLook || look.IsAtRest && !isOn || look.IsAiming || look.Rig.driver.IsShutIn)
        {
            Forget();
            return false;
        }
        var wall = Vector3.Transform(Vector3.UnitY, spider.StableVisualRotation);
        if (spider.MoveIntent is var way && way != default) leadsDown = MathF.Abs(way.Y) > Sheer * way.Length();
        float left = MathF.Abs(wall.Y) < 0.5f ? WayToStraight(wall) : 0;
        askewFor = IsAskew(left) && NarrowPlace.IsOnBroad(spider, wall) ? askewFor + Time.Delta : 0;
        isOn = MathF.Abs(left) > 0.5f && (isOn || askewFor >= straightAfter);
        if (isOn) look.Angles.Turn(new(turn.Step(left), 0));
        else turn.Stop();
        return isOn;
    }

    /// <summary>
    /// Degrees to the nearer of two views, straight at the wall or down it from above. Whoever looks past it into the room, and goes along
    /// it, wants to see where to: looked down on, it would be a floor on which they walk sideways.
    /// </summary>
    float WayToStraight(Vector3 wall)
    {
        float away = Turn.Between(look.Heading, wall, Vector3.UnitY);
        if (!isOn || MathF.Abs(Left()) > straightMost)
            goal = MathF.Abs(away) > 90 ? 180 : MathF.Abs(away) > along && !leadsDown ? MathF.CopySign(90, away) : 0;
        return Left();

        float Left() => MathF.IEEERemainder(away - goal, 360);
    }

    bool IsAskew(float left)
    {
        float nod = -MathF.Sin(float.DegreesToRadians(look.View.Y));
        return MathF.Abs(left) < straightMost && nod > MathF.Sin(float.DegreesToRadians(steep))
            && MathF.Tan(float.DegreesToRadians(MathF.Abs(left))) * nod > MathF.Tan(float.DegreesToRadians(askew));
    }
}
