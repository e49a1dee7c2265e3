namespace Skeinvale;

/// <summary>The toy printer's screen: what it wants, what it could make, or how far it is.</summary>
public sealed class Printer3DScreen : Component
{
    const float Wide = 640, High = 320;

    Area statusInformationPanel = null!, idlePanel = null!, printingPanel = null!;
    Image modelImage = null!, printedImage = null!, progress = null!;
    Label modelNameText = null!;

    public static Printer3DScreen Add(SceneObject console, Vector3 at, float wide) =>
        DeviceScreen.Add(console, at, new(wide, wide * High / Wide), new(Wide, High)).Object.Add<Printer3DScreen>();

    /// <summary>Wires its keys.</summary>
    public void Serve(Printer3D printer)
    {
        var screen = Object.Get<DeviceScreen>()!;
        screen.feelsFeet = true;
        Cover(screen.Area.AddArea("glass"), Palette.Plum);
        statusInformationPanel = screen.Area.AddArea("status");
        statusInformationPanel.AddIcon("yarn", 200, Color.Hex(Palette.Dusk)).Area.Place(Corner.Left, 90, 0, 200, 200);
        statusInformationPanel.AddIcon("cross", 150, Color.Hex(Palette.Tomato)).Area.Place(Corner.Right, 110, 0, 150, 150);

        idlePanel = screen.Area.AddArea("idle");
        modelImage = AddPicture(idlePanel, 118, 214);
        modelNameText = idlePanel.AddText("", 46, FontWeight.Heavy);
        modelNameText.Area.Place(Corner.BottomLeft, 10, 14, 430, 66);
        (modelNameText.Color, modelNameText.Across) = (Color.Hex(Palette.Thread), Align.Middle);
        AddKey(10, 96, 96, 190, Palette.Denim, "back", 66, printer.SelectPreviousModel);
        AddKey(344, 96, 96, 190, Palette.Denim, "ahead", 66, printer.SelectNextModel);
        AddKey(456, 16, 174, 288, Palette.Leaf, "play", 130, printer.StartPrinting);

        printingPanel = screen.Area.AddArea("printing");
        printedImage = AddPicture(printingPanel, 60, 280);
        progress = printingPanel.AddBar("progress", 0, Color.Hex(Palette.Marigold));
        progress.Area.Object.Transform.Parent!.Object.Get<Area>()!.Place(Corner.Right, 40, 0, 240, 70);

        void AddKey(float x, float y, float width, float height, uint color, string icon, float size, Action pressed)
        {
            var key = idlePanel.AddArea(icon).Place(Corner.BottomLeft, x, y, width, height);
            Cover(key, color);
            key.AddIcon(icon, size, Color.Hex(Palette.Thread));
            screen.AddKey(key, pressed);
        }
    }

    static void Cover(Area area, uint color) => area.Object.Add<Image>(image => (image.Radius, image.Tint) = (26, Color.Hex(color)));

    static Image AddPicture(Area on, float x, float size) => on.AddArea("picture")
        .Place(Corner.Left, x, size < 250 ? 32 : 0, size, size).Object
        .Add<Image>(static image => image.KeepsShape = true);

    public void Show(Printer3D printer)
    {
        bool isPrinting = printer.State == Printer3D.PrinterState.Printing, hasThread = printer.LoadedFilamentSpool != null;
        statusInformationPanel.Object.IsActive = !isPrinting && !hasThread;
        idlePanel.Object.IsActive = !isPrinting && hasThread;
        printingPanel.Object.IsActive = isPrinting;
        if (!hasThread) return;
        foreach (var image in (Image[])[modelImage, printedImage])
            (image.Picture, image.Tint) = (printer.SelectedModel.ModelSprite, printer.FilamentColor);
        modelNameText.Key = printer.SelectedModel.modelName;
        if (isPrinting) progress.Fill = 0;
    }

    /// <summary>In steps, so that it is not drawn anew in every frame.</summary>
    public void ShowProgress(float share)
    {
        const float steps = 24;
        progress.Fill = MathF.Floor(share * steps) / steps;
    }
}
