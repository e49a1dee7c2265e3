namespace Skeinvale;

/// <summary>The title. Whichever button a hand finds first, it leads on; only "back" leaves. Left alone it tells of the house.</summary>
public sealed class SplashPage : Component, IFrame
{
    /// <summary>Seconds before it can be pressed away: it was looked forward to.</summary>
    const float ReadingTime = 0.5f;
    /// <summary>Seconds after which nobody seems to be there.</summary>
    const float Patience = 40;

    public readonly Signal OnContinued = new(), OnLeftAlone = new();

    SceneObject uiElements = null!;
    PlayerActions actions = null!;
    float alone;

    protected override void Created()
    {
        actions = MenuEventSystems.ActionsFor(this);
        var area = Object.Get<Area>()!;
        var title = area.AddGameTitle(Corner.Top, 0, 130, 190);
        // As large as the screen, for whoever points.
        var everywhere = area.AddArea("everywhere").Object.Add<Selectable>();
        everywhere.OnSubmitted.Add(OnContinued.Raise);
        uiElements = everywhere.Object;
        var begin = everywhere.Area.AddPrompts("Menu_Begin");
        (begin.Size, begin.Outline, begin.Across) = (46, 10, Align.Middle);
        CanvasScaleController.Follow(this, view =>
        {
            // On a phone the spider is to be seen between them.
            bool isWhole = view == CanvasScaleController.View.Whole;
            title.Place(Corner.Top, 0, isWhole ? 130 : 50, title.Size.X, title.Size.Y);
            begin.Area.Place(Corner.Bottom, 0, isWhole ? 96 : 24, 1080, 80);
        });
        var group = begin.Object.Add<Group>();
        Tween.Value(group, 1, 0.7f, 1.1f, alpha => group.Alpha = alpha).Eased(Ease.InOutSine).Loop().RealTime();
    }

    protected override void Enabled()
    {
        alone = 0;
        uiElements.IsActive = false;
        After(ReadingTime, () => uiElements.IsActive = true);
    }

    public void Frame()
    {
        if (!uiElements.IsActive) return;
        if (IsAnyPressed(actions)) OnContinued.Raise();
        else if ((alone += Time.RealDelta) > Patience) OnLeftAlone.Raise();
    }

    /// <summary>A mouse that is only moved presses nothing, and "back" has a meaning of its own.</summary>
    public static bool IsAnyPressed(PlayerActions actions)
    {
        if (actions.cancel.WasPressed) return false;
        foreach (var action in actions.ui.Actions)
            if (action.WasPressed && action != actions.pointerPosition && action != actions.mouseScroll) return true;
        return false;
    }
}
