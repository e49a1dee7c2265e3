namespace Skeinvale;

/// <summary>How a spider comes down: feet first, and on along the ground.</summary>
sealed class Landing(BodyMovement spider)
{
    /// <summary>Of the last one, in units per second.</summary>
    public float Speed { get; private set; }

    public void Perform()
    {
        var body = spider.Rb;
        spider.Parachute.Pack();
        if (spider.IsPlayer) spider.View?.PerformScreenShake();
        spider.TurnTo(spider.SeenPose.Upright);
        if (spider.VisualRoot is { } visual) visual.Rotation = spider.SeenPose.Upright;
        spider.BallOfWool.TouchDown(spider.SeenPose.Seen);
        var arrival = body.Velocity;
        Speed = arrival.Length();

        spider.LegController.State = MasterLegController.LegState.Landing;
        spider.State = BodyMovement.MovementState.Walking;
        spider.Ricochet.Disarm();
        spider.JumpButton.ForgetOldPress();
        body.UseGravity = false;
        body.Velocity = body.AngularVelocity = default;
        spider.yeetSound?.Stop();

        spider.Footing.Find(isLanding: true);
        spider.FootSounds.Land(spider.Footing.Material, Speed);
        spider.Footing.Strike(arrival);
        var ground = spider.Flight.LandingNormal;
        if (ground.LengthSquared() <= 0.0001f) ground = spider.Feelers.GroundNormal;
        spider.LandingMomentum.Land(arrival - spider.SurfaceVelocity, ground);
        if (spider.IsPlayer && spider.SafePlace.DiesHere()) return;
        if (spider.Feelers.HitAmount > 0) Stand();
        spider.BallOfWool.Squash();
        spider.OnLandingPerformed.Raise();
        if (spider.IsPlayer) AchievementEvents.PlayerLanded(spider.Pilot);
    }

    void Stand()
    {
        spider.Stance.Take();
        // A lift would be elsewhere by the time the spider comes back.
        bool isFirm = !spider.Footing.IsLoose && spider.SurfaceVelocity.LengthSquared() < 0.01f;
        if (isFirm && spider.SafePlace.IsHere) spider.SafePlace.RememberHere();
        // It runs on at once: a step of standing still would be felt at every landing.
        spider.Stance.MoveThere();
    }
}
