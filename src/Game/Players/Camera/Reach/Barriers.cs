namespace Skeinvale;

/// <summary>Tells what holds a camera up, and what it sees past: both depend on who looks, and from where.</summary>
sealed class Barriers
{
    bool passesBoards;
    Transform? underfoot;      // however small, when its spider looks up from it
    Diving? diver;
    Transform? basin;          // its spider is in it, wet or not
    readonly Hit[] below = new Hit[8];

    public bool IsPicture { get; private set; }

    public void LookAfter(BodyMovement? spider, bool passesBoards)
    {
        (this.passesBoards, IsPicture) = (passesBoards, false);
        underfoot = !passesBoards && spider != null ? Obstacle.GroundOf(spider) : null;
        diver = spider?.Diving;
        basin = spider == null ? null : BasinRound(spider.Transform.Position + Vector3.UnitY);
    }

    /// <summary>A sink or a tub. Over its rim one looks out of it.</summary>
    Transform? BasinRound(Vector3 place)
    {
        const float deepest = 25, largest = 80;     // units
        int count = Physics.CastRay(place, -Vector3.UnitY, deepest, GameLayers.Solid, below);
        for (int i = 0; i < count; i++)
            if (Obstacle.ThingOf(below[i].Collider) is { } thing && Obstacle.WaterIn(thing.Transform) is { } water
                && thing.Bounds is var bounds && bounds.Size.Length() < largest && place.Y < bounds.Max.Y && IsOver(water))
                return thing.Transform;
        return null;

        bool IsOver(BoxCollider water)
        {
            var way = Vector3.Abs(water.Transform.ToLocal(place) - water.Center);
            return way.X < water.Size.X / 2 && way.Z < water.Size.Z / 2;
        }
    }

    public void LookForPicture() => (passesBoards, IsPicture) = (false, true);

    /// <summary>To whoever is in it a basin is one: the view ends where its water would. Into an aquarium one looks from outside.</summary>
    public bool IsHouse(Collider it) => Obstacle.IsHouse(it)
        || (basin != null || diver is { IsUnderwater: true }) && !Obstacle.IsSlim(it) && Obstacle.ThingOf(it) is { } thing
            && (thing.Transform == basin || diver!.IsIn(thing.Transform))
            && thing.Object.Get<EnvironmentMaterial>()?.Mat != EnvironmentMaterial.EnvironmentMat.Glass;

    /// <summary>
    /// A worktop, a table, and whatever the spider stands on. But whoever looks to the room from a cupboard's front sees the spider
    /// through it.
    /// </summary>
    public bool IsGround(Hit hit, Vector3 up) =>
        (!Obstacle.IsSmall(hit.Collider) && !Obstacle.IsSlim(hit.Collider) || underfoot?.IsWithin(hit.Collider.Transform) == true)
        && (hit.Normal.Y > 0.95f || passesBoards && Vector3.Dot(hit.Normal, up) > 0.7f && !Obstacle.IsBoard(hit.Collider));

    public bool IsSeenPast(Collider it) =>
        (Obstacle.IsSmall(it) || Obstacle.IsSlim(it)) && !(IsPicture && Obstacle.IsDoor(it)) || passesBoards && Obstacle.IsBoard(it);
}
