using System.Text.Json.Serialization;

namespace Skeinvale;

/// <summary>What the links of a saved room's chain were known by.</summary>
public struct ChainSaveData : IHasId
{
    public string id, name;
    public List<ChainLinkSaveData> chainLinkSaveDataList;

    [JsonIgnore] public readonly string Id => id;
}

public struct ChainLinkSaveData
{
    public string id, name;
}

// A chain that is built longer or shorter one day still finds the webs that were tied to it.
public sealed partial class Chain : IHasSaveData<ChainSaveData>, IInitializable<ChainSaveData>
{
    protected override void Created()
    {
        if (Object.Get<UniqueID>() == null) Object.Add<UniqueID>();
    }

    public ChainSaveData GetSaveData() => new()
    {
        id = UniqueID.Of(this),
        name = Object.Name,
        chainLinkSaveDataList = links.ConvertAll(static link =>
            link.IsAlive() ? new ChainLinkSaveData { id = UniqueID.Of(link), name = link.Object.Name } : default),
    };

    public void Initialize(ChainSaveData saved)
    {
        var known = saved.chainLinkSaveDataList ?? [];
        int count = Math.Min(known.Count, links.Count);
        if (known.Count != links.Count)
            Log.Warn(
                $"Chain {Object.Name}: the save has {known.Count} links and this chain builds {links.Count}. "
                + $"Restoring the first {count} and leaving the rest with the ids they were built with.",
                this);
        for (int i = 0; i < count; i++)
        {
            if (string.IsNullOrEmpty(known[i].id) || !links[i].IsAlive()) continue;
            links[i].Object.Get<UniqueID>()!.ForceID(known[i].id);
            LevelSavingController.TryAddUniqueObjectById(known[i].id, links[i].Object);
        }
    }
}
