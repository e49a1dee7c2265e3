namespace Skeinvale;

/// <summary>Plays the level's station as loud as its knob is turned. While it is on, the level's own music makes room.</summary>
public sealed class Radio : Component, IFrame
{
    public HingeJoint volumeKnob = null!, frequencyKnob = null!;
    public float initialVolume, initialFrequency = 0.5f;    // 0 to 1, as the knobs; silent, for the room has music of its own
    public float radioOnThreshold = 0.1f;

    /// <summary>One without a cord needs none.</summary>
    public bool isPluggedIn = true;

    bool isOn;

    protected override void FirstFrame()
    {
        volumeKnob.TurnTo(initialVolume);
        frequencyKnob.TurnTo(initialFrequency);
        MusicController.Instance?.StartRadioMusic();
    }

    public void PlugIn() => isPluggedIn = true;
    public void UnPlug() => isPluggedIn = false;

    public void Frame()
    {
        if (MusicController.Instance is not { } music || GameController.Instance is not { } game) return;
        float volume = isPluggedIn ? volumeKnob.Value() : 0;
        music.SetRadioFrequency(frequencyKnob.Value());
        music.SetRadioVolume(volume);
        // The station comes with its bank, a little after the room.
        if (isOn == volume > radioOnThreshold || music.RadioInstance == null) return;
        isOn = !isOn;
        if (isOn) music.StopMusicTrack(game.Music);
        else music.StartMusic(game.Music);
    }

    protected override void Destroyed() => MusicController.Instance?.StopRadioMusic();
}
