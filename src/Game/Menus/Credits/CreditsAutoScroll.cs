namespace Skeinvale;

/// <summary>Lets a long page pass by slowly. Whoever scrolls it has it in hand for a while; then it goes on from there.</summary>
public sealed class CreditsAutoScroll : Component, IFrame
{
    const float Tilt = 0.1f;

    public Scroll scrollRect = null!;
    /// <summary>Shares of the whole page a second; the second one at a stick pushed to its end.</summary>
    public float autoScrollSpeed = 0.1f, gamepadScrollSpeed = 0.1f;
    public float pauseDuration = 2.5f, autoScrollDelay = 1;     // real seconds

    PlayerActions actions = null!;
    float userScrollCooldown, scrollRectVerticalPosition;
    bool userScrolling;

    protected override void Created() => actions = MenuEventSystems.ActionsFor(this);

    protected override void Enabled()
    {
        (userScrolling, userScrollCooldown) = (true, autoScrollDelay);
        scrollRect.Place = 1;
    }

    public void Frame()
    {
        float stick = Stick;
        bool isHeld = actions.pointerClick.IsHeld || Devices.Touch is { Fingers: [{ IsDown: true }, ..] };
        if (stick != 0 || actions.mouseScroll.WasPressed || isHeld) (userScrolling, userScrollCooldown) = (true, pauseDuration);
        if (!userScrolling)
        {
            if (scrollRectVerticalPosition > 0) Show(scrollRectVerticalPosition - autoScrollSpeed * Time.RealDelta);
            return;
        }
        if (stick != 0) Show(scrollRect.Place + stick * gamepadScrollSpeed * Time.Delta);
        userScrollCooldown -= Time.RealDelta;
        if (userScrollCooldown > 0) return;
        userScrolling = false;
        scrollRectVerticalPosition = scrollRect.Place;
    }

    /// <summary>Nothing on the page can be chosen, so what chooses elsewhere scrolls here, too.</summary>
    float Stick
    {
        get
        {
            float scroll = actions.gamepadScroll.Stick.Y, navigate = actions.navigate.Stick.Y;
            float stick = MathF.Abs(scroll) > MathF.Abs(navigate) ? scroll : navigate;
            return MathF.Abs(stick) > Tilt ? stick : 0;
        }
    }

    void Show(float place) => scrollRect.Place = scrollRectVerticalPosition = Math.Clamp(place, 0, 1);
}
