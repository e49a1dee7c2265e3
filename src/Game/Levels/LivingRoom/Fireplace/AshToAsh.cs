namespace Skeinvale;

/// <summary>On firewood: burnt down, it falls to ashes and makes room for the next log.</summary>
public sealed class AshToAsh : Component
{
    static readonly Puff ash = new("ashes",
        new(PerSecond: 0, Burst: 22, Life: 1.2f, Speed: 5, Size: 0.8f, Gravity: 6, Spread: 80) { Radius = 2.5f, Grows = 1.6f, Drag = 0.9f },
        new Color(0.45f, 0.42f, 0.44f, 0.8f));

    const float Smouldering = 1;    // seconds

    protected override void FirstFrame() => Listen(Object.Get<BurnableObject>()!.BurnAmountChanged, amount =>
    {
        if (amount == 1) After(Smouldering, Crumble);
    });

    void Crumble()
    {
        if (!Object.Get<BurnableObject>()!.IsBurned) return;     // washed in time
        ash.Fly(Transform.Position);
        Object.Get<MovableObject>()!.DestroySafely();
    }
}
