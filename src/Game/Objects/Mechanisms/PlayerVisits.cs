namespace Skeinvale;

/// <summary>A place that tells each time when a player comes in; <see cref="PlayerZone"/> tells once.</summary>
public sealed class PlayerVisits : Component, ITriggers
{
    public readonly Signal onEntered = new();

    /// <summary>A ball around a place.</summary>
    public static PlayerVisits Add(SceneObject to, string name, Vector3 at, float radius) =>
        In(to, name, at, place => place.Add<SphereCollider>(ball => (ball.IsTrigger, ball.Radius) = (true, radius)));

    /// <summary>A box around a place.</summary>
    public static PlayerVisits Add(SceneObject to, string name, Vector3 at, Vector3 size) =>
        In(to, name, at, place => place.Add<BoxCollider>(box => (box.IsTrigger, box.Size) = (true, size)));

    static PlayerVisits In(SceneObject to, string name, Vector3 at, Action<SceneObject> shape)
    {
        var place = to.Add(name, at);
        place.Layer = GameLayers.Trigger;
        shape(place);
        return place.Add<PlayerVisits>();
    }

    void ITriggers.TriggerEntered(in Touch touch)
    {
        if (touch.Other.IsPlayer()) onEntered.Raise();
    }
}
