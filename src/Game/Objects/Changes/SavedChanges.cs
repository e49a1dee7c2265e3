using System.Text.Json.Serialization;

namespace Skeinvale;

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(List<BurnableObjectSaveData>))]
[JsonSerializable(typeof(List<MeltableObjectSaveData>))]
[JsonSerializable(typeof(List<CleanableObjectSaveData>))]
[JsonSerializable(typeof(List<BreakableJointSaveData>))]
[JsonSerializable(typeof(List<SplatSaveData>))]
sealed partial class SavedChanges : JsonSerializerContext;
