using System.Text.Json.Serialization;

namespace Skeinvale;

/// <summary>What a thing of a saved room was painted with.</summary>
public struct PaintSaveData : IHasId
{
    public string id, name;
    public BrushColor[] coats;

    [JsonIgnore] public readonly string Id => id;
}

public sealed partial class PaintableThings
{
    public static List<PaintSaveData> ListPainted()
    {
        var list = new List<PaintSaveData>();
        foreach (var it in Scenes.FindAll<ColorableObject>())
            if (it.Coats is { Length: > 0 } coats) list.Add(new() { id = UniqueID.Of(it), name = it.Object.Name, coats = coats });
        return list;
    }

    public static void PaintAgain(List<PaintSaveData> list)
    {
        foreach (var record in list)
            if (!string.IsNullOrEmpty(record.id) && LevelSavingController.TryGetUniqueObjectById(record.id, out var it))
                Find(it)?.PaintAgain(record.coats ?? []);
    }
}
