namespace Skeinvale;

/// <summary>Where one asks for the shop: a press before the counter opens it, or a talk with whoever stands behind it.</summary>
public sealed class ShopCounter : Interactable
{
    ShopController shop = null!;

    public static ShopCounter Add(SceneObject to, ShopController shop, float signHeight = 4) =>
        Add<ShopCounter>(to, reach: 4.5f, signHeight, it =>
        {
            it.shop = shop;
            it.onInteractEvent.Add(() => shop.Open(it.UsedBy));
        });

    protected override void Enabled() => Listen(DialogueScriptFunctions.OnShopWanted, () => shop.Open());

    protected override void DrawPrompt(Area card)
    {
        var (plate, name) = card.AddPlate(height: 60, margin: 28, letters: 34);
        plate.Box = Theme.Current.TagStyle;
        (name.Key, name.Color) = ("Shop_Title", Theme.Current.Light);
        DrawButton(card);
    }
}
