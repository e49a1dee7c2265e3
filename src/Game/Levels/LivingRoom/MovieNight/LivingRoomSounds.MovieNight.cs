namespace Skeinvale;

static partial class LivingRoomSounds
{
    static partial void AddMovieNight(SoundBank bank)
    {
        bank.Add("event:/game/living_room/television_on", Effect.Notes(Instruments.Kalimba, 1, Loud.Deed, (0, 67, 0.7f), (0.09f, 74, 0.9f)));
        bank.Add("event:/game/living_room/television_off", Effect.Notes(Instruments.Kalimba, 1, Loud.Deed, (0, 74, 0.8f), (0.09f, 67, 0.6f)));
    }
}
