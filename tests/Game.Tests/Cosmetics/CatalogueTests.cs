namespace Skeinvale.Game.Tests;

public class CatalogueTests
{
    /// <summary>A number in a save must mean the same thing in every game to come.</summary>
    [Theory]
    [InlineData(1, CosmeticItemType.Hat, "Item_AcornCap")]
    [InlineData(28, CosmeticItemType.Hat, "Item_Siren")]
    [InlineData(29, CosmeticItemType.Accessory, "Item_NoAccessory")]
    [InlineData(42, CosmeticItemType.Shoe, "Item_WoodenSandals")]
    [InlineData(43, CosmeticItemType.Eye, "Item_RoundEyes")]
    [InlineData(57, CosmeticItemType.Web, "Item_PaintThread")]
    public void Numbers_stay_with_their_things(int number, CosmeticItemType type, string name) =>
        Assert.Equal((type, name), (Catalogue.All[number].Type, Catalogue.All[number].displayName));

    [Fact]
    public void Everything_to_wear_has_a_name_and_slots_that_the_wardrobe_can_offer()
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new TestRoom());
        var wrong = new List<string>();
        foreach (var item in Catalogue.All)
        {
            if (Texts.Get(item.displayName) == item.displayName) wrong.Add($"{item} has no name");
            if (ModelOf(item) is not { } model) continue;
            if (model is DyedItem { NumberOfColors: > 6 } || model.NumberOfEffects > 6) wrong.Add($"{item} has more slots than an outfit");
            foreach (var effect in model.effects)
            {
                if (Texts.Get($"Wardrobe_Generic_{effect.name}").StartsWith("Wardrobe")) wrong.Add($"{item}: {effect.name} has no name");
                if (effect.minValue >= effect.maxValue || effect.defaultValue < effect.minValue || effect.defaultValue > effect.maxValue) wrong.Add($"{item}: {effect.name} begins outside its range");
            }
        }
        Assert.Empty(wrong);
    }

    static CosmeticItem? ModelOf(CosmeticItemSo item) => item switch
    {
        CosmeticItemHatSo hat => hat.hatSo.hat,
        CosmeticItemAccessorySo accessory => accessory.accessorySo.accessory,
        CosmeticItemShoeSo shoe => shoe.shoeSo.shoe,
        CosmeticItemEyeSo eye => eye.eyeSo.eye,
        _ => null,
    };
}
