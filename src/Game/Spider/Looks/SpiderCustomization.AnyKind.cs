using Kind = Skeinvale.CosmeticItemType;

namespace Skeinvale;

// Pages that dress a spider treat all kinds of things alike. Eyes have their three colours in place of slots.
public sealed partial class SpiderCustomization
{
    /// <summary>What it has on of a kind.</summary>
    public CosmeticItemSo Worn(Kind type) => type switch
    {
        Kind.Hat => CosmeticItemsController.GetHat(Look.hatIndex),
        Kind.Accessory => CosmeticItemsController.GetAccessory(Look.accessoryIndex),
        Kind.Shoe => CosmeticItemsController.GetShoe(Look.shoeIndex),
        Kind.Eye => CosmeticItemsController.GetEye(Look.eyeIndex),
        _ => throw Unworn(type),
    };

    /// <summary>Puts something on, in the colours it was made in. Only eyes keep those of the ones before.</summary>
    public void Wear(CosmeticItemSo item)
    {
        int index = CosmeticItemsController.GetItemIndex(item);
        switch (item.Type)
        {
            case Kind.Hat: ChangeHat(index, reset: true); break;
            case Kind.Accessory: ChangeAccessory(index, reset: true); break;
            case Kind.Shoe: ChangeShoe(index, reset: true); break;
            case Kind.Eye: ChangeEye(index); break;
            default: throw Unworn(item.Type);
        }
    }

    public Color GetColor(Kind type, int slot) => (type, slot) switch
    {
        (Kind.Hat, _) => Look.hatColors[slot],
        (Kind.Accessory, _) => Look.accessoryColors[slot],
        (Kind.Shoe, _) => Look.shoeColors[slot],
        (Kind.Eye, Eye.Left) => Look.eyeColorLeft,
        (Kind.Eye, Eye.Right) => Look.eyeColorRight,
        (Kind.Eye, _) => Look.eyeColorBase,
        _ => throw Unworn(type),
    };

    public void SetColor(Kind type, int slot, Color color)
    {
        switch (type, slot)
        {
            case (Kind.Hat, _): SetHatColor(slot, color); break;
            case (Kind.Accessory, _): SetAccessoryColor(slot, color); break;
            case (Kind.Shoe, _): SetShoeColor(slot, color); break;
            case (Kind.Eye, Eye.Left): SetEyeColorLeft(color); break;
            case (Kind.Eye, Eye.Right): SetEyeColorRight(color); break;
            case (Kind.Eye, _): SetEyeColorBase(color); break;
            default: throw Unworn(type);
        }
    }

    public float GetEffect(Kind type, int slot) => type switch
    {
        Kind.Hat => Look.hatEffects[slot],
        Kind.Accessory => Look.accessoryEffects[slot],
        Kind.Shoe => Look.shoeEffects[slot],
        Kind.Eye => Look.eyeEffects[slot],
        _ => throw Unworn(type),
    };

    public void SetEffect(Kind type, int slot, float value)
    {
        switch (type)
        {
            case Kind.Hat: SetHatEffect(slot, value); break;
            case Kind.Accessory: SetAccessoryEffect(slot, value); break;
            case Kind.Shoe: SetShoeEffect(slot, value); break;
            case Kind.Eye: SetEyeEffect(slot, value); break;
            default: throw Unworn(type);
        }
    }

    static ArgumentOutOfRangeException Unworn(Kind type) => new(nameof(type), type, "Nobody wears it.");
}
