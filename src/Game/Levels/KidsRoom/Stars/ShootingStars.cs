namespace Skeinvale;

/// <summary>Counts the stars in the night sky. Those that hang there still do at the next visit.</summary>
public sealed class ShootingStars() : CountedQuest("KidsRoom/Stars", Needed)
{
    public const int Needed = 5;

    public int starsToPlace = Needed;

    public readonly Signal onStarPlacedEvent = new(), onAllStarsPlacedEvent = new();

    readonly List<MagneticLock> places = [];
    int starsPlaced;

    protected override void FirstFrame()
    {
        Object.GetAllBelow(places);
        foreach (var place in DoneBefore(places).Take(CountDone()))
            place.LockInstantly(
                SpawnableObjects.Spawn(SpawnableObjectType.StarKidsRoom, place.Transform.Position)!.Get<MagneticObject>()!, 0);
        foreach (var place in places)
        {
            if (place.State == MagneticLock.MagneticLockState.Locked) starsPlaced++;
            Listen(place.onMagneticLockActivated, () => PlaceStar(place));
        }
    }

    void PlaceStar(MagneticLock place)
    {
        starsPlaced++;
        if (LevelSavingController.IsRestoring) return;
        Count(place, "event:/game/kids_room/star_placed");
        onStarPlacedEvent.Raise();
        if (starsPlaced >= starsToPlace) onAllStarsPlacedEvent.Raise();
    }
}
