namespace Skeinvale;

/// <summary>Whether a spider runs: while its player holds a key, or from one press to the next.</summary>
sealed class Sprint(BodyMovement spider)
{
    bool isAsked;

    public bool IsOn { get; private set; }

    bool IsHeldToRun => spider.OwnControlSettings.SprintMode == HoldOrToggle.Hold && spider.Pilot is { InputIsKeyboardMouse: true };

    public void Press(bool isHeld)
    {
        if (isHeld || IsHeldToRun) isAsked = isHeld;    // a quick tap waits for the next step
    }

    public void Forget() => isAsked = false;

    public void Decide()
    {
        if (!spider.IsPlayer) IsOn = spider.SprintSource.OrNull()?.IsSprinting ?? false;
        else if (spider.Pilot is { InputIsTouch: true }) IsOn = true;
        else if (IsHeldToRun) IsOn = isAsked;
        else if (isAsked)
        {
            isAsked = false;
            IsOn = !IsOn;
        }
        if (spider.Critter.CentipedeModeActive) IsOn = false;
    }
}
