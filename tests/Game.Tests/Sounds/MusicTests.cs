namespace Skeinvale.Game.Tests;

public sealed class MusicTests : IDisposable
{
    /// <summary>A floor with a level's manners; the kitchen's music if it needs any.</summary>
    sealed class Place(bool isLevel = false) : SceneScript
    {
        public override void Build(Stage stage)
        {
            stage.Add(Shell.Floor(100, 100), "floor");
            if (isLevel) Level.AddEssentials(stage, LevelMusic.Kitchen, (Vector3.UnitY, 0), (new Vector3(3, 1, 0), 0));
        }
    }

    readonly HeadlessGame game = new(new SkeinvaleGame(), new TestRoom());

    public MusicTests()
    {
        Scenes.Register("EA_Level_Kitchen", static () => new Place(isLevel: true));
        Scenes.Register("EA_Level_HobbyRoom", static () => new Place());
        Scenes.Register("Attic", static () => new Place());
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
        game.StepFrames(2);
        var track = Music.GetOrCreateMusicInstance(LevelMusic.Kitchen)!;
        Assert.True(track.IsPlaying);
        float heard = track.Seconds;
        game.Step(0.5f);
        Music.StartMusic(LevelMusic.Kitchen);
        game.StepFrames(2);
        Assert.True(track.Seconds > heard + 0.4f, "A track that plays is not started anew.");

        Music.StopMusicTrack(LevelMusic.Kitchen);
        Assert.False(track.IsPlaying);
        Enter("EA_Level_HobbyRoom");
        game.Step(2);
        Assert.True(track.IsSilent);
        Assert.Null(Music.GetOrCreateMusicInstance(LevelMusic.Kitchen));
    }

    [Fact]
    public void The_radio_plays_the_station_of_its_level()
    {
        Music.StartRadioMusic(LevelMusic.Menu);
        game.StepFrames(2);
        Assert.Null(Music.RadioInstance);
        Enter("EA_Level_Kitchen");
        Music.StartRadioMusic(LevelMusic.Kitchen);
        game.StepFrames(2);
        Music.SetRadioVolume(0.3f);
        var radio = Music.RadioInstance!;
        Assert.Equal(("event:/music/kitchen_radio", true, 0.3f), (radio.Path, radio.IsPlaying, radio.Get("radio_volume")));
        Music.StopRadioMusic();
        Assert.False(radio.IsPlaying);
    }

    [Fact]
    public void The_ambience_stays_with_a_player_until_another_is_clearly_nearer_to_its_path()
    {
        Enter("EA_Level_Kitchen");
        game.Pad(0);
        game.StepFrames();
        MultiplayerRegistry.Join([Devices.Gamepads[0]], Scheme.Gamepad);
        game.Step(0.5f);
        var path = Scenes.Kept.Add("path");
        var projector = path.Add<SplineProjector>(it => it.spline = new Spline(false, new Vector3(-40, 1, -30), new Vector3(40, 1, -30)));
        var loop = path.Add("loop").Add<SoundEmitter>(it => it.Path = "event:/game/general/ambience");
        path.Add<AmbienceFollower>(it => (it.splineProjector, it.ambienceLoopSound) = (projector, loop));

        // Places along the path and distances from it, of two players; whom the sound then is beside.
        foreach (var (first, second, expected) in new[] { (4f, 9f, -20f), (4, 3, -20), (4, 1, 20), (0.5f, 1, 20) })
        {
            Put(0, new Vector3(-20, 1.2f, -30 + first));
            Put(1, new Vector3(20, 1.2f, -30 + second));
            game.Step(0.4f);
            Assert.InRange(loop.Transform.Position.X, expected - 8, expected + 8);
        }

        static void Put(int player, Vector3 place) => PlayerManager.Instance!.Contexts[player].Rb!.Teleport(place, Quaternion.Identity);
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
        Enter("EA_Level_Kitchen");
        var pan = Music.PlaySound3D("event:/game/kitchen/cooking", Vector3.One);
        game.Step(0.5f);
        float heard = pan.Seconds;
        Music.Pause();
        game.Step(1);
        Assert.InRange(pan.Seconds, heard - 0.05f, heard + 0.05f);
        Music.Continue();
        game.SetFocus(false);
        Assert.True(Sounds.Bus("bus:/").IsPaused);
        game.SetFocus(true);
        game.Step(1);
        Assert.InRange(pan.Seconds, heard + 0.9f, heard + 1.1f);
    }

    [Fact]
    public void Volumes_follow_the_settings()
    {
        Settings.DialogueVolume.Set(0.25f);
        Settings.MusicVolume.Set(0.75f);
        Assert.Equal((0.25f, 0.75f), (Sounds.Bus("vca:/dialog_volume").Volume, Sounds.Bus("bus:/music").Volume));
    }
}
