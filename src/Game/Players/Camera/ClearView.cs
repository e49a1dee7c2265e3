namespace Skeinvale;

/// <summary>Lets a player see through what stands between the camera and the spider, so that the camera need not dodge every toy.</summary>
public sealed class ClearView : Component, ILateFrame
{
    sealed class Cover(MeshRenderer thing)
    {
        public readonly MeshRenderer Thing = thing;
        public bool FadesAtOnce;
        public float Shown = 1, Speed;
        /// <summary>Seconds since it came between, and since it last was.</summary>
        public float HidesFor, FreeFor;
    }

    public LayerMask things;
    public float share = 0.1f;          // of a thing in the way that is still shown
    public float fadeTime = 0.15f;      // seconds
    public float lingers = 0.25f;       // seconds a thing stays thin when it hides the spider no more: nothing flickers behind a fence
    public float patience = 0.3f;       // seconds before furniture fades too, or a table for one of its legs; by then it has mostly passed
    public float spiderSize = 0.65f;    // units from its middle to where other things can begin
    public float lens = 2.5f;           // units around the camera; what is nearer would fill the picture

    const float Long = 45, Large = 25, Slim = 8;   // through a table one sees the spider on the underside; walls and wardrobes the camera stays in front of
    const float Narrow = 2.5f, House = 60;

    readonly List<Cover> covers = [];
    readonly Hit[] hits = new Hit[12];
    readonly Collider[] touched = new Collider[8];
    CameraController rig = null!;

    protected override int Order => FrameOrder.ClearView;

    protected override void Created() => rig = Object.Get<CameraController>()!;

    /// <summary>No wall and no wardrobe. Doors and all else that moves count as small, and so does a beam, however long.</summary>
    public static bool IsSmall(Collider it)
    {
        if (it.Body != null) return true;
        var size = SizeOf(it);
        bool isLong = MathF.Max(size.X, MathF.Max(size.Y, size.Z)) > Long;
        return !IsWider(size, isLong ? Slim : Large);
    }

    /// <summary>A table's leg, a board: the spider is soon past it.</summary>
    public static bool IsSlim(Collider it) => !IsWider(it.Bounds.Size, Slim);

    /// <summary>A wall, a floor: from behind there is nothing to see. Carpets are only as thick as a step.</summary>
    public static bool IsHouse(Collider it) => IsWide(it) && it.Bounds.Size is { X: > 1, Y: > 1, Z: > 1 };

    /// <summary>A wall, a floor, a carpet.</summary>
    public static bool IsWide(Collider it) => it.Body == null && IsWider(SizeOf(it), House);

    /// <summary>Along its own axes, so that nothing grows by being turned.</summary>
    static Vector3 SizeOf(Collider it) => ThingOf(it) is { Model: { } model } thing ? model.Bounds.Size * thing.Transform.WorldScale : it.Bounds.Size;

    /// <summary>In at least two directions.</summary>
    static bool IsWider(Vector3 size, float than) => (size.X > than ? 1 : 0) + (size.Y > than ? 1 : 0) + (size.Z > than ? 1 : 0) > 1;

    public void LateFrame()
    {
        foreach (var cover in covers) cover.FreeFor += Time.Delta;
        if (GameController.CurrentState != GameController.GameState.FreeLook && rig.OwnerPlayer != null)
        {
            var (eye, body) = (rig.MainCamera.Transform.Position, rig.FollowCameraFollowTarget.Body);
            rig.MainCamera.SeesThroughTo = rig.MainCamera.ToViewport(body).Z;
            var near = body + Turn.Unit(eye - body) * spiderSize;
            if (Vector3.Distance(eye, body) > 2 * spiderSize)
            {
                // Both ways: a line does not notice what it starts in.
                Look(eye, near);
                Look(near, eye);
            }
            // Nearer to the spider it would be what the spider walks on.
            int nearby = Vector3.Distance(eye, body) > 2 * lens ? Physics.OverlapSphere(eye, lens, things, touched) : 0;
            for (int i = 0; i < nearby; i++)
                if (IsSmall(touched[i])) SeeThrough(touched[i]);
        }
        for (int i = covers.Count - 1; i >= 0; i--)
            if (!Fade(covers[i])) covers.RemoveAt(i);
    }

    void Look(Vector3 from, Vector3 to)
    {
        int count = Physics.CastRay(from, to - from, Vector3.Distance(from, to), things, hits);
        for (int i = 0; i < count; i++) SeeThrough(hits[i].Collider);
    }

    void SeeThrough(Collider it)
    {
        if (ThingOf(it) is not { } thing) return;
        var cover = Find(thing);
        if (cover == null) covers.Add(cover = new Cover(thing));
        cover.FadesAtOnce |= IsSmall(it) && IsWider(it.Bounds.Size, Narrow);
        cover.FreeFor = 0;
    }

    /// <summary>False when the thing is whole again.</summary>
    bool Fade(Cover it)
    {
        if (it.FreeFor == 0) it.HidesFor += Time.Delta;
        else if (it.FreeFor > lingers) (it.HidesFor, it.FadesAtOnce) = (0, false);
        bool isInTheWay = it.HidesFor > (it.FadesAtOnce ? 0 : patience);
        it.Shown = Smoothing.Approach(it.Shown, isInTheWay ? share : 1, ref it.Speed, fadeTime, Time.Delta);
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
