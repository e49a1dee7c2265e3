namespace Skeinvale.Engine;

/// <summary>Something said in a conversation. Position counts the conversation's lines as they stand in its file.</summary>
public sealed record Line(Actor Speaker, Actor Listener, string TextKey, int Position)
{
    /// <summary>What stands for {0}, {1} … in the text; known once the line is said.</summary>
    public IReadOnlyList<string> Values { get; init; } = [];

    /// <summary>In the player's language.</summary>
    public string Text => Values.Count == 0 ? Texts.Get(TextKey) : Texts.Get(TextKey, [.. Values]);
}
