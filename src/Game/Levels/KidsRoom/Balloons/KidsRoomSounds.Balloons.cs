namespace Skeinvale;

static partial class KidsRoomSounds
{
    // Rubber that rubs on cloth, and is content.
    static void AddBalloons(SoundBank bank) =>
        bank.Add("event:/game/kids_room/balloon_saved", Effect.Once(0.8f, Loud.Signal, static (into, seed) =>
        {
            Synth.Glide(into, t => 420 + 20 * seed + 500 * t + 30 * MathF.Sin(t * 90), Synth.Swell(0.3f, 0.7f));
            Synth.Ring(into, 1046, 0.5f, 0.3f, 0.3f);
        }, takes: 3));
}
