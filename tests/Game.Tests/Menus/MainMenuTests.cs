using static Skeinvale.Game.Tests.MenuHands;

namespace Skeinvale.Game.Tests;

/// <summary>Goes through the menu with a gamepad, as a child on the sofa would.</summary>
public class MainMenuTests
{
    /// <summary>Goes home from the title; whoever has not been there reads the note first.</summary>
    static HeadlessGame Open(SaveFolder saves, string language = "en")
    {
        var game = saves.Start(language: language);
        game.Pad(0);
        game.StepUntil(() => Scenes.Current == "EA_MainMenu");
        game.Step(seconds: 1);
        game.Press(0, "south");
        if (Top.Name == "PhobiaPage") game.Press(0, "south");
        Assert.Equal("HomePage", Top.Name);
        return game;
    }

    static SceneObject Top => Scenes.Find<PanelManager>()!.PeekStack()!;

    [Fact]
    public void Left_alone_the_title_tells_of_the_house_until_a_button_is_pressed_or_all_is_told()
    {
        using var saves = new SaveFolder();
        using var game = saves.Start();
        game.Pad(0);
        game.StepUntil(() => Scenes.Current == "EA_MainMenu");
        game.Step(seconds: 1);
        for (int time = 0; time < 2; time++)
        {
            game.StepUntil(static () => Top.Name == nameof(TrailerPage), within: 45);
            game.Step(seconds: 1);
            if (time == 0) game.Press(0, "east");
            else game.StepUntil(static () => Top.Name != nameof(TrailerPage), within: 40);
            game.Step(seconds: 0.5f);
            Assert.Equal((nameof(SplashPage), false), (Top.Name, game.HasQuit));
        }
    }

    [Theory]
    [InlineData("en", "New story", "Continue", "Hallway")]
    [InlineData("tr", "Yeni hikâye", "Devam", "Koridor")]
    public void A_new_story_goes_on_where_it_was_left_in_any_language(string language, string begin, string goOn, string place)
    {
        using var saves = new SaveFolder();
        using (var game = Open(saves, language))
        {
            Assert.True(Shows(begin));
            Assert.Contains("pad/", Glyphs.For("UI/submit"));   // before any button was pressed
            game.Press(0, "south");
            // Under the loading picture nothing can be pressed, least of all "leave".
            game.Press(0, "dpad/down", "dpad/down", "dpad/down", "dpad/down", "south");
            Assert.False(game.HasQuit);
            game.StepUntil(() => Scenes.Current == "EA_Level_Tutorial");
            game.StepUntil(() => !SceneController.IsLoading);
            Assert.Contains("pad/", Glyphs.For("Spider/jump"));
            SceneController.Instance!.ExitLevel();
            game.StepUntil(() => Scenes.Current == "EA_Level_Hub" && !SceneController.IsLoading);
            Assert.True(PlayerManager.MainPlayer!.CanControl);
        }
        using (var game = Open(saves, language))
        {
            Assert.True(Shows(goOn) && Shows(place));
            game.Press(0, "south");
            game.StepUntil(() => Scenes.Current == "EA_Level_Hub");
        }
    }

    [Fact]
    public void The_note_is_read_once_and_back_asks_at_home_before_it_leaves()
    {
        using var saves = new SaveFolder();
        foreach (bool isNews in new[] { true, false })
        {
            using var game = saves.Start();
            game.Pad(0);
            game.StepUntil(() => Scenes.Current == "EA_MainMenu");
            game.Step(seconds: 1);
            Assert.Equal("SplashPage", Top.Name);
            game.Press(0, "dpad/up");   // any button
            Assert.Equal(isNews ? "PhobiaPage" : "HomePage", Top.Name);
            if (isNews) game.Press(0, "dpad/up", "south", "dpad/down", "south");
            Assert.True(Settings.ArachnophobiaMode.Value);
            game.Press(0, "east");
            Assert.Equal("quit", Top.Name);
            game.Press(0, "south");
            Assert.Equal(("HomePage", false), (Top.Name, game.HasQuit));
            game.Press(0, "east", "dpad/down", "south");
            Assert.True(game.HasQuit);
        }
    }

