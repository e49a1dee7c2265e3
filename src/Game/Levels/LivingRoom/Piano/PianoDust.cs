namespace Skeinvale;

/// <summary>
/// Dust inside the piano: whoever walks through it wipes it away and sees what lies below, and a thread tears a flock out of it. Nobody
/// keeps its trails while nobody is near.
/// </summary>
public sealed class PianoDust : Component, IFrame
{
    public float turnOnDistance = 45, turnOffDistance = 55;     // units
    public Tracks tracks = null!;
    public Vector2 reach;           // units to either side

    const float High = 1;           // hides what is sewn, and no spider
    const float Belly = 1.1f;       // a spider's: legs alone would only leave dots

    /// <summary>Flat, and just over the ground: there it leaves a hole.</summary>
    static readonly Template<MeshRenderer> flock = new("flock of dust", static it =>
    {
        it.Layer = GameLayers.Movable;
        return it.Look("flock of dust", static kit => kit.Ball(2.4f).Stretch(1, 0.35f, 1).Paint(0xbcb0b6, Finish.Cloth)).Get<MeshRenderer>()!;
    });

    protected override void FirstFrame()
    {
        if (WebGraphManager.Instance is { } webs) Listen(webs.OnShot, Pluck);
    }

    void Pluck(WebBuilder tool)
    {
        var at = Transform.ToLocal(tool.WebTarget.Position);
        if (at.Y is < -1 or > 2 * High || new Vector2(at.X / reach.X, at.Z / reach.Y).LengthSquared() > 1) return;
        var place = Transform.ToWorld(at with { Y = Belly });
        Shattering.Dust.Fly(place);
        var torn = flock.Spawn(at: place).Transform;
        Tween.Scale(torn, new(0.01f), 0.3f).Then(torn.Object.Destroy);
    }

    public void Frame()
    {
        if (PlayerManager.Instance?.ClosestPlayer(Transform.Position) is not { } player) return;
        float away = Vector3.DistanceSquared(player.Transform.Position, Transform.Position),
            limit = tracks.IsEnabled ? turnOffDistance : turnOnDistance;
        tracks.IsEnabled = away < limit * limit;
    }

    public static Template<PianoDust> In(float wide, float deep) => new($"piano dust {wide} {deep}", it =>
    {
        it.Look($"piano dust {wide} {deep}", kit => kit.Finer(2).Lathe((1, 0), (0.94f, 0.45f), (0.86f, 0.65f), (0.7f, High), (0, High))
            .Paint(static p => Color.Mix(new(0, 0, 0), Color.White, Math.Clamp((1 - new Vector2(p.X, p.Z).Length()) * 8, 0, 1)))
            .Bend(p => Lie(p, wide / 2, deep / 2)).Smooth());
        it.Get<MeshRenderer>()!.Materials =
        [
            new Material("powder")
                .With(ShaderValue.Color, Color.Hex(0xbcb0b6))
                .With(new("_Ground"), Color.Hex(0x978f98))
                .With(new("_Wipes"), 1)
        ];
        var tracks = it.Add("tracks", new(0, Belly, 0))
            .Add<Tracks>(tracks => (tracks.Size, tracks.LeftBy) = (MathF.Max(wide, deep), GameLayers.Passing));
        return it.Add<PianoDust>(dust => (dust.tracks, dust.reach) = (tracks, new(wide / 2, deep / 2)));
    });

    static Vector3 Lie(Vector3 p, float wide, float deep)
    {
        float angle = MathF.Atan2(p.Z, p.X), reach = 0.94f + 0.04f * MathF.Sin(angle * 5) + 0.02f * MathF.Sin(angle * 11 + 1);
        return new Vector3(p.X * reach * wide, p.Y, p.Z * reach * deep);
    }
}
