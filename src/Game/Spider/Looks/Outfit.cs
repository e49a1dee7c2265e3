namespace Skeinvale;

/// <summary>A spider's whole appearance, as it is saved.</summary>
public sealed partial class Outfit
{
    public const int CurrentVersion = 2;

    public int version;
    /// <summary>Also the name of its file when it was saved on its own.</summary>
    public string name = "";
    public bool arachnophobiaMode;

    public bool bodyEnabled = true;
    public Color bodyColor;
    public float bodyFluffiness;
    public bool abdomenEnabled;
    public Color abdomenColor;
    public float abdomenFluffiness;

    // Inner, middle, tip.
    public Color[] legColors = [];
    public float[] legSegmentFluffiness = [];
    public bool[] legsEnabled = [];
    public Color[] jointColors = [];
    public float[] jointSegmentFluffiness = [];

    // Items by their number in the catalogue, with a value for each of their colours and effects.
    public int eyeIndex;
    public Color eyeColorBase;
    public Color eyeColorLeft;
    public Color eyeColorRight;
    public float[] eyeEffects = [];
    public int hatIndex;
    public Color[] hatColors = [];
    public float[] hatEffects = [];
    public int accessoryIndex;
    public Color[] accessoryColors = [];
    public float[] accessoryEffects = [];
    public int shoeIndex;
    public Color[] shoeColors = [];
    public float[] shoeEffects = [];
}
