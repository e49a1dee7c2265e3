namespace Skeinvale.Engine;

/// <summary>A beat of the music that was just heard. Seconds is its place in the music, Bar and Number count from 1.</summary>
public readonly record struct Beat(int Bar, int Number, float Seconds, float Tempo, int PerBar);
