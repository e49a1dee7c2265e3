namespace Skeinvale;

/// <summary>Lets a deed of <see cref="DebugController"/> be typed.</summary>
/// <param name="usage">Its name and what it wants: "SetGravity [x] [y] [z]".</param>
[AttributeUsage(AttributeTargets.Method)]
sealed class CommandAttribute(string usage) : Attribute
{
    public string Usage { get; } = usage;
}

/// <summary>It does something only in these rooms, and is suggested only there.</summary>
[AttributeUsage(AttributeTargets.Method)]
sealed class CommandLevelAttribute(params LevelMusic[] levels) : Attribute
{
    public LevelMusic[] Levels { get; } = levels;
}
