namespace Skeinvale;

/// <summary>Tells how well a face would be seen from some place, before a camera goes there.</summary>
sealed class FreeSight(ClearView view)
{
    readonly List<MeshRenderer> around = [];
    readonly Hit[] hits = new Hit[8];
    readonly Collider[] touched = new Collider[8];

    /// <summary>All that may come between the two and a camera so far away.</summary>
    public void LookRound(Vector3 middle, float far)
    {
        around.Clear();
        view.Rig.MainCamera.FindAround(middle, far, around);
        around.RemoveAll(isNothingInTheWay);
    }

    /// <summary>The share of a face that something covers. What one's cheek lies on does not count.</summary>
    public float HiddenShare(Vector3 face, float size, Vector3 eye)
    {
        var way = Turn.Unit(eye - face);
        var right = 0.7f * Turn.Unit(Vector3.Cross(Vector3.UnitY, way));
        var up = Vector3.Cross(way, right);
        ReadOnlySpan<Vector3> places = [default, right, -right, up, -up];
        int hidden = 0;
        foreach (var place in places)
            if (IsHidden(face + (way + place) * size, eye)) hidden++;
        return hidden / (float)places.Length;
    }

    /// <summary>A camera there would stand in something, or so close that it had to go.</summary>
    public bool IsAmongThings(Vector3 eye)
    {
        int count = Physics.OverlapSphere(eye, view.lens, view.things, touched);
        for (int i = 0; i < count; i++)
            if (Obstacle.IsSmall(touched[i]) && Obstacle.ThingOf(touched[i]) is { } thing && !view.Kept.Has(thing)) return true;
        return false;
    }

    // Both ways: a line does not notice what it starts in.
    bool IsHidden(Vector3 spot, Vector3 eye)
    {
        if (IsBlocked(spot, eye) || IsBlocked(eye, spot)) return true;
        foreach (var thing in around)
            if (Camera.IsBetween(thing, eye, spot)) return true;
        return false;
    }

    bool IsBlocked(Vector3 from, Vector3 to)
    {
        int count = Physics.CastRay(from, to - from, Vector3.Distance(from, to), view.things, hits);
        for (int i = 0; i < count; i++)
            if (hits[i].Object.GetAbove<Face>() == null) return true;       // nobody hides their own face
        return false;
    }

    static readonly Predicate<MeshRenderer> isNothingInTheWay = static it =>
        it.Object.GetAbove<BodyMovement>() != null || it.Object.GetAbove<Face>() != null || it.Object.GetAbove<Passerby>() != null
            || GameLayers.AllPlayerCameras.Has(it.Object.Layer);
}
