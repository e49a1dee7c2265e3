namespace Skeinvale;

/// <summary>What stops a walking spider: it sets its feet on that, or leaps on to where its feet don't reach.</summary>
sealed class Hindrance(BodyMovement spider)
{
    const float BlockedTime = 0.2f;     // seconds of pushing in vain before it looks for another surface
    const float Reach = 0.75f;          // units to that surface
    const float SoftTime = 0.2f;        // seconds of pushing a cushion before it climbs up there: longer, and it would dig in below it

    // At the rim of a web, or of a hole in it, nothing is in the way, but the next thread is too far for its feet.
    const float LeapAfter = 0.35f;      // seconds of pushing on in vain until it leaps from a thread to the next
    // The same into the depth, and out of a nook from which no other way leads: who only looks round on a rope doesn't fall.
    const float LeapAtLast = 1;
    const float LeapReach = 8;          // units to the next thread or wall
    const float LeapHeight = 0.8f;      // by which it aims above that

    static readonly LayerMask webs = LayerMask.Of("Web");

    float blockedTimer, haltedTimer, softTimer;

    /// <summary>
    /// In a wedge, such as below a big ball, no feeler sees what stops the spider: then it sets its feet on that. So it does on
    /// a loose thing that gives way no more, because it leans on something solid, and on a cushion.
    /// </summary>
    /// <returns>Whether it is a loose thing.</returns>
    public bool Climb()
    {
        var way = Turn.Unit(spider.MoveIntent);
        float planned = MathF.Max(spider.MoveIntent.Length() * spider.WalkingSpeed, 0.01f);
        float share = way == default ? 1 : Vector3.Dot(spider.VelocityAcrossSurface, way) / planned;
        blockedTimer = share < 0.8f ? blockedTimer + Time.Step : 0;
        // Free things are pushed at more than three quarters. One that hardly gives way is caught somewhere: it has a little longer.
        haltedTimer = share < 0.5f ? haltedTimer + Time.Step * (share < 0.2f ? 1 : 0.25f) : 0;
        softTimer = spider.PushedWeight.IsCushion ? softTimer + Time.Step : 0;
        bool isSoft = softTimer >= SoftTime;
        if (blockedTimer < BlockedTime && !isSoft) return false;

        bool isLoose = isSoft || haltedTimer >= 2 * BlockedTime;    // it has turned to the solid things there in vain
        var wall = Ahead(way, isLoose);
        if (wall == null && haltedTimer >= BlockedTime) wall = Ahead(way, isLoose = !isLoose);
        if (wall is not { } found || blockedTimer < 3 * BlockedTime && spider.Feelers.Brushes(found)) return false;
        blockedTimer = softTimer = 0;
        spider.TurnTo(Turn.FromTo(spider.Up, found.Normal) * spider.Rb.Rotation);
        return isLoose;
    }

    /// <summary>It walks through webs: they stop only the jar before it.</summary>
    Hit? Ahead(Vector3 way, bool isLoose) =>
        spider.Feelers.Nearest(isLoose ? BodyMovement.movableLayerMask : spider.WhatIsGround.Without(webs), Reach, against: way);

    /// <summary>It leaps to what is ahead. Where there is nothing, it steps off.</summary>
    public bool LeapOver()
    {
        if (!spider.IsPlayer || haltedTimer < LeapAfter) return false;
        var way = Turn.Unit(spider.MoveIntent);
        var middle = spider.Rb.WorldCenterOfMass;
        bool isNear = spider.Feelers.FeelGround(middle + way, way, 0.8f, LeapReach, out var next);
        if (haltedTimer < LeapAtLast && !(isNear && spider.Footing.IsWeb)) return false;
        haltedTimer = 0;
        float speed = MathF.Max(spider.WalkingSpeed, spider.movementSpeed);
        var to = isNear ? next.Point + spider.Up * LeapHeight - middle : way;
        spider.TakeOff.Leap(Turn.Unit(to) * speed, seconds: isNear ? to.Length() / speed : 0);
        return true;
    }
}
