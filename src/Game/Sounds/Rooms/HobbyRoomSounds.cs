namespace Skeinvale;

static partial class HobbyRoomSounds
{
    public static void Fill(SoundBank bank)
    {
        AddFeatures(bank);
        // Rain on the window, and a gutter that is not quite tight.
        bank.Add("event:/game/hobby_room/ambience", RoomTone.Of(hour: 0.7f, outside: 0.25f,
            Effect.Bed(Loud.Air, static into => Synth.Noise(into, 32, 500, 5000, static _ => 1)),
            Effect.Crumbs(Loud.Air - 1, 60, 1500, 7000, fade: 0.0015f),
            RoomTone.Chance(0.5f, static (into, seed) =>
            {
                Effect.Bubble(into, 0.004f, 500 + 60 * seed, 0.6f);
                Surface.Metal.Touch(into, seed, 1.5f, volume: 0.3f);
            }, pan: 0.5f),
            // A tool that swings on its peg.
            RoomTone.Chance(0.9f, static (into, seed) =>
            {
                for (int i = 0; i < 3; i++) Surface.Metal.Touch(into, seed + i, 0.8f, i * (0.24f - 0.02f * i), 1f / (1 + 2 * i));
            }, pan: -0.5f, loudness: -43)));

        var rope = new SoundLayer(Paint.Takes(6, 0.15f, -44, static (into, seed) =>
        {
            Synth.Ring(into, 290 + 20 * seed, 1, 0.008f, phase: 1.5f);
            Synth.Ring(into, 610 + 30 * seed, 0.5f, 0.005f, phase: 1.5f);
        })) { Rate = 26, Unevenness = 0.2f, VolumeSpread = 0.7f, PitchSpread = 1 };
        bank.Add("event:/game/hobby_room/catapult_tension", Effect.Running(rope));
        var boost = new SoundLayer(Paint.Takes(2, 0.9f, Loud.Signal, static (into, seed) =>
            Synth.Glide(into, t => 170 + 10 * seed + 900 * t, Synth.Swell(0.7f))));
        bank.Add("event:/game/hobby_room/boost_activate", new SoundEvent(boost.Follow("strength", Aspect.Pitch, (0, 0), (1, 5))));
        var pump = new SoundLayer(Paint.Takes(3, 0.5f, Loud.Deed, static (into, seed) =>
        {
            Synth.Noise(into, seed, 200, 1800, Synth.Swell(0.35f));
            Synth.Glide(into, static t => 200 + 300 * t, Synth.Swell(0.3f, 0.5f));
        }));
        bank.Add("event:/game/hobby_room/pressure_build_up", new SoundEvent(pump.Follow("intensity", Aspect.Pitch, (0, -3), (9, 9))));
        bank.Add("event:/game/hobby_room/pressure_max",
            Effect.Notes(Instruments.Marimba, 1.4f, Loud.Signal, (0, 69, 1), (0.08f, 74, 1), (0.16f, 79, 1), (0.24f, 81, 1)));
        bank.Add("event:/game/hobby_room/rocket_ready_loop", Effect.Running(Effect.Motor(-43, 90, 0.4f),
            new SoundLayer(Paint.Notes(Instruments.Marimba, 0.8f, -43, (0, 74, 1))) { Rate = 1, Unevenness = 0 }));
        // Small feet: a hop, and another hop.
        bank.Add("event:/game/hobby_room/shmoop_move", Effect.Running(new SoundLayer(Paint.Takes(5, 0.25f, -42, static (into, seed) =>
            Synth.Glide(into, t => 230 + 15 * seed + 700 * t * (1 - t * 5), Synth.Swell(0.16f))))
                { Rate = 2.6f, Unevenness = 0.2f, VolumeSpread = 0.4f, PitchSpread = 1.5f }));
    }

    // Each thing to do has its own sounds, in its own folder.
    static void AddFeatures(SoundBank bank)
    {
        AddPizzaDelivery(bank);
        AddPaint(bank);
        AddSaucer(bank);
        AddLight(bank);
        AddCountries(bank);
    }
}
