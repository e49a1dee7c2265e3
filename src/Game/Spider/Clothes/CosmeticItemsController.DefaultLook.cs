namespace Skeinvale;

// How a spider looks that was never dressed.
public sealed partial class CosmeticItemsController
{
    public const float DefaultBodyFluffiness = 0, DefaultLegFluffiness = 0.25f, DefaultJointFluffiness = 0.5f, DefaultAbdomenFluffiness = 0;

    public static Color DefaultBodyColor => ColorPalette.Colors[7];
    public static Color DefaultAbdomenColor => ColorPalette.Colors[7];
    public static Color DefaultLegColor => ColorPalette.Colors[7];
    public static Color DefaultJointColor => ColorPalette.Colors[5];
    public static Color DefaultEyeColorBase => ColorPalette.Colors[9];
    public static Color DefaultEyeColorLeft => ColorPalette.Colors[0];
    public static Color DefaultEyeColorRight => ColorPalette.Colors[0];

    /// <summary>A new one each time, to be changed at will. Its clothes have the colours they were made in.</summary>
    public static Outfit DefaultOutfit() => new()
    {
        version = Outfit.CurrentVersion,
        name = "Default",
        bodyEnabled = true,
        bodyColor = DefaultBodyColor,
        bodyFluffiness = DefaultBodyFluffiness,
        abdomenColor = DefaultAbdomenColor,
        abdomenFluffiness = DefaultAbdomenFluffiness,
        legColors = Three(DefaultLegColor),
        legSegmentFluffiness = Three(DefaultLegFluffiness),
        legsEnabled = [true, true, true, true, true, true, true, true],
        // Knees are as the leg until somebody dyes them.
        jointColors = [DefaultJointColor, DefaultJointColor with { A = 0 }, DefaultJointColor],
        jointSegmentFluffiness = Three(DefaultJointFluffiness),
        eyeIndex = GetDefaultEyeIndex(),
        eyeColorBase = DefaultEyeColorBase,
        eyeColorLeft = DefaultEyeColorLeft,
        eyeColorRight = DefaultEyeColorRight,
        eyeEffects = Array.ConvertAll(GetEye(0).eyeSo.eye.effects, static effect => effect.defaultValue),
        hatIndex = GetDefaultHatIndex(),
        accessoryIndex = GetDefaultAccessoryIndex(),
        shoeIndex = GetDefaultShoeIndex(),
    };

    static T[] Three<T>(T value) => [value, value, value];
}
