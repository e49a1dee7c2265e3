using System.Text.Json.Serialization;

namespace Skeinvale;

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(List<OfficePrinterSaveData>))]
[JsonSerializable(typeof(List<PrintableObjectSaveData>))]
[JsonSerializable(typeof(List<HologramSaveData>))]
[JsonSerializable(typeof(List<OfficeSafeSaveData>))]
[JsonSerializable(typeof(List<OfficeComputerSaveData>))]
sealed partial class SavedOffice : JsonSerializerContext;
