namespace Skeinvale;

/// <summary>Hearts, and a small voice that is glad.</summary>
public sealed class Joy : Component
{
    const float Pause = 1.5f;       // seconds until it can be glad again

    /// <summary>"" for who is glad without a word.</summary>
    public string voice = "event:/game/emote/hi";

    public float heartSize = 0.6f;

    Particles hearts = null!;
    float last = -Pause;

    protected override void Created() => hearts = Object.Add<Particles>(hearts =>
    {
        hearts.Style = new ParticleStyle(PerSecond: 0, Burst: 6, Life: 1.4f, Speed: 4, Size: heartSize, Gravity: -3, Spread: 45)
            { Shape = ParticleShape.Heart };
        hearts.Start = Color.Hex(Palette.Raspberry);
    });

    public void Show()
    {
        if (Time.Now < last + Pause) return;
        last = Time.Now;
        hearts.Play();
        if (voice != "") Sounds.Play(voice, Transform.Position);
    }
}
