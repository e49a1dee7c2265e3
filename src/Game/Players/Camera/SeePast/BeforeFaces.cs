namespace Skeinvale;

/// <summary>
/// The view of a talk is chosen past what belongs there, but a vase may stand or roll anywhere: what is loose goes as soon as it covers any
/// part of either face. So does all that is small where the speaker is not at home, such as a mirror's foot before a new hat.
/// </summary>
sealed class BeforeFaces(ClearView view)
{
    /// <summary>
    /// Sizes of a face to the right of its middle, up the picture and towards the eye: what one's cheek lies on covers nothing, but a rail
    /// right over the head hides a hat.
    /// </summary>
    static readonly Vector3[] places =
    [
        new(0, 0, 1), new(0.9f, 0, 1), new(-0.9f, 0, 1), new(0, 0.9f, 1), new(0, -0.6f, 1), new(0, 0.9f, 0), new(0, 1.3f, 0)
    ];

    readonly List<MeshRenderer> near = [];

    public void Find()
    {
        if (view.Rig.FollowCameraFollowTarget.dialogueTarget is not { FaceAt: { } face } two) return;
        Free(face, two.FaceSize, two.IsOut);
        Free(two.ListenersEyes, 1, two.IsOut);
    }

    void Free(Vector3 face, float size, bool isOut)
    {
        var camera = view.Rig.MainCamera;
        var (eye, right, up) = (camera.Transform.Position, camera.Transform.Right, camera.Transform.Up);
        var nearer = Turn.Unit(eye - face);
        near.Clear();
        camera.FindTowards(face, size, near);
        near.RemoveAll(FreeSight.IsNothingInTheWay);
        foreach (var thing in near)
        {
            bool isLoose = view.Free.IsLoose(thing);
            if (!isLoose && (!isOut || view.Kept.Has(thing) || view.Kept.HoldsTalker(thing))) continue;
            foreach (var place in places)
                if (camera.IsBefore(thing, face + size * (place.X * right + place.Y * up + place.Z * nearer)))
                {
                    var cover = view.Covers.Of(thing);
                    if (isLoose || cover.IsSlight) cover.FreeFor = 0;
                    break;
                }
        }
    }
}
