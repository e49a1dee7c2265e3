namespace Skeinvale;

/// <summary>
/// What hides the spider though no line of sight bumps into it: a mushroom's cap, a spoon in a jar, a coat that hangs wider than it is
/// solid.
/// </summary>
sealed class DrawnCovers(ClearView view)
{
    /// <summary>So many of the places must be covered: a rug's pile before the feet hides nobody.</summary>
    public int least = 3;

    readonly List<MeshRenderer> near = [], between = [];

    /// <summary>Whether there is any, by these places on the spider.</summary>
    public bool Find(ReadOnlySpan<Vector3> places)
    {
        near.Clear();
        view.Rig.MainCamera.FindTowards(places[0], 1, near);
        near.RemoveAll(isNothingToSeePast);
        // On a front that one looks along, its own ground hides half of the spider, and that is how it should look.
        return Cover(places, withGround: false, least) || Cover(places, withGround: true, places.Length);
    }

    bool Cover(ReadOnlySpan<Vector3> places, bool withGround, int least)
    {
        between.Clear();
        int covered = 0;
        foreach (var place in places)
        {
            bool isCovered = false;
            foreach (var thing in near)
            {
                if (!withGround && view.Kept.IsUnderfoot(thing) || !view.Rig.MainCamera.IsBefore(thing, place)) continue;
                isCovered = true;
                if (!between.Contains(thing)) between.Add(thing);
            }
            if (isCovered) covered++;
        }
        if (covered < least) return false;
        foreach (var thing in between) view.Covers.Of(thing).FreeFor = 0;
        return true;
    }

    /// <summary>
    /// The house ends the view; whoever lives there, leaves and curtains know themselves how they are seen past; and where a player aims
    /// is no thing.
    /// </summary>
    static readonly Predicate<MeshRenderer> isNothingToSeePast = static it =>
        it.Object.Get<RoomSide>() != null || it.Object.Get<Foliage>() != null || it.Object.GetAbove<BodyMovement>() != null
            || it.Object.GetAbove<Passerby>() != null || GameLayers.AllPlayerCameras.Has(it.Object.Layer);
}
