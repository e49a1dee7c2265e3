namespace Skeinvale;

// Who looks up from a floor has the camera lying on it, and would lose the spider from the picture for as long as it aims. So the view
// tilts no further than the spider stays at its lower edge, and opens a little; the rest of the way the aim goes up the picture alone.
public sealed partial class CameraDriver
{
    public Transform aim = null!;         // looks from the camera through the marker, where the player's hand points
    public float spiderEdge = 0.78f, aimEdge = 0.84f;    // how far from the middle the two get, as shares of half the picture's height
    public float softly = 10;             // degrees before and after that edge in which the view slows down
    public float opensFrom = 20, opensTo = 80;           // degrees between the spider and the aim
    public float openFieldOfView = 90;    // degrees upright, also in a low strip: less would leave the spider outside
    public float spiderTime = 0.08f, swingTime = 0.7f;   // seconds to follow the spider, and one that flies up on a line

    public float overClimber = 2.8f;      // units by which the aim passes a spider that is seen from above on a wall
    public float steepFrom = 0.67f;       // of an up that points up: from there on it counts as a wall
    public float overLow = 7;             // degrees by which it passes one below a couch, where the camera is hardly higher
    public float overTime = 0.4f;         // seconds

    float elevation, elevationVelocity;   // degrees up to the spider, as the camera sees it
    float over, overVelocity;             // degrees

    /// <summary>The player looks so far past the spider that it has to stay at the picture's edge.</summary>
    internal bool AimsPast { get; private set; }

    /// <summary>The view for an aim.</summary>
    Quaternion TiltLess(Quaternion rotation, Vector3 spider)
    {
        var seen = Vector3.Transform(spider, Quaternion.Conjugate(rotation));
        float pitch = look.Pitch, now = pitch + float.RadiansToDegrees(MathF.Atan2(seen.Y, seen.Z));
        bool rises = now > elevation && follow.OwnerPlayer is { State: BodyMovement.MovementState.Jumping };
        if (isFresh) elevation = now;
        // Who jumps soon comes down again: the view waits.
        else if (rises && !follow.Rig!.IsSwinging) elevationVelocity = 0;
        else elevation = Smoothing.Approach(elevation, now, ref elevationVelocity, rises ? swingTime : spiderTime, Time.Delta);
        // Who looks from a wall or a ceiling into the room has the camera lying above the spider, or below it.
        bool hangs = look.LooksInto && follow.SmoothUp.Y < 0.5f;
        float apart = (pitch > 0 || hangs) && distance >= firstPerson ? pitch - elevation : 0, half = HalfOf(verticalFieldOfView);
        int side = hangs && apart < 0 ? -1 : 1;
        apart *= side;
        float opened = Smoothing.Gently(Math.Clamp((apart - opensFrom) / (opensTo - opensFrom), 0, 1));
        half = float.Lerp(half, MathF.Max(half, HalfOf(openFieldOfView)), opened);
        mainCamera.FieldOfView = 2 * float.RadiansToDegrees(MathF.Atan(half));

        float past = apart - float.RadiansToDegrees(MathF.Atan(spiderEdge * half)), soft = Math.Clamp(past + softly, 0, 2 * softly);
        float rise = MathF.Max(past, soft * soft / (4 * softly));
        float most = hangs ? 90 : MathF.Max(0, pitch), highest = float.RadiansToDegrees(MathF.Atan(aimEdge * half));
        rise = side * Math.Clamp(rise, 0, MathF.Min(most, highest));
        AimsPast = rise != 0;
        PassClimber(spider.Length());
        aim.LocalRotation = Turn.Angles(-MathF.Min(rise + over, highest), 0, 0);
        return rotation * Turn.Angles(rise, 0, 0);

        static float HalfOf(float fieldOfView) => MathF.Tan(float.DegreesToRadians(fieldOfView / 2));
    }

    /// <summary>
    /// On a floor one looks over the spider's head. On a wall it would sit right on the place aimed at. In the air the aim stays as it is.
    /// </summary>
    void PassClimber(float away)
    {
        if (follow.OwnerPlayer is { State: BodyMovement.MovementState.Jumping } && !isFresh) return;
        float steep = look.LooksInto || look.UsesSpiderUp || distance < firstPerson
            ? 0
            : Smoothing.Gently(MathF.Min(1, (1 - MathF.Abs(follow.Up.Y)) / (1 - steepFrom)));
        float goal = steep * float.RadiansToDegrees(MathF.Atan(overClimber / MathF.Max(away, overClimber)));
        if (reach.IsBelowRoof) goal = MathF.Max(goal, overLow);
        over = isFresh ? goal : Smoothing.Approach(over, goal, ref overVelocity, overTime, Time.Delta);
    }
}
