namespace Skeinvale;

/// <summary>What screens list together.</summary>
public enum CosmeticItemType { Hat, Accessory, Shoe, Web, Eye }

/// <summary>Where a thing comes from: the shop's shelves, a day of the year, a thankful neighbour.</summary>
public enum CosmeticItemRarity { ToBeDefined = -1, Standard, Premium, Exotic, Event, NPC }
