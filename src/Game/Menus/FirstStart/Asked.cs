namespace Skeinvale;

/// <summary>Questions to services outside the game, which may fail in any way.</summary>
static class Asked
{
    /// <summary>A service that fails on the spot counts like one that fails later.</summary>
    public static Task<bool> Of(Func<Task<bool>> question)
    {
        try { return question(); }
        catch (Exception error) { return Task.FromException<bool>(error); }
    }
}
