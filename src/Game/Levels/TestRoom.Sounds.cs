namespace Skeinvale;

public sealed partial class TestRoom
{
    /// <summary>A radio on the bookcase: by its sound one knows where one is in the room.</summary>
    void PlaceRadio(Stage stage)
    {
        var radio = stage.AddOn(bookcase, Radios.Wireless(Palette.Sage), "radio", x: -7, z: 1, turn: 10);
        var station = radio.Object.Add<SoundEmitter>(sound => sound.Path = "event:/music/living_room_radio");
        radio.Object.Add<PlayingRadio>(it => it.station = station);
    }
}

/// <summary>Plays its station as long as the scene lasts; the room's name asks for no bank, so this brings one.</summary>
sealed class PlayingRadio : Component
{
    const string Bank = "living_room";

    public SoundEmitter station = null!;

    protected override void FirstFrame()
    {
        Sounds.LoadBank(Bank);
        station.Play();
    }

    protected override void Destroyed() => Sounds.UnloadBank(Bank);
}
