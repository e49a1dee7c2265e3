using System.Text.Json.Serialization;

namespace Skeinvale;

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(Outfit))]
[JsonSerializable(typeof(Dictionary<int, bool>))]
sealed partial class SavedOutfits : JsonSerializerContext;
