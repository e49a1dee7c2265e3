namespace Skeinvale.Engine;

/// <summary>A thing as one camera shows it while one is to see what is behind it.</summary>
internal sealed class Veil
{
    const float Ground = 1, Whole = 2, Full = 4;      // the shader counts them too
    public static readonly ShaderValue Alpha = new("_Alpha");

    readonly List<Look> looks = [];

    public MeshRenderer Thing = null!;
    public float Share = 1;
    public bool IsWhole, IsGround, IsFull, LeavesEdges = true;
    public Figure? Figure;

    public Look LookAt(int slot)
    {
        while (looks.Count <= slot) looks.Add(new Look());
        var (own, look) = (Thing.LookAt(slot), looks[slot]);
        look.Take(own);
        if (!own.TryGet(Alpha, out var whole)) return look;
        // Below 0: the fraction is how much is left, the whole number what kind of thing it is.
        float left = whole.X * Share, kind = (IsGround ? Ground : 0) + (IsWhole ? Whole : 0) + (IsFull ? Full : 0);
        look.Set(Alpha, new Vector4(LeavesEdges ? -kind - Math.Clamp(left, 0.001f, 0.9995f) : left));
        return look;
    }
}
