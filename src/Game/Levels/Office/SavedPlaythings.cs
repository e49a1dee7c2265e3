using System.Text.Json.Serialization;

namespace Skeinvale;

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(List<SlidingPuzzleSaveData>))]
[JsonSerializable(typeof(List<DeskFanSaveData>))]
sealed partial class SavedPlaythings : JsonSerializerContext;
