namespace Skeinvale;

/// <summary>Four keys for feet and threads. What they do is up to what they are wired to.</summary>
public sealed class RemoteControl : Component
{
    public readonly Signal onToggleOffOnButtonPressed = new(), onPlayButtonPressed = new();
    public readonly Signal onIncreaseVolumeButtonPressed = new(), onIncreaseVolumeButtonReleased = new();
    public readonly Signal onDecreaseVolumeButtonPressed = new(), onDecreaseVolumeButtonReleased = new();

    protected override void Created()
    {
        foreach (var key in Object.GetAllBelow<ButtonWebAndPlayer>())
        {
            var (pressed, released) = key.Object.Name switch
            {
                "power" => (onToggleOffOnButtonPressed, null),
                "play" => (onPlayButtonPressed, null),
                "more" => (onIncreaseVolumeButtonPressed, onIncreaseVolumeButtonReleased),
                _ => (onDecreaseVolumeButtonPressed, (Signal?)onDecreaseVolumeButtonReleased),
            };
            Listen(key.OnPressed, pressed.Raise);
            if (released != null) Listen(key.OnDeactivate, released.Raise);
        }
    }

    /// <param name="second">Of two remotes the one that makes logos fewer, faster and slower.</param>
    public void Steer(TvLivingRoom television, bool second)
    {
        onToggleOffOnButtonPressed.Add(() => television.ToggleOnOff(Transform.Position));
        onPlayButtonPressed.Add(() => television.PlayMovie(second, Transform.Position));
        onIncreaseVolumeButtonPressed.Add(() => television.IncreaseVolumeButtonPressed(second));
        onIncreaseVolumeButtonReleased.Add(() => television.IncreaseVolumeButtonReleased(second));
        onDecreaseVolumeButtonPressed.Add(() => television.DecreaseVolumeButtonPressed(second));
        onDecreaseVolumeButtonReleased.Add(() => television.DecreaseVolumeButtonReleased(second));
    }
}
