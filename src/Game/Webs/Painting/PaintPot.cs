namespace Skeinvale;

/// <summary>A thread that touches it paints from then on.</summary>
public sealed class PaintPot : Component
{
    public BrushColorSO brushColorSo = null!;

    public BrushColorSO BrushColorSo => brushColorSo;
}
