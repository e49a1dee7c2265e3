namespace Skeinvale;

/// <summary>The printer's small screen: the gears that are missing, a sheet while it waits, a word with growing dots while it prints.</summary>
public sealed class OfficePrinterScreen : Component, IFrame
{
    public float printingTextUpdateInterval = 0.25f;        // seconds

    static readonly string[] dots = [" ", ".", "..", "...", "....", ".....", "......"];

    readonly List<Image> missing = [];
    Area missingPanel = null!, statusInformationPanel = null!, printingPanel = null!;
    Label printingText = null!;
    float printingTextUpdateTimer;
    int printingTextIndex;

    public static OfficePrinterScreen Add(SceneObject device, Vector3 at, Vector2 size)
    {
        var screen = DeviceScreen.Add(device, at, size, size * 50);
        return screen.Object.Add<OfficePrinterScreen>(it => it.Fill(screen.Area, size.X * 50));
    }

    void Fill(Area on, float wide)
    {
        on.AddArea("glass").Object.Add<Image>(static image => (image.Radius, image.Tint) = (22, Color.Hex(Palette.Plum)));
        missingPanel = on.AddArea("missing");
        missingPanel.AddIcon("cross", 110, Color.Hex(Palette.Tomato)).Area.Place(Corner.Right, 24, 0, 110, 110);
        missingPanel.Object.IsActive = false;
        statusInformationPanel = on.AddArea("status");
        statusInformationPanel.AddIcon("sheet", 170, Color.Hex(Palette.Thread));
        printingPanel = on.AddArea("printing");
        var word = printingPanel.AddText("Printer_Printing", 74, FontWeight.Heavy);
        word.Area.Place(Corner.Top, 0, 36, wide, 100);
        printingText = printingPanel.AddText("", 90, FontWeight.Heavy);
        printingText.Area.Place(Corner.Bottom, 0, 30, wide, 100);
        foreach (var label in (Label[])[word, printingText]) (label.Color, label.Across) = (Color.Hex(Palette.Marigold), Align.Middle);
    }

    /// <summary>Shows gears in their own colours and sizes until each is on its peg.</summary>
    public void Miss(MagneticLock peg, uint color, float radius)
    {
        float size = 34 * radius + 20;
        var gear = missingPanel.AddIcon("gear", size, Color.Hex(color));
        gear.Area.Place(Corner.Left, 20 + missing.Sum(static other => other.Area.Size.X + 6), 0, size, size);
        missing.Add(gear);
        peg.onMagneticLockActivated.Add(() =>
        {
            gear.Object.IsActive = false;
            Show(printingPanel.Object.IsActive);
        });
    }

    public void Show(bool isPrinting)
    {
        bool misses = missing.Exists(static gear => gear.Object.IsActive);
        (missingPanel.Object.IsActive, statusInformationPanel.Object.IsActive, printingPanel.Object.IsActive) =
            (!isPrinting && misses, !isPrinting && !misses, isPrinting);
        (printingTextIndex, printingTextUpdateTimer, printingText.Text) = (0, printingTextUpdateInterval, dots[0]);
    }

    public void Frame()
    {
        if (!printingPanel.Object.IsActive || (printingTextUpdateTimer -= Time.Delta) > 0) return;
        printingTextUpdateTimer = printingTextUpdateInterval;
        printingTextIndex = (printingTextIndex + 1) % dots.Length;
        printingText.Text = dots[printingTextIndex];
    }
}
