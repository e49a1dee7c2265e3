using System.Text.Json.Serialization;

namespace Skeinvale;

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(LevelSaveData))]
sealed partial class SavedLevels : JsonSerializerContext;
