using System.Text.Json.Serialization;

namespace Skeinvale;

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(List<MagneticObjectSaveData>))]
[JsonSerializable(typeof(List<MagneticLockSaveData>))]
[JsonSerializable(typeof(List<ChainSaveData>))]
[JsonSerializable(typeof(List<SwitchSaveData>))]
sealed partial class SavedMechanisms : JsonSerializerContext;
