namespace Skeinvale;

/// <summary>Keeps the small stages on which players see how they look, one for each place at the screen.</summary>
public sealed class WardrobeIsland : Singleton<WardrobeIsland>
{
    public WardrobeIslandInstance[] islands = [];

    /// <summary>Who has no stage of their own shares the first one.</summary>
    public static WardrobeIslandInstance? For(int slot)
    {
        if (Instance is not { islands.Length: > 0 } it) return null;
        return it.islands[slot >= 0 && slot < it.islands.Length ? slot : 0];
    }

    /// <summary>-1 for what is none of them.</summary>
    public static int SlotOf(WardrobeIslandInstance? island) => Instance is { } it ? Array.IndexOf(it.islands, island) : -1;

    public void HideAll()
    {
        foreach (var island in islands) island.Hide();
    }
}
