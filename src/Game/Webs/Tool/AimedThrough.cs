namespace Skeinvale;

/// <summary>Whoever aims at it means what hangs there: the drop at a pipe, and not the pipe.</summary>
public sealed class AimedThrough : Component
{
    public MovableObject? thing;
}
