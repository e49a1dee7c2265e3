namespace Skeinvale;

// In the level view the picture stays upright while the spider climbs. The view then turns out of the wall or ceiling
// the spider got onto, so that it is still seen from the room; where the player turned it into the surface, it stays.
public sealed partial class CameraMouseLook
{
    public float leastAngle = 12;          // degrees between the surface and the line of sight
    public const float MostInto = 24;      // degrees into the surface; who looks further does not see the spider, and walks on like that only while aiming
    public float turnOutTime = 0.5f;       // seconds
    public float otherSurfaceAngle = 35;   // degrees by which a surface must differ for the player's choice to end
    public float fallingSpeed = 8;         // units a second; from then on the floor counts, or the camera would dive into it first
    public float climbingPitch = 14;       // degrees; going up a wall one looks up it, and the camera is not the first to reach the ceiling
    public float climbingTime = 0.9f;      // seconds

    /// <summary>Degrees by which the player looks so far up, or into a wall, that the spider is out of the picture.</summary>
    public float PastSpider { get; private set; }

    Vector2 turnOutVelocity;
    Vector3 chosenOn;

    /// <summary>How steeply one looks down on the surface, as a sine: below 0 from within it.</summary>
    static float Steepness(Vector2 look, Vector3 up) => -Vector3.Dot(Direction(look), up);

    static float Sine(float degrees) => MathF.Sin(float.DegreesToRadians(degrees));

    static Vector3 Direction(Vector2 look) => Vector3.Transform(Vector3.UnitZ, Turn.Angles(-look.Y, look.X, 0));

    void TurnOutOfSurface(Vector2 before)
    {
        if (OwnerPlayer is not { } spider || Choices.CameraUsesSpiderUp || GameController.CurrentState == GameController.GameState.FreeLook)
        {
            turnOutVelocity = default;
            PastSpider = MathF.Max(0, targetMouseLook.Y - MostInto);
            return;
        }
        var asked = targetMouseLook;
        bool isFlying = spider.State == BodyMovement.MovementState.Jumping, isFalling = isFlying && spider.Rb.Velocity.Y < -fallingSpeed;
        var up = isFalling ? Vector3.UnitY : Vector3.Transform(Vector3.UnitY, spider.StableVisualRotation);
        float steepness = Steepness(targetMouseLook, up), least = Sine(leastAngle);
        if (steepness < least && steepness < Steepness(before, up) - 0.0001f) chosenOn = up;
        else if (Vector3.Dot(chosenOn, up) < MathF.Cos(float.DegreesToRadians(otherSurfaceAngle))) chosenOn = default;
        PastSpider = chosenOn == default ? 0 : MathF.Max(0, float.RadiansToDegrees(MathF.Asin(Math.Clamp(-steepness, -1, 1))) - MostInto);
        if (chosenOn != default) least = IsWalking(spider) && aimingAmount == 0 ? -Sine(MostInto) : -1;

        bool isOut = steepness >= least || isFlying && !isFalling;
        bool climbs = isOut && IsClimbing(spider, up) && targetMouseLook.Y < climbingPitch && aimingAmount == 0;
        var goal = climbs ? targetMouseLook with { Y = climbingPitch } : isOut ? targetMouseLook : Out(up, least);
        targetMouseLook = Smoothing.Approach(targetMouseLook, goal, ref turnOutVelocity, climbs ? climbingTime : turnOutTime, Time.Delta);
        targetMouseLookPrevious += targetMouseLook - asked;   // this was not the player aiming
    }

    static bool IsWalking(BodyMovement spider) => spider.State == BodyMovement.MovementState.Walking && spider.MoveVector.LengthSquared() > 0.1f;

    static bool IsClimbing(BodyMovement spider, Vector3 up) => IsWalking(spider) && MathF.Abs(up.Y) < 0.5f && spider.Transform.Forward.Y > 0.6f;

    /// <summary>The nearest look from outside the surface.</summary>
    Vector2 Out(Vector3 up, float steepness)
    {
        var back = -Direction(targetMouseLook);
        var along = Turn.Unit(back.OnPlane(up));
        if (along == default) along = Turn.Unit(-OwnerPlayer!.Transform.Forward);
        var forward = -(along * MathF.Sqrt(1 - steepness * steepness) + up * steepness);
        float pitch = float.RadiansToDegrees(MathF.Asin(Math.Clamp(forward.Y, -1, 1))), yaw = float.RadiansToDegrees(MathF.Atan2(forward.X, forward.Z));
        return new Vector2(targetMouseLook.X + MathF.IEEERemainder(yaw - targetMouseLook.X, 360), Math.Clamp(pitch, minY, maxY));
    }
}
