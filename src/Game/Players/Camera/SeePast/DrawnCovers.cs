namespace Skeinvale;

/// <summary>
/// What hides the spider though no line of sight bumps into it: a mushroom's cap, a spoon in a jar, a coat that hangs wider than it is
/// solid.
/// </summary>
sealed class DrawnCovers(ClearView view)
{
    /// <summary>So many of the places must be covered: a rug's pile before the feet hides nobody.</summary>
    public int least = 2;

    readonly List<MeshRenderer> near = [], between = [];

    /// <summary>
    /// Whether there is any, by these places on the spider. What is no larger than a computer's mouse counts from lower down, and also when
    /// the spider is on it: it is soon seen past as a whole, and else hides half a spider behind its top.
    /// </summary>
    public bool Find(ReadOnlySpan<Vector3> places, ReadOnlySpan<Vector3> lower)
    {
        near.Clear();
        between.Clear();
        var camera = view.Rig.MainCamera;
        camera.FindTowards(places[0], 1, near);
        near.RemoveAll(isNothingToSeePast);
        int byThings = 0, byGround = 0;
        for (int i = 0; i < places.Length; i++)
        {
            bool isByThing = false, isByGround = false;
            foreach (var thing in near)
            {
                if (!camera.IsBefore(thing, IsHandy(thing) ? lower[i] : places[i])) continue;
                if (IsGround(thing)) isByGround = true;
                else isByThing = true;
                if (!between.Contains(thing)) between.Add(thing);
            }
            byThings += isByThing ? 1 : 0;
            byGround += isByGround ? 1 : 0;
        }
        // On a front that one looks along, its own ground hides half of the spider, and that is how it should look. Behind a theatre's
        // curtain there is nothing left of it.
        bool withGround = byGround == places.Length;
        if (byThings < least && !withGround) return false;
        foreach (var thing in between)
            if (withGround || !IsGround(thing)) view.Covers.Of(thing).FreeFor = 0;
        return true;
    }

    bool IsGround(MeshRenderer thing) => view.Kept.IsOnlyDrawn(thing) || view.Kept.IsUnderfoot(thing) && !IsHandy(thing);
    bool IsHandy(MeshRenderer thing) => thing.Bounds.Size.Length() < view.Covers.handy;

    /// <summary>
    /// The house ends the view; whoever lives there, leaves and curtains know themselves how they are seen past; and where a player aims
    /// is no thing.
    /// </summary>
    static readonly Predicate<MeshRenderer> isNothingToSeePast = static it =>
        RoomSide.Has(it.Object) || it.Object.Get<Foliage>() != null || it.Object.GetAbove<BodyMovement>() != null
            || it.Object.GetAbove<Passerby>() != null || GameLayers.AllPlayerCameras.Has(it.Object.Layer);
}
