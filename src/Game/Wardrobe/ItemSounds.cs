namespace Skeinvale;

static class ItemSounds
{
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
