namespace Skeinvale.Engine;

/// <summary>Makes the basic shapes, as round as the asked level of detail wants them. One unit is 2 cm.</summary>
public sealed partial class MeshKit(float roundness)
{
    /// <summary>How many pieces a round shape gets at this level of detail.</summary>
    int Pieces(int full, int atLeast) => Math.Max(atLeast, (int)MathF.Round(full * roundness));
}