    [Fact]
    public void Another_profile_is_chosen_and_only_the_one_asked_about_is_emptied()
    {
        using var saves = new SaveFolder();
        using var game = Open(saves);
        for (int profile = 1; profile <= 3; profile++) SaveController.Save("CurrentCoinAmount", profile, SaveData.Game, profile);
        game.Press(0, "dpad/down", "dpad/down", "south");
        game.Press(0, "dpad/right", "south");
        Assert.Equal(2, ProfileController.CurrentProfile);
        Assert.True(Shows("Profile 2"));

        game.Press(0, "south");
        Assert.Equal(2, Scenes.Find<PanelManager>()!.Navigator.Selected!.Object.GetAbove<ProfileButton>()!.profile);
        game.Press(0, "dpad/left", "dpad/down", "south");
        Assert.True(Shows("Delete profile 1 and everything in it?"));
        game.Press(0, "south");
        Assert.Equal(1, SaveController.Load("CurrentCoinAmount", 0, SaveData.Game, 1));
        game.Press(0, "south", "dpad/down", "south");
        Assert.Equal([0, 2, 3], Coins);
        game.Press(0, "south");
        Assert.Equal("ProfilePage", Top.Name);
    }

    static IEnumerable<int> Coins =>
        Enumerable.Range(1, 3).Select(profile => SaveController.Load("CurrentCoinAmount", 0, SaveData.Game, profile));

    [Fact]
    public void The_spider_on_the_title_page_wears_what_the_profiles_player_wore_last()
    {
        using var saves = new SaveFolder();
        using var game = Open(saves);
        var spider = Scenes.Find<SpiderCustomization>()!;
        int bare = spider.Look.hatIndex;
        var worn = SpiderLook.OfPlayer(0);
        worn.hatIndex = 3;
        SaveController.Save(RegisteredPlayer.OutfitKeyFor(0), worn, SaveData.Wardrobe, 2);
        game.Press(0, "dpad/down", "dpad/down", "south");
        game.Press(0, "dpad/right", "south");
        Assert.Equal((2, 3), (ProfileController.CurrentProfile, spider.Look.hatIndex));
        game.Press(0, "south");
        game.Press(0, "dpad/left", "south");
        Assert.Equal((1, bare), (ProfileController.CurrentProfile, spider.Look.hatIndex));
    }

    [Fact]
    public void A_profile_with_a_room_to_play_freely_does_not_look_empty()
    {
        using var saves = new SaveFolder();
        using var game = Open(saves);
        game.Press(0, "dpad/down", "dpad/down", "south");
        Assert.False(Shows("Play freely"));
        game.Press(0, "east");
        var room = new LevelSaveData { sceneName = LevelList.Office.SceneName, fileName = "Den" };
        SaveController.SaveLevelData("LevelSaveData", room, room);
        game.Press(0, "south");
        Assert.True(Shows("Play freely"));
    }

    [Fact]
    public void Clear_must_be_held_for_five_seconds_and_empties_the_chosen_card_only()
    {
        using var saves = new SaveFolder();
        using var game = Open(saves);
        for (int profile = 1; profile <= 3; profile++) SaveController.Save("CurrentCoinAmount", profile, SaveData.Game, profile);
        game.Press(0, "dpad/down", "dpad/down", "south", "dpad/right");
        foreach (var (seconds, left) in new[] { (4.9f, 2), (5.1f, 0) })
        {
            game.Pad(0).Press("west");
            game.Step(seconds);
            game.Pad(0).Release("west");
            game.Step(seconds: 0.5f);
            Assert.Equal([1, left, 3], Coins);
        }
        Assert.Equal((1, "deleted"), (ProfileController.CurrentProfile, Top.Name));
    }

    [Fact]
    public void A_setting_is_changed_on_its_page_and_back_leads_home()
    {
        using var saves = new SaveFolder();
        using var game = Open(saves);
        game.Press(0, "dpad/down", "dpad/down", "dpad/down", "south");
        game.Press(0, "dpad/right", "dpad/right", "dpad/right", "dpad/right", "south");
        game.Press(0, "dpad/down", "dpad/left", "dpad/left");
        Assert.Equal(0.9f, Settings.MasterVolume.Value, 0.001f);
        Assert.Equal(0.9f, Sounds.Bus("bus:/").Volume, 0.001f);
        game.Press(0, "east");
        Assert.True(Shows("Play freely"));
    }

