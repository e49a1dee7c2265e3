namespace Skeinvale;

public sealed class Hat : DyedItem;

/// <summary>Worn round the neck, on the nose or on the back.</summary>
public sealed class Accessory : DyedItem;

/// <summary>One of eight.</summary>
public sealed class Shoe : DyedItem
{
    /// <summary>The spider's own foot would show through it.</summary>
    public bool disableDefaultTip;
}
