namespace Skeinvale;

/// <summary>Somebody who has something to say when the main player comes back from a break, or from the wardrobe.</summary>
public sealed class TriggerOnGameContinue : Component
{
    DialogueTrigger trigger = null!;

    protected override void Created() => trigger = Object.Get<DialogueTrigger>()!;

    protected override void FirstFrame()
    {
        if (GameController.Instance is { } game) Listen(game.OnContinueGame, Continued);
    }

    void Continued(PlayerContext? player)
    {
        if (player == null || PlayerManager.Instance is not { } players || player == players.MainContext) trigger.Use();
    }
}
