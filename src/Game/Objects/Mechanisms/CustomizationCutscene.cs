namespace Skeinvale;

/// <summary>Plays a short scene when somebody presses a button of the controls in front of it.</summary>
public sealed class CustomizationCutscene : Component
{
    public Animator director = null!;
    public Clip scene = null!;
    public InputAction? customizationCutsceneInputAction;
    public float reach = 22;        // units from whoever presses it

    protected override void Enabled()
    {
        if (customizationCutsceneInputAction is { } action) Listen(action.OnPressed, _ =>
        {
            if (PlayerManager.Instance?.ClosestPlayer(Transform.Position) is { } guest
                && Vector3.Distance(guest.Transform.Position, Transform.Position) < reach)
                Play();
        });
    }

    public void Play() => director.Play(scene);
}
