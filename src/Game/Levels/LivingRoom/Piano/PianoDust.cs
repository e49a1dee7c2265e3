namespace Skeinvale;

/// <summary>
/// Dust inside the piano: whoever walks through it wipes it away and sees what lies below. Nobody keeps its trails while nobody is near.
/// </summary>
public sealed class PianoDust : Component, IFrame
{
    public float turnOnDistance = 45, turnOffDistance = 55;     // units
    public Tracks tracks = null!;

    const float High = 1;           // hides what is sewn, and no spider
    const float Belly = 1.1f;       // a spider's: legs alone would only leave dots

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
        return it.Add<PianoDust>(dust => dust.tracks = tracks);
    });

    static Vector3 Lie(Vector3 p, float wide, float deep)
    {
        float angle = MathF.Atan2(p.Z, p.X), reach = 0.94f + 0.04f * MathF.Sin(angle * 5) + 0.02f * MathF.Sin(angle * 11 + 1);
        return new Vector3(p.X * reach * wide, p.Y, p.Z * reach * deep);
    }
}
