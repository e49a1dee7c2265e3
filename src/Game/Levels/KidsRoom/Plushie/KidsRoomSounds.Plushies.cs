namespace Skeinvale;

static partial class KidsRoomSounds
{
    /// <summary>A needle, through and through.</summary>
    static void AddPlushies(SoundBank bank) =>
        bank.Add("event:/game/kids_room/plush_seam", Effect.Once(0.5f, Loud.Deed, static (into, seed) =>
        {
            Surface.Cloth.Touch(into, seed, 3);
            for (int i = 0; i < 3; i++)
                Synth.Glide(into, t => 500 + 60 * seed + 90 * i + 500 * t, Synth.Fading(0.04f, 0.4f), 0.08f + i * 0.07f);
        }));
}
