namespace Skeinvale;

// At the rim of a web, or of a hole in it, nothing is in the way, but the next thread is too far for its feet.
public sealed partial class BodyMovement
{
    public float leapAfter = 0.35f;     // seconds of pushing on in vain until it leaps from a thread to the next
    // The same into the depth, and out of a nook from which no other way leads: who only looks round on a rope doesn't fall.
    public float leapAtLast = 1;
    public float leapReach = 8;         // units to the next thread or wall
    public float leapHeight = 0.8f;     // by which it aims above that

    float leapTimer;                    // while it runs the stick steers no flight, or it would miss the thread

    /// <summary>It leaps to what is ahead. Where there is nothing, it steps off.</summary>
    bool LeapsOn()
    {
        if (!isPlayer || haltedTimer < leapAfter) return false;
        var way = Turn.Unit(MoveIntent);
        bool isNear = GroundSphereCast(rb.WorldCenterOfMass + way, way, 0.8f, leapReach, WhatIsGround, out var next);
        if (haltedTimer < leapAtLast && !(isNear && targetStrand.IsAlive())) return false;
        haltedTimer = 0;
        float speed = MathF.Max(WalkingSpeed, movementSpeed);
        var to = isNear ? next.Point + Up * leapHeight - rb.WorldCenterOfMass : way;
        LeaveGround();
        leapTimer = isNear ? to.Length() / speed : 0;
        rb.Velocity = Turn.Unit(to) * speed - Physics.Gravity * rb.GravityScale * (leapTimer / 2);
        OwnerBuilder?.RecalculateSpringJoint();
        jumpSound?.Play();
        OnJumpInitialized.Raise();
        return true;
    }
}
