namespace Skeinvale;

/// <summary>Plays the level's station as loud as its knob is turned. While it is on, the level's own music makes room.</summary>
public sealed class Radio() : WaterShyAppliance<Radio.RadioState>(RadioState.Unplugged, RadioState.Off, RadioState.Disabled)
{
    public enum RadioState { Unplugged, Off, On, Disabled }

    public HingeJoint volumeKnob = null!, frequencyKnob = null!;
    public float initialVolume, initialFrequency = 0.5f;    // 0 to 1, as the knobs; silent, for the room has music of its own
    public float radioOnThreshold = 0.1f;
    /// <summary>Where on the dial the game's own tune is found, and how long one has to listen to it.</summary>
    public float[] gameMusicFrequencies = [RadioStation.Game];
    public float toleranceGameMusic = RadioStation.Sharp, gameMusicPlayDuration = 1;

    public readonly Signal OnRadioSwitchedOnEvent = new(), OnRadioSwitchedOffEvent = new(), OnGameMusicPlayedEvent = new(),
        onPluginEvent = new(), onUnplugEvent = new();

    float listened;
    bool gameMusicPlayed;

    protected override void FirstFrame()
    {
        base.FirstFrame();
        volumeKnob.TurnTo(initialVolume);
        frequencyKnob.TurnTo(initialFrequency);
        if (GameController.Instance is { } game) MusicController.Instance?.StartRadioMusic(game.Music);
    }

    public override void PlugIn()
    {
        base.PlugIn();
        onPluginEvent.Raise();
    }

    public override void Unplug()
    {
        HandBack();
        base.Unplug();
        onUnplugEvent.Raise();
    }

    public override void TouchedByWater()
    {
        if (isPluggedIn) HandBack();
        base.TouchedByWater();
    }

    protected override void Work()
    {
        if (MusicController.Instance is not { } music || GameController.Instance is not { } game) return;
        float volume = State is RadioState.Off or RadioState.On ? volumeKnob.Value() : 0;
        music.SetRadioFrequency(frequencyKnob.Value());
        music.SetRadioVolume(volume);
        switch (State)
        {
            // The station comes with its bank, a little after the room.
            case RadioState.Off when volume > radioOnThreshold && music.RadioInstance != null:
                State = RadioState.On;
                music.StopMusicTrack(game.Music);
                OnRadioSwitchedOnEvent.Raise();
                break;
            case RadioState.On when volume < radioOnThreshold:
                HandBack();
                State = RadioState.Off;
                OnRadioSwitchedOffEvent.Raise();
                break;
            case RadioState.On when !gameMusicPlayed:
                ListenForGameMusic();
                break;
        }
    }

    void ListenForGameMusic()
    {
        float dial = frequencyKnob.Value();
        if (!Array.Exists(gameMusicFrequencies, station => MathF.Abs(dial - station) < toleranceGameMusic)
            || (listened += Time.Delta) < gameMusicPlayDuration)
            return;
        gameMusicPlayed = true;
        OnGameMusicPlayedEvent.Raise();
    }

    /// <summary>The room plays its own music again.</summary>
    void HandBack()
    {
        if (State == RadioState.On && GameController.Instance is { } game) MusicController.Instance?.StartMusic(game.Music);
    }

    protected override void Destroyed() => MusicController.Instance?.StopRadioMusic();
}
