namespace Skeinvale.Engine;

/// <summary>
/// How a game runs: with a picture or without, from which seed, and where it saves; without a folder it gets a fresh one that goes with it.
/// </summary>
internal sealed record SessionOptions(bool Draws = false, int Seed = 1, Window? Window = null, LaunchOptions? Launch = null,
    string? UserFolder = null, string Language = "en", SaveTrouble? SaveTrouble = null);
