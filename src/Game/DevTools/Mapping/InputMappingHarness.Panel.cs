using System.Globalization;

namespace Skeinvale;

// What the one who tunes has to know.
public sealed partial class InputMappingHarness
{
    const float Width = 620, Height = 194, Below = 200, LineHeight = 20;    // pixels

    static readonly Color cloth = new(0.1f, 0.1f, 0.12f, 0.85f);
    static readonly string[] shortNames = ["rel", "leg", "v2c"];

    void ShowPanel()
    {
        float top = Screen.Size.Y;
        DebugDraw.Box(new Vector4(10, top - 10 - Height, Width, Height), cloth);
        bool isSaved = IsSaved(currentIndex);
        Write(16,
            $"{mapping}{(reviewRecordedCases ? " (REVIEW)" : "")}      index {currentIndex} of {configurations.Count - 1}      "
            + $"{completedCases.Count} done{(isSaved ? "      THIS ONE SAVED" : "")}");
        Write(38, Current.Describe());
        Write(66, $"Input {lastInputName}      correction {Whole(CorrectionOf(lastInputName))}");
        Write(94, "WASD move    Left/Right turn (hold)    Down clear    R reset");
        Write(116, "Space next    Backspace back    G save    Tab next disagreement    Scroll zoom");
        Write(138, trouble == "" ? "Opposites move together, so only two need dialling" : trouble);
        Write(160,
            $"Strafe  {string.Concat(probeAngles.Select(static (angle, i) => string.Create(CultureInfo.InvariantCulture, $"{shortNames[i]} {angle:F0}  ")))}| spread {Whole(probeSpread)}");

        DebugDraw.Box(new Vector4(10, top - 214 - Below, Width, Below), cloth);
        Write(220, "Corrections for this case");
        for (int i = 0; i < names.Length; i++)
            Write(244 + LineHeight * i,
                $"{names[i],-3} {(corrections.TryGetValue((currentIndex, names[i]), out float degrees) ? Whole(degrees) : "-")}",
                30);

        void Write(float down, string text, float left = 20) => DebugDraw.Text(new Vector2(left, top - down), text);
        static string Whole(float degrees) => degrees.ToString("+0;-0;0", CultureInfo.InvariantCulture);
    }
}
