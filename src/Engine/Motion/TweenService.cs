namespace Skeinvale.Engine;

/// <summary>Brings all tweens forward: those of bodies in physics steps, the others once a frame.</summary>
internal sealed class TweenService(FrameClock clock) : Service
{
    readonly List<Tween> running = [];

    public void Add(Tween tween) => running.Add(tween);

    public override void Solve() => Advance(bodies: true);
    public override void Animate() => Advance(bodies: false);

    public void StopAll(Component target)
    {
        for (int i = 0; i < running.Count; i++) running[i].StopFor(target);
    }

    void Advance(bool bodies)
    {
        // Those made meanwhile, by a call in a sequence, begin in the same round.
        for (int i = 0; i < running.Count; i++)
            if (!running[i].IsGone && running[i].MovesBodies == bodies) running[i].Frame(clock);
        running.RemoveAll(static tween => tween.IsGone);
    }
}
