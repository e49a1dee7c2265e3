namespace Skeinvale;

/// <summary>Lets a player see through what stands between the camera and the spider, so that the camera need not dodge every toy.</summary>
public sealed class ClearView : Component, ILateFrame
{
    sealed class Cover(MeshRenderer thing)
    {
        public readonly MeshRenderer Thing = thing;
        public float Shown = 1, Speed, HidesFor, FreeFor;
    }

    public LayerMask things;
    public float share = 0.15f;         // of a thing in the way that is still shown
    public float fadeTime = 0.15f;      // seconds
    public float lingers = 0.25f;       // seconds a thing stays thin when it hides the spider no more: nothing flickers behind a fence
    public float patience = 0.3f;       // seconds before furniture fades too; by then the camera has mostly come past it
    public float spiderSize = 0.65f;    // units from its middle to where other things can begin

    const float Long = 45, Large = 25;   // of a table one sees the spider on the underside; walls and wardrobes the camera stays in front of

    readonly List<Cover> covers = [];
    readonly Hit[] hits = new Hit[12];
    CameraController rig = null!;

    protected override int Order => FrameOrder.ClearView;

    protected override void Created() => rig = Object.Get<CameraController>()!;

    /// <summary>Neither as long as a wall, nor large in two directions.</summary>
    public static bool IsSmall(Collider it)
    {
        var size = ThingOf(it)?.Bounds.Size ?? it.Bounds.Size;
        return MathF.Max(size.X, MathF.Max(size.Y, size.Z)) < Long && (size.X > Large ? 1 : 0) + (size.Y > Large ? 1 : 0) + (size.Z > Large ? 1 : 0) < 2;
    }

    public void LateFrame()
    {
        foreach (var cover in covers) cover.FreeFor += Time.Delta;
        if (GameController.CurrentState != GameController.GameState.FreeLook && rig.OwnerPlayer != null)
        {
            var (eye, body) = (rig.MainCamera.Transform.Position, rig.FollowCameraFollowTarget.Body);
            var near = body + Turn.Unit(eye - body) * spiderSize;
            if (Vector3.Distance(eye, body) > 2 * spiderSize)
            {
                // Both ways: a line does not notice what it starts in.
                Look(eye, near);
                Look(near, eye);
            }
        }
        for (int i = covers.Count - 1; i >= 0; i--)
            if (!Fade(covers[i])) covers.RemoveAt(i);
    }

    void Look(Vector3 from, Vector3 to)
    {
        int count = Physics.CastRay(from, to - from, Vector3.Distance(from, to), things, hits);
        for (int i = 0; i < count; i++)
        {
            if (ThingOf(hits[i].Collider) is not { } thing) continue;
            var cover = Find(thing);
            if (cover == null) covers.Add(cover = new Cover(thing));
            if (IsSmall(hits[i].Collider)) cover.HidesFor = patience;
            cover.FreeFor = 0;
        }
    }

    /// <summary>False when the thing is whole again.</summary>
    bool Fade(Cover it)
    {
        it.HidesFor = it.FreeFor == 0 ? it.HidesFor + Time.Delta : it.FreeFor < lingers ? it.HidesFor : 0;
        float wanted = it.HidesFor > patience ? share : 1;
        it.Shown = Smoothing.Approach(it.Shown, wanted, ref it.Speed, fadeTime, Time.Delta);
        bool isWhole = !it.Thing.IsAlive() || it.FreeFor >= lingers && it.Shown > 0.98f;
        rig.MainCamera.Show(it.Thing, isWhole ? 1 : it.Shown);
        return !isWhole;
    }

    Cover? Find(MeshRenderer thing)
    {
        foreach (var cover in covers)
            if (cover.Thing == thing) return cover;
        return null;
    }

    static MeshRenderer? ThingOf(Collider it) => it.Object.GetAbove<MeshRenderer>();
}
