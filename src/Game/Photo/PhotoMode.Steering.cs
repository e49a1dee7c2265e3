namespace Skeinvale;

// What the photographer's hands do: turn the camera, switch things on and off, press the shutter.
public sealed partial class PhotoMode
{
    const float Tap = 0.02f;        // of the screen's width: a finger that moved less meant no turn

    TouchFingers fingers = null!;
    DragArea around = null!;
    Vector2 touchedAt;

    public void Frame()
    {
        if (!PhotoModeOn) return;
        foreach (var button in inputs.Buttons)
        {
            if (button.WasPressed) Do(button);
            if (!PhotoModeOn) return;
        }
        fingers.Follow(areHeard: !Stickers.IsActive);
        if (Stickers.IsActive) Stickers.Steer(inputs, infoBar.LeanOn(inputs.modifier1), infoBar.LeanOn(inputs.modifier2));
        else Steer();
        eye.Place(Time.RealDelta);
        // Who goes nearer keeps the spider sharp.
        if (photoModeVolume.Settings.Blur > 0 && MathF.Abs(eye.Distance / focusedFrom - 1) > 0.01f) Develop();
    }

    /// <summary>A finger was on the word that tells of the button.</summary>
    void Press(InputAction button)
    {
        Do(button);
        if (Stickers.IsActive) Stickers.TakeInHand();
    }

    void Do(InputAction button)
    {
        if (button == inputs.pause) OnPause();
        else if (button == inputs.reset) ResetValues();
        else if (button == inputs.toggleInterface) ToggleUI();
        else if (button == inputs.toggleGrid) ToggleGrid();
        else if (button == inputs.swapSticker) Stickers.ChangeStickerSprite(1);
        else if (button == inputs.flipSticker) Stickers.FlipSticker(reset: false);
        else if (button == inputs.deleteSticker) Stickers.DeleteSticker();
    }

    /// <summary>Unless the same press has just done something else: it also takes stickers back.</summary>
    void Back()
    {
        if (!Array.Exists(inputs.Buttons, static button => button.WasPressed)) OnPause();
    }

    void Steer()
    {
        eye.Look(Turned());
        eye.Raise(inputs.modifier2.Value + infoBar.LeanOn(inputs.modifier2));
    }

    /// <summary>The picture below everything else is for fingers: they drag it round, and a tap brings the menu back.</summary>
    void AddPicture()
    {
        var canvas = Object.Transform.Parent!.Object.AddCanvas("picture", Object.Get<Canvas>()!.Sorting - 1);
        around = canvas.Area.AddArea("look around").Object.Add<DragArea>();
        around.onPointerDown.Add(() => touchedAt = around.Position);
        around.onPointerUp.Add(() =>
        {
            if (!menusAreSeen && Vector2.Distance(touchedAt, around.Position) < Tap * Screen.Size.X) ToggleUI();
        });
        fingers = new TouchFingers(canvas, around, []);
    }

    /// <summary>Degrees. The mouse is needed for the menu, too: it turns the camera while it drags the picture.</summary>
    Vector2 Turned()
    {
        if (around.IsHeld) return rig.FollowCameraMouseLook.ByFinger(around.TakeWay());
        var (hands, pointer) = (Panels.Input.Actions, inputs.look);
        if (hands.pointerClick.WasPressed) isDragging = !Panels.Navigator.IsOverInterface(hands.pointerPosition.Stick);
        isDragging &= hands.pointerClick.IsHeld;
        if (pointer.Device is not Mouse) return rig.FollowCameraMouseLook.ByStick(pointer.Stick) * Time.RealDelta;
        return isDragging ? rig.FollowCameraMouseLook.ByMouse(pointer.Stick) : default;
    }

    /// <summary>Everything is as it was when the photo began.</summary>
    public void ResetValues()
    {
        if (Stickers.IsActive) return;
        eye.Reset();
        // A slider that stands there already says nothing.
        foreach (var slider in sliders) slider.SetQuietly(0);
        filters.SetQuietly(0);
        frames.SetQuietly(0);
        photoModeVignette.Tint = default;
        ChangeFilter(PhotoFilter.All[0]);
        ChangeFrame(PhotoFrame.All[0]);
        if (!menusAreSeen) ToggleUI();
        photoModeGrid.Object.IsActive = false;
        Stickers.ResetStickers();
    }

    public void ViewRoll(Slider slider) => eye.Roll = viewRoll.Of(slider);
    public void CameraDistance(Slider slider) => eye.Nearer = camDist.Of(slider);

    public void Vignette(Slider slider)
    {
        float strength = vignette.Of(slider);
        photoModeVignette.Tint = strength > 0 ? Color.White with { A = strength } : new Color(0, 0, 0, -strength);
    }

    /// <summary>Focus, blur, light and colours all go into one setting of the picture.</summary>
    void Develop()
    {
        float blur = aperture.Of(apertureSlider), away = focusDistance.Of(focusSlider);
        // Who moves the focus while all is sharp would see nothing happen.
        if (blur == 0 && away != 0) blur = SlightBlur;
        // To the left only what is before the spider; a picture without any blur behind would not be focused at all.
        var (behind, before) = blur < 0 ? (0.01f, -blur) : (blur, blur / 2);
        focusedFrom = eye.Distance;
        photoModeVolume.Settings = new(
            Exposure: exposure.Of(exposureSlider), Contrast: contrast.Of(contrastSlider) / 100,
            Saturation: saturation.Of(saturationSlider) / 100,
            FocusDistance: focusedFrom * MathF.Pow(2, away), Blur: behind, NearBlur: before,
            FullScreen: filter.Material);
    }

    public void ChangeFilter(PhotoFilter to)
    {
        filter = to;
        Graphics.Mood = to.Dust > 0 ? mood with { Shafts = to.Dust } : mood;
        Develop();
    }

    public void ChangeFrame(PhotoFrame to)
    {
        photoModeFrame.Lay = to.Lay == null ? null : collage => to.Lay(collage, photoModeFrame.Area.Extent);
        photoModeFrame.Renew();
    }

    public void ToggleUI()
    {
        if (!PhotoModeOn || Stickers.IsActive) return;
        menusAreSeen = !menusAreSeen;
        ShowMenus();
    }

    public void ToggleGrid()
    {
        if (PhotoModeOn && !Stickers.IsActive) photoModeGrid.Object.IsActive = !photoModeGrid.Object.IsActive;
    }

    /// <summary>For a single frame only the picture is on the screen.</summary>
    void KeepPicture()
    {
        if (tools.Alpha > 0) Run(Taking());
    }

    IEnumerator<Wait> Taking()
    {
        var others = new List<Canvas>();
        foreach (var canvas in Scenes.FindAll<Canvas>())
            if (canvas is { IsEnabled: true, IsInWorld: false } && canvas.Object != Object) Hide(canvas, others);
        (tools.Alpha, flash.Tint) = (0, default);
        PhotoAlbum.Keep(Graphics.TakePicture());
        int taken = Time.FrameNumber;
        yield return Wait.Until(() => Time.FrameNumber > taken);        // it is only drawn at this frame's end
        Show(others);
        tools.Alpha = 1;
        Sounds.Play("event:/ui/camera_shutter");
        Tween.Value(this, 0.75f, 0, 0.3f, light => flash.Tint = Color.White with { A = light }).RealTime();
    }
}
