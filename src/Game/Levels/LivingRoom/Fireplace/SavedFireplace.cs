using System.Text.Json.Serialization;

namespace Skeinvale;

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(List<FirePlaceSaveData>))]
sealed partial class SavedFireplace : JsonSerializerContext;
