namespace Skeinvale.Game.Tests;

public class ChestTests
{
    static CosmeticItemsController Chest => CosmeticItemsController.Instance!;
    static CosmeticItemSo Beanie => CosmeticItemsController.GetCosmeticItem(3);
    static CosmeticItemSo Scarf => CosmeticItemsController.GetCosmeticItem(34);

    [Fact]
    public void Each_profile_keeps_its_own_chest()
    {
        using var saves = new SaveFolder();
        using (saves.Start())
        {
            Chest.Unlock(Beanie);
            ProfileController.Instance!.LoadProfile(2);
            Assert.False(Chest.IsItemUnlocked(Beanie));
            Chest.Unlock(Scarf);
            ProfileController.Instance.LoadProfile(1);
        }
        using var game = saves.Start();
        Assert.Equal((true, false), Owned());

        ProfileController.Instance!.DeleteProfile(1);       // emptied while in use
        Assert.Equal((false, false), Owned());
        Assert.True(Chest.IsItemUnlocked(CosmeticItemsController.GetCosmeticItem(1)));
        Chest.Unlock(Beanie);
        ProfileController.Instance.LoadProfile(2);
        Assert.Equal((false, true), Owned());

        SettingsController.ResetGame(resetSystemLanguage: false);
        Assert.Equal((false, false), Owned());
        Chest.Unlock(Beanie);                               // and nothing old is saved with it
        ProfileController.Instance.LoadProfile(1);
        Assert.Equal((false, false), Owned());

        static (bool, bool) Owned() => (Chest.IsItemUnlocked(Beanie), Chest.IsItemUnlocked(Scarf));
    }

