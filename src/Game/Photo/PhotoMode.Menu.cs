/*
 * Builds what is seen over the frozen world and decides when the menu shows. Build lays vignette,
 * frame and stickers straight on the canvas, and grid, menu and hints under one group, tools,
 * which Taking makes invisible for the shot; so whatever is added there stays out of the photo.
 * Sliders either move the camera at once or call Develop, which reads all of its sliders anew.
 * ShowMenus is run whenever the menu is toggled or sticker mode changes, and brings buttons, menu
 * and hints into line.
 */
namespace Skeinvale;

// What lies over the picture: what belongs to it first, then the photographer's tools.
public sealed partial class PhotoMode
{
    const float Width = 640, Scale = 0.78f;

    /// <summary>
    /// ResetValues puts all of these back to 0 without their handlers running, and resets what they
    /// steer itself.
    /// </summary>
    readonly List<Slider> sliders = [];
    Image photoModeVignette = null!, flash = null!;
    Collage photoModeFrame = null!;
    Area photoModeGrid = null!;
    Group tools = null!, photoModeMenusCanvas = null!;
    SceneObject panel = null!;
    Selectable? chosen;         // to come back to
    InfoBarController infoBar = null!;
    Choice filters = null!, frames = null!;
    Slider focusSlider = null!, apertureSlider = null!, exposureSlider = null!, contrastSlider = null!, saturationSlider = null!;
    /// <summary>
    /// What the photographer wants, not what is on the screen: sticker mode hides the menu and
    /// leaves this as it is.
    /// </summary>
    bool menusAreSeen = true;

    protected override SceneObject FirstPanel => panel;

    protected override void Build(Area canvas)
    {
        // Made before the hints below, which are handed this very object.
        inputs = new PhotoModeInputs();
        Panels.onBack = Back;
        AddPicture();
        photoModeVolume = Object.Add("colors").Add<PictureVolume>(static it => (it.Priority, it.Adds) = (OverPlayer, true));

        // White all over, with only the opacity rising towards the corners. Vignette tints it
        // black or white, so one picture serves for dark corners and light ones.
        photoModeVignette = canvas.AddArea("vignette").Object
            .Add<Image>(static it => it.Picture = Texture.Paint(256, 144, static (x, y) => Color.White with { A = Corners(x, y) }));
        photoModeFrame = canvas.AddArea("frame").Object.Add<Collage>();
        Stickers = canvas.AddArea("stickers").Object.Add<PhotoModeStickerController>();

        var over = canvas.AddArea("tools");
        tools = over.Object.Add<Group>();
        AddGrid(over);
        panel = over.AddPanel("photo").Object;
        AddMenu(panel.Get<Area>()!);
        Stickers.AddTools(panel.Get<Area>()!);
        infoBar = panel.Get<Area>()!.AddArea("hints").Object.Add<InfoBarController>(it => (it.inputs, it.press) = (inputs, Press));
        Stickers.OnToggled = ShowMenus;
        flash = canvas.AddArea("flash").Object.Add<Image>(static it => it.Tint = default);
    }

    /// <summary>
    /// The distance from the middle is 1 in a corner. Up to 0.42 nothing is covered; the middle of
    /// an edge, at 0.707, gives 0.46 before smoothing, and a corner 0.94.
    /// </summary>
    static float Corners(float x, float y)
    {
        float away = new Vector2(x - 0.5f, y - 0.5f).Length() / 0.7071f;
        return Smoothing.Gently(Math.Clamp((away - 0.42f) / 0.62f, 0, 1));
    }

