namespace Skeinvale;

/// <summary>Machines and corners of the house, room by room.</summary>
static class HouseSounds
{
    public static void Fill(SoundBank bank)
    {
        FillKitchen(bank);
        FillOffice(bank);
        FillLivingRoom(bank);
        FillKidsRoom(bank);
        FillHobbyRoom(bank);
    }

    static void FillKitchen(SoundBank bank)
    {
        Running(bank, "kitchen/microwave_loop", 0.2f, static into => Motor(into, 100, 0.25f, 0.2f));
        Once(bank, "kitchen/microwave_done", 0.28f, Paint.Notes(Instruments.MusicBox, 1.2f, -16, (0, 84, 1), (0.35f, 84, 1)));
        Running(bank, "kitchen/oven_loop", 0.18f, static into => Motor(into, 60, 0.1f, 0.6f));
        Running(bank, "kitchen/cooking", 0.26f, static into =>
        {
            Crackle(into, 90, 700, 3800, 0.7f);
            Synth.Noise(into, 8, 900, 2600, static t => 0.05f + 0.02f * MathF.Sin(t * 2 * Synth.Tau / 4));
        });
        Once(bank, "kitchen/cooking_finished", 0.36f, Paint.Once(1.4f, -18, static into =>
        {
            // A small brass bell: its overtones are gone before they can hurt.
            foreach (var (times, volume, fade) in new[] { (1f, 1f, 0.4f), (2.76f, 0.3f, 0.14f), (5.4f, 0.08f, 0.05f) }) Synth.Ring(into, 1175 * times, volume, fade);
        }));
        Running(bank, "kitchen/dishwasher_loop", 0.24f, static into =>
        {
            Synth.Noise(into, 5, 200, 1600, static t => 0.5f + 0.4f * MathF.Sin(t * Synth.Tau));
            Motor(into, 75, 0.2f, 0.2f);
        });
        Running(bank, "kitchen/fridge_loop", 0.12f, static into => Motor(into, 50, 0.5f, 0.1f));
        Running(bank, "kitchen/water_loop", 0.28f, static into => Water(into, 40));
        Once(bank, "kitchen/toaster_pop", 0.5f, Paint.Once(0.6f, -15, static into =>
        {
            Surface.Metal.Touch(into, 2, 5);
            Synth.Glide(into, static t => 330 + 160 * MathF.Sin(t * 110) * MathF.Exp(-t / 0.1f), Synth.Fading(0.12f, 0.6f));
        }));
        Running(bank, "kitchen/ceiling_fan_loop", 0.24f, static into => Synth.Noise(into, 4, 80, 800, static t => 0.4f + 0.6f * MathF.Pow(MathF.Sin(t * MathF.PI * 2), 2)),
            ("fan_speed", Aspect.Volume, 0.1f, 1), ("fan_speed", Aspect.Pitch, -9, 3));
    }

    static void FillOffice(SoundBank bank)
    {
        bank.Add("event:/game/office/3Dprinter_print_loop_3D", new SoundEvent(new SoundLayer(Paint.Loop(3, -18, Printer, blend: 0.05f))) { Volume = 0.22f, FadeOut = 0.3f });
        Once(bank, "office/3Dprinter_finished_3D", 0.45f, Paint.Notes(Instruments.Kalimba, 1.4f, -16, (0, 72, 1), (0.12f, 76, 1), (0.24f, 79, 1), (0.42f, 84, 1)));
        Once(bank, "office/keyboard_key", 0.3f, Paint.Takes(5, 0.15f, -16, static (into, seed) => Surface.Keyboard.Touch(into, seed, 2)));
        Once(bank, "office/mouse_click", 0.3f, Paint.Once(0.1f, -16, static into => Surface.Plastic.Touch(into, 1, 0.6f)));
        Running(bank, "office/computer_loop", 0.1f, static into => Motor(into, 120, 0.1f, 0.5f));
    }

    static void FillLivingRoom(SoundBank bank)
    {
        Running(bank, "living_room/fire", 0.36f, static into =>
        {
            Synth.Noise(into, 3, 40, 320, static t => 0.5f + 0.3f * MathF.Sin(t * 5) * MathF.Sin(t * 3.1f));
            Crackle(into, 26, 600, 5000, 1);
        }, ("fireplace_intensity", Aspect.Volume, 0.15f, 1), ("fireplace_intensity", Aspect.Pitch, 2, -2));
        Once(bank, "living_room/douse_flames", 0.45f, Paint.Once(1.6f, -16, static into => Synth.Noise(into, 6, 600, 4200, static t => MathF.Exp(-t / 0.45f) * MathF.Min(1, t / 0.03f))));
        Running(bank, "living_room/vacuum_move_loop", 0.2f, static into => Motor(into, 150, 0.3f, 0.5f), ("vacuum_velocity", Aspect.Volume, 0.3f, 1), ("vacuum_velocity", Aspect.Pitch, -5, 2));
        Running(bank, "living_room/vacuum_turn_loop", 0.16f, static into => Motor(into, 210, 0.4f, 0.2f));
        Once(bank, "living_room/suction", 0.4f, Paint.Once(0.5f, -16, static into => Synth.Swish(into, 4, static t => 400 + 4000 * t, 0.3f, Synth.Swell(0.4f))));
        Running(bank, "living_room/clock_hand", 0.3f, static into =>
        {
            for (int i = 0; i < 4; i++) Surface.Wood.Touch(into, i % 2, i % 2 == 0 ? 1 : 1.4f, from: i * 0.5f);
        }, ("clockhand_speed", Aspect.Volume, 0.4f, 1), ("clockhand_speed", Aspect.Pitch, -3, 9));
        Once(bank, "living_room/record_arm", 0.3f, Paint.Once(0.6f, -16, static into =>
        {
            Surface.Plastic.Touch(into, 3, 2);
            Crackle(into.From(0.2f), 30, 900, 5000, 0.4f);
        }));
        bank.Add("event:/game/living_room/piano_key", PianoKeys());
        Once(bank, "living_room/fish_eats", 0.4f, Paint.Once(0.5f, -16, static into =>
        {
            for (int i = 0; i < 5; i++) SpiderSounds.Bubble(into, i * 0.07f, 380 + i * 90, 0.8f);
        }));
    }

