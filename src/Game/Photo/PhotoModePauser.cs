namespace Skeinvale;

/// <summary>Opens the photo mode for whoever plays alone, and leads back out of it step by step.</summary>
public sealed class PhotoModePauser : Component
{
    PhotoMode photoMode = null!;

    public static void Add(SceneObject level)
    {
        PhotoFilter.Expect(level);
        level.Add<PhotoModePauser>(it => it.photoMode = PhotoMode.Add(level));
    }

    protected override void FirstFrame()
    {
        if (GameController.Instance is { } game) Listen(game.OnTakePicture, () => PauseGame(true));
        Listen(PlayerManager.OnLocalPlayersChanged, photoMode.Close);
        photoMode.OnPause = PauseAction;
    }

    /// <summary>The photographer's way back: out of the stickers, then out of the photo.</summary>
    public void PauseAction() => PauseGame(!photoMode.PhotoModeOn);

    /// <summary>Opens only in the middle of play: not in a break, a talk or a wheel, and not while a spider is put back.</summary>
    public void PauseGame(bool paused)
    {
        if (photoMode.PhotoModeOn && photoMode.Stickers.IsActive) photoMode.Stickers.ToggleStickerMode(false);
        else if (!paused) photoMode.Close();
        else if (PlayerManager.MainCanControl && PlayerManager.Instance is { LocalPlayerCount: 1 } && !SceneController.IsLoading)
            photoMode.Open();
    }
}
