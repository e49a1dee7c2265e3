namespace Skeinvale;

/// <summary>What flies or hovers and may get before a lens, and is then seen past.</summary>
public sealed class Passerby : Component
{
    static readonly PerRun<List<Passerby>> all = new(static () => []);

    public float size = 1;      // units from side to side

    public static List<Passerby> All => all.Value;

    protected override void Enabled() => All.Add(this);
    protected override void Disabled() => All.Remove(this);
}
