namespace Skeinvale;

// Who ate wings shows them: it leaves the tank by the opening, dances round the nearest spider, and comes home.
public sealed partial class Fish
{
    const float Rests = 30, Tries = 15, Dances = 20, Returns = 25;      // seconds
    const float Above = 7, Round = 9, Pace = 40;                        // units over and round the spider; degrees a second
    const float Narrow = 2.5f;                                          // units beside the opening's middle

    /// <summary>Below the opening and above the castle, beside the spout.</summary>
    static readonly Vector3 opening = AquariumTemplate.OpenWater with { Y = 19, Z = -3 };

    Aquarium? home;
    float atHome, away;
    Vector3? flight;

    protected override Vector3? GoesTo => flight;

    void FollowWings()
    {
        flight = null;
        if (!CanFly || IsEating || thing.IsUnderPlayerControl) return;
        home ??= Scenes.Find<Aquarium>();
        if (home == null) return;
        var at = home.Transform.ToLocal(body.Position);
        bool isInTank = AquariumTemplate.Holds(at);
        // A flooded room is one large tank: there it swims about as ever.
        if (!isInTank && IsInWater) return;
        (atHome, away) = isInTank ? (atHome + Time.Step, 0f) : (0f, away + Time.Step);
        if (isInTank) flight = Leave(at);
        else if ((away < Dances ? Dance(at) : Return(at)) is { } goal)
            flight = IsBlocked && Vector3.Distance(goal, body.Position) > Round ? body.Position + Vector3.UnitY : goal;      // over it
    }

    Vector3? Leave(Vector3 at)
    {
        if (atHome < Rests) return IsInWater ? null : home!.Transform.ToWorld(AquariumTemplate.OpenWater);
        if (atHome > Rests + Tries) atHome = 0;      // too large, or in somebody's web: perhaps later
        return IsAtOpening(at) ? Outside : home!.Transform.ToWorld(opening);
    }

    Vector3? Dance(Vector3 at)
    {
        if (PlayerManager.Instance?.ClosestPlayer(body.Position) is not { } spider) return null;
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(away * Pace));
        var goal = spider.Transform.Position + new Vector3(sin * Round, Above, cos * Round);
        // Not back into the tank.
        return AquariumTemplate.Holds(at with { Y = 1 }) ? goal with { Y = MathF.Max(goal.Y, Outside.Y) } : goal;
    }

    Vector3? Return(Vector3 at)
    {
        if (away > Dances + Returns) GoHome();
        return IsAtOpening(at) ? home!.Transform.ToWorld(opening) : Outside;
    }

    Vector3 Outside => home!.Transform.ToWorld(opening with { Y = AquariumTemplate.High + Above });

    static bool IsAtOpening(Vector3 at) => new Vector2(at.X - opening.X, at.Z - opening.Z).Length() < Narrow;
}
