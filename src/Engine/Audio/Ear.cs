namespace Skeinvale.Engine;

/// <summary>Hears placed sounds from here; put one on each player's camera. Of several ears the nearest to a sound counts.</summary>
public sealed class Ear : Component
{
}
