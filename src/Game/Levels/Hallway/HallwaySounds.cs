namespace Skeinvale;

static class HallwaySounds
{
    public static void Fill(SoundBank bank)
    {
        bank.Add("event:/game/hub/ambience", RoomTone.Of(hour: 1, outside: 0.5f, RoomTone.Air(),
            // A coat hanger that found its place.
            RoomTone.Chance(0.6f, static (into, seed) =>
            {
                Surface.Wood.Touch(into, seed, 1.2f);
                Surface.Metal.Touch(into, seed, 0.8f, from: 0.05f, volume: 0.4f);
                Surface.Wood.Touch(into, seed + 6, 1, from: 0.2f, volume: 0.4f);
            }, pan: 0.4f, loudness: -42),
            // Somewhere in the house a door falls shut.
            RoomTone.Chance(0.8f, static (into, seed) =>
            {
                Surface.Wood.Touch(into, seed, 16);
                Synth.Dull(into, 450);
            }, pan: -0.5f, loudness: -43)));

        // Who is at home? Somebody plays behind each door, in the key of the hallway's own tune, and now and then one hears what they do.
        bank.Add("event:/game/hub/behind_kitchen",
            Behind(Instruments.Whistle, [[76, 79, 81, 79, 76, 74], [72, 74, 76, 79, 76], [81, 79, 76, 74, 72]], 0.3f,
                Doing(9, 0.8f, static (into, seed) =>
                {
                    for (int i = 0; i < 2 + seed % 2; i++)
                        Surface.Metal.Touch(into, seed + i, 3, from: i * 0.23f, volume: 1 - i * 0.3f, held: 0.5f);
                }), Effect.Bubbles(-48, 9, 200, 700)));
        bank.Add("event:/game/hub/behind_office",
            Behind(Instruments.Clarinet, [[64, 67, 69, 67], [67, 64, 62, 60], [60, 62, 64, 67]], 0.55f,
                Doing(4, 1.6f, static (into, seed) =>
                {
                    // A sentence, and the bell at its end.
                    for (int i = 0; i < 7 + seed; i++)
                        Surface.Plastic.Touch(into, seed * 9 + i, 1.2f, from: i * 0.11f + i * i % 5 * 0.012f,
                            volume: 0.6f + i * 3 % 4 * 0.1f);
                    Synth.Ring(into[(int)(1.4f * Synth.Rate)..], 1568, 0.2f, 0.08f);
                })));
        bank.Add("event:/game/hub/behind_kidsroom",
            Behind(Instruments.MusicBox, [[84, 88, 91, 88, 93, 91], [91, 88, 86, 84], [84, 86, 88, 91, 88, 84]], 0.26f,
                Doing(8, 0.9f, static (into, seed) =>
                {
                    // A tower falls.
                    for (int i = 0; i < 3; i++)
                        Surface.Wood.Touch(into, seed + i, 2, from: i * (0.2f - 0.02f * seed), volume: 1 - i * 0.2f);
                })));
        bank.Add("event:/game/hub/behind_livingroom",
            Behind(Instruments.Piano, [[60, 67, 64, 69, 67], [57, 64, 67, 72, 69], [55, 62, 67, 64, 60]], 0.42f,
                Effect.Crumbs(-47, 7, 300, 3000)));      // the fire
        bank.Add("event:/game/hub/behind_hobbyroom",
            Behind(Instruments.Ukulele, [[67, 72, 76, 72], [69, 72, 76, 79, 76], [64, 67, 72]], 0.24f,
                Doing(7, 1.3f, static (into, seed) =>
                {
                    // A seam as long as somebody's patience.
                    for (float at = 0; at < 0.6f + 0.15f * seed; at += 0.055f)
                        Surface.Metal.Touch(into, seed + (int)(at * 50), 0.9f, from: at, volume: MathF.Min(1, 0.3f + at * 2));
                }), Effect.Crumbs(-47, 30, 900, 5000)));

        // In, out, for ever.
        bank.Add("event:/game/hub/purr", new SoundEvent(Effect.Bed(-38, static into =>
        {
            Synth.Noise(into, 5, 60, 420, static t =>
            {
                float breath = t % 2 / 2, rumble = 0.5f + 0.5f * MathF.Sin(t * Synth.Tau * (breath < 0.5f ? 24 : 21));
                return rumble * rumble * (0.35f + 0.65f * MathF.Abs(MathF.Sin(breath * Synth.Tau)));
            });
        })) { Near = 6, Far = 42, MaxVoices = 1, FadeIn = 0.5f, FadeOut = 0.5f });
    }

    /// <summary>What all rooms hear through their own door: somebody walks up and down out there and hums.</summary>
    public static void FillForRooms(SoundBank bank)
    {
        bank.Add("event:/game/general/hallway",
            Behind(Instruments.Clarinet,
                [[67, 72, 71, 72, 76], [76, 74, 72, 69, 67], [64, 67, 72, 74, 72]],
                0.44f,
                Doing(7, 1.6f, static (into, seed) =>
                {
                    for (int i = 0; i < 4; i++) Surface.Wood.Touch(into, seed + i, 5, from: i * 0.37f, volume: 0.5f + 0.12f * i);
                })));
    }

    /// <summary>Muffled by a door: phrases in C, a beat so many seconds long, and what else goes on in there.</summary>
    static SoundEvent Behind(Instrument instrument, int[][] phrases, float beat, params SoundLayer[] doings)
    {
        var takes = Array.ConvertAll(phrases, phrase => Paint.Once(phrase.Length * beat + 2, -35, into =>
        {
            for (int i = 0; i < phrase.Length; i++) Paint.Play(into, instrument, 1, (i * beat, phrase[i], 1 - 0.08f * i));
            Synth.Dull(into, 900);
        }));
        var playing = new SoundLayer(takes) { Rate = 1 / (beat * 8 + 3.5f), Unevenness = 0.25f, VolumeSpread = 0.2f }.InKey();
        // As wide as the door stands open.
        foreach (var layer in (SoundLayer[])[playing, .. doings]) layer.Follow("volume", Aspect.Volume, (0, 0), (1, 1));
        return new SoundEvent([playing, .. doings])
            { Near = 14, Far = 90, MaxVoices = 1, FadeIn = 1.5f, FadeOut = 0.5f }.Parameter("volume", start: 1, seek: 4);
    }

    static SoundLayer Doing(float every, float seconds, Action<Span<float>, int> paint) => new(Paint.Takes(4, seconds, -39, (into, seed) =>
    {
        paint(into, seed);
        Synth.Dull(into, 1400);
    })) { Rate = 1 / every, Unevenness = 0.6f, VolumeSpread = 0.4f, PitchSpread = 1 };
}
