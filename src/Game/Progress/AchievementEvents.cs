namespace Skeinvale;

/// <summary>What happened that may count towards an achievement. Anybody raises these; nobody needs to listen.</summary>
public static class AchievementEvents
{
    static readonly PerRun<Signal> arachnophobiaMode = new(static () => new Signal());

    public static Signal ArachnophobiaMode => arachnophobiaMode.Value;
}
