using System.Text.Json.Serialization;

namespace Skeinvale;

/// <summary>Whether a room's own web was made already, and so is among the saved threads.</summary>
public struct DefaultWebSaveData : IHasId
{
    public string name, id;
    public bool isInitialized;

    [JsonIgnore] public readonly string Id => id;
}
