using System.Text.Json.Serialization;

namespace Skeinvale;

/// <summary>Whether the rocket of a saved room was on its way, and how far.</summary>
public struct RocketSaveData : IHasId
{
    public string id, name;
    public bool isFlying;
    public float thrustDuration, thrustTimer;

    [JsonIgnore] public readonly string Id => id;
}

/// <summary>What was pumped already in a saved room.</summary>
public struct RocketQuestSaveData : IHasId
{
    public string id;
    public bool rocketIsLocked, readyForLaunch;
    public float launchPower;

    [JsonIgnore] public readonly string Id => id;
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(List<RocketSaveData>))]
[JsonSerializable(typeof(List<RocketQuestSaveData>))]
[JsonSerializable(typeof(List<StarShooterSaveData>))]
sealed partial class SavedRocketry : JsonSerializerContext;
