namespace Skeinvale;

/// <summary>
/// On what a machine makes without end: the oldest of a kind go when there are too many, as soon as nobody sees them, holds them or
/// stands on them. Switched off, it keeps what has found its place.
/// </summary>
public sealed class Leftover : Component, IFrame
{
    const float Patience = 1;       // seconds between looks
    const int Crowd = 3;            // times as many as should be: then they go also before somebody's eyes

    static readonly PerRun<List<Leftover>> all = new(static () => []);

    public string kind = "";
    /// <summary>So many of its kind may lie about.</summary>
    public int most = 10;

    MovableObject thing = null!;
    float untilLook = Patience;

    public static void Mark(SceneObject it, string kind, int most) => it.Add<Leftover>(made => (made.kind, made.most) = (kind, most));

    protected override void Created()
    {
        thing = Object.Get<MovableObject>()!;
        all.Value.Add(this);
    }

    protected override void Destroyed() => all.Value.Remove(this);

    public void Frame()
    {
        if ((untilLook -= Time.Delta) > 0) return;
        untilLook = Patience;
        int younger = CountYounger();
        if (younger >= most && !thing.IsUnderPlayerControl && (younger >= most * Crowd || !PlayerManager.IsInSight(Transform.Position)))
            thing.DestroySafely();
    }

    int CountYounger()
    {
        int count = 0;
        for (int i = all.Value.Count - 1; i >= 0 && all.Value[i] != this; i--)
            if (all.Value[i].kind == kind) count++;
        return count;
    }
}
