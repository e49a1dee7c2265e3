using System.Text;

namespace Skeinvale;

/// <summary>
/// Looks through the numbers of a room's lost buttons: each is there once, from 0 on, or what a player finds would be forgotten.
/// </summary>
public static class CollectableCoins
{
    /// <returns>What is wrong with them, for people.</returns>
    public static string FindCoinsInLevel(IReadOnlyList<InteractableCoin> found)
    {
        var coins = new SortedDictionary<int, InteractableCoin>();
        var report = new StringBuilder();
        foreach (var coin in found)
        {
            if (coin.coinId < 0) return $"Negative coin ID found for coin {coin.Object.SavedPath}!";
            if (!coins.TryAdd(coin.coinId, coin))
                report.Append(
                    $"Can't add coin {coin.Object.SavedPath} because {coins[coin.coinId].Object.SavedPath} already has the coin ID "
                    + $"{coin.coinId}!\n");
        }
        if (coins.Count == 0) return "Found 0 collectible coins in the level.";
        int last = coins.Keys.Last();
        report.Append(
            $"Found {coins.Count} collectible coins in the level. The first coin ID is {coins.Keys.First()} and the last coin ID "
            + $"is {last}.\n");
        if (last < coins.Count) return report.Append("There are no gaps between coin IDs. Everything is fine.").ToString();
        report.Append("Oh no. Some gaps between coin IDs have been found!");
        for (int id = 0; id < last; id++)
            if (!coins.ContainsKey(id)) report.Append($"\nCoin ID {id} wasn't found!");
        return report.ToString();
    }
}
