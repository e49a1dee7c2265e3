namespace Skeinvale;

/// <summary>
/// Four keys for feet and threads. What they do is up to what they are wired to. It doesn't stay on its face: nobody could press them.
/// </summary>
public sealed class RemoteControl : Component, IPhysicsStep
{
    const float Upright = 0.5f;                 // of its up that points up
    const float Patience = 1, Turning = 0.25f;  // seconds
    const float Hop = 3;                        // units: room to turn over its side

    public readonly Signal onToggleOffOnButtonPressed = new(), onPlayButtonPressed = new();
    public readonly Signal onIncreaseVolumeButtonPressed = new(), onIncreaseVolumeButtonReleased = new();
    public readonly Signal onDecreaseVolumeButtonPressed = new(), onDecreaseVolumeButtonReleased = new();

    MovableObject thing = null!;
    float lain;

    protected override void Created()
    {
        thing = Object.Get<MovableObject>()!;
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

    public void PhysicsStep()
    {
        bool lies = Transform.Up.Y < Upright && thing.GetRigidbody() is { IsKinematic: false, Velocity: var speed } && speed.Length() < 1
            && !thing.IsUnderPlayerControl && !thing.IsTied;
        lain = lies ? lain + Time.Step : 0;
        if (lain > Patience) TurnOver();
    }

    void TurnOver()
    {
        var (body, place) = (thing.GetRigidbody()!, Transform.Position);
        lain = 0;
        body.IsKinematic = true;
        Tween.Turn(body, Turn.Look(Transform.Forward with { Y = 0 }, Vector3.UnitY), 2 * Turning);
        Tween.Move(body, place + new Vector3(0, Hop, 0), Turning).Eased(Ease.OutQuad)
            .Then(() => Tween.Move(body, place, Turning).Eased(Ease.InQuad).Then(() => body.IsKinematic = false));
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
