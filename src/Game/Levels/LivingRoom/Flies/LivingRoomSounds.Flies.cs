namespace Skeinvale;

static partial class LivingRoomSounds
{
    static void AddFlies(SoundBank bank) =>
        bank.Add("event:/game/living_room/fly_caught", Effect.Once(0.7f, Loud.Deed, static (into, seed) =>
        {
            // It laughs.
            for (int i = 0; i < 4; i++)
                Synth.Swish(into, seed + i, t => 900 + 500 * MathF.Sin(t * 9) + 160 * i, 0.1f, Synth.Swell(0.11f), i * 0.11f);
        }, takes: 3));
}
