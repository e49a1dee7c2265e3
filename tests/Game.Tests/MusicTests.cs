namespace Skeinvale.Game.Tests;

public sealed class MusicTests : IDisposable
{
    sealed class Place : SceneScript { public override void Build(Stage stage) { } }

    readonly HeadlessGame game = new(new SkeinvaleGame(), new TestRoom());

    public MusicTests()
    {
        foreach (var level in (ReadOnlySpan<string>)["EA_Level_Kitchen", "EA_Level_HobbyRoom", "Attic"])
            if (!Scenes.Exists(level)) Scenes.Register(level, static () => new Place());
    }

    static MusicController Music => MusicController.Instance!;

    public void Dispose() => game.Dispose();

    void Enter(string scene)
    {
        SceneController.Instance!.LoadScene(scene);
        game.StepFrames(2);
    }

    [Theory]
    [InlineData("EA_Level_Hub", "hub")]
    [InlineData("hub_of_the_KITCHEN", "kitchen")]
    [InlineData("Old Basement", "hobby_room")]
    [InlineData("CANYON", "desert_island")]
    [InlineData("Attic", null)]
    public void A_scene_keeps_the_bank_its_name_asks_for(string scene, string? bank)
    {
        if (!Scenes.Exists(scene)) Scenes.Register(scene, static () => new Place());
        Enter("EA_Level_HobbyRoom");
        Enter(scene);
        Assert.Equal(bank, SoundLibrary.Levels.SingleOrDefault(Sounds.IsBankReady));
        Assert.True(LevelBankLoader.IsBankReadyForScene(scene));
    }

    [Fact]
    public void One_track_plays_at_a_time_and_goes_when_the_level_is_left()
    {
        Enter("EA_Level_Kitchen");
        Music.StartMusic(LevelMusic.Kitchen);
        game.StepFrames(2);
        var track = Music.GetOrCreateMusicInstance(LevelMusic.Kitchen)!;
        Assert.True(track.IsPlaying);
        float heard = track.Seconds;
        game.Step(0.5f);
        Music.StartMusic(LevelMusic.Kitchen);
        game.StepFrames(2);
        Assert.True(track.Seconds > heard + 0.4f, "A track that plays is not started anew.");

        Music.StartRadioMusic();
        game.StepFrames(2);
        Music.StopMusicTrack(LevelMusic.Kitchen);
        Assert.False(track.IsPlaying);
        Enter("EA_Level_HobbyRoom");
        game.Step(2);
        Assert.True(track.IsSilent);
        Assert.Null(Music.GetOrCreateMusicInstance(LevelMusic.Kitchen));
    }

    [Fact]
    public void Water_is_heard_until_the_last_player_has_left_it()
    {
        Component first = Scenes.Kept.Add("first").Transform, second = Scenes.Kept.Add("second").Transform;
        var water = Music.GeneralSoundList.UnderwaterLoop;
        Music.SetUnderwater(first, true);
        Music.SetUnderwater(second, true);
        Music.SetUnderwater(first, true);
        Music.SetUnderwater(first, false);
        game.StepFrames(2);
        Assert.True(water.IsPlaying);
        second.Object.Destroy();
        Music.SetUnderwater(null, true);
        Assert.True(water.IsPlaying);
        Music.SetUnderwater(first, false);
        Assert.False(water.IsPlaying);
    }

    [Fact]
    public void Pausing_holds_the_world_and_losing_focus_holds_everything()
    {
        var fire = Music.PlaySound3D("event:/game/living_room/fire", Vector3.One);
        game.Step(0.5f);
        float heard = fire.Seconds;
        Music.Pause();
        game.Step(1);
        Assert.InRange(fire.Seconds, heard - 0.05f, heard + 0.05f);
        Music.Continue();
        game.SetFocus(false);
        Assert.True(Sounds.Bus("bus:/").IsPaused);
        game.SetFocus(true);
        game.Step(1);
        Assert.InRange(fire.Seconds, heard + 0.9f, heard + 1.1f);
    }

    [Fact]
    public void Volumes_follow_the_settings()
    {
        Settings.DialogueVolume.Set(0.25f);
        Settings.MusicVolume.Set(0.75f);
        Assert.Equal((0.25f, 0.75f), (Sounds.Bus("vca:/dialog_volume").Volume, Sounds.Bus("bus:/music").Volume));
    }
}