    [Fact]
    public void A_present_is_announced_once_and_new_goods_of_a_shop_together()
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new TestRoom());
        int presents = 0, news = 0;
        Chest.OnCosmeticItemUnlocked.Add(_ => presents++);
        Chest.OnNewItemsAvailableInShop.Add(() => news++);
        for (int i = 0; i < 2; i++)
        {
            Chest.Unlock(Beanie);
            Chest.MakeCosmeticItemsAvailableInShop(StoryLevel.Kitchen);
        }
        Assert.Equal((1, 1), (presents, news));
        Assert.Contains(Scarf, Chest.GetVisibleShopItems<CosmeticItemAccessorySo>());
        Assert.DoesNotContain(Beanie, Chest.GetVisibleShopItems<CosmeticItemHatSo>());     // it has that one already
        Assert.False(Chest.AreAllShopItemsBoughtForLevel(StoryLevel.Kitchen));
        foreach (var item in Catalogue.All)
            if (item.soldIn == StoryLevel.Kitchen) Chest.UnlockItem(item);
        Assert.True(Chest.AreAllShopItemsBoughtForLevel(StoryLevel.Kitchen));
        Assert.False(Chest.AreAllShopItemsBoughtForLevel(StoryLevel.Tutorial));
        Assert.Equal(1, presents);
    }

    public static TheoryData<string, Outfit?> SavedOutfits => new()
    {
        { "none", null },
        { "an item this game lacks", Worn(static outfit => outfit.hatIndex = 999) },
        { "a number below 0", Worn(static outfit => outfit.hatIndex = -5) },
        { "a scarf on the head", Worn(static outfit => outfit.hatIndex = 34) },
        { "no legs", Worn(static outfit => outfit.legsEnabled = []) },
        { "too few leg colours", Worn(static outfit => outfit.legColors = [Color.White]) },
        { "no colours at all", Worn(static outfit =>
            (outfit.abdomenColor, outfit.eyeColorLeft, outfit.jointColors) = (default, default, []))
        },
    };

    static Outfit Worn(Action<Outfit> damage)
    {
        var outfit = new Outfit
        {
            version = 2,
            bodyColor = Color.Hex(Palette.Raspberry),
            shoeIndex = 38,
            legsEnabled = [true, true, true, true, true, true, true, false],
            legColors = new Color[3],
            legSegmentFluffiness = new float[3],
            jointColors = new Color[3],
            jointSegmentFluffiness = new float[3],
        };
        damage(outfit);
        return outfit;
    }

    /// <summary>From older games, newer ones, and disks that lie.</summary>
    [Theory, MemberData(nameof(SavedOutfits), DisableDiscoveryEnumeration = true)]
    public void Whatever_was_saved_a_whole_spider_comes_of_it(string what, Outfit? saved)
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new TestRoom());
        if (saved != null) SaveController.Save("Outfit_P2", saved, SaveData.Wardrobe);
        var worn = Chest.LoadWornOutfit(1);
        Assert.True(worn.bodyEnabled, what);
        Assert.Equal((3, 3, 3, 3, 8),
            (worn.legColors.Length, worn.jointColors.Length, worn.legSegmentFluffiness.Length, worn.jointSegmentFluffiness.Length,
                worn.legsEnabled.Length));
        Assert.All([worn.bodyColor, worn.abdomenColor, worn.eyeColorBase, worn.eyeColorLeft, worn.eyeColorRight],
            static color => Assert.Equal(1, color.A));
        Assert.IsType<CosmeticItemHatSo>(CosmeticItemsController.GetHat(worn.hatIndex));
        if (saved != null) Assert.Equal((Color.Hex(Palette.Raspberry), 38), (worn.bodyColor, worn.shoeIndex));
    }

    /// <summary>The first games kept each part of it under a key of its own.</summary>
    [Fact]
    public void Who_was_dressed_in_the_first_games_still_is()
    {
        using var saves = new SaveFolder();
        var (iris, mint) = (Color.Hex(Palette.Iris), Color.Hex(Palette.Mint));
        using (saves.Start())
        {
            SaveController.DeleteKey("Outfit", SaveData.Wardrobe);
            foreach (var (key, color) in new[] { ("BodyColor", iris), ("LegColor2", mint), ("HatColor1", iris) })
                SaveController.Save(key, color, SaveData.Wardrobe);
            foreach (var (key, item) in new[] { ("Hat", 2), ("Shoe", 38), ("Accessory", 2) })
                SaveController.Save(key, item, SaveData.Wardrobe);
            SaveController.Save("HatEffect0", 1.2f, SaveData.Wardrobe);
        }
        for (int visit = 0; visit < 2; visit++)
        {
            using var game = new HeadlessGame(new SkeinvaleGame(), new TestRoom(), userFolder: saves.Path);
            game.Step(seconds: 0.3f);
            var look = PlayerManager.MainPlayer!.spiderCustomization.GenerateOutfit();
            Assert.Equal((iris, mint, iris), (look.bodyColor, look.legColors[2], look.hatColors[1]));
            Assert.Equal((2, 38, 29, 1.2f), (look.hatIndex, look.shoeIndex, look.accessoryIndex, look.hatEffects[0]));
            Assert.False(SaveController.Exists("HatColor1", SaveData.Wardrobe));
        }
    }

    [Fact]
    public void An_outfit_that_is_put_away_takes_nobodys_name()
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new TestRoom());
        game.Step(seconds: 0.3f);
        var spider = PlayerManager.MainPlayer!.spiderCustomization;
        SaveController.SaveOutfit(new Outfit { name = "Outfit_1", version = 2, hatIndex = 5 });
        spider.ChangeHat(1, reset: true);
        Assert.Equal(["Outfit_0", "Outfit_2"], [Chest.SaveCurrentOutfit(spider), Chest.SaveCurrentOutfit(spider)]);
        Assert.Equal((5, 1), (SaveController.LoadOutfit("Outfit_1").hatIndex, SaveController.LoadOutfit("Outfit_2").hatIndex));
    }

    [Fact]
    public void A_colour_picked_when_joining_lasts_until_the_player_dresses()
    {
        using var saves = new SaveFolder();
        using (var game = Play())
        {
            SaveController.Save("LobbyColor_P2", 8, SaveData.Wardrobe);
            game.PlayTogether(2);
            Assert.Equal((RegisteredPlayer.AppearanceKind.Color, 8), Friend);
            Chest.SaveWornOutfit(1, CosmeticItemsController.DefaultOutfit());
            Assert.Equal(RegisteredPlayer.AppearanceKind.OwnOutfit, Friend.Appearance);
        }
        using var next = Play();
        next.PlayTogether(2);
        Assert.Equal(RegisteredPlayer.AppearanceKind.OwnOutfit, Friend.Appearance);

        HeadlessGame Play() => new(new SkeinvaleGame(), new TestRoom(), userFolder: saves.Path);
    }

    static (RegisteredPlayer.AppearanceKind Appearance, int Color) Friend =>
        MultiplayerRegistry.FindById(1) is { } friend ? (friend.Appearance, friend.ColorIndex) : default;
}
