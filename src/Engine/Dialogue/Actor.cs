namespace Skeinvale.Engine;

/// <summary>Somebody who talks, with whatever the game wants to know of them: a colour, the key of their name.</summary>
public sealed record Actor(int Id, string Name, IReadOnlyDictionary<string, string> Fields);
