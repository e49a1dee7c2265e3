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
        between.Clear();
        var camera = view.Rig.MainCamera;
        FindNear(places[0]);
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

    /// <summary>
    /// What hides half of a spider at rest, though its back is seen: a bowl's rim before it. Whoever walks is soon past that, and it would
    /// only come and go.
    /// </summary>
    public bool FindBeforeHalf(Vector3 body)
    {
        const float aside = 0.45f, above = 0.35f;       // units from one of nine places to the next
        const int half = 4;
        var camera = view.Rig.MainCamera;
        var (right, up) = (aside * camera.Transform.Right, above * camera.Transform.Up);
        FindNear(body);
        bool isAny = false;
        foreach (var thing in near)
        {
            if (view.Kept.IsOnlyDrawn(thing) || view.Kept.IsUnderfoot(thing)) continue;
            int covered = 0;
            for (int i = 0; i < 9; i++)
                if (camera.IsBefore(thing, body + (i % 3 - 1) * right + (i / 3 - 1) * up)) covered++;
            if (covered < half) continue;
            view.Covers.Of(thing).FreeFor = 0;
            isAny = true;
        }
        return isAny;
    }

    void FindNear(Vector3 place)
    {
        near.Clear();
        view.Rig.MainCamera.FindTowards(place, 1, near);
        near.RemoveAll(isNothingToSeePast);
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
