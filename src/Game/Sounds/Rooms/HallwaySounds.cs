namespace Skeinvale;

static class HallwaySounds
{
    public static void Fill(SoundBank bank) => bank.Add("event:/game/hub/ambience", RoomTone.Of(hour: 1, outside: 0.5f, RoomTone.Air(),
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
}
