namespace Skeinvale;

/// <summary>"Wait! Don't move!" The world stands still, and the player goes round it with the camera.</summary>
public sealed partial class PhotoMode : SharedScreen, IFrame
{
    // What each slider does from its left end to its right one. In its middle everything is as in the game.
    public MinMax viewRoll = new(-90, 90);              // degrees
    public MinMax camDist = new(4, -4);                 // halvings of the distance: from an eye to half the room
    public MinMax focusDistance = new(-2, 2);           // doublings of the spider's distance
    public MinMax aperture = new(-26, 26);              // pixels of blur, before what is sharp or behind it
    public MinMax exposure = new(-3, 3);                // stops
    public MinMax contrast = new(-50, 50), saturation = new(-100, 100);     // percent
    public MinMax vignette = new(-1, 1);                // from dark corners to light ones

    const int OverPlayer = 1000;        // of its colours: over water, potions and settings
    const int News = 20;                // the sorting from which on canvases tell what has just happened: that may finish
    const float SlightBlur = 12;        // pixels, for whoever moves the focus before anything else

    readonly PhotoCamera eye = new();
    readonly List<Canvas> hidden = [];
    PhotoModeInputs inputs = null!;
    PictureVolume photoModeVolume = null!;
    CameraController rig = null!;
    RoomLight mood = null!;
    PhotoFilter filter = PhotoFilter.All[0];
    float focusedFrom = 1;
    bool isDragging;

    public readonly Signal<bool> OnPhotoModeActivation = new();

    public bool PhotoModeOn { get; private set; }
    public PhotoModeStickerController Stickers { get; private set; } = null!;
    /// <summary>The photographer wants back.</summary>
    public Action OnPause { get; set; } = static () => { };

    public static PhotoMode Add(SceneObject level) => Add<PhotoMode>(level, "photo mode");

    protected override void Opening()
    {
        (PhotoModeOn, isDragging) = (true, false);
        GameController.Instance!.SetPosing(true);
        rig = PlayerManager.MainCameraRig!;
        mood = Graphics.Mood;
        eye.Begin(rig);
        foreach (var canvas in Scenes.FindAll<Canvas>())
            if (canvas is { IsEnabled: true, IsInWorld: false, Sorting: < News }) Hide(canvas, hidden);
    }

    protected override void Opened()
    {
        photoModeVolume.Object.Layer = Math.Max(0, rig.PlayerCameraLayer);
        inputs.Switch(isOn: true, isSticking: false);
        ResetValues();
        OnPhotoModeActivation.Raise(true);
    }

    protected override void Closing()
    {
        ResetValues();
        inputs.Switch(isOn: false, isSticking: false);
        Leave();
        OnPhotoModeActivation.Raise(false);
    }

    protected override void Destroyed()
    {
        if (PhotoModeOn) Leave();
    }

    void Leave()
    {
        PhotoModeOn = false;
        eye.End();
        Show(hidden);
        GameController.Instance?.SetPosing(false);
    }

    static void Hide(Canvas canvas, List<Canvas> hidden)
    {
        canvas.IsEnabled = false;
        hidden.Add(canvas);
    }

    static void Show(List<Canvas> hidden)
    {
        foreach (var canvas in hidden)
            if (canvas.IsAlive()) canvas.IsEnabled = true;
        hidden.Clear();
    }
}
