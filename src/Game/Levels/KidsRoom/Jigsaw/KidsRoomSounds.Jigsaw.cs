namespace Skeinvale;

static partial class KidsRoomSounds
{
    /// <summary>Cardboard that fits, and cardboard that must wait.</summary>
    static void AddJigsaw(SoundBank bank)
    {
        bank.Add("event:/game/kids_room/jigsaw_piece", Effect.Once(0.3f, Loud.Deed, static (into, seed) =>
        {
            Surface.Wood.Touch(into, seed, 1.4f, volume: 0.9f);
            Surface.Wood.Touch(into, seed + 5, 2.2f, from: 0.045f, volume: 0.6f);
        }));
        bank.Add("event:/game/kids_room/jigsaw_waits", Effect.Once(0.3f, Loud.Deed, static (into, seed) =>
        {
            Surface.Wood.Touch(into, seed, 0.8f, volume: 0.5f);
            Surface.Wood.Touch(into, seed + 5, 0.7f, from: 0.11f, volume: 0.4f);
        }));
    }
}
