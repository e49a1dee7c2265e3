namespace Skeinvale;

/// <summary>
/// The view of a talk is chosen past what belongs there, but a vase may stand or roll anywhere: what is loose goes as soon as it covers any
/// part of either face.
/// </summary>
sealed class BeforeFaces(ClearView view)
{
    /// <summary>Sizes of a face to the right of its middle and up the picture.</summary>
    static readonly Vector2[] places = [default, new(0.9f, 0), new(-0.9f, 0), new(0, 0.9f), new(0, -0.6f)];

    readonly List<MeshRenderer> near = [];

    public void Find()
    {
        if (view.Rig.FollowCameraFollowTarget.dialogueTarget is not { FaceAt: { } face } two) return;
        Free(face, two.FaceSize);
        Free(two.ListenersEyes, 1);
    }

    void Free(Vector3 face, float size)
    {
        var camera = view.Rig.MainCamera;
        var (eye, right, up) = (camera.Transform.Position, camera.Transform.Right, camera.Transform.Up);
        var front = face + Turn.Unit(eye - face) * size;        // what one's cheek lies on covers nothing
        near.Clear();
        camera.FindTowards(face, size, near);
        near.RemoveAll(FreeSight.IsNothingInTheWay);
        foreach (var thing in near)
        {
            if (!view.Free.IsLoose(thing)) continue;
            foreach (var place in places)
                if (camera.IsBefore(thing, front + size * (place.X * right + place.Y * up)))
                {
                    view.Covers.Of(thing).FreeFor = 0;
                    break;
                }
        }
    }
}
