namespace Skeinvale;

/// <summary>
/// A place that tells once when a player comes in: a station shows and grants something, a doorway leads on. Armed again, it tells again.
/// </summary>
public sealed class PlayerZone : Component, ITriggers
{
    public readonly Signal onEntered = new();

    BoxCollider place = null!;

    /// <summary>Off as soon as somebody has been here.</summary>
    public bool IsArmed { get => place.IsEnabled; set => place.IsEnabled = value; }

    protected override void Created() => place = Object.Get<BoxCollider>()!;

    void ITriggers.TriggerEntered(in Touch touch)
    {
        if (!IsArmed || !touch.Other.IsPlayer()) return;
        IsArmed = false;
        onEntered.Raise();
    }

    /// <summary>A box around a place; scenes wire to it whatever shall happen there.</summary>
    public static PlayerZone Add(SceneObject to, string name, Vector3 at, Vector3 size)
    {
        var zone = to.Add(name, at);
        zone.Layer = GameLayers.Trigger;
        zone.Add<BoxCollider>(box => (box.IsTrigger, box.Size) = (true, size));
        return zone.Add<PlayerZone>();
    }
}
