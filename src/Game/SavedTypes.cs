using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Skeinvale;

/// <summary>Everything the game saves besides numbers, texts and vectors. A feature brings a context of its own and adds a line.</summary>
static class SavedTypes
{
    public static IJsonTypeInfoResolver All => JsonTypeInfoResolver.Combine([
        SavedAquarium.Default,
        SavedChanges.Default,
        SavedChoices.Default,
        SavedFireplace.Default,
        SavedFlood.Default,
        SavedLevels.Default,
        SavedLivingRoom.Default,
        SavedOffice.Default,
        SavedMechanisms.Default,
        SavedOutfits.Default,
        SavedPlaythings.Default,
        SavedRocketry.Default,
        SavedSeasons.Default,
        SavedSecrets.Default,
        SavedThings.Default,
        SavedWater.Default,
        SavedWebs.Default,
    ]);
}
