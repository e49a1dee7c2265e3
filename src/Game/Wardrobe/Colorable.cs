namespace Skeinvale;

/// <summary>A part of a spider or of what it wears that has a colour of its own.</summary>
/// <param name="Name">The key of its name.</param>
public sealed record Colorable(string Name, Func<Outfit, Color> Load, Action<SpiderCustomization, Color> Set)
{
    public static readonly Colorable Body = new("Wardrobe_Body Color", static look => look.bodyColor, static (spider, color) => spider.SetBodyColor(color));
    public static readonly Colorable Abdomen = new("Wardrobe_Abdomen Color", static look => look.abdomenColor, static (spider, color) => spider.SetAbdomenColor(color));
    public static readonly Colorable EyeBase = new("Wardrobe_Eye Color Base", static look => look.eyeColorBase, static (spider, color) => spider.SetEyeColorBase(color));
    public static readonly Colorable EyeLeft = new("Wardrobe_Eye Color Left", static look => look.eyeColorLeft, static (spider, color) => spider.SetEyeColorLeft(color));
    public static readonly Colorable EyeRight = new("Wardrobe_Eye Color Right", static look => look.eyeColorRight, static (spider, color) => spider.SetEyeColorRight(color));

    // From the body outwards.
    public static Colorable Leg(int segment) => new($"Wardrobe_Leg Color_{segment + 1}", look => look.legColors[segment], (spider, color) => spider.SetLegColor(segment, color));
    public static Colorable Joint(int segment) => new($"Wardrobe_Joint Color_{segment + 1}", look => look.jointColors[segment] is { A: > 0 } own ? own : look.legColors[segment], (spider, color) => spider.SetJointColor(segment, color));

    /// <summary>Of the hat, the accessory or the shoes that are worn.</summary>
    public static Colorable Item(CosmeticItemType type, int slot) => new($"Wardrobe_Generic_Color_{slot + 1}", look => type.Colors(look)[slot], (spider, color) => type.SetColor(spider, slot, color));
}

/// <summary>The places where something is worn, all asked alike.</summary>
static class ItemPlaces
{
    public static CosmeticItemSo Worn(this CosmeticItemType type, Outfit look) => type switch
    {
        CosmeticItemType.Hat => CosmeticItemsController.GetHat(look.hatIndex),
        CosmeticItemType.Accessory => CosmeticItemsController.GetAccessory(look.accessoryIndex),
        CosmeticItemType.Shoe => CosmeticItemsController.GetShoe(look.shoeIndex),
        _ => CosmeticItemsController.GetEye(look.eyeIndex),
    };

    public static Color[] Colors(this CosmeticItemType type, Outfit look) => type switch
    {
        CosmeticItemType.Hat => look.hatColors,
        CosmeticItemType.Accessory => look.accessoryColors,
        _ => look.shoeColors,
    };

    public static float[] Effects(this CosmeticItemType type, Outfit look) => type switch
    {
        CosmeticItemType.Hat => look.hatEffects,
        CosmeticItemType.Accessory => look.accessoryEffects,
        CosmeticItemType.Shoe => look.shoeEffects,
        _ => look.eyeEffects,
    };

    /// <summary>In the colours it was made in; eyes keep theirs.</summary>
    public static void PutOn(this CosmeticItemType type, SpiderCustomization spider, int index)
    {
        switch (type)
        {
            case CosmeticItemType.Hat: spider.ChangeHat(index, reset: true); break;
            case CosmeticItemType.Accessory: spider.ChangeAccessory(index, reset: true); break;
            case CosmeticItemType.Shoe: spider.ChangeShoe(index, reset: true); break;
            case CosmeticItemType.Eye: spider.ChangeEye(index); break;
        }
    }

    public static void SetColor(this CosmeticItemType type, SpiderCustomization spider, int slot, Color color)
    {
        switch (type)
        {
            case CosmeticItemType.Hat: spider.SetHatColor(slot, color); break;
            case CosmeticItemType.Accessory: spider.SetAccessoryColor(slot, color); break;
            case CosmeticItemType.Shoe: spider.SetShoeColor(slot, color); break;
        }
    }

    public static void SetEffect(this CosmeticItemType type, SpiderCustomization spider, int slot, float value)
    {
        switch (type)
        {
            case CosmeticItemType.Hat: spider.SetHatEffect(slot, value); break;
            case CosmeticItemType.Accessory: spider.SetAccessoryEffect(slot, value); break;
            case CosmeticItemType.Shoe: spider.SetShoeEffect(slot, value); break;
            case CosmeticItemType.Eye: spider.SetEyeEffect(slot, value); break;
        }
    }

    public static IEnumerable<CosmeticItemSo> Owned(this CosmeticItemType type)
    {
        var chest = CosmeticItemsController.Instance!;
        return type switch
        {
            CosmeticItemType.Hat => chest.GetUnlockedItems<CosmeticItemHatSo>(),
            CosmeticItemType.Accessory => chest.GetUnlockedItems<CosmeticItemAccessorySo>(),
            CosmeticItemType.Shoe => chest.GetUnlockedItems<CosmeticItemShoeSo>(),
            CosmeticItemType.Web => chest.GetUnlockedItems<CosmeticItemWebSo>(),
            _ => chest.GetUnlockedItems<CosmeticItemEyeSo>(),
        };
    }

    /// <summary>How it sounds to put that on.</summary>
    public static void PlaySound(this CosmeticItemSo item)
    {
        switch (item)
        {
            case CosmeticItemHatSo hat: MusicController.Instance?.PlayHatSound(hat.hatSo.Sound); break;
            case CosmeticItemAccessorySo accessory: MusicController.Instance?.PlayAccessorySound(accessory.accessorySo.Sound); break;
            case CosmeticItemShoeSo shoe: MusicController.Instance?.PlayShoeSound(shoe.shoeSo.Sound); break;
        }
    }
}
