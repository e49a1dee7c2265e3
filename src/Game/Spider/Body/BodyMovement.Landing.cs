using System.Globalization;

namespace Skeinvale;

// Touching down, or bouncing off while a fast swing lasts.
public sealed partial class BodyMovement
{
    public const float DefaultRicochetSpeed = 0.5f, DefaultRicochetBounciness = 0.6f;

    public float landingTriggerOffset = 0.5f, landingTriggerRadius = 1;
    public float landingTriggerOffsetArachnophobia = 0.5f, landingTriggerRadiusArachnophobia = 1.25f;
    public float landingTime;                       // seconds of the legs' landing
    public float landingForceMultiplier = 1;
    public float landingMomentumKept = 1;           // share of the speed above walking speed that goes on
    public float ricochetArmSpeedAtMinimum = 90, ricochetArmSpeedAtMaximum = 0;
    public float ricochetStopSpeedFactor = 0.667f;  // stays armed down to this share of the arming speed
    public Collider? ricochetCollider;
    public bool logRicochetDecisions;

    readonly Collider[] groundOverlaps = new Collider[8];
    readonly List<Collider> suppressedColliders = [];
    bool ricochetArmed, ricochetTouching, canPlayLandingSound;
    bool collidersSuppressed, collidersKnown;

    public float LandingTime => landingTime;
    /// <summary>How fast it last touched down.</summary>
    public float LandingSpeed { get; private set; }
    public bool LandingMomentumActive => isPlayer && OwnControlSettings.PreserveLandingSpeed;
    public bool SwingRicochetActive => isPlayer && !CentipedeModeActive && OwnControlSettings.SwingRicochet;
    public float RicochetAmount => Math.Clamp(OwnControlSettings.RicochetSpeed, 0, 1);
    public float RicochetArmSpeed => ricochetArmSpeedAtMinimum + (ricochetArmSpeedAtMaximum - ricochetArmSpeedAtMinimum) * RicochetAmount;
    public float RicochetBounciness => Math.Clamp(OwnControlSettings.RicochetBounciness, 0, 1);

    /// <summary>The ground is so near that a press means the next jump, not the parachute.</summary>
    bool WaitsForLanding => jumpTimer <= 0 && secondsToGround <= jumpBufferTime && !isParachuteActive;

    void TestLanding()
    {
        bool isBall = ArachnophobiaModeActive;
        var up = Vector3.Transform(Vector3.UnitY, authoredVisualRotation);
        var middle = FlyingFeet + up * (isBall ? landingTriggerOffsetArachnophobia : landingTriggerOffset);
        ricochetTouching = GroundCheckSphere(middle,
            isBall ? landingTriggerRadiusArachnophobia : landingTriggerRadius,
            WhatIsGround.With(movableLayerMask));
        UpdateRicochetCollider();
        if (ricochetTouching && !SkipLandingForRicochet()) PerformLanding();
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
        ResetParachute();
        if (isPlayer) OwnerCameraRig.OrNull()?.PerformScreenShake();
        TurnTo(authoredVisualRotation);
        if (visualRoot != null) visualRoot.Rotation = authoredVisualRotation;
        // A ball did not turn with its flight. It rolls on as it was.
        if (ball != null) ball.LocalRotation = Quaternion.Conjugate(seenRotation) * jumpStartRotation * ball.LocalRotation;
        var arrival = rb.Velocity;
        LandingSpeed = arrival.Length();

        masterLegController.State = MasterLegController.LegState.Landing;
        State = MovementState.Walking;
        DisarmRicochet();
        if (Time.Now - jumpPressTime > jumpBufferTime) jumpPressed = false;
        rb.UseGravity = false;
        rb.Velocity = rb.AngularVelocity = default;
        yeetSound?.Stop();

        FindGround(isLanding: true);
        if (canPlayLandingSound) PlayLandingSound(LandingSpeed);
        StrikeGround(arrival);
        KeepLandingSpeed(arrival);
        if (isPlayer && targetTransform.Parent?.Object.GetAbove<InstantKillSurface>() is { } surface)
        {
            Die(surface);
            return;
        }
        if (hitAmount > 0) TouchDown();
        PunchBall(new Vector3(0.25f, -0.5f, 0.25f), thenBreathe: true);
        OnLandingPerformed.Raise();
        if (isPlayer) AchievementEvents.PlayerLanded(OwnerContext);
    }

    void KeepLandingSpeed(Vector3 arrival)
    {
        var normal = landingSurfaceNormal.LengthSquared() > 0.0001f ? landingSurfaceNormal : GroundNormal;
        var along = (arrival - SurfaceVelocity).OnPlane(normal);
        float speed = along.Length();
        landingMomentum = LandingMomentumActive ? landingMomentumKept * MathF.Max(0, speed - WalkingSpeed) : 0;
        landingMomentumDirection = speed > 0.0001f ? along / speed : Forward;
        landingMomentumNormal = normal;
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
        if (targetRigidbody.OrNull() is null or { IsKinematic: true } && IsSafeGround() && SurfaceVelocity.LengthSquared() < 0.01f)
        {
            respawnTimer = respawnInterval;
            SetRespawnPositionToCurrentPosition();
        }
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

    void UpdateRicochetArming()
    {
        float threshold = RicochetArmSpeed * (ricochetArmed ? ricochetStopSpeedFactor : 1);
        ricochetArmed = SwingRicochetActive && WebActive && rb.Velocity.Length() >= threshold;
    }

    void UpdateRicochetCollider()
    {
        if (ricochetCollider == null) return;
        if (ricochetArmed)
        {
            if (!ricochetCollider.IsEnabled && ricochetTouching) return;   // never switched on inside a surface
            ricochetCollider.Material = ricochetCollider.Material.Bounce == RicochetBounciness ? ricochetCollider.Material
                : new PhysicsMaterial(Friction: 0, Bounce: RicochetBounciness, Combine.Minimum, Combine.Maximum);
        }
        ricochetCollider.IsEnabled = ricochetArmed;
        SetCollidersSuppressed(ricochetArmed);
    }

    void DisarmRicochet()
    {
        ricochetArmed = ricochetTouching = false;
        if (ricochetCollider is { IsEnabled: true }) ricochetCollider.IsEnabled = false;
        SetCollidersSuppressed(false);
    }

    /// <summary>Switches all solid colliders but the bouncy one off while a ricochet is armed.</summary>
    public void SetCollidersSuppressed(bool suppressed)
    {
        if (!collidersKnown)
        {
            collidersKnown = true;
            Object.GetAllBelow(suppressedColliders, inactive: true);
            suppressedColliders.RemoveAll(c => c == ricochetCollider || c.IsTrigger || !c.IsEnabled);
        }
        if (collidersSuppressed == suppressed) return;
        collidersSuppressed = suppressed;
        foreach (var collider in suppressedColliders)
            if (collider.IsAlive()) collider.IsEnabled = !suppressed;
    }

    bool SkipLandingForRicochet()
    {
        if (logRicochetDecisions)
            Log.Info(
                string.Create(CultureInfo.InvariantCulture, $"RICO {(ricochetArmed ? "BOUNCE" : "LAND")} | "
                    + $"speed={rb.Velocity.Length():F1} armSpeed={RicochetArmSpeed:F1} | "
                    + $"amount={RicochetAmount:F2}"),
                this);
        return ricochetArmed;
    }
}
