namespace Skeinvale;

// Touching down.
public sealed partial class BodyMovement
{
    public float landingTriggerOffset = 0.5f, landingTriggerRadius = 1;
    public float landingTriggerOffsetArachnophobia = 0.5f, landingTriggerRadiusArachnophobia = 1.25f;
    public float landingTime;                       // seconds of the legs' landing
    public float landingForceMultiplier = 1;

    readonly Collider[] groundOverlaps = new Collider[8];

    public float LandingTime => landingTime;
    /// <summary>How fast it last touched down.</summary>
    public float LandingSpeed { get; private set; }

    void TestLanding()
    {
        bool isBall = ArachnophobiaModeActive;
        var up = Vector3.Transform(Vector3.UnitY, authoredVisualRotation);
        var middle = FlyingFeet + up * (isBall ? landingTriggerOffsetArachnophobia : landingTriggerOffset);
        float radius = isBall ? landingTriggerRadiusArachnophobia : landingTriggerRadius;
        if (Ricochet.LetsLand(isTouching: GroundCheckSphere(middle, radius, WhatIsGround.With(movableLayerMask)))) PerformLanding();
    }

    bool GroundCheckSphere(Vector3 center, float radius, LayerMask mask)
    {
        int count = Physics.OverlapSphere(center, radius, mask, groundOverlaps, triggers: OwnControlSettings.WaterWalking);
        for (int i = 0; i < count; i++)
            if (!IsOwnTether(groundOverlaps[i])) return true;
        return false;
    }

    public void PerformLanding()
    {
        Parachute.Pack();
        if (isPlayer) OwnerCameraRig.OrNull()?.PerformScreenShake();
        TurnTo(authoredVisualRotation);
        if (visualRoot != null) visualRoot.Rotation = authoredVisualRotation;
        BallOfWool.TouchDown(seenRotation);
        var arrival = rb.Velocity;
        LandingSpeed = arrival.Length();

        masterLegController.State = MasterLegController.LegState.Landing;
        State = MovementState.Walking;
        Ricochet.Disarm();
        JumpButton.ForgetOldPress();
        rb.UseGravity = false;
        rb.Velocity = rb.AngularVelocity = default;
        yeetSound?.Stop();

        FindGround(isLanding: true);
        FootSounds.Land(targetMaterial, LandingSpeed);
        StrikeGround(arrival);
        LandingMomentum.Land(arrival - SurfaceVelocity,
            landingSurfaceNormal.LengthSquared() > 0.0001f ? landingSurfaceNormal : GroundNormal);
        if (isPlayer && targetTransform.Parent?.Object.GetAbove<InstantKillSurface>() is { } surface)
        {
            Die(surface);
            return;
        }
        if (hitAmount > 0) TouchDown();
        BallOfWool.Squash();
        OnLandingPerformed.Raise();
        if (isPlayer) AchievementEvents.PlayerLanded(OwnerContext);
    }

    /// <summary>Both go on together: a light thing takes over some of the speed, never more than there was.</summary>
    void StrikeGround(Vector3 arrival)
    {
        if (hitAmount == 0) return;
        var speed = arrival - SurfaceVelocity;
        var impulse = targetRigidbody.OrNull() is { IsKinematic: false } ground
            ? ground.ImpactOf(rb.Mass, speed, rb.Position)
            : speed * rb.Mass;
        PushGround(impulse * landingForceMultiplier);
        targetRigidbody.OrNull()?.Object.Get<MovableObject>()?.onSpiderLanded.Raise(speed.Length());
    }

    /// <summary>Mass times units per second, at once, if it is a loose thing or a thread.</summary>
    void PushGround(Vector3 impulse)
    {
        targetStrand.OrNull()?.PushAt(impulse / Time.Step, rb.Position);
        if (targetRigidbody.OrNull() is { IsKinematic: false } ground) ground.PushAt(impulse, rb.Position, PushKind.Impulse);
    }

    void TouchDown()
    {
        CalculateTargetPosition();
        CalculateTargetRotation();
        // A lift would be elsewhere by the time the spider comes back.
        bool isFirm = targetRigidbody.OrNull() is null or { IsKinematic: true } && SurfaceVelocity.LengthSquared() < 0.01f;
        if (isFirm && SafePlace.IsHere) SafePlace.RememberHere();
        // It runs on at once: a step of standing still would be felt at every landing.
        MoveToTargetTransform(WalkingSpeed);
        lastRotation = rb.Rotation;
    }

    void Die(InstantKillSurface surface)
    {
        if (OwnerContext is not { } owner || owner.PlayerState == PlayerState.Respawn) return;
        surface.KillPlayer();
        GameController.Instance?.RespawnPlayer(owner, surface.RespawnPosition);
    }
}
