namespace Skeinvale;

/// <summary>The panels of one menu, one on the other: the top one is seen, and "back" returns to the one below.</summary>
public sealed class PanelManager : Component, IFrame
{
    /// <summary>Whatever happens to a panel on its way, after this many seconds the buttons work again.</summary>
    const float LongestTurn = 1;

    /// <summary>Seconds in which a panel goes, and again in which the next one comes. 0: at once.</summary>
    public float animationDuration = 0.15f;

    /// <summary>What "back" does here; without it, one panel back.</summary>
    public Action? onBack;

    readonly List<SceneObject> panelStack = [];
    SceneObject? hidingPanel;
    Tween? showing, hiding;
    float defaultAnimationDuration, lastAnimationStartedAt;

    /// <summary>Whose buttons steer it, and what is selected.</summary>
    public MenuInput Input { get; private set; } = null!;
    public Navigator Navigator => Input.Navigator;

    /// <summary>One panel is going and another coming: no button counts.</summary>
    public bool IsAnimating { get; private set; }

    protected override void Created()
    {
        defaultAnimationDuration = animationDuration;
        Input = Object.GetAbove<MenuInput>() ?? Object.Add<HostOnlyMenuInput>();
        Listen(Navigator.OnBack, Back);
    }

    public void Frame()
    {
        if (IsAnimating && Time.RealNow - lastAnimationStartedAt > LongestTurn) SetIsAnimating(false);
        if (!IsOpen || IsAnimating) return;
        // A panel may have come before anything on it could be used.
        if (Navigator.Selected == null && showing is not { IsRunning: true }) Navigator.SelectFirst();
        if (MobileBackButton.BackPressedThisFrame && Input.IsHosts && !SceneController.IsLoading && MobileBackButton.ConsumeBackPress())
            Back();
    }

    /// <summary>Its panel is the one the player is on; the same player may have other menus.</summary>
    public bool IsOpen => panelStack.Count > 0 && Navigator.Only == panelStack[^1];

    /// <param name="removeCurrentPanelFromStack">The new panel takes the place of the one on top: "back" does not return to that.</param>
    public void OpenPanel(SceneObject panel, bool removeCurrentPanelFromStack = false)
    {
        var current = PeekStack();
        if (panel == current) return;
        if (removeCurrentPanelFromStack) PopStack();
        panelStack.Add(panel);
        Turn(current, panel);
    }

    /// <summary>The one below stays hidden: what follows is up to the caller.</summary>
    public void CloseCurrentPanel(Action? onCompleteAction = null)
    {
        if (PopStack() is { } panel) Turn(panel, null, onCompleteAction);
    }

    /// <summary>The first panel stays.</summary>
    public void GoBack(int amount = 1)
    {
        if (amount >= panelStack.Count) return;
        var panel = panelStack[^1];
        panelStack.RemoveRange(panelStack.Count - amount, amount);
        Turn(panel, panelStack[^1]);
    }

    public SceneObject? PeekStack() => panelStack.Count > 0 ? panelStack[^1] : null;

    /// <summary>Nothing is seen of it.</summary>
    public SceneObject? PopStack()
    {
        var panel = PeekStack();
        if (panel != null) panelStack.RemoveAt(panelStack.Count - 1);
        return panel;
    }

    public void ClearStack() => panelStack.Clear();
    public int GetStackSize() => panelStack.Count;

    public void SetAnimationDuration(float seconds) => animationDuration = seconds;
    public void ResetAnimationDuration() => animationDuration = defaultAnimationDuration;

    public void SetIsAnimating(bool value)
    {
        IsAnimating = value;
        Input.IsInterrupted = value;
        if (value) lastAnimationStartedAt = Time.RealNow;
    }

    void Back()
    {
        if (!IsOpen || IsAnimating) return;
        if (onBack != null) onBack();
        else GoBack();
    }

    void Turn(SceneObject? from, SceneObject? to, Action? then = null)
    {
        Input.Sounds.ChangePanel();
        if (from == null)
        {
            Show(to!);
            return;
        }
        if (to != null) MusicController.Instance?.PageChangeSound();
        SetIsAnimating(animationDuration > 0);
        Hide(from, () =>
        {
            if (to != null) Show(to);
            else SetIsAnimating(false);
            then?.Invoke();
        });
    }

    void Show(SceneObject panel)
    {
        if (panel == hidingPanel)
        {
            hiding?.Stop();
            hidingPanel = null;
        }
        showing?.Stop();
        var group = panel.Get<Group>() ?? panel.Add<Group>();
        panel.IsActive = true;
        Navigator.Only = panel;
        if (animationDuration > 0)
        {
            group.Alpha = 0;
            panel.Transform.LocalScale = Vector3.Zero;
            showing = Move(panel, group, 1).Then(Arrive);
        }
        else
        {
            group.Alpha = 1;
            panel.Transform.LocalScale = Vector3.One;
            Arrive();
        }

        void Arrive()
        {
            SelectionManager.Of(panel).UpdateSelection();
            SetIsAnimating(false);
        }
    }

    void Hide(SceneObject panel, Action then)
    {
        showing?.Stop();   // it may be sent away while it still comes
        if (hiding is { IsRunning: true })
        {
            hiding.Stop();
            hidingPanel!.IsActive = false;
        }
        hidingPanel = panel;
        if (animationDuration > 0 && panel.Get<Group>() is { } group) hiding = Move(panel, group, 0).Then(Leave);
        else Leave();

        void Leave()
        {
            hidingPanel = null;
            SelectionManager.Of(panel).Deselect();
            panel.IsActive = false;
            then();
        }
    }

    /// <summary>In real time: the world may stand still meanwhile.</summary>
    Tween Move(SceneObject panel, Group group, float to) =>
        Tween.Fade(group, to, animationDuration).Eased(Ease.OutQuint)
            .With(Tween.Scale(panel.Transform, new Vector3(to), animationDuration).Eased(Ease.OutQuint)).RealTime();
}
