using System.Text.Json.Serialization;

namespace Skeinvale;

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(List<MovableObjectSaveData>))]
[JsonSerializable(typeof(List<DestroyedObjectSaveData>))]
[JsonSerializable(typeof(List<BrokenObjectSaveData>))]
[JsonSerializable(typeof(List<SpawnedObjectSaveData>))]
sealed partial class SavedThings : JsonSerializerContext;
