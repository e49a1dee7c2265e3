namespace Skeinvale;

/// <summary>An entry of the catalogue: something that players own.</summary>
public abstract class CosmeticItemSo
{
    /// <summary>The key of its name; its picture is named after it too.</summary>
    public string displayName = "";
    /// <summary>Lists in wardrobe and shop go by this, upward; equal ones stay in the order of the catalogue.</summary>
    public int positionInWardrobe;
    /// <summary>In no list, whoever owns it.</summary>
    public bool hideInGame;
    /// <summary>In the shop of every profile from the start.</summary>
    public bool visibleAtStart;
    /// <summary>Everybody's from the start.</summary>
    public bool unlockedAtStart;
    public CosmeticItemRarity rarity;
    /// <summary>The room whose shop sells it, once enough was done there: exotic things later than the others.</summary>
    public StoryLevel? soldIn;
    /// <summary>Buttons.</summary>
    public int price;

    public abstract CosmeticItemType Type { get; }

    /// <summary>One that nobody wears: it tells how many colours and effects there are, and the usual ones. Threads have none.</summary>
    public virtual CosmeticItem? Model => null;

    /// <summary>What lists and notices show of it; null when nobody has taken it yet.</summary>
    public Texture? Picture => StoredPictures.Load(PictureFile).Result;

    /// <summary>Reads the picture aside, for when it will be shown.</summary>
    public void PreparePicture() => StoredPictures.Load(PictureFile);

    string PictureFile => $"items/{displayName}.webp";

    public override string ToString() => displayName;
}

public sealed class CosmeticItemHatSo(HatSo hat) : CosmeticItemSo
{
    public readonly HatSo hatSo = hat;
    public override CosmeticItemType Type => CosmeticItemType.Hat;
    public override CosmeticItem Model => hatSo.hat;
}

public sealed class CosmeticItemAccessorySo(AccessorySo accessory) : CosmeticItemSo
{
    public readonly AccessorySo accessorySo = accessory;
    public override CosmeticItemType Type => CosmeticItemType.Accessory;
    public override CosmeticItem Model => accessorySo.accessory;
}

public sealed class CosmeticItemShoeSo(ShoeSo shoe) : CosmeticItemSo
{
    public readonly ShoeSo shoeSo = shoe;
    public override CosmeticItemType Type => CosmeticItemType.Shoe;
    public override CosmeticItem Model => shoeSo.shoe;
}

public sealed class CosmeticItemEyeSo(EyeSo eye) : CosmeticItemSo
{
    public readonly EyeSo eyeSo = eye;
    public override CosmeticItemType Type => CosmeticItemType.Eye;
    public override CosmeticItem Model => eyeSo.eye;
}
