namespace Skeinvale;

/// <summary>Wipes off the splats it touches.</summary>
public sealed class Soap : Component
{
    public float cleaningAmount = 0.5f;     // a second

    public float CleaningAmount => cleaningAmount;
}
