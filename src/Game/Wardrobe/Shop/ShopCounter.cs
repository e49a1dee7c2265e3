namespace Skeinvale;

/// <summary>Where one asks for the shop: a press before the counter opens it.</summary>
public sealed class ShopCounter : Interactable
{
    public static ShopCounter Add(SceneObject to, ShopController shop, float signHeight = 4) =>
        Add<ShopCounter>(to, reach: 4.5f, signHeight, it => it.onInteractEvent.Add(() => shop.Open(it.UsedBy)));

    protected override void DrawPrompt(Area card)
    {
        var (plate, name) = card.AddPlate(height: 60, margin: 28, letters: 34);
        plate.Box = Theme.Current.TagStyle;
        (name.Key, name.Color) = ("Shop_Title", Theme.Current.Light);
        DrawButton(card);
    }
}
