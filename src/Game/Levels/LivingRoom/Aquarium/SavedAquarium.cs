using System.Text.Json.Serialization;

namespace Skeinvale;

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(List<AquariumSaveData>))]
[JsonSerializable(typeof(List<AquariumLightControlSaveData>))]
[JsonSerializable(typeof(List<AquariumFilterSystemSaveData>))]
[JsonSerializable(typeof(List<FishSaveData>))]
[JsonSerializable(typeof(List<FishFoodContainerLidSaveData>))]
[JsonSerializable(typeof(List<ShroompSaveData>))]
[JsonSerializable(typeof(List<FlySaveData>))]
sealed partial class SavedAquarium : JsonSerializerContext;
