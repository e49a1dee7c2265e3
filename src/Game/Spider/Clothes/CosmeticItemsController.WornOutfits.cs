namespace Skeinvale;

// What each player wears, kept in the profile's wardrobe.
public sealed partial class CosmeticItemsController
{
    const string OutfitCounterKey = "OutfitCounter";

    int outfitCounter;

    /// <summary>What the player wore last, made whole; a spider that was never dressed has the usual look.</summary>
    public Outfit LoadWornOutfit(int playerId)
    {
        string key = RegisteredPlayer.OutfitKeyFor(playerId);
        if (SaveController.Exists(key, SaveData.Wardrobe) && SaveController.Load<Outfit?>(key, null, SaveData.Wardrobe) is { } worn) return worn.Mend();
        return BuildOutfitFromLegacyKeys();
    }

    /// <summary>The player has dressed: what was picked when joining is over.</summary>
    public void SaveWornOutfit(int playerId, Outfit outfit)
    {
        SaveController.Save(RegisteredPlayer.OutfitKeyFor(playerId), outfit, SaveData.Wardrobe);
        SaveController.DeleteKey(RegisteredPlayer.LobbyColorKeyFor(playerId), SaveData.Wardrobe);
        MultiplayerRegistry.FindById(playerId)?.SetAppearanceToOwnOutfit();
    }
}
