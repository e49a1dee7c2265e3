namespace Skeinvale;

/// <summary>Tells what holds a camera up, and what it sees past: both depend on who looks, and from where.</summary>
sealed class Barriers
{
    bool passesBoards;
    Transform? underfoot;      // however small, when its spider looks up from it
    Diving? diver;
    bool clings;               // to a front; from within what it hangs below, it would seem to hang on nothing

    public Enclosure Enclosure { get; } = new();
    public bool IsPicture { get; private set; }

    public void LookAfter(BodyMovement? spider, bool passesBoards)
    {
        (this.passesBoards, IsPicture) = (passesBoards, false);
        underfoot = !passesBoards && spider != null ? Obstacle.GroundOf(spider) : null;
        diver = spider?.Diving;
        clings = spider?.Up.Y is > -0.7f and < 0.7f;
        Enclosure.Find(spider);
    }

    public void LookForPicture() => (passesBoards, IsPicture) = (false, true);

    /// <summary>To a diver a basin is one, and to whoever is shut in a cupboard. Into an aquarium one looks from outside.</summary>
    public bool IsHouse(Collider it) => Obstacle.IsHouse(it) || Enclosure.IsSide(it)
        || diver is { IsUnderwater: true } && !Obstacle.IsSlim(it) && Obstacle.ThingOf(it) is { } thing
            && diver.IsIn(thing.Transform)
            && thing.Object.Get<EnvironmentMaterial>()?.Mat != EnvironmentMaterial.EnvironmentMat.Glass;

    /// <summary>
    /// A worktop, a table, and whatever the spider stands on. But whoever looks to the room from a cupboard's front sees the spider
    /// through it.
    /// </summary>
    public bool IsGround(Hit hit, Vector3 up) =>
        (!Obstacle.IsSmall(hit.Collider) && !Obstacle.IsSlim(hit.Collider) || underfoot?.IsWithin(hit.Collider.Transform) == true)
        && (hit.Normal.Y > 0.95f || passesBoards && Vector3.Dot(hit.Normal, up) > 0.7f && !Obstacle.IsBoard(hit.Collider));

    /// <summary>The spider clings to it, and its player looks away from there.</summary>
    public bool IsFront(Collider it) => clings && Obstacle.ThingOf(it) is { } thing && underfoot?.IsWithin(thing.Transform) == true;

    /// <summary>The underside of a couch, or of a table or shelf right over the spider: past any other board it is soon seen.</summary>
    public static bool IsRoof(Hit hit, Vector3 spider) => hit.Normal.Y < -0.95f && hit.Collider.Body == null
        && (Obstacle.IsBoard(hit.Collider)
            ? hit.Collider.Bounds is var board && board.Contains(spider with { Y = board.Center.Y })
            : !Obstacle.IsSmall(hit.Collider));

    public bool IsSeenPast(Collider it) =>
        (Obstacle.IsSmall(it) || Obstacle.IsSlim(it)) && !(IsPicture && Obstacle.IsDoor(it)) || passesBoards && Obstacle.IsBoard(it);
}
