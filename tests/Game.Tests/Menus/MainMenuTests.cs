using static Skeinvale.Game.Tests.MenuHands;

namespace Skeinvale.Game.Tests;

/// <summary>Goes through the menu with a gamepad, as a child on the sofa would.</summary>
public class MainMenuTests
{
    static HeadlessGame Open(SaveFolder saves, string language = "en")
    {
        var game = saves.Start(language: language);
        game.Pad(0);
        game.StepUntil(() => Scenes.Current == "EA_MainMenu");
        game.Step(seconds: 0.5f);
        return game;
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
            game.StepUntil(() => Scenes.Current == "EA_Level_Kitchen");
            game.StepUntil(() => !SceneController.IsLoading);
            Assert.Contains("pad/", Glyphs.For("Spider/jump"));
            SceneController.Instance!.ExitLevel();
            game.StepUntil(() => Scenes.Current == "EA_Level_Hub" && !SceneController.IsLoading);
            game.StepFrames(2);
            Assert.Equal("Level_Kitchen", Scenes.Find<PanelManager>()?.Navigator.Selected?.Object.Name);
        }
        using (var game = Open(saves, language))
        {
            Assert.True(Shows(goOn) && Shows(place));
            game.Press(0, "south");
            game.StepUntil(() => Scenes.Current == "EA_Level_Hub");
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
        Assert.Equal("profile 2", Scenes.Find<PanelManager>()!.Navigator.Selected!.Transform.Parent!.Object.Name);
        game.Press(0, "dpad/left", "dpad/down", "south");
        Assert.True(Shows("Delete profile 1 and everything in it?"));
        game.Press(0, "south");
        Assert.Equal(1, SaveController.Load("CurrentCoinAmount", 0, SaveData.Game, 1));
        game.Press(0, "south");
        game.Press(0, "dpad/down", "south");
        Assert.Equal([0, 2, 3], Enumerable.Range(1, 3).Select(profile => SaveController.Load("CurrentCoinAmount", 0, SaveData.Game, profile)));
    }

    [Fact]
    public void A_setting_is_changed_on_its_page_and_back_leads_home()
    {
        using var saves = new SaveFolder();
        using var game = Open(saves);
        game.Press(0, "dpad/down", "dpad/down", "dpad/down", "south");
        game.Press(0, "dpad/right", "dpad/right", "dpad/right", "south");
        game.Press(0, "dpad/down", "dpad/left", "dpad/left");
        Assert.Equal(0.9f, Settings.MasterVolume.Value, 0.001f);
        Assert.Equal(0.9f, Sounds.Bus("bus:/").Volume, 0.001f);
        game.Press(0, "east");
        Assert.True(Shows("Play freely"));
    }

    [Fact]
    public void The_shoulder_buttons_turn_the_settings_pages_and_every_row_has_its_words()
    {
        using var saves = new SaveFolder();
        using var game = Open(saves);
        game.Press(0, "dpad/down", "dpad/down", "dpad/down", "south");
        var keys = new List<string>();
        for (int page = 0; page < 8; page++)
        {
            keys.AddRange(from label in Scenes.FindAll<Label>() where label.Key != null && label.Text == label.Key && label.Text.Contains('_') select label.Text);
            game.Press(0, "rightShoulder");
        }
        Assert.Empty(keys);
        Assert.True(Shows("I am a"));
    }
}
