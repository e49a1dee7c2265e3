namespace Skeinvale;

/// <summary>Two needles that never rest, and what grows below them.</summary>
public sealed class Knitting : Component, IFrame
{
    const float Swing = 13;         // degrees
    const float StitchesPerSecond = 1.6f;

    readonly Transform[] needles = new Transform[2];

    protected override void Created()
    {
        Object.Add("piece", new(0, -0.04f, 0)).Add<MeshRenderer>(static it => it.Model = Costumes.KnittedPiece);
        for (int i = 0; i < 2; i++)
        {
            var needle = Object.Add($"needle {i + 1}", new(i * 0.24f - 0.12f, 0.06f, 0.04f));
            needle.Add<MeshRenderer>(static it => it.Model = Costumes.KnittingNeedle);
            needles[i] = needle.Transform;
        }
    }

    public void Frame()
    {
        float beat = Time.Now * StitchesPerSecond * MathF.Tau;
        // Now and then she looks whether it is long enough.
        float zeal = MathF.Sin(Time.Now * 0.5f) > -0.6f ? 1 : 0.1f;
        for (int i = 0; i < 2; i++)
            needles[i].LocalRotation = Turn.Angles(0, 0, (i * 2 - 1) * -52 + Swing * zeal * MathF.Sin(beat + i * MathF.PI));
    }
}
