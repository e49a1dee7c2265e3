using System.Text.Json.Serialization;

namespace Skeinvale;

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(Outfit))]
sealed partial class SavedOutfits : JsonSerializerContext;
