namespace Skeinvale;

/// <summary>The 24 colours of the house. Everything, rooms and screens alike, is painted from these.</summary>
public static class Palette
{
    // wood
    public const uint Birch = 0xEBD2A8, Honey = 0xDCAB6C, Chestnut = 0x9E6C4A, Cocoa = 0x5F3B30;
    // cloth
    public const uint Coral = 0xEE8468, Mustard = 0xE9B44C, Sage = 0x9CB586, Denim = 0x5E80A8, Petal = 0xF4BFB2;
    // wall
    public const uint Cream = 0xFBF0DC, Apricot = 0xF5D0AC, Mint = 0xCDE3D3, Dusk = 0x8F88B4;
    // metal
    public const uint Pewter = 0xBFC2C4, Brass = 0xD8A548, Iron = 0x4C4752;
    // accent; the first four are the players'
    public const uint Lagoon = 0x1F9E9B, Raspberry = 0xE0457B, Marigold = 0xFFB02E, Iris = 0x8468DC;
    public const uint Leaf = 0x6FA545, Tomato = 0xE2503B, Thread = 0xFFF9EC, Plum = 0x3A2438;

    /// <summary>The colour that goes with a player's number, 0 to 3.</summary>
    public static uint OfPlayer(int player) => player switch { <= 0 => Lagoon, 1 => Raspberry, 2 => Marigold, _ => Iris };
}
