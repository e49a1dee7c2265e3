using System.Text.Json.Serialization;

namespace Skeinvale;

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(List<MagneticObjectSaveData>))]
[JsonSerializable(typeof(List<MagneticLockSaveData>))]
[JsonSerializable(typeof(List<ChainSaveData>))]
sealed partial class SavedMechanisms : JsonSerializerContext;
