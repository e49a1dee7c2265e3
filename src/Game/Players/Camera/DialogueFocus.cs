namespace Skeinvale;

/// <summary>A point halfway between the player's spider and whoever it talks to.</summary>
public sealed class DialogueFocus : Component, IFrame
{
    Transform? conversant;

    public void UpdateDialogueConversant() =>
        conversant = GameController.Instance is { IsMonolog: true } game ? game.Player?.Transform : Dialogue.Partner?.Transform;

    public void Frame()
    {
        if (!conversant.IsAlive() || GameController.Instance?.Player?.Transform is not { } player) return;
        Transform.SetWorld((player.Position + conversant.Position) / 2, Quaternion.Slerp(player.Rotation, conversant.Rotation, 0.5f));
    }
}
