namespace Skeinvale;

// Leaving the spider behind to look around. The camera starts where it is.
public sealed partial class CameraController
{
    public FreeLookCamera freeLookCamera = null!;
    public bool showPlayerInFreeLookCamera;

    /// <summary>Only a lone player may: the others would lose one of them.</summary>
    public void ToggleFreeLookCamera()
    {
        var flight = freeLookCamera.Object;
        if (flight.IsActive)
        {
            EndFreeLook();
            return;
        }
        if (PlayerManager.Instance is { FreeLookAllowed: false } || GameController.Instance is not { } game
            || !PlayerManager.MainCanControl)
            return;
        flight.Transform.SetWorld(mainCamera.Transform.Position, mainCamera.Transform.Rotation);
        flight.IsActive = true;
        ShowSpider(showPlayerInFreeLookCamera);
        game.State = GameController.GameState.FreeLook;
    }

    /// <summary>Also when a friend joins, who could not play otherwise.</summary>
    void EndFreeLook()
    {
        if (!freeLookCamera.Object.IsActive) return;
        freeLookCamera.Object.IsActive = false;
        ShowSpider(true);
        if (GameController.Instance is { } game) game.State = GameController.GameState.Playing;
    }

    // Only its picture goes: the object also carries the player's input.
    void ShowSpider(bool isShown)
    {
        if (OwnerPlayer?.VisualRoot is { } picture) picture.Object.IsActive = isShown;
    }
}
