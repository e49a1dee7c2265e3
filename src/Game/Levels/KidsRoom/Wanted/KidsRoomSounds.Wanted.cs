namespace Skeinvale;

static partial class KidsRoomSounds
{
    // As in films with horses.
    static void AddWanted(SoundBank bank) => bank.Add("event:/game/kids_room/wanted_reward",
        Effect.Notes(Instruments.Whistle, 2, Loud.Reward, (0, 76, 0.8f), (0.1f, 81, 1), (0.2f, 76, 0.8f), (0.3f, 81, 1), (0.42f, 88, 1)));
}
