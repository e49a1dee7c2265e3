using System.Text.Json.Serialization;

namespace Skeinvale;

/// <summary>A joint of a saved web. The ids only link the records of one file to each other; things have ids that last.</summary>
public struct WebJointSaveData : IHasId
{
    public string id;
    public Vector3 position;
    public bool isKinematic;
    public string[] connectedWebJointIDs, attachedWebThreadIDs;
    public bool hasFixedJoint;
    public string? fixedJointConnectedBodyID;
    public SpringJointSaveData[] springJointSaveDataList;

    [JsonIgnore] public readonly string Id => id;
}

/// <summary>How a thread pulls the joint it is saved with towards another one.</summary>
public struct SpringJointSaveData
{
    public string connectedBodyID;
    public float damper, spring, minDistance, maxDistance;
}

/// <summary>A saved thread, between two saved joints.</summary>
public struct WebThreadSaveData : IHasId
{
    public string id;
    public string[] webJoints;
    public Color webColor;
    public float webThickness;
    public int webIndex;

    [JsonIgnore] public readonly string Id => id;
}

/// <summary>Whether a room's own web was made already, and so is among the saved threads.</summary>
public struct DefaultWebSaveData : IHasId
{
    public string name, id;
    public bool isInitialized;

    [JsonIgnore] public readonly string Id => id;
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(List<WebJointSaveData>))]
[JsonSerializable(typeof(List<WebThreadSaveData>))]
[JsonSerializable(typeof(List<DefaultWebSaveData>))]
[JsonSerializable(typeof(List<PaintSaveData>))]
sealed partial class SavedWebs : JsonSerializerContext;