    [Fact]
    public void A_gamepad_alone_gets_out_of_a_row_that_waits_for_another_button()
    {
        using var saves = new SaveFolder();
        using var game = Open(saves);
        game.Press(0, "dpad/down", "dpad/down", "dpad/down", "south", "rightShoulder", "rightShoulder", "dpad/down", "dpad/down", "south");
        Assert.True(Shows("Press one…"));
        game.Press(0, "start");
        Assert.False(Shows("Press one…"));
        Assert.Equal("<Gamepad>/south", PlayerActions.Shared.jump.Find(Scheme.Gamepad)!.Path);
    }

    [Fact]
    public void The_shoulder_buttons_turn_the_settings_pages_and_every_row_has_its_words()
    {
        using var saves = new SaveFolder();
        using var game = Open(saves);
        game.Press(0, "dpad/down", "dpad/down", "dpad/down", "south");
        var keys = new List<string>();
        for (int page = 0; page < 9; page++)
        {
            keys.AddRange(
                from label in Scenes.FindAll<Label>()
                where label.Key != null && label.Text == label.Key && label.Text.Contains('_')
                select label.Text);
            game.Press(0, "rightShoulder");
        }
        Assert.Empty(keys);
        Assert.True(Shows("I am a"));
    }

    [Fact]
    public void Everything_can_be_begun_anew_from_the_settings_after_a_question()
    {
        using var saves = new SaveFolder();
        using var game = Open(saves);
        ProfileController.Instance!.UnlockOffice();
        Settings.MusicVolume.Set(0.1f);
        Settings.CameraMode.Set(CameraModeType.Spider);
        var jump = PlayerActions.Shared.jump.Find(Scheme.Gamepad)!;
        jump.Replace("<Gamepad>/north");
        game.Press(0, "dpad/down", "dpad/down", "dpad/down", "south");
        Assert.Equal("SettingsPage", Top.Name);
        game.Press(0, "dpad/up", "dpad/up");
        MenuEventSystems.Select(Scenes.FindNamed("Setting_Begin Anew")!.Get<Selectable>()!);
        game.Press(0, "south");
        Assert.True(Shows("Delete all stories, clothes and settings?"));
        game.Press(0, "south");     // no: it begins on what changes nothing
        Assert.True(ProfileController.Instance!.OfficeUnlocked);
        MenuEventSystems.Select(Scenes.FindNamed("Setting_Begin Anew")!.Get<Selectable>()!);
        game.Press(0, "south", "dpad/down", "south");
        game.StepUntil(static () => !SceneController.IsLoading && Scenes.Current == "EA_MainMenu");
        game.Step(1);
        Assert.False(ProfileController.Instance!.OfficeUnlocked);
        Assert.Equal((0.5f, CameraModeType.Default), (Settings.MusicVolume.Value, Settings.CameraMode.Value));
        Assert.Equal("<Gamepad>/south", jump.Path);
        Assert.True(Shows("New story"));
    }

    [Fact]
    public void At_a_fair_each_visitor_begins_anew_in_the_language_that_was_chosen()
    {
        using var saves = new SaveFolder();
        using var game = Open(saves);
        ProfileController.Instance!.UnlockOffice();
        game.Press(0, "dpad/down", "dpad/down", "dpad/down", "south");
        for (int page = 0; page < 8; page++) game.Press(0, "rightShoulder");
        MenuEventSystems.Select(Scenes.FindNamed("Setting_Row_EventMode")!.Get<Selectable>()!);
        game.Press(0, "south", "dpad/down", "dpad/right", "dpad/down", "south", "dpad/down", "south");
        Assert.False(ProfileController.Instance!.OfficeUnlocked);
        Assert.Equal(SystemLanguage.German, SettingsController.Language);
        Assert.True(SettingsController.EventMode);
        game.Press(0, "east");
        Assert.True(Shows("Neue Geschichte"));
    }
}
