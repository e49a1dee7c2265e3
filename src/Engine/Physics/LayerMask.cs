namespace Skeinvale.Engine;

/// <summary>A set of layers.</summary>
public readonly record struct LayerMask(uint Bits)
{
    public static LayerMask All => new(uint.MaxValue);

    public static LayerMask Of(params ReadOnlySpan<string> names)
    {
        uint bits = 0;
        foreach (string name in names) bits |= 1u << Layers.Find(name);
        return new LayerMask(bits);
    }

    public bool Has(int layer) => (Bits >> (layer & 31) & 1) != 0;
    public LayerMask With(LayerMask other) => new(Bits | other.Bits);
    public LayerMask Without(LayerMask other) => new(Bits & ~other.Bits);
}
