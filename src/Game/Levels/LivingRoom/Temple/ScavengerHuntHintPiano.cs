namespace Skeinvale;

/// <summary>The hidden spot at the grand piano where a sign hangs: who comes there has seen it.</summary>
public sealed class ScavengerHuntHintPiano : Component, IScavengerHuntHint
{
    public readonly Signal OnHintFound = new();

    int IScavengerHuntHint.HintStep => 1;
    Signal IScavengerHuntHint.OnScavengerHuntHintVisible => OnHintFound;

    void IScavengerHuntHint.ShowAsFound()
    {
        if (Scenes.Find<PianoDust>() is { } dust) dust.Object.IsActive = false;
    }

    protected override void Created() => Listen(Object.Get<PlayerZone>()!.onEntered, () =>
    {
        Sounds.Play("event:/game/living_room/sign_shows", Transform.Position);
        OnHintFound.Raise();
    });

    public static ScavengerHuntHintPiano Add(SceneObject to, Vector3 at, Vector3 size) =>
        PlayerZone.Add(to, "hidden spot", at, size).Object.Add<ScavengerHuntHintPiano>();
}
