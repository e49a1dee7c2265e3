namespace Skeinvale;

/// <summary>The rooms to play in freely, on a line that slides: the one in the middle is the largest, and opens.</summary>
public sealed class LevelCarousel : Component, IFrame
{
    const float AnimationDuration = 0.5f, SlotWidth = 540, CardWidth = 500, AsideScale = 0.8f;
    const float Push = 180;     // units a finger slides for the next room

    readonly List<Selectable> buttons = [];
    Area levelContainer = null!;
    SaveFileCanvas saveFileCanvas = null!;
    PlayerActions actions = null!;
    Tween? sliding;
    bool isCalm, wasPushed;
    float? pushedFrom;

    /// <summary>The room in the middle.</summary>
    public int CurrentIndex { get; private set; }

    protected override void Created()
    {
        actions = MenuEventSystems.ActionsFor(this);
        var area = Object.Get<Area>()!;
        area.AddHeading("Menu_Where To");
        var line = area.AddWashingLine();
        levelContainer = area.AddArea("rooms");
        CanvasScaleController.Follow(this, view =>
        {
            float top = view == CanvasScaleController.View.Whole ? 250 : 106, now = levelContainer.Position.X;
            line.Place(Corner.Top, 0, top, 100, 10);
            levelContainer.Place(Corner.Top, now, top + 72, 10, 10);
        });
        saveFileCanvas = Object.Transform.Parent!.Object.Get<Area>()!.AddPanel<SaveFileCanvas>().Get<SaveFileCanvas>()!;
    }

    protected override void Enabled()
    {
        if (buttons.Count == 0 || isCalm != Settings.ArachnophobiaMode.Value) Populate();
        NavigateToIndex(CurrentIndex, instant: true);
    }

    /// <summary>The shoulder buttons and the wheel slide too. One turn of a wheel is many steps: while the line slides it rests.</summary>
    public void Frame()
    {
        FollowFinger();
        int turned = sliding is { IsRunning: true } ? 0 : MathF.Sign(actions.mouseScroll.Stick.Y);
        Navigate((actions.tabRight.WasPressed ? 1 : 0) - (actions.tabLeft.WasPressed ? 1 : 0) - turned);
    }

    /// <summary>Each push brings the next room.</summary>
    void FollowFinger()
    {
        if (Devices.Touch is not { Fingers: [var finger, ..] }) (pushedFrom, wasPushed) = (null, false);
        else if (pushedFrom is not { } from) pushedFrom = finger.Position.X;
        else if (!wasPushed && MathF.Abs(finger.Position.X - from) > Push * Object.GetAbove<Canvas>()!.Scale)
        {
            wasPushed = true;
            Navigate(MathF.Sign(from - finger.Position.X));
        }
    }

    public void Navigate(int direction)
    {
        if (direction != 0) NavigateToIndex(CurrentIndex + direction);
    }

    /// <summary>From wherever the line is: two quick presses are two rooms.</summary>
    public void NavigateToIndex(int index, bool instant = false)
    {
        if (index < 0 || index >= buttons.Count) return;
        sliding?.Stop();
        CurrentIndex = index;
        SelectionManager.Of(Object).UpdateLastSelection(buttons[index]);
        MenuEventSystems.Select(buttons[index]);
        sliding = Tween.Move(levelContainer, levelContainer.Position with { X = -SlotWidth * index }, AnimationDuration).RealTime();
        for (int i = 0; i < buttons.Count; i++)
            sliding.With(Tween.Scale(buttons[i].Transform, new Vector3(i == index ? 1 : AsideScale), AnimationDuration));
        if (instant) sliding.Complete();
    }

    void Populate()
    {
        isCalm = Settings.ArachnophobiaMode.Value;
        foreach (var old in buttons) old.Object.Destroy();
        buttons.Clear();
        for (int i = 0; i < LevelList.Creative.Length; i++) AddRoom(LevelList.Creative[i], i);
    }

    void AddRoom(LevelData level, int index)
    {
        const float inner = CardWidth - 60;
        var button = levelContainer.AddPictureCard(level.SceneName, CardWidth, () => Click(level, index));
        button.Area.Place(Corner.Top, SlotWidth * index, 0, CardWidth, 400);
        button.KeepsSideways = true;
        button.OnMoved.Add(way => Navigate(MathF.Sign(way.X)));
        var picture = button.Area.AddArea("picture").Place(Corner.Top, 0, 34, inner, inner * 9 / 16).Object.Add<Image>();
        (picture.Picture, picture.Radius) = (LevelPictures.Of(level), 18);
        var name = button.Area.AddText(level.LevelName, 44, FontWeight.Heavy);
        name.Area.Place(Corner.Bottom, 0, level.ComingSoonSandbox ? 46 : 28, inner, 66);
        name.Across = Align.Middle;
        buttons.Add(button);
        if (!level.ComingSoonSandbox) return;
        picture.Tint = new Color(0.6f, 0.6f, 0.6f);
        var soon = button.Area.AddText("Menu_Later", 30);
        soon.Area.Place(Corner.Bottom, 0, 18, inner, 40);
        soon.Across = Align.Middle;
    }

    /// <summary>A room at the side comes to the middle first. The finger that pushed the line chooses nothing when it is lifted.</summary>
    void Click(LevelData level, int index)
    {
        if (wasPushed) return;
        if (index != CurrentIndex) NavigateToIndex(index);
        else if (!level.ComingSoonSandbox) saveFileCanvas.Open(level);
    }
}
