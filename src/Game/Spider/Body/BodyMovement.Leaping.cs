namespace Skeinvale;

// At the rim of a web, or of a hole in it, nothing is in the way, but the next thread is too far for its feet.
public sealed partial class BodyMovement
{
    const float LeapAfter = 0.35f;     // seconds of pushing on in vain until it leaps from a thread to the next
    // The same into the depth, and out of a nook from which no other way leads: who only looks round on a rope doesn't fall.
    const float LeapAtLast = 1;
    const float LeapReach = 8;         // units to the next thread or wall
    const float LeapHeight = 0.8f;     // by which it aims above that

    /// <summary>It leaps to what is ahead. Where there is nothing, it steps off.</summary>
    bool LeapsOn()
    {
        if (!isPlayer || haltedTimer < LeapAfter) return false;
        var way = Turn.Unit(MoveIntent);
        bool isNear = Feelers.FeelGround(rb.WorldCenterOfMass + way, way, 0.8f, LeapReach, out var next);
        if (haltedTimer < LeapAtLast && !(isNear && Footing.IsWeb)) return false;
        haltedTimer = 0;
        float speed = MathF.Max(WalkingSpeed, movementSpeed);
        var to = isNear ? next.Point + Up * LeapHeight - rb.WorldCenterOfMass : way;
        LeaveGround();
        float seconds = isNear ? to.Length() / speed : 0;
        Flight.AimFor(seconds);
        rb.Velocity = Turn.Unit(to) * speed - Physics.Gravity * rb.GravityScale * (seconds / 2);
        OwnerBuilder?.RecalculateSpringJoint();
        jumpSound?.Play();
        OnJumpInitialized.Raise();
        return true;
    }
}
