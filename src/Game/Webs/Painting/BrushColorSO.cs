namespace Skeinvale;

/// <summary>What paint does to a thing. Sounds know the order.</summary>
public enum BrushColor
{
    MagneticPlus, MagneticMinus, SizeUp, SizeDown, Bounce, Explosive, ZeroFriction, ZeroGravity, ReverseGravity, Kinematic, Solvent
}

/// <summary>What became of a coat of paint.</summary>
public enum BrushColorApplyResult { Applied, CapReached, DuplicateNonStackable }

/// <summary>A paint that does something to what it is put on.</summary>
/// <param name="displayName">The key of what it says about itself.</param>
/// <param name="isStackable">A second coat does more of the same.</param>
public sealed record BrushColorSO(string displayName, BrushColor brushColor, Color webLineColor, bool isStackable)
{
    /// <summary>In the order of their kinds. Pairs that look alike do opposite things.</summary>
    public static readonly BrushColorSO[] All =
    [
        Of(BrushColor.MagneticPlus, Palette.Raspberry, isStackable: true), Of(BrushColor.MagneticMinus, Palette.Coral, isStackable: true),
        Of(BrushColor.SizeUp, Palette.Leaf, isStackable: true), Of(BrushColor.SizeDown, Palette.Sage, isStackable: true),
        Of(BrushColor.Bounce, Palette.Marigold, isStackable: true), Of(BrushColor.Explosive, Palette.Tomato, isStackable: true),
        Of(BrushColor.ZeroFriction, Palette.Mustard), Of(BrushColor.ZeroGravity, Palette.Lagoon),
        Of(BrushColor.ReverseGravity, Palette.Denim),
        Of(BrushColor.Kinematic, Palette.Iris), Of(BrushColor.Solvent, Palette.Thread),
    ];

    /// <summary>The name of its sign on the wheel of threads.</summary>
    public string icon { get; } = $"paint {brushColor}";

    /// <summary>It takes all others off.</summary>
    public bool IsSolvent => brushColor == BrushColor.Solvent;

    static BrushColorSO Of(BrushColor kind, uint color, bool isStackable = false) =>
        new($"Paint_{kind}", kind, Color.Hex(color), isStackable);
}
