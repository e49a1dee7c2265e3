namespace Skeinvale;

/// <summary>The cuddly animals that can be put together. The numbers are saved.</summary>
public enum PlushieType { Bear, Bunny, Dinosaur, Horse, SheepWhite, SheepBlack }
