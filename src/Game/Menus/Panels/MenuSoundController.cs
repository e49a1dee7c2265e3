namespace Skeinvale;

/// <summary>Lets a menu be heard: a tick for each new selection and choice, a click when something is pressed.</summary>
public sealed class MenuSoundController : Component
{
    public Navigator navigator = null!;

    Selectable? lastSelected;

    protected override void Enabled()
    {
        Listen(navigator.OnChanged, Selected);
        Listen(navigator.OnPressed, PlayButtonClickSound);
        Listen(navigator.OnTurned, _ => PlayButtonHoverSound());
    }

    /// <summary>The first selection on a new page is silent.</summary>
    public void ChangePanel() => lastSelected = null;

    public void PlayButtonHoverSound() => MusicController.Instance?.SelectSound();
    public void PlayButtonClickSound(Selectable pressed) => MusicController.Instance?.ClickSound();

    void Selected(Selectable? now)
    {
        if (now == lastSelected || now == null) return;
        if (lastSelected != null) PlayButtonHoverSound();
        lastSelected = now;
    }
}
