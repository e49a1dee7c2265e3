namespace Skeinvale.Game.Tests;

/// <summary>Players with nothing but a gamepad give names too.</summary>
public class NamingTests
{
    static NamePage Page => Scenes.Find<NamePage>()!;
    static string Written => Page.Object.GetBelow<TextField>()!.Text;

    /// <summary>One player's way from play to the name of the first outfit.</summary>
    static void OpenPen(HeadlessGame game, int pad)
    {
        game.Press(pad, "start", "dpad/down", "south");
        game.Press(pad, "dpad/down", "dpad/down", "dpad/down", "dpad/down", "dpad/down", "dpad/down", "dpad/down", "south");
        game.Press(pad, "south", "dpad/down", "dpad/down", "dpad/right", "south");
    }

    [Fact]
    public void An_outfit_is_named_letter_by_letter_while_a_friend_plays_on_with_the_keyboard()
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new TestRoom());
        game.Pad(0);
        game.StepFrames();
        MultiplayerRegistry.ReassignDevices(MultiplayerRegistry.Get(0), [Devices.Keyboard!, Devices.Mouse!], Scheme.KeyboardAndMouse);
        MultiplayerRegistry.Join([Devices.Gamepads[0]], Scheme.Gamepad);
        game.Step(seconds: 1);
        OpenPen(game, 0);
        Assert.True(Page.HasLetters);

        // The friend's keys are the friend's.
        var start = PlayerManager.MainPlayer!.Transform.Position;
        game.Keys.Press("w");
        game.Keys.Type("w");
        game.Step(seconds: 1);
        game.Keys.Release("w");
        Assert.True(Vector3.Distance(start, PlayerManager.MainPlayer.Transform.Position) > 1);
        Assert.Equal("", Written);

        game.Press(0, "south", "dpad/right", "south", "west", "north", "dpad/left", "dpad/left", "south");
        Assert.Equal("AJ", Written);        // from the first letter, left leads to the last of its row
        game.Press(0, "start");
        Assert.Equal(["AJ"], SaveController.LoadAllOutfits().Select(static outfit => outfit.name));
        Assert.True(PlayerManager.Instance!.GetContext(1)!.IsInMenu);      // the same button would have ended the break
    }

    [Fact]
    public void Whoever_is_alone_can_go_on_with_the_keyboard_in_the_middle_of_a_name()
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new TestRoom());
        game.Pad(0);
        game.Step(seconds: 0.5f);
        OpenPen(game, 0);
        game.Press(0, "south");
        Assert.Equal("A", Written);
        game.Keys.Type("my");
        game.StepFrames(2);
        game.Keys.Press("enter");
        game.Step(seconds: 0.5f);
        Assert.Equal("Amy", Assert.Single(SaveController.LoadAllOutfits()).name);
    }

    [Theory]
    [InlineData("en", "Aa")]
    [InlineData("ru", "Аа")]
    [InlineData("ja", "あアイ")]
    public void Capitals_stand_alone_and_katakana_go_on(string language, string written)
    {
        Assert.SkipUnless(Texts.CanShow(language), "This machine has no font for it, so the game does not offer it.");
        using var game = new HeadlessGame(new SkeinvaleGame(), new TestRoom(), language: language);
        game.Pad(0);
        game.Step(seconds: 0.5f);
        OpenPen(game, 0);
        game.Press(0, "south");
        if (language == "ja") game.Press(0, "north", "south", "dpad/right");
        game.Press(0, "south");
        Assert.Equal(written, Written);
    }

    [Fact]
    public void After_playing_with_friends_the_first_players_gamepad_still_finds_letters()
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new MainMenuScene());
        var slot = new LevelSaveData { sceneName = "EA_Level_Kitchen", fileName = "Old", date = new DateTime(2026, 5, 20) };
        SaveController.SaveLevelData("LevelSaveData", slot, slot);
        game.Pad(0);
        game.StepFrames();
        MultiplayerRegistry.Join([Devices.Gamepads[0]], Scheme.Gamepad);
        MultiplayerRegistry.Join([Devices.Keyboard!, Devices.Mouse!], Scheme.KeyboardAndMouse);
        game.Step(seconds: 1);
        game.Press(0, "south", "south", "dpad/down", "south", "south", "dpad/right");
        game.Keys.Press("j");       // a friend fidgets
        game.StepFrames(2);
        game.Keys.Release("j");
        game.Press(0, "south", "south", "start");
        Assert.Equal("A", Assert.Single(SaveController.GetAllLevelSaveDataForLevel("EA_Level_Kitchen")).fileName);
    }

    [Theory]
    [InlineData("en"), InlineData("de"), InlineData("fr"), InlineData("es"), InlineData("nl"), InlineData("pl"), InlineData("pt"),
        InlineData("tr"), InlineData("ru"), InlineData("ja"), InlineData("zh")]
    public void Every_letter_can_be_shown_and_stand_in_a_name(string language)
    {
        using var game = new HeadlessGame(new SkeinvaleGame(), new MainMenuScene(), language: language);
        var name = "Outfit_0";
        SaveController.SaveOutfit(new Outfit { name = name });
        foreach (string page in Letters.For(language))
        {
            Assert.Equal(0, page.Length % Letters.PerRow);
            foreach (bool isRaised in new[] { false, true })
            {
                var all = string.Concat(page.Where(letter => !Letters.IsMark(page, letter))
                    .Select(letter => isRaised ? Letters.Raise(letter, language) : letter));
                if (Texts.CanShow(language)) Assert.All(all, letter => Assert.True(Font.For(language).Has(letter), $"{letter}"));
                Assert.True(SaveController.RenameOutfit(name, all));
                name = all;
            }
        }
    }

    [Theory]
    [InlineData('か', '゛', 'が')]
    [InlineData('ガ', '゛', 'カ')]
    [InlineData('ふ', '゜', 'ぷ')]
    [InlineData('ツ', '小', 'ッ')]
    [InlineData('ん', '゛', null)]
    public void Marks_change_the_kana_before_them(char before, char mark, char? after) => Assert.Equal(after, Letters.Change(before, mark));
}
