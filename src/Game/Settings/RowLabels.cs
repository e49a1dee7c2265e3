using System.Globalization;

namespace Skeinvale;

/// <summary>The choices of the settings rows as keys of texts, in the order of the numbers that are saved.</summary>
static class RowLabels
{
    public static readonly string[] ShowControls = Keys("Show Controls", "None", "Minimal", "Full");
    public static readonly string[] CollectibleStyle = Keys("Collectible Style",
        "Button", "Coin", "Hexagon", "Flower", "Cookie", "Banana", "Spider Web", "Rubber Duck", "Heart", "Star", "Invisible");
    public static readonly string[] CoinDetectorMode = Keys("Coin Detector Mode", "Sound", "Visual", "Both");
    public static readonly string[] CoinDetectorSound = Keys("Coin Detector Sound",
        "Beeping", "Clicking", "Clicking2", "Rubber Duck", "Fly", "Guitar", "Bouncy Ball", "Look", "Car Horn", "Tapping Glass", "Shmoop",
        "Keyboard");
    public static readonly string[] HoldOrToggle = ["Setting_Hold", "Setting_Toggle"];
    public static readonly string[] NoYes = ["Setting_No", "Setting_Yes"];
    public static readonly string[] CameraMode = Keys("Camera Mode", "Default", "Spider", "First Person");
    public static readonly string[] SpiderCameraMode = Keys("Spider Camera Mode", "Walking", "Jumping", "Always");
    public static readonly string[] CritterMode = Keys("Critter Mode", "Spider", "Crab", "Centipede");
    public static readonly string[] MovementInputMapping = Keys("Input Mapping", "V1", "V2");
    public static readonly string[] Samples = ["Setting_Off", "2x", "4x", "8x"];

    static string[] Keys(string row, params string[] choices) => Array.ConvertAll(choices, choice => $"Setting_{row}_{choice}");

    public static string[] Numbers(int[] numbers, string unit) =>
        Array.ConvertAll(numbers, number => number == 0 ? "Setting_Off" : number.ToString(CultureInfo.InvariantCulture) + unit);
}
