namespace Skeinvale;

// What each button does, and when it is there: a button comes when its player has learned what it is for.
public sealed partial class MobileControls
{
    TouchButton interactButton = null!, zoomButton = null!, taskListButton = null!, emoteButton = null!, webColorButton = null!,
        nextWheelButton = null!;
    TouchButton toggleWebButton = null!, quickBuildButton = null!, deleteWebButton = null!, movingAnchorButton = null!,
        fixedAnchorButton = null!;
    bool showInteractButton, hasTasks;

    WebBuilder? Tool => player?.Builder.OrNull();

    /// <summary>Somebody or something can be talked to or used from here.</summary>
    public void ShowInteractButton(bool isShown) => showInteractButton = isShown;

    /// <summary>The room has a list of what is to be done.</summary>
    public void SetTaskListButtonActive(bool isOn) => hasTasks = isOn;

    void AddButtons(Area on)
    {
        moveJoystick = AddStick(TouchLayout.MoveArea);
        mobileJoystick = AddStick(TouchLayout.Aim);
        AddButton(on, TouchLayout.Break, () => GameController.Instance?.PauseGame(player));
        Add("JumpButton", () => player?.Player.OrNull()?.MobileJump(true), () => player?.Player.OrNull()?.MobileJump(false));
        toggleWebButton = Add("ToggleWebButton", () => Tool?.MobileToggleWeb());
        quickBuildButton = Add("QuickBuildButton", () => Tool?.MobileQuickBuild());
        deleteWebButton = Add("DeleteWebButton", () => Tool?.MobileDeleteWeb(), () => Tool?.MobileDeleteWebButtonReleased());
        movingAnchorButton = Add("MovingAnchorButton", () => Tool?.MobileMovingAnchor());
        fixedAnchorButton = Add("FixedAnchorButton", () => Tool?.MobileFixedAnchor());
        interactButton = Add("InteractButton", () => player?.Player.OrNull()?.Object.GetBelow<SpiderInteraction>()?.MobileInteract());
        taskListButton = Add("TaskListButton", () => GameController.Instance?.ToggleTaskListMobile());
        emoteButton = Add("EmoteButton", () => player?.Emote?.MobileEmote(true));
        webColorButton = Add("WebColorButton", () => player?.Emote?.MobileWebColor(true));
        zoomButton = Add("ZoomButton", Zoom);
        nextWheelButton = AddButton(on.Object.Transform.Parent!.Object.Get<Area>()!,
            TouchLayout.NextWheel,
            () => player?.Emote?.MobileSwitchEmoteWheel());

        mobileJoystick.onPointerDown.Add(() => Tool?.MobileShootWeb(true));
        mobileJoystick.onPointerUp.Add(() =>
        {
            ResetMobileLook();
            if (InputMode.IsTouch) Tool?.MobileShootWeb(false);
        });
        dragArea.onPointerDown.Add(TapBesideButtons);

        TouchJoystick AddStick(string name)
        {
            var stick = TouchJoystick.Add(on, TouchLayout.Of(name));
            widgets.Add(stick);
            places.Add(stick, TouchLayout.Of(name));
            return stick;
        }

        TouchButton Add(string name, Action pressed, Action? released = null)
        {
            var button = AddButton(on, TouchLayout.Of(name), pressed);
            if (released != null) button.onPointerUp.Add(released);
            return button;
        }
    }

    TouchButton AddButton(Area on, TouchSpot spot, Action pressed)
    {
        var button = TouchButton.Add(on, spot);
        button.onPointerDown.Add(pressed);
        widgets.Add(button);
        places.Add(button, spot);
        return button;
    }

    /// <summary>In a talk it goes on; on a wheel it chooses.</summary>
    void TapBesideButtons()
    {
        if (player?.Emote?.OpenEmoteWheel is { } wheel) wheel.MobileExecuteEmote(dragArea.Position);
        else GameController.Instance?.ContinueDialogue();
    }

    void Zoom()
    {
        if (player?.CameraRig.OrNull() is { } rig && rig.MobileZoom() is >= 0 and var step)
            zoomButton.Icon = step == rig.GetZoomArrayLength() - 1 ? "touch-zoomIn" : "touch-zoom";
    }

    /// <summary>Setting what is already so costs nothing.</summary>
    void UpdateUI()
    {
        canvas.Object.IsActive = true;
        canvas.Within = player!.CameraRig.OrNull()?.MainCamera;
        var emotes = player.Emote;
        safeArea.IsActive = GameController.CurrentState == GameController.GameState.Playing && emotes?.OpenEmoteWheel == null;
        nextWheelButton.Object.IsActive = emotes is { ShowsFeelings: true };
        places.FitScreen();
        group.Alpha = 1 - Settings.ButtonTransparency.Value;
        if (!safeArea.IsActive || Tool is not { } tool) return;

        mobileJoystick.Object.IsActive = toggleWebButton.Object.IsActive = webColorButton.Object.IsActive = tool.CanShootWebs;
        quickBuildButton.Object.IsActive = tool.CanQuickBuild;
        deleteWebButton.Object.IsActive = tool.CanDeleteWebs;
        movingAnchorButton.Object.IsActive = fixedAnchorButton.Object.IsActive = tool.CanBuildWebs;
        interactButton.Object.IsActive = showInteractButton;
        taskListButton.Object.IsActive = hasTasks;
        emoteButton.Object.IsActive = player.Player.OrNull() is { EmotesAllowed: true };
        zoomButton.Object.IsActive = player.Settings is { AutoZoom: false, CameraMode: not CameraModeType.FirstPerson };

        toggleWebButton.IsLit = mobileJoystick.IsLit = tool.WebActive;
        movingAnchorButton.IsLit = tool.MovingAnchorActive;
        fixedAnchorButton.IsLit = tool.FixedAnchorActive;
        mobileJoystick.Icon = tool.WebAnchorActive ? "touch-buildWeb" : "touch-shootWeb";
        toggleWebButton.Icon = tool.WebAnchorActive ? "touch-buildWeb" : "touch-toggleWeb";
        deleteWebButton.Icon = tool.WebAnchorActive ? "cross" : "touch-deleteWeb";
    }
}
