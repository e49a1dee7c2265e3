namespace Skeinvale;

/// <summary>A point halfway between the player's spider and whoever it talks to.</summary>
public sealed class DialogueFocus : Component, IFrame
{
    const float WayTime = 0.45f;     // seconds to get there from the spider

    Transform? conversant;
    float share, speed;

    /// <summary>Units between the two.</summary>
    public float Apart { get; private set; }

    public void UpdateDialogueConversant()
    {
        conversant = GameController.Instance is { IsMonolog: true } game ? game.Player?.Transform : Dialogue.Partner?.Transform;
        share = speed = 0;
        Frame();
    }

    public void Frame()
    {
        if (GameController.Instance?.Player is not { } player) return;
        var (place, turn) = (player.VisualRoot ?? player.Transform) is var own ? (own.Position, player.StableVisualRotation) : default;
        if (conversant.IsAlive())
        {
            Apart = Vector3.Distance(place, conversant.Position);
            share = Smoothing.Approach(share, 0.5f, ref speed, WayTime, Time.Delta);
            (place, turn) = (Vector3.Lerp(place, conversant.Position, share), Quaternion.Slerp(turn, conversant.Rotation, share));
        }
        Transform.SetWorld(place, turn);
    }
}
