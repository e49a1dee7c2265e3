namespace Skeinvale;

/// <summary>In the spider's own view the picture tilts with it onto walls and ceilings, gently enough for a stomach.</summary>
sealed class SpiderTilt(CameraMouseLook look)
{
    public float spiderUpRollSmoothTime = 0.25f, spiderUpPitchSmoothTime = 0.9f, spiderUpYawSmoothTime = 0.9f;   // seconds
    public float spiderUpRollAimFactor = 0.75f, spiderUpPitchAimFactor, spiderUpYawAimFactor;   // how much follows while the player aims
    public float spiderUpEaseTime = 0.12f;       // seconds to get going: a landing on its back does not throw the view around
    public float spiderUpAirborneLevelAmount = 1;
    public float spiderUpPitchRecenterTime = 1.5f;

    readonly TiltBrakes brakes = new();
    Vector3 rate;   // degrees a second about each axis

    /// <summary>From the world's up to the picture's.</summary>
    public Quaternion Rotation { get; private set; } = Quaternion.Identity;

    Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    public void Follow()
    {
        float dt = MathF.Max(Time.Delta, 0.0001f);
        var spider = look.OwnerPlayer;
        brakes.Notice(look.Angles.TakeAimed() / dt, spider, dt);
        if (spider is { OwnControlSettings.CameraUsesSpiderUp: true })
        {
            var up = Vector3.Transform(Vector3.UnitY, spider.StableVisualRotation);
            up = Vector3.Transform(up, Quaternion.Slerp(Quaternion.Identity, Turn.FromTo(up, Vector3.UnitY), Levelling(spider)));
            TurnBy(Turn.FromTo(Up, up), dt);
            RecenterPitch(dt);
        }
        else TurnBy(Quaternion.Conjugate(Rotation), dt);
    }

    /// <summary>How far the view levels out to the world instead of following the spider.</summary>
    float Levelling(BodyMovement spider)
    {
        var choices = spider.OwnControlSettings;
        if (choices.CameraMode == CameraModeType.FirstPerson || choices.SpiderCameraMode == SpiderCameraModeType.Always) return 0;
        bool levels = brakes.IsAirborne == (choices.SpiderCameraMode == SpiderCameraModeType.Walking);
        return levels ? Math.Clamp(spiderUpAirborneLevelAmount, 0, 1) : 0;
    }

    /// <summary>Its roll fast, its pitch and yaw slowly.</summary>
    void TurnBy(Quaternion wanted, float dt)
    {
        if (wanted.W < 0) wanted = -wanted;
        var axis = new Vector3(wanted.X, wanted.Y, wanted.Z);
        var turn = Turn.Unit(axis) * float.RadiansToDegrees(2 * MathF.Atan2(axis.Length(), wanted.W));

        var up = Up;
        var forward = Turn.Unit(look.Transform.Forward.OnPlane(up));
        if (forward == default) forward = Turn.Unit(look.Transform.Right.OnPlane(up));
        if (forward == default) return;
        var side = Vector3.Cross(up, forward);
        var step = forward * Vector3.Dot(forward, turn) * Share(spiderUpRollSmoothTime, spiderUpRollAimFactor)
            + side * Vector3.Dot(side, turn) * Share(spiderUpPitchSmoothTime, spiderUpPitchAimFactor)
            + up * Vector3.Dot(up, turn) * Share(spiderUpYawSmoothTime, spiderUpYawAimFactor);
        rate = Utils.ExponentialDecay(rate, step / dt, 1 / spiderUpEaseTime, dt);
        float angle = rate.Length() * dt;
        if (angle > 0.0001f) Rotation = Quaternion.Normalize(Turn.About(Turn.Unit(rate), angle) * Rotation);

        float Share(float seconds, float whileAiming) => brakes.WhileAiming(whileAiming) * (1 - MathF.Exp(-dt / seconds));
    }

    void RecenterPitch(float dt)
    {
        if (spiderUpPitchRecenterTime <= 0 || brakes.IsAiming || !look.Choices.SpiderCameraRecenter) return;
        look.Angles.Nod(look.RestPitch, Math.Clamp(brakes.Free * (1 - MathF.Exp(-dt / spiderUpPitchRecenterTime)), 0, 1));
    }
}
