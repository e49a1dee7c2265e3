using System.Text.Json.Serialization;

namespace Skeinvale;

/// <summary>What a switch of a saved room had brought about.</summary>
public struct SwitchSaveData : IHasId
{
    public string id, name;
    public int state;
    /// <summary>How fast it went, or how many seconds it still had.</summary>
    public float amount;

    [JsonIgnore] public readonly string Id => id;

    public static SwitchSaveData Of(Component thing, int state, float amount = 0) =>
        new() { id = UniqueID.Of(thing), name = thing.Object.Name, state = state, amount = amount };
}
