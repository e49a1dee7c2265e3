namespace Skeinvale;

static partial class KidsRoomSounds
{
    public static void Fill(SoundBank bank)
    {
        AddFeatures(bank);
        bank.Add("event:/game/kids_room/ambience", RoomTone.Of(hour: 1.2f, outside: 1, RoomTone.Air(),
            // A marble that was waiting on the shelf.
            RoomTone.Chance(1.1f, static (into, seed) =>
            {
                for (float at = 0, pause = 0.13f; pause > 0.012f; at += pause, pause *= 0.83f)
                    Surface.Wood.Touch(into, seed + (int)(at * 100), 0.7f, at, 0.3f + pause * 5);
            }, pan: 0.5f, loudness: -42),
            RoomTone.Chance(0.4f, static (into, seed) => SpiderSounds.Squeak(into, 640 + 50 * seed), pan: -0.5f, loudness: -46)));

        bank.Add("event:/game/kids_room/toy_car_loop", ToyCar());
        bank.Add("event:/game/kids_room/toy_piano_key",
            new SoundEvent(Keyboards.Keys(Instruments.MusicBox, "note", lowest: 59, octaves: 3, seconds: 1.8f))
                { MaxVoices = 12 }.Parameter("note", start: 13));
    }

    /// <summary>A motor that hurries, and a siren of two notes; with a spider at the wheel the siren has a tune of its own.</summary>
    static SoundEvent ToyCar()
    {
        var motor = Effect.Motor(Loud.Machine, 130, 0.25f)
            .Follow("velocity", Aspect.Volume, (0, 0.25f), (1, 1))
            .Follow("velocity", Aspect.Pitch, (0, -7), (1, 9));
        return Effect.Running(motor, Siren(69, 74, 69, 74).When("silky_siren", 0), Siren(69, 74, 79, 81).When("silky_siren", 1))
            .Parameter("velocity", start: 0.5f, seek: 2);

        static SoundLayer Siren(params int[] notes) => new SoundLayer(Paint.Loop(2, -36, into =>
        {
            for (int i = 0; i < notes.Length; i++)
            {
                float hertz = Instrument.Hertz(notes[i] - 12);
                for (int k = 1; k <= 3; k += 2)
                    Synth.Glide(into, _ => hertz * k, t => MathF.Min(1, MathF.Min(t, 0.5f - t) / 0.03f) / (k * k), i * 0.5f, 0.5f);
            }
        }, blend: 0)).InKey().Follow("siren_switch", Aspect.Volume, (0, 0), (1, 1));
    }

    // Each thing to do has its own sounds, in its own folder.
    static void AddFeatures(SoundBank bank)
    {
        AddSecretDoor(bank);
        AddJigsaw(bank);
        AddPlushies(bank);
        AddTooth(bank);
        AddCars(bank);
        AddRocket(bank);
        AddStars(bank);
        AddHerding(bank);
        AddBalloons(bank);
        AddWanted(bank);
    }
}
