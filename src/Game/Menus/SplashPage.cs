namespace Skeinvale;

/// <summary>The title. Whichever button a hand finds first, it leads on; only "back" leaves.</summary>
public sealed class SplashPage : Component, IFrame
{
    /// <summary>Seconds before it can be pressed away: it was looked forward to.</summary>
    const float ReadingTime = 0.5f;

    public readonly Signal OnContinued = new();

    SceneObject uiElements = null!;
    PlayerActions actions = null!;

    protected override void Created()
    {
        actions = MenuEventSystems.ActionsFor(this);
        var area = Object.Get<Area>()!;
        area.AddGameTitle(Corner.Top, 0, 130, 190);
        // As large as the screen, for whoever points.
        var everywhere = area.AddArea("everywhere").Object.Add<Selectable>();
        everywhere.OnSubmitted.Add(OnContinued.Raise);
        uiElements = everywhere.Object;
        var begin = everywhere.Area.AddPrompts("Menu_Begin");
        (begin.Size, begin.Outline, begin.Across) = (46, 10, Align.Middle);
        begin.Area.Place(Corner.Bottom, 0, 96, 1400, 80);
        var group = begin.Object.Add<Group>();
        Tween.Value(group, 1, 0.7f, 1.1f, alpha => group.Alpha = alpha).Eased(Ease.InOutSine).Loop().RealTime();
    }

    protected override void Enabled()
    {
        uiElements.IsActive = false;
        After(ReadingTime, () => uiElements.IsActive = true);
    }

    public void Frame()
    {
        if (!uiElements.IsActive || actions.cancel.WasPressed) return;
        foreach (var action in actions.ui.Actions)
            if (action.WasPressed && action != actions.pointerPosition && action != actions.mouseScroll) OnContinued.Raise();
    }
}
