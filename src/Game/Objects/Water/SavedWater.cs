using System.Text.Json.Serialization;

namespace Skeinvale;

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(List<KitchenSinkSaveData>))]
[JsonSerializable(typeof(List<WaterKitchenSaveData>))]
[JsonSerializable(typeof(List<KitchenPlantSaveData>))]
sealed partial class SavedWater : JsonSerializerContext;
