namespace Skeinvale;

// What is seen of the body: its size, and a smooth picture between two steps that leans into turns.
public sealed partial class BodyMovement
{
    public float firstPersonDrawDistance = 1;
    public float groundedRotationLead = 0.5f;   // steps by which the picture turns ahead while walking
    // Seconds in which the picture takes up a turn: the solid ball jerks over every crack and corner.
    public float calmTime = 0.06f;
    public float leanAngle = 10;                // degrees of roll into turns
    public float leanTurnRate = 240;            // degrees per second of turning that lean fully
    public float leanSmoothing = 8;
    public float leanMinimumSpeed = 0.2f;       // share of the walking speed needed to lean
    public float minScale = 0.5f, maxScale = 1.666f;

    const float FlipEndTime = 0.2f;     // seconds

    public readonly Signal<float> OnScaleChanged = new();

    Quaternion authoredVisualRotation, authoredVisualRotationPrevious, physicsRotation, physicsRotationPrevious;
    Quaternion seenRotation;
    Vector3 seenTurning;                        // radians per second
    float turnRateDegrees, leanCurrent;
    float flipEnd;                              // 0 in the middle of a flip, 1 before and after it
    Vector3 defaultScale = Vector3.One;
    float oldScale;

    /// <summary>Some player has it before their eyes, or could turn to it at once. Otherwise it needs no look and no breath.</summary>
    public bool IsWatched { get; private set; } = true;
    public Quaternion StableVisualRotation { get; private set; } = Quaternion.Identity;
    public bool SpiderVisible =>
        !FirstPersonActive || OwnControlSettings.ShowSpiderInFirstPerson || OwnerCameraRig.OrNull() is not { } rig
        || rig.GetCameraDistance() >= firstPersonDrawDistance;

    /// <summary>No sweep from an old pose: the picture starts here.</summary>
    void StillPicture(Quaternion rotation)
    {
        authoredVisualRotation = authoredVisualRotationPrevious =
            physicsRotation = physicsRotationPrevious = StableVisualRotation = seenRotation = rotation;
        seenTurning = default;
    }

    void FollowBodyRotation()
    {
        authoredVisualRotationPrevious = authoredVisualRotation;
        authoredVisualRotation = rb.Rotation;
        var before = Vector3.Transform(Vector3.UnitZ, authoredVisualRotationPrevious).OnPlane(Up);
        turnRateDegrees = Turn.Between(before, Forward, Up) / MathF.Max(Time.Step, 0.0001f);
    }

    void RememberPose()
    {
        physicsRotationPrevious = physicsRotation;
        physicsRotation = rb.Rotation;
        if (collidersRoot != null) collidersRoot.SetWorld(rb.Position, authoredVisualRotation);
    }

    bool HasSpectators()
    {
        const float besideThem = 12;    // units
        if (isPlayer || isWardrobeSpider || PlayerManager.Instance is not { } players) return true;
        for (int i = 0; i < players.Contexts.Count; i++)
        {
            if (players.Contexts[i].CameraRig.OrNull()?.MainCamera.Transform is not { } eye) continue;
            var way = Transform.Position - eye.Position;
            float distance = way.Length();
            if (distance < besideThem || Vector3.Dot(way, eye.Forward) > 0.3f * distance) return true;
        }
        return false;
    }

    void DriveVisualRoot()
    {
        if (visualRoot == null) return;
        if (isAsleep)
        {
            StillPicture(rb.Rotation);
            visualRoot.SetWorld(Transform.Position, rb.Rotation);
            return;
        }
        float share = Math.Clamp(Time.SinceStep / Time.Step, 0, 1);
        bool flies = State == MovementState.Jumping;
        StableVisualRotation = Quaternion.Slerp(authoredVisualRotationPrevious, authoredVisualRotation, share);
        flipEnd = Math.Clamp(flipEnd + (flies && !isParachuteActive && secondsToGround > FlipEndTime ? -1 : 1) * Time.Delta / FlipEndTime,
            0, 1);
        var goal = flies ? SeenInFlight(StableVisualRotation, Quaternion.Slerp(physicsRotationPrevious, physicsRotation, share))
            : Beyond(authoredVisualRotationPrevious, authoredVisualRotation, share + groundedRotationLead);
        seenRotation = Smoothing.Approach(seenRotation, goal, ref seenTurning, calmTime, Time.Delta);
        // The engine has already drawn the body's place between its last two steps, on its parent's drawn pose.
        var feet = Transform.ToWorld(solidMiddle) - Vector3.Transform(solidMiddle, seenRotation) * Transform.WorldScale;
        var lean = LeanRoll();
        visualRoot.SetWorld(feet, seenRotation * lean);
        if (flies && ballScaler != null) ballScaler.Rotation = jumpStartRotation * lean;
    }

    /// <summary>A flip is what the solid ball does, but it ends feet first.</summary>
    Quaternion SeenInFlight(Quaternion upright, Quaternion tumbling) =>
        AerialAcrobaticsActive ? Quaternion.Slerp(tumbling, upright, Smoothing.Gently(flipEnd)) : upright;

    /// <summary>Between two rotations, and past the second one when asked.</summary>
    static Quaternion Beyond(Quaternion from, Quaternion to, float share)
    {
        if (share <= 1) return Quaternion.Slerp(from, to, share);
        var turn = to * Quaternion.Conjugate(from);
        return Quaternion.Slerp(Quaternion.Identity, turn, share - 1) * to;
    }

    Quaternion LeanRoll()
    {
        bool leans = leanAngle > 0 && leanTurnRate > 0.0001f && WalkingSpeed > 0.0001f
            && State != MovementState.Jumping && SurfaceSpeed > WalkingSpeed * leanMinimumSpeed;
        float target = leans ? leanAngle * Math.Clamp(turnRateDegrees / leanTurnRate, -1, 1) : 0;
        leanCurrent = Utils.ExponentialDecay(leanCurrent, target, leanSmoothing, Time.Delta);
        return Turn.About(Vector3.UnitZ, -leanCurrent);
    }

    void ApplySpiderVisibility()
    {
        if (visualRoot == null) return;
        visualRoot.Object.IsActive = SpiderVisible;
        if (SpiderVisible) masterLegController.ResetAllLegs(instant: true);
    }

    void HandleScale()
    {
        float scale = Transform.WorldScale.X;
        float kept = Math.Clamp(scale, minScale, maxScale);
        if (kept != scale) Transform.LocalScale = new Vector3(kept / (Transform.Parent?.WorldScale.X ?? 1));
        if (scale != oldScale)
        {
            defaultScale = Transform.WorldScale;
            OnScaleChanged.Raise(scale);
        }
        oldScale = scale;
    }
}
