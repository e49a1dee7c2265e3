namespace Skeinvale;

/// <summary>Tells how well a face would be seen from some place, before a camera goes there.</summary>
sealed class FreeSight(ClearView view)
{
    public float loose = 0.4f;      // a part of a face that is behind something loose counts as so much of it

    readonly List<MeshRenderer> around = [];
    readonly Hit[] hits = new Hit[8];
    readonly Collider[] touched = new Collider[8];

    /// <summary>All that may come between the two and a camera so far away.</summary>
    public void LookRound(Vector3 middle, float far)
    {
        around.Clear();
        view.Rig.MainCamera.FindAround(middle, far, around);
        around.RemoveAll(IsNothingInTheWay);
        around.RemoveAll(view.Kept.IsCarried);
    }

    /// <summary>
    /// The share of a face that something covers. What one's cheek lies on does not count, and what is loose hardly: it goes.
    /// </summary>
    public float HiddenShare(Vector3 face, float size, Vector3 eye)
    {
        var way = Turn.Unit(eye - face);
        var right = 0.7f * Turn.Unit(Vector3.Cross(Vector3.UnitY, way));
        var up = Vector3.Cross(way, right);
        ReadOnlySpan<Vector3> places = [default, right, -right, up, -up];
        float hidden = 0;
        foreach (var place in places) hidden += Hidden(face + (way + place) * size, eye);
        return hidden / places.Length;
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
    float Hidden(Vector3 spot, Vector3 eye)
    {
        float most = MathF.Max(Blocked(spot, eye), Blocked(eye, spot));
        foreach (var thing in around)
            if (most < 1 && Camera.IsBetween(thing, eye, spot)) most = MathF.Max(most, IsLoose(thing) ? loose : 1);
        return most;
    }

    float Blocked(Vector3 from, Vector3 to)
    {
        int count = Physics.CastRay(from, to - from, Vector3.Distance(from, to), view.things, hits);
        float most = 0;
        for (int i = 0; i < count && most < 1; i++)
            if (hits[i].Object.GetAbove<Face>() == null         // nobody hides their own face, and who talks holds their load aside
                && view.Rig.OwnerPlayer?.OwnerBuilder?.Takes(hits[i].Collider.Body) != true)
                most = MathF.Max(most, Obstacle.ThingOf(hits[i].Collider) is { } thing && IsLoose(thing) ? loose : 1);
        return most;
    }

    /// <summary>In a talk it goes when it is before a face.</summary>
    public bool IsLoose(MeshRenderer thing) => thing.Object.GetAbove<RigidBody>() is { IsKinematic: false }
        && !view.Kept.IsCarried(thing) && !view.Kept.HoldsTalker(thing);

    /// <summary>Who talks, stands about or flies by is no thing.</summary>
    public static readonly Predicate<MeshRenderer> IsNothingInTheWay = static it =>
        it.Object.GetAbove<BodyMovement>() != null || it.Object.GetAbove<Face>() != null || it.Object.GetAbove<Passerby>() != null
            || GameLayers.AllPlayerCameras.Has(it.Object.Layer);
}
