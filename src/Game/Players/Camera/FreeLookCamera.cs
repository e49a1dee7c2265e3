namespace Skeinvale;

/// <summary>Flies through the house on its own, for whoever wants to look around without a spider.</summary>
public sealed class FreeLookCamera : Component, ILateFrame
{
    public float startSpeed = 12;                    // units a second
    public float verticalSpeedPercentage = 0.7f;     // share of the speed
    public float speedIncrementPercentage = 0.15f;   // share a notch of the wheel changes
    public Transform lookTarget = null!;             // whose axes it flies along

    float speed;

    protected override int Order => FrameOrder.FollowPoint;

    protected override void Created() => speed = startSpeed;

    public void LateFrame()
    {
        if (GameController.CurrentState != GameController.GameState.FreeLook
            || PlayerManager.Instance?.MainContext is not { Actions: { } actions } player)
            return;
        if (player.InputIsKeyboardMouse && actions.speed.WasPressed)
            speed *= 1 + speedIncrementPercentage * MathF.Sign(actions.speed.Stick.Y);
        float climb = (actions.up.Value - actions.down.Value) * verticalSpeedPercentage;
        var way = lookTarget.Right * actions.move.Stick.X + lookTarget.Up * climb + lookTarget.Forward * actions.move.Stick.Y;
        Transform.SetWorld(Transform.Position + way * speed * Time.Delta, lookTarget.Rotation);
    }
}