    static void FillKidsRoom(SoundBank bank)
    {
        Running(bank, "kids_room/train_loop", 0.26f, static into =>
        {
            for (int i = 0; i < 8; i++) Surface.Plastic.Touch(into, i % 4, 3, from: i * 0.25f + (i % 2) * -0.1f + 0.1f);
            Motor(into, 70, 0.1f, 0.2f);
        }, ("velocity", Aspect.Volume, 0.3f, 1), ("velocity", Aspect.Pitch, -5, 5));
        bank.Add("event:/game/kids_room/toy_car_loop", ToyCar());
        bank.Add("event:/game/kids_room/toy_piano_key", new SoundEvent(Keys(Instruments.MusicBox, "note", lowest: 59, octaves: 3, seconds: 1.8f)) { Volume = 0.45f, MaxVoices = 12 }.Parameter("note", start: 13));
    }

    static void FillHobbyRoom(SoundBank bank)
    {
        Running(bank, "hobby_room/catapult_tension", 0.3f, static into => Synth.Swish(into, 5, static t => 340 + 60 * MathF.Sin(t * 5), 0.04f, static t => 0.5f + 0.5f * MathF.Sin(t * 37)));
        var boost = new SoundLayer(Paint.Once(0.8f, -16, static into => Synth.Glide(into, static t => 180 + 900 * t, Synth.Swell(0.7f))));
        bank.Add("event:/game/hobby_room/boost_activate", new SoundEvent(boost.Follow("strength", Aspect.Pitch, (0, 0), (1, 5))) { Volume = 0.28f });
        var pump = new SoundLayer(Paint.Takes(3, 0.5f, -16, static (into, seed) =>
        {
            Synth.Noise(into, seed, 200, 1800, Synth.Swell(0.35f));
            Synth.Glide(into, static t => 200 + 300 * t, Synth.Swell(0.3f, 0.5f));
        }));
        bank.Add("event:/game/hobby_room/pressure_build_up", new SoundEvent(pump.Follow("intensity", Aspect.Pitch, (0, -3), (9, 9))) { Volume = 0.45f });
        Once(bank, "hobby_room/pressure_max", 0.45f, Paint.Notes(Instruments.Marimba, 1, -16, (0, 72, 1), (0.08f, 76, 1), (0.16f, 79, 1), (0.24f, 84, 1)));
        Running(bank, "hobby_room/rocket_ready_loop", 0.2f, static into =>
        {
            Motor(into, 90, 0.2f, 0.4f);
            for (int i = 0; i < 4; i++) Synth.Ring(into, Instrument.Hertz(76), 0.5f, 0.12f, from: i);
        });
        Running(bank, "hobby_room/shmoop_move", 0.16f, static into => Synth.Glide(into, static t => 240 + 90 * MathF.Abs(MathF.Sin(t * 8)), static t => MathF.Abs(MathF.Sin(t * 8)) * 0.8f));
    }

    static void Once(SoundBank bank, string path, float volume, params SoundClip[] clips) =>
        bank.Add($"event:/game/{path}", new SoundEvent(new SoundLayer(clips) { PitchSpread = clips.Length > 1 ? 1 : 0 }) { Volume = volume });

    static void Running(SoundBank bank, string path, float volume, Action<Span<float>> paint, params (string Parameter, Aspect Aspect, float From, float To)[] follows)
    {
        var layer = new SoundLayer(Paint.Loop(4, -18, paint));
        foreach (var (parameter, aspect, from, to) in follows) layer.Follow(parameter, aspect, (0, from), (1, to));
        var it = new SoundEvent(layer) { Volume = volume, FadeIn = 0.15f, FadeOut = 0.25f };
        foreach (var (parameter, _, _, _) in follows.DistinctBy(static follow => follow.Parameter)) it.Parameter(parameter, start: 0.5f, seek: 2);
        bank.Add($"event:/game/{path}", it);
    }

