namespace Skeinvale;

/// <summary>Plays a short scene whenever somebody presses a button of the controls.</summary>
public sealed class CustomizationCutscene : Component
{
    public Animator director = null!;
    public Clip scene = null!;
    public InputAction? customizationCutsceneInputAction;

    protected override void Enabled()
    {
        if (customizationCutsceneInputAction is { } action) Listen(action.OnPressed, _ => Play());
    }

    public void Play() => director.Play(scene);
}
