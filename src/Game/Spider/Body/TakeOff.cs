namespace Skeinvale;

/// <summary>How a spider leaves the ground: it jumps, falls, leaps to another thread, or is thrown.</summary>
sealed class TakeOff(BodyMovement spider)
{
    public void Jump()
    {
        var (body, up) = (spider.Rb, spider.Up);
        float sine = MathF.Sin(float.DegreesToRadians(spider.jumpAngle));
        var away = Vector3.UnitY * (Vector3.Dot(up, Vector3.UnitY) >= -0.8f ? sine : -0.5f * sine);   // off a ceiling: down
        var force = Turn.Unit(Vector3.Lerp(away, up * sine, Math.Clamp(spider.aimJumpUpwardsFactor, 0, 1))) * spider.forceMagnitude
            * spider.PotionPowers.JumpForce;
        spider.HeldJump.Begin(force);

        var middle = body.Position + up * spider.jumpCheckOffset;
        if (spider.Feelers.FeelGround(middle, Turn.Unit(force), spider.jumpCheckRadius, spider.jumpCheckDistance, out _))
        {
            spider.jumpNotPossibleSound?.Play();
            return;
        }
        PushOff();
        if (!spider.HeldJump.IsOn) body.Push(force);
        body.Push(force, PushKind.Impulse);
        spider.Flight.Flip(spider.Hand.Stick);
        spider.WebTool?.RecalculateSpringJoint();
        spider.jumpSound?.Play();
        spider.BallOfWool.Stretch(thenBreathe: false);
        spider.OnJumpInitialized.Raise();
    }

    /// <summary>Nothing is below its feet any more.</summary>
    public void Fall()
    {
        Begin();
        spider.Flight.BeginWithFall();
        spider.OnJumpInitialized.Raise();
    }

    /// <summary>Over a gap that is too far for its feet.</summary>
    public void Leap(Vector3 velocity, float seconds)
    {
        PushOff();
        spider.Flight.AimFor(seconds);
        spider.Rb.Velocity = velocity - Physics.Gravity * spider.Rb.GravityScale * (seconds / 2);
        spider.WebTool?.RecalculateSpringJoint();
        spider.jumpSound?.Play();
        spider.OnJumpInitialized.Raise();
    }

    /// <summary>By a machine, or a potion.</summary>
    public void Throw(Vector3 impulse)
    {
        if (spider.State == BodyMovement.MovementState.Jumping) return;
        spider.JumpButton.Forget();
        PushOff();
        spider.Rb.Push(impulse, PushKind.Impulse);
        spider.WebTool?.ActivateDefaultMode();
        spider.WebTool?.RecalculateSpringJoint();
        spider.BallOfWool.Stretch(thenBreathe: true);
        spider.yeetSound?.Play();
        spider.OnJumpInitialized.Raise();
    }

    /// <summary>Off what it stands on. It belongs to nothing any more.</summary>
    void PushOff()
    {
        Begin();
        spider.Flight.BeginWithJump();
        spider.Footing.Push(-spider.TargetTransform.Up * spider.Rb.Mass * spider.opposingJumpingForceMultiplier);
        spider.Footing.Leave();
    }

    void Begin()
    {
        spider.State = BodyMovement.MovementState.Jumping;
        spider.LegController.State = MasterLegController.LegState.Jumping;
        spider.Rb.UseGravity = true;
        spider.PotionPowers.TakeOff();
        spider.PushedWeight.LetGo();
        spider.Brink.LetGo();
        spider.BallOfWool.TakeOff(spider.SeenPose.Seen);
        spider.SeenPose.StayUpright();
    }
}