    static void Motor(Span<float> into, float hertz, float whine, float air)
    {
        for (int k = 1; k <= 6; k++) Synth.Glide(into, t => hertz * k * (1 + 0.002f * MathF.Sin(t * 6)), _ => 0.4f / k);
        Synth.Glide(into, t => hertz * 8.02f * (1 + 0.003f * MathF.Sin(t * 4)), _ => whine * 0.15f);
        Synth.Noise(into, 7, 200, 2200, _ => air);
        Synth.Dull(into, 2400);
    }

    static void Crackle(Span<float> into, float perSecond, float low, float high, float volume)
    {
        var chance = new Random(12);
        float length = into.Length / (float)Synth.Rate;
        for (float at = 0; at < length; at += -MathF.Log(1 - chance.NextSingle()) / perSecond)
        {
            float loud = volume * MathF.Pow(chance.NextSingle(), 3);
            Synth.Noise(into, chance.Next(), low, high, Synth.Fading(0.002f + 0.004f * chance.NextSingle(), loud, 0.0003f), at, 0.04f);
        }
    }

    static void Water(Span<float> into, float bubbles)
    {
        Synth.Noise(into, 2, 400, 2800, static t => 0.5f + 0.1f * MathF.Sin(t * 7));
        var chance = new Random(3);
        for (float at = 0; at < into.Length / (float)Synth.Rate; at += 2 * chance.NextSingle() / bubbles) SpiderSounds.Bubble(into, at, 400 + 1400 * chance.NextSingle(), 0.5f * chance.NextSingle());
    }

    /// <summary>Stepping motors sing while they draw.</summary>
    static void Printer(Span<float> into)
    {
        int[] notes = [57, 64, 61, 66, 57, 69, 62, 59, 64, 57, 66, 61];
        for (int i = 0; i < notes.Length; i++)
        {
            float hertz = Instrument.Hertz(notes[i]);
            Synth.Glide(into, _ => hertz, static t => 0.6f * MathF.Min(1, MathF.Min(t, 0.24f - t) / 0.02f), i * 0.25f, 0.24f);
            Synth.Glide(into, _ => hertz * 3, static t => 0.15f * MathF.Min(1, MathF.Min(t, 0.24f - t) / 0.02f), i * 0.25f, 0.24f);
        }
        Motor(into, 110, 0.1f, 0.2f);
    }

    /// <summary>Keys from 1 up, an octave a layer, so that no string is stretched far.</summary>
    static SoundLayer[] Keys(Instrument instrument, string parameter, int lowest, int octaves, float seconds)
    {
        var layers = new SoundLayer[octaves];
        for (int i = 0; i < octaves; i++)
        {
            float middle = i * 12 + 6.5f;
            layers[i] = new SoundLayer(Paint.Notes(instrument, seconds, -16, (0, lowest + i * 12 + 6, 1)))
                .Follow(parameter, Aspect.Volume, (middle - 6.01f, 0), (middle - 6, 1), (middle + 5.99f, 1), (middle + 6, 0))
                .Follow(parameter, Aspect.Pitch, (middle - 6.5f, -7), (middle + 6.5f, 6));
        }
        return layers;
    }

    static SoundEvent PianoKeys()
    {
        var keys = Keys(Instruments.Piano, "piano_note_index", lowest: 48, octaves: 4, seconds: 3);
        foreach (var key in keys) key.Follow("volume", Aspect.Volume, (0, 0), (1, 1));
        return new SoundEvent(keys) { Volume = 0.6f, MaxVoices = 16, FadeOut = 0.3f }.Parameter("piano_note_index", start: 25).Parameter("volume", start: 1)
            .Parameter("piano_left_pedal").Parameter("piano_middle_pedal").Parameter("piano_right_pedal");
    }

    /// <summary>A motor that hurries, and a siren of two notes; with a spider at the wheel the siren has a tune of its own.</summary>
    static SoundEvent ToyCar()
    {
        var motor = new SoundLayer(Paint.Loop(4, -18, static into => Motor(into, 130, 0.5f, 0.25f))).Follow("velocity", Aspect.Volume, (0, 0.25f), (1, 1)).Follow("velocity", Aspect.Pitch, (0, -7), (1, 9));
        return new SoundEvent(motor, Siren(69, 74, 69, 74).When("silky_siren", 0), Siren(69, 73, 76, 81).When("silky_siren", 1)) { Volume = 0.2f, FadeIn = 0.15f, FadeOut = 0.25f }
            .Parameter("velocity", start: 0.5f, seek: 2);

        static SoundLayer Siren(params int[] notes) => new SoundLayer(Paint.Loop(2, -18, into =>
        {
            for (int i = 0; i < notes.Length; i++)
            {
                float hertz = Instrument.Hertz(notes[i]);
                Synth.Glide(into, _ => hertz, static t => MathF.Min(1, MathF.Min(t, 0.5f - t) / 0.03f), i * 0.5f, 0.5f);
                Synth.Glide(into, _ => hertz * 3, static t => 0.2f * MathF.Min(1, MathF.Min(t, 0.5f - t) / 0.03f), i * 0.5f, 0.5f);
            }
        }, blend: 0)).Follow("siren_switch", Aspect.Volume, (0, 0), (1, 0.8f));
    }
}
