namespace Skeinvale;

static class IslandSounds
{
    public static void FillForest(SoundBank bank) =>
        bank.Add("event:/game/forest_island/ambience", RoomTone.Of(hour: 1, outside: 1, RoomTone.Air(250, 2600),
            // A woodpecker, two trees on.
            RoomTone.Chance(0.9f, static (into, seed) =>
            {
                for (int i = 0; i < 8 + seed; i++) Surface.Wood.Touch(into, i % 3, 0.8f, i * 0.058f, 0.5f + 0.5f * MathF.Sin(i * 0.3f));
            }, pan: 0.6f, loudness: -44),
            // A cone falls through leaves.
            RoomTone.Chance(0.7f, static (into, seed) =>
            {
                for (int i = 0; i < 3; i++) Surface.Grass.Touch(into, seed + i, 1, i * 0.13f, 0.4f + 0.3f * i);
            }, pan: -0.5f, loudness: -43)));

    public static void FillDesert(SoundBank bank) =>
        bank.Add("event:/game/desert_island/ambience", RoomTone.Of(hour: 1.2f, outside: 0.3f, RoomTone.Air(150, 1200),
            // Something small runs over the sand.
            RoomTone.Chance(0.9f, static (into, seed) =>
            {
                for (int i = 0; i < 9; i++) Surface.Sand.Touch(into, seed + i, 0.4f, i * 0.075f, 1 - i * 0.09f);
            }, pan: -0.6f, loudness: -44),
            // A pebble rolls down and stays.
            RoomTone.Chance(0.9f, static (into, seed) =>
            {
                for (float at = 0, pause = 0.2f; pause > 0.05f; at += pause, pause *= 0.8f)
                    Surface.Stone.Touch(into, seed + (int)(at * 100), 1.2f, at, 0.2f + pause * 4);
            }, pan: 0.5f, loudness: -43)));
}
