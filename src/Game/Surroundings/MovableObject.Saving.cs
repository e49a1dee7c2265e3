using System.Text.Json.Serialization;

namespace Skeinvale;

/// <summary>Where a loose thing was in a saved room, and how it moved.</summary>
public struct MovableObjectSaveData : IHasId
{
    public string id, name;
    public Vector3 position;
    public Quaternion rotation;
    public Vector3 linearVelocity, angularVelocity;

    [JsonIgnore] public readonly string Id => id;
}

public sealed partial class MovableObject
{
    public MovableObjectSaveData GetSaveData() => new()
    {
        id = UniqueID.Of(this),
        name = Object.Name,
        position = Transform.Position,
        rotation = Transform.Rotation,
        linearVelocity = rb?.Velocity ?? default,
        angularVelocity = rb?.AngularVelocity ?? default,
    };

    public void Initialize(MovableObjectSaveData saved)
    {
        if (GetRigidbody() is not { } body) return;
        body.Teleport(saved.position, Quaternion.Normalize(saved.rotation));
        if (body.IsKinematic) return;
        (body.Velocity, body.AngularVelocity) = (saved.linearVelocity, saved.angularVelocity);
        if (saved.linearVelocity != default || saved.angularVelocity != default) body.Wake();
        else body.Sleep();
    }
}
