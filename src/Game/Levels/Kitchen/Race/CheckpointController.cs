namespace Skeinvale;

/// <summary>Shows how far one came: the seed that one flew through last is gone with the wind, all others hang in the air.</summary>
public sealed class CheckpointController : Component
{
    public Checkpoint[] checkpoints = [];

    Checkpoint activeCheckpoint = null!;

    protected override void FirstFrame()
    {
        foreach (var seed in checkpoints) Listen(seed.onTouched, SetActiveCheckpoint);
        activeCheckpoint = checkpoints[0];
        Show();
    }

    public void SetActiveCheckpoint(Checkpoint touched)
    {
        if (touched == activeCheckpoint) return;
        activeCheckpoint = touched;
        Sounds.Play("event:/game/kitchen/seed_gone", touched.Transform.Position);
        Show();
    }

    void Show()
    {
        foreach (var seed in checkpoints) seed.Show(seed != activeCheckpoint);
    }
}

/// <summary>A dandelion's seed that floats where players fly by.</summary>
public sealed class Checkpoint : Component, ITriggers
{
    const float Reach = 8;      // units: whoever came through the hoop around it touched it

    public readonly Signal<Checkpoint> onTouched = new();

    SceneObject seed = null!;

    public static Checkpoint Add(SceneObject race, string name, Vector3 at)
    {
        var it = race.Add(name, at);
        it.Layer = GameLayers.Trigger;
        it.Add<SphereCollider>(static around => (around.IsTrigger, around.Radius) = (true, Reach));
        return it.Add<Checkpoint>();
    }

    protected override void Created()
    {
        seed = Object.Add("seed").Look("dandelion seed", static kit =>
        {
            var it = new Mesh()
                .Add(kit.Lathe((0, -3.4f), (0.28f, -2.8f), (0.2f, -2.2f), (0, -2)).Paint(Palette.Cocoa))
                .Add(kit.Rod(0.07f, new(0, -2.2f, 0), new(0, 0.4f, 0)).Paint(Palette.Birch));
            for (int i = 0; i < 16; i++)
            {
                var (sin, cos) = MathF.SinCos(i * 2.4f);
                float wide = 0.6f + 1.3f * (i + 1) / 16, high = 2.3f - 0.09f * i;
                it.Add(kit.Rod(0.05f, new(0, 0.4f, 0), new(sin * wide, high, cos * wide)).Glow(Palette.Thread, 0.5f))
                    .Add(kit.Ball(0.16f).Glow(Palette.Thread, 0.8f), new(sin * wide, high, cos * wide));
            }
            return it;
        });
        seed.Get<MeshRenderer>()!.Shadows = ShadowMode.Off;
        seed.Add<Hover>(static hover => (hover.hoveringAmplitude, hover.hoverDuration) = (0.6f, 2.4f));
    }

    public void Show(bool isThere) => seed.IsActive = isThere;

    void ITriggers.TriggerEntered(in Touch touch)
    {
        if (touch.Other.IsPlayer()) onTouched.Raise(this);
    }
}
