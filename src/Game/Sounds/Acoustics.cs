namespace Skeinvale;

/// <summary>How a room answers to what happens in it.</summary>
static class Acoustics
{
    /// <param name="bank">The room's bank of sounds; null for rooms without one.</param>
    public static void Enter(string? bank)
    {
        Sounds.Bus("bus:/sounds/game").Echo = Echo(bank);
        Sounds.SetGlobal("key", Key(bank));
    }

    /// <summary>Curtains and paper swallow an echo, tiles and stairs keep it, and in the open there is none.</summary>
    static RoomEcho? Echo(string? bank) => bank switch
    {
        "tutorial" => new RoomEcho(metres: 4, seconds: 0.35f, share: 0.3f),
        "office" or "living_room" => new RoomEcho(metres: 5, seconds: 0.4f, share: 0.3f),
        "hub" => new RoomEcho(metres: 7, seconds: 0.9f, share: 0.3f),
        "forest_island" or "desert_island" => null,
        _ => new RoomEcho(metres: 5, seconds: 0.45f, share: 0.3f),
    };

    /// <summary>Semitones from C to the key of the room's music; rewards are played in it.</summary>
    public static int Key(string? bank) => bank switch
    {
        "hub" or "office" or "living_room" or "hobby_room" => 5,
        "menu" or "kids_room" => -5,
        "forest_island" => 2,
        _ => 0,
    };
}
