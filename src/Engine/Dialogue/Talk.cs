namespace Skeinvale.Engine;

/// <summary>A conversation as it is played: its lines and what is done between them.</summary>
internal sealed record Talk(Conversation Conversation, TalkStep[] Steps);

/// <summary>One line of a conversation's file.</summary>
internal abstract record TalkStep(string Where)
{
    public sealed record Say(string Where, Line Line, Formula[] Values) : TalkStep(Where);
    public sealed record Ask(string Where, Answer[] Answers) : TalkStep(Where);
    public sealed record Answer(string Where, string TextKey, Formula? Condition, TalkStep[] Steps);
    public sealed record If(string Where, Formula Condition, TalkStep[] Then) : TalkStep(Where) { public TalkStep[] Else { get; set; } = []; }
    public sealed record Assign(string Where, string Variable, Formula Value) : TalkStep(Where);
    public sealed record Do(string Where, Formula Call) : TalkStep(Where);
    /// <summary>Asks the question around it once more.</summary>
    public sealed record Again(string Where) : TalkStep(Where);
    public sealed record Go(string Where, string Conversation) : TalkStep(Where);
    public sealed record End(string Where) : TalkStep(Where);
}
