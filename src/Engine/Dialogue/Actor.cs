namespace Skeinvale.Engine;

/// <summary>Somebody who talks, with whatever the game wants to know of them: a colour, the key of their name.</summary>
/// <param name="Id">As written in the files: saved games may name an actor by it.</param>
public sealed record Actor(int Id, string Name, IReadOnlyDictionary<string, string> Fields);
