namespace Skeinvale;

// The music of the levels and their radios. It is made from the level's bank, so it waits for that and goes with it.
public sealed partial class MusicController
{
    public struct MusicStruct
    {
        public SoundInstance? Menu, Hub, Tutorial, Kitchen, Office, KidsRoom, LivingRoom, HobbyRoom, IslandForest, IslandDesert;
        public SoundInstance? KitchenRadio, OfficeRadio, KidsRoomRadio, LivingRoomRadio, HobbyRoomRadio;
    }

    public SoundReference menuMusicRef = "event:/music/menu", hubMusicRef = "event:/music/hub", tutorialMusicRef = "event:/music/tutorial";
    public SoundReference kitchenMusicRef = "event:/music/kitchen", officeMusicRef = "event:/music/office",
        kidsRoomMusicRef = "event:/music/kids_room";
    public SoundReference livingRoomMusicRef = "event:/music/living_room", hobbyRoomMusicRef = "event:/music/hobby_room";
    public SoundReference islandForestMusicRef = "event:/music/forest_island", islandDesertMusicRef = "event:/music/desert_island";
    public SoundReference kitchenRadioMusicRef = "event:/music/kitchen_radio",
        officeRadioMusicRef = "event:/music/office_radio",
        kidsRoomRadioMusicRef = "event:/music/kids_room_radio";
    public SoundReference livingRoomRadioMusicRef = "event:/music/living_room_radio",
        hobbyRoomRadioMusicRef = "event:/music/hobby_room_radio";

    MusicStruct musicList;
    SoundInstance? radioInstance;
    Routine? startMusicRoutine, startRadioRoutine;
    /// <summary>The station of the running level, once its radio has asked for it.</summary>
    internal SoundInstance? RadioInstance => radioInstance;

    /// <summary>Plays a level's track once its bank is ready.</summary>
    public void StartMusic(LevelMusic levelMusic)
    {
        Continue();
        startMusicRoutine?.Stop();
        startMusicRoutine = Run(StartWhenReady(levelMusic));
    }

    IEnumerator<Wait> StartWhenReady(LevelMusic levelMusic)
    {
        string scene = Scenes.Current;
        while (!LevelBankLoader.IsBankReadyForScene(scene)) yield return Wait.Frame;
        if (GetOrCreateMusicInstance(levelMusic) is { } track) PlayNewTrack(track);
        else if (LevelBankLoader.SceneHasBank(scene)) Log.Warn($"[MusicController] No loaded event for {levelMusic} in scene '{scene}'.");
        startMusicRoutine = null;
    }

    public void StopMusicTrack(LevelMusic levelMusic) => Track(levelMusic, out _)?.Stop();

    /// <summary>When the game is left.</summary>
    public void StopMusic() => musicList.Menu?.Stop();

    public void StopMusic(List<SoundInstance> exceptions)
    {
        foreach (var level in Enum.GetValues<LevelMusic>()) StopMusicUnlessExcepted(Track(level, out _), exceptions);
    }

    public static void StopMusicUnlessExcepted(SoundInstance? track, List<SoundInstance> exceptions)
    {
        if (track != null && !exceptions.Contains(track)) track.Stop();
    }

    public void PlayNewTrack(SoundInstance track)
    {
        StopMusic([track]);
        StartUnlessPlaying(track);
    }

    public SoundInstance? GetOrCreateMusicInstance(LevelMusic levelMusic)
    {
        ref var slot = ref Track(levelMusic, out var reference);
        return GetOrCreateInstance(ref slot, reference);
    }

    public static SoundInstance? GetOrCreateInstance(ref SoundInstance? slot, SoundReference reference)
    {
        if (slot == null && IsEventLoaded(reference)) slot = Create(reference);
        return slot;
    }

    public static bool IsEventLoaded(SoundReference reference) => reference.Path is { } path && Sounds.Has(path);

    /// <summary>Dresses a level's track; nothing happens while it is not made.</summary>
    public void SetOnTrack(LevelMusic levelMusic, string parameter, string label) => Track(levelMusic, out _)?.Set(parameter, label);

    /// <summary>The station of a room.</summary>
    public void StartRadioMusic(LevelMusic room)
    {
        startRadioRoutine?.Stop();
        startRadioRoutine = Run(StartRadioWhenReady(room));
    }

    IEnumerator<Wait> StartRadioWhenReady(LevelMusic room)
    {
        while (!LevelBankLoader.IsBankReadyForScene(Scenes.Current)) yield return Wait.Frame;
        SetRadioInstance(room);
        radioInstance?.Start();
        startRadioRoutine = null;
    }