    /// <summary>What lies on one of its lines pleases the eye.</summary>
    void AddGrid(Area on)
    {
        photoModeGrid = on.AddArea("grid");
        photoModeGrid.Object.IsActive = false;
        foreach (float third in (ReadOnlySpan<float>)[1 / 3f, 2 / 3f])
        {
            AddLine(new(third, 0), new(third, 1), new(3, 0));
            AddLine(new(0, third), new(1, third), new(0, 3));
        }

        // The ends are shares of the picture, so a line stretches with it; only the thickness is
        // in units.
        void AddLine(Vector2 from, Vector2 to, Vector2 thick)
        {
            var line = photoModeGrid.AddArea("line");
            (line.AnchorMin, line.AnchorMax, line.Size) = (from, to, thick);
            line.Object.Add<Image>(static it => it.Tint = Theme.Current.Light with { A = 0.55f });
        }
    }

    void AddMenu(Area on)
    {
        var card = on.AddCard("card", Width, 100).Place(Corner.Right, 36, 24, Width, 100);
        card.Transform.LocalScale = new Vector3(Scale);
        photoModeMenusCanvas = card.Object.Add<Group>();
        card.Object.Add<Layout>(static it => (it.FitsContent, it.Gap, it.Padding) = (true, 8, new Vector4(32, 34, 32, 34)));
        AddSlider(card, "Photo_Distance", CameraDistance);
        AddSlider(card, "Photo_Tilt", ViewRoll);
        // This slider and the four after it are kept in fields, because Develop needs all five
        // values whichever one has moved.
        focusSlider = AddSlider(card, "Photo_Focus", _ => Develop());
        apertureSlider = AddSlider(card, "Photo_Blur", _ => Develop());
        exposureSlider = AddSlider(card, "Photo_Light", _ => Develop());
        contrastSlider = AddSlider(card, "Photo_Contrast", _ => Develop());
        saturationSlider = AddSlider(card, "Photo_Colors", _ => Develop());
        AddSlider(card, "Photo_Corners", Vignette);
        // The names stand in the order of PhotoFilter.All, so the index chosen fits the array. The
        // same holds for the frames.
        filters = card.AddChoice("Photo_Filter",
            [.. PhotoFilter.All.Select(static it => it.Name)],
            0,
            index => ChangeFilter(PhotoFilter.All[index]));
        frames = card.AddChoice("Photo_Frame",
            [.. PhotoFrame.All.Select(static it => it.Name)],
            0,
            index => ChangeFrame(PhotoFrame.All[index]));
        card.AddButton("Photo_Stickers", "heart", () => Stickers.ToggleStickerMode(true));
        card.AddButton("Photo_Keep", "camera", KeepPicture);
        // Comes last, when all the controls to be linked are in the card.
        card.LinkInRing();
    }

    /// <summary>
    /// Every slider runs from -100 to 100 with 0 in the middle, whatever it steers; its handler
    /// turns that into degrees, stops or pixels with a MinMax. As such a number would tell nobody
    /// anything, it is left out.
    /// </summary>
    Slider AddSlider(Area on, string key, Action<Slider> changed)
    {
        var slider = on.AddSlider(key, -100, 100, 0);
        slider.StepSize = 5;
        slider.LeaveOutNumber();
        slider.OnChanged.Add(_ => changed(slider));
        sliders.Add(slider);
        return slider;
    }

    /// <summary>While stickers are stuck on, or somebody wants to see the picture alone, the menu is out of the way.</summary>
    void ShowMenus()
    {
        inputs.Switch(isOn: PhotoModeOn, Stickers.IsActive);
        bool isUsable = menusAreSeen && !Stickers.IsActive;
        // Remembered only at the moment the menu goes away, and before it is switched off. A
        // further call while it is hidden would otherwise replace the choice.
        if (photoModeMenusCanvas.IsUsable && !isUsable) chosen = Panels.Navigator.Selected;
        (photoModeMenusCanvas.IsUsable, photoModeMenusCanvas.Alpha) = (isUsable, isUsable ? 1 : 0);
        if (isUsable && chosen != null) MenuEventSystems.Select(chosen);
        infoBar.StickerModeActivation(Stickers.IsActive);
        // The hints outlast the menu in sticker mode, even if the menu had been hidden before.
        infoBar.Object.IsActive = menusAreSeen || Stickers.IsActive;
    }
}
