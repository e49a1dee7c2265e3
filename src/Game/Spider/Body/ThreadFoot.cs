namespace Skeinvale;

/// <summary>
/// A thread ends on the ground just beside the way, and leads up where that way goes: then it means the thread. A child spins itself a way
/// up and walks past its foot three times.
/// </summary>
sealed class ThreadFoot(BodyMovement spider)
{
    const float Ahead = 5, Beside = 2.4f;       // units: as far as its legs reach
    const float Met = 0.4f;                     // units beside it where its feelers find it
    const float SameWay = 0.6f;                 // cosine
    const float Level = 0.8f, Slope = 0.35f;    // of the ground, and of a thread that leads up

    static readonly LayerMask webs = LayerMask.Of("Web");
    readonly Collider[] near = new Collider[16];

    public Vector3 Lead(Vector3 way)
    {
        if (way == default || spider.State != BodyMovement.MovementState.Walking || spider.Up.Y < Level || spider.Footing.IsWeb) return way;
        var (from, ahead) = (spider.Rb.Position, Turn.Unit(way));
        int count = Physics.OverlapSphere(from + ahead * (Ahead / 2), Ahead / 2, webs, near);
        for (int i = 0; i < count; i++)
        {
            if (near[i] is not Strand thread || spider.Feelers.IsTether(thread)) continue;
            var (foot, top) = thread.Start.Y < thread.End.Y ? (thread.Start, thread.End) : (thread.End, thread.Start);
            var (towards, up) = ((foot - from).OnPlane(spider.Up), Turn.Unit(top - foot));
            float far = Vector3.Dot(towards, ahead), aside = (towards - ahead * far).Length();
            if (far is > 0 and < Ahead && aside is > Met and < Beside && MathF.Abs(foot.Y - from.Y) < 1 && up.Y > Slope
                && Vector3.Dot(Turn.Unit(up with { Y = 0 }), ahead) > SameWay)
                return Turn.Unit(towards) * way.Length();
        }
        return way;
    }
}
