using System.Text.Json.Serialization;

namespace Skeinvale;

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(List<InvestigationKidsRoomSaveData>))]
sealed partial class SavedSecrets : JsonSerializerContext;
