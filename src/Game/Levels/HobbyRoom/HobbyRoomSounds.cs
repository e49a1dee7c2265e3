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
