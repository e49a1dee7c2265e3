namespace Skeinvale.Engine;

/// <summary>Shows a model with hair: fur, carpet, grass. The model's Fur finish says where it grows and how long.</summary>
public sealed class ShellRenderer : MeshRenderer
{
    /// <summary>Layers of hair when seen from near; in play fewer, far away none.</summary>
    public int Shells { get; set; } = 28;

    /// <summary>How large it must be seen, on a screen 1080 lines high, to have any hair.</summary>
    public float SmallestHairy { get; set; } = 40;

    /// <summary>Hairs a unit.</summary>
    public float Density { get; set; } = 34;

    /// <summary>Times the length the model gives.</summary>
    public float Length { get; set; } = 1;
}
