namespace Skeinvale;

/// <summary>Where it stands, whatever is loose and white takes colour. Nothing else does.</summary>
public sealed partial class PaintableThings : Singleton<PaintableThings>
{
    // Brightness of its darkest channel, and share of its surface: cream is white, mint is not.
    const float White = 0.63f, Mostly = 0.6f;

    const float Settled = 0.2f, Gap = 0.5f;         // seconds after the room is there; units
    const float Bounce = 0.3f;                      // of the speed that stone keeps, for each coat: one sees it jump

    readonly Hit[] below = new Hit[8];

    /// <summary>Something took a coat.</summary>
    public readonly Signal OnPainted = new();
    /// <summary>Something has become smaller than this, and what was sewn onto it may hang in the air.</summary>
    public readonly Signal<(MovableObject Thing, Box Before)> OnShrank = new();

    protected override void Enabled()
    {
        if (!SceneController.IsInStory) Listen(SceneController.OnSceneLoaded, () => After(Settled, DropWhatHangs));
    }

    /// <summary>Rooms of old knew places, but no paint: what its colours held in the air has come back there, asleep.</summary>
    void DropWhatHangs()
    {
        foreach (var thing in Scenes.FindAll<MovableObject>())
            if (thing.GetRigidbody() is { IsAsleep: true, IsKinematic: false, UseGravity: true } body && !thing.IsUnderPlayerControl
                && thing.Object.Get<Joint>() == null && !HasGround(body))
                body.Wake();
    }

    bool HasGround(RigidBody body)
    {
        var middle = body.WorldCenterOfMass;
        int count = Physics.CastRay(middle, -Vector3.UnitY, middle.Y - body.Bottom + Gap, LayerMask.All, below);
        for (int i = 0; i < count; i++)
            if (below[i].Collider.Body != body) return true;
        return false;
    }

    /// <summary>What was hit, ready for paint; none when it takes none.</summary>
    public static ColorableObject? Find(SceneObject hit)
    {
        if (hit.GetAbove<ColorableObject>() is { } known) return known;
        if (Instance == null || hit.GetAbove<MovableObject>() is not { } thing || thing.Object.Get<RigidBody>() == null
            || thing.Object.Get<Joint>() != null)
            return null;
        return IsWhite(thing.Object) ? thing.Object.Add<ColorableObject>(static it => it.bounceStep = Bounce) : null;
    }

    static bool IsWhite(SceneObject it)
    {
        if (it.Get<MeshRenderer>()?.Model is not { } model) return false;
        var mesh = model.At(Model.Details - 1);
        float white = 0, all = 0;
        for (int i = 0; i < mesh.Triangles.Count; i += 3)
        {
            var (a, b, c) = (mesh.Vertices[mesh.Triangles[i]], mesh.Vertices[mesh.Triangles[i + 1]], mesh.Vertices[mesh.Triangles[i + 2]]);
            float area = Vector3.Cross(b.Position - a.Position, c.Position - a.Position).Length();
            all += area;
            if (MathF.Min(a.Color.X, MathF.Min(a.Color.Y, a.Color.Z)) > White) white += area;
        }
        return white > all * Mostly;
    }
}
