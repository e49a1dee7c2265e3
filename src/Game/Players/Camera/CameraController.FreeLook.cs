namespace Skeinvale;

// Leaving the spider behind to look around. The camera starts where it is.
public sealed partial class CameraController
{
    public FreeLookCamera freeLookCamera = null!;
    public bool showPlayerInFreeLookCamera;

    /// <summary>Only a lone player may: the others would lose one of them.</summary>
    public void ToggleFreeLookCamera()
    {
        if (PlayerManager.Instance is { FreeLookAllowed: false } || GameController.Instance is not { } game) return;
        var flight = freeLookCamera.Object;
        if (flight.IsActive)
        {
            flight.IsActive = false;
            ShowSpider(true);
            game.State = GameController.GameState.Playing;
        }
        else if (PlayerManager.MainCanControl)
        {
            flight.Transform.SetWorld(mainCamera.Transform.Position, mainCamera.Transform.Rotation);
            flight.IsActive = true;
            ShowSpider(showPlayerInFreeLookCamera);
            game.State = GameController.GameState.FreeLook;
        }
    }

    // Only its picture goes: the object also carries the player's input.
    void ShowSpider(bool isShown)
    {
        if (OwnerPlayer?.VisualRoot is { } picture) picture.Object.IsActive = isShown;
    }
}
