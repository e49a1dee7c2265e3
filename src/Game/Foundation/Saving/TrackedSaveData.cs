using System.Text.Json.Serialization;

namespace Skeinvale;

/// <summary>A thing of the room that is gone.</summary>
public struct DestroyedObjectSaveData : IHasId
{
    public string id, name;
    [JsonIgnore] public readonly string Id => id;
}

/// <summary>A thing of the room of which only the pieces are left.</summary>
public struct BrokenObjectSaveData : IHasId
{
    public string id, name;
    [JsonIgnore] public readonly string Id => id;
}

/// <summary>A thing that came into being while playing.</summary>
public struct SpawnedObjectSaveData : IHasId
{
    public string id, name;
    public SpawnableObjectType spawnableObjectType;
    [JsonIgnore] public readonly string Id => id;
}
