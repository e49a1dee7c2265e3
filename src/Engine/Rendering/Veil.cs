namespace Skeinvale.Engine;

/// <summary>A thing as one camera shows it while one is to see what is behind it.</summary>
internal sealed class Veil
{
    const float Steps = 64, Ground = 100, Small = 200;      // the shader counts them too
    public static readonly ShaderValue Alpha = new("_Alpha");

    readonly List<Look> looks = [];

    public MeshRenderer Thing = null!;
    public float Shown = 1, Beside = 1;
    public bool LeavesEdges = true, IsGround, IsSmall;
    public Figure? Figure;

    public Look LookAt(int slot)
    {
        while (looks.Count <= slot) looks.Add(new Look());
        var (own, look) = (Thing.LookAt(slot), looks[slot]);
        look.Take(own);
        if (!own.TryGet(Alpha, out var whole)) return look;
        // Below 0: the fraction is what the camera's hole leaves, the whole number how much is missing everywhere, and what kind it is.
        float left = Math.Clamp(whole.X * Shown, 0.001f, 0.9995f);
        float missing = MathF.Round(Steps * (1 - Beside)) + (IsGround ? Ground : 0) + (IsSmall ? Small : 0);
        look.Set(Alpha, new Vector4(LeavesEdges ? -left - missing : whole.X * Beside));
        return look;
    }
}