    public void SetRadioInstance(LevelMusic room)
    {
        switch (room)
        {
            case LevelMusic.Menu or LevelMusic.Hub or LevelMusic.Tutorial or LevelMusic.IslandForest or LevelMusic.IslandDesert:
                radioInstance = null;
                break;
            case LevelMusic.Kitchen: radioInstance = GetOrCreateInstance(ref musicList.KitchenRadio, kitchenRadioMusicRef); break;
            case LevelMusic.Office: radioInstance = GetOrCreateInstance(ref musicList.OfficeRadio, officeRadioMusicRef); break;
            case LevelMusic.KidsRoom: radioInstance = GetOrCreateInstance(ref musicList.KidsRoomRadio, kidsRoomRadioMusicRef); break;
            case LevelMusic.LivingRoom: radioInstance = GetOrCreateInstance(ref musicList.LivingRoomRadio, livingRoomRadioMusicRef); break;
            case LevelMusic.HobbyRoom: radioInstance = GetOrCreateInstance(ref musicList.HobbyRoomRadio, hobbyRoomRadioMusicRef); break;
            default: throw new ArgumentOutOfRangeException();
        }
    }

    public void StopRadioMusic()
    {
        startRadioRoutine?.Stop();
        startRadioRoutine = null;
        musicList.KitchenRadio?.Stop();
        musicList.OfficeRadio?.Stop();
        musicList.KidsRoomRadio?.Stop();
        musicList.LivingRoomRadio?.Stop();
        musicList.HobbyRoomRadio?.Stop();
    }

    public void SetRadioVolume(float value) => SetOnRadio("radio_volume", value);
    public void SetRadioFrequency(float value) => SetOnRadio("radio_frequency", value);

    void SetOnRadio(string parameter, float value) => radioInstance?.Set(parameter, value);

    /// <summary>The old scene's bank goes with it: the next scene makes its own.</summary>
    public void ReleaseLevelMusicInstances()
    {
        startMusicRoutine?.Stop();
        startRadioRoutine?.Stop();
        (startMusicRoutine, startRadioRoutine, radioInstance) = (null, null, null);
        ReleaseMusic(fade: true);
    }

    public void ReleaseAllInstances()
    {
        ReleaseMusic(fade: false);
        foreach (var sound in (ReadOnlySpan<SoundInstance>)
        [
            snapshotList.Pause, snapshotList.MuteMusic, snapshotList.MuteMovies, snapshotList.LivingRoomRecordPlayerOn,
            snapshotList.LivingRoomTvOn, snapshotList.LivingRoomMinigameOn,
            generalSoundList.Respawn, generalSoundList.FireHurt, generalSoundList.UnderwaterLoop, generalSoundList.WindLoop, muffling,
            speakSounds.Spider, speakSounds.Ant, speakSounds.Bee, speakSounds.Fly,
        ]) ReleaseInstance(sound);
    }

    public static void ReleaseInstance(SoundInstance? sound) => EndAndRelease(sound, fade: false);

    public static void FadeOutAndRelease(ref SoundInstance? sound)
    {
        EndAndRelease(sound, fade: true);
        sound = null;
    }

    void ReleaseMusic(bool fade)
    {
        foreach (var sound in (ReadOnlySpan<SoundInstance?>)
        [
            musicList.Menu, musicList.Hub, musicList.Tutorial, musicList.Kitchen, musicList.Office, musicList.KidsRoom,
            musicList.LivingRoom, musicList.HobbyRoom,
            musicList.IslandForest, musicList.IslandDesert,
            musicList.KitchenRadio, musicList.OfficeRadio, musicList.KidsRoomRadio, musicList.LivingRoomRadio, musicList.HobbyRoomRadio,
        ]) EndAndRelease(sound, fade);
        musicList = default;
    }

    static void EndAndRelease(SoundInstance? sound, bool fade)
    {
        sound?.Stop(fade);
        sound?.Release();
    }

    ref SoundInstance? Track(LevelMusic levelMusic, out SoundReference reference)
    {
        switch (levelMusic)
        {
            case LevelMusic.Menu: reference = menuMusicRef; return ref musicList.Menu;
            case LevelMusic.Hub: reference = hubMusicRef; return ref musicList.Hub;
            case LevelMusic.Tutorial: reference = tutorialMusicRef; return ref musicList.Tutorial;
            case LevelMusic.Kitchen: reference = kitchenMusicRef; return ref musicList.Kitchen;
            case LevelMusic.Office: reference = officeMusicRef; return ref musicList.Office;
            case LevelMusic.KidsRoom: reference = kidsRoomMusicRef; return ref musicList.KidsRoom;
            case LevelMusic.LivingRoom: reference = livingRoomMusicRef; return ref musicList.LivingRoom;
            case LevelMusic.HobbyRoom: reference = hobbyRoomMusicRef; return ref musicList.HobbyRoom;
            case LevelMusic.IslandForest: reference = islandForestMusicRef; return ref musicList.IslandForest;
            case LevelMusic.IslandDesert: reference = islandDesertMusicRef; return ref musicList.IslandDesert;
            default: throw new ArgumentOutOfRangeException(nameof(levelMusic), levelMusic, null);
        }
    }
}
