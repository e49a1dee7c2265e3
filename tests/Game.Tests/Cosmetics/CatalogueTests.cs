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
            if (item.Model is not { } model) continue;
            if (model.NumberOfColors > 6 || model.NumberOfEffects > 6) wrong.Add($"{item} has more slots than an outfit");
            foreach (var effect in model.effects)
            {
                if (Texts.Get($"Wardrobe_Generic_{effect.name}").StartsWith("Wardrobe")) wrong.Add($"{item}: {effect.name} has no name");
                if (effect.minValue >= effect.maxValue || effect.defaultValue < effect.minValue || effect.defaultValue > effect.maxValue)
                    wrong.Add($"{item}: {effect.name} begins outside its range");
            }
        }
        Assert.Empty(wrong);
    }

    /// <summary>Every colour and every effect goes with an outfit: into a file, out of it, and onto somebody else.</summary>
    [Fact]
    public void Whatever_is_altered_about_a_thing_another_spider_wears_it_so_too()
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new TestRoom());
        game.PlayTogether(2);
        var spiders = PlayerManager.Instance!.Contexts.Select(static player => player.Player!.spiderCustomization).ToArray();
        foreach (var item in Catalogue.All)
        {
            if (item.Model is not { } model) continue;
            spiders[0].Wear(item);
            for (int slot = 0; slot < model.NumberOfColors; slot++) spiders[0].SetColor(item.Type, slot, ColorPalette.Colors[slot + 8]);
            for (int slot = 0; slot < model.NumberOfEffects; slot++) spiders[0].SetEffect(item.Type, slot, model.effects[slot].maxValue);
            SaveController.SaveOutfit(spiders[0].GenerateOutfit());
            spiders[1].ApplyOutfit(SaveController.LoadOutfit("Outfit"));
            spiders[1].Refresh();
            Assert.Equal(spiders[0].GenerateOutfit(), spiders[1].GenerateOutfit());
            Assert.Equal(item, spiders[1].Worn(item.Type));
            for (int slot = 0; slot < model.NumberOfColors; slot++)
                Assert.Equal(ColorPalette.Colors[slot + 8], spiders[1].GetColor(item.Type, slot));
            for (int slot = 0; slot < model.NumberOfEffects; slot++)
                Assert.Equal(model.effects[slot].maxValue, spiders[1].GetEffect(item.Type, slot));
        }
    }
}
