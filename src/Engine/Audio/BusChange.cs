namespace Skeinvale.Engine;

/// <summary>What a snapshot does to a bus while it holds.</summary>
public readonly record struct BusChange(string Bus, float Volume = 1, float Cutoff = 20000);
