namespace Skeinvale.Engine;

/// <summary>All lines of a conversation in the order of its file, whichever of them are said.</summary>
public sealed record Conversation(string Title, IReadOnlyList<Line> Lines);
