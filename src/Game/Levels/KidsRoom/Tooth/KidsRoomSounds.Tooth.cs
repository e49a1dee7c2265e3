namespace Skeinvale;

static partial class KidsRoomSounds
{
    static void AddTooth(SoundBank bank) => bank.Add("event:/game/kids_room/tooth_traded",
        Effect.Notes(Instruments.Stars, 1.8f, Loud.Reward, (0, 91, 0.7f), (0.08f, 88, 0.7f), (0.16f, 93, 0.8f), (0.28f, 96, 1)));
}
