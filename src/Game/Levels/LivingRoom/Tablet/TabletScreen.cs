using System.Globalization;

namespace Skeinvale;

/// <summary>
/// The tablet's face: pages of things, the cart, or a parcel on its way. All of it is large, for it is read from the floor.
/// </summary>
public sealed class TabletScreen : Component
{
    public const int ItemsPerPage = 4;
    const int InCart = 24, CartColumns = 6;
    const float Wide = 880, High = 600, Bar = 124, Gap = 12;      // units of its canvas
    const float WakeDistance = 60;                              // units: from the stairs

    readonly TabletShopItemUI[] slots = new TabletShopItemUI[ItemsPerPage];
    readonly TabletCartItemUI[] cart = new TabletCartItemUI[InCart];
    Tablet tablet = null!;
    DeviceScreen screen = null!;
    Area shopUI = null!, cartUI = null!, orderInProgressUI = null!, ways = null!, buyButton = null!;
    Label totalPriceText = null!;

    public static void Add(SceneObject pane, Vector3 at, float wide) =>
        DeviceScreen.Add(pane, at, new(wide, wide * High / Wide), new(Wide, High)).Object.Add<TabletScreen>();

    /// <summary>Wires its keys.</summary>
    internal void Serve(Tablet by)
    {
        tablet = by;
        screen = Object.Get<DeviceScreen>()!;
        screen.wakeDistance = WakeDistance;
        screen.IsOn = false;
        Cover(screen.Area.AddArea("ground"), 0xbfe3dc);
        shopUI = screen.Area.AddArea("shop");
        for (int i = 0; i < slots.Length; i++)
        {
            const float wide = (Wide - 3 * Gap) / 2, high = (High - Bar - 2 * Gap) / 2;
            slots[i] = new(screen,
                shopUI.AddCard($"item {i + 1}", wide, high, Theme.Current.SmallCardStyle)
                    .Place(Corner.TopLeft, Gap + i % 2 * (wide + Gap), Gap + i / 2 * (high + Gap), wide, high));
        }
        AddKey(shopUI, "back", Gap, 200, Palette.Denim, tablet.LoadPreviousPage);
        AddKey(shopUI, "ahead", Wide - 200 - Gap, 200, Palette.Denim, tablet.LoadNextPage);

        cartUI = screen.Area.AddArea("cart");
        var card = cartUI.AddCard("bag", Wide - 2 * Gap, High - Bar - Gap, Theme.Current.SmallCardStyle)
            .Place(Corner.TopLeft, Gap, Gap, Wide - 2 * Gap, High - Bar - Gap);
        for (int i = 0; i < cart.Length; i++)
            cart[i] = new(card.AddArea($"line {i + 1}")
                .Place(Corner.TopLeft, 14 + i % CartColumns * 138, 10 + i / CartColumns * 93, 134, 90));
        totalPriceText = card.AddText("", 54, FontWeight.Heavy);
        totalPriceText.Area.Place(Corner.Bottom, 0, 8, Wide - 4 * Gap, 72);
        totalPriceText.Across = Align.Middle;
        buyButton = AddKey(cartUI, "check", Wide - 200 - Gap, 200, Palette.Leaf, tablet.Buy);

        ways = screen.Area.AddArea("ways");
        AddKey(ways, "house", Wide / 2 - 204, 198, Palette.Lagoon, tablet.OpenShopUI);
        AddKey(ways, "cart", Wide / 2 + 6, 198, Palette.Coral, tablet.OpenShoppingCartUI);

        orderInProgressUI = screen.Area.AddArea("order");
        orderInProgressUI.AddIcon("parcel", 380, Color.Hex(Palette.Chestnut));
    }

    Area AddKey(Area on, string icon, float x, float wide, uint color, Action pressed)
    {
        const float high = Bar - 2 * Gap;
        var key = on.AddArea(icon).Place(Corner.BottomLeft, x, Gap, wide, high);
        Cover(key, color);
        key.AddIcon(icon, 78, Color.Hex(Palette.Thread));
        screen.AddKey(key, pressed);
        return key;
    }

    static void Cover(Area area, uint color) => area.Object.Add<Image>(image => (image.Radius, image.Tint) = (26, Color.Hex(color)));

    internal void SetPower(bool isOn) => screen.IsOn = isOn;

    internal void OpenShop()
    {
        Open(shopUI);
        ShowPage();
    }

    internal void ShowPage()
    {
        for (int i = 0; i < slots.Length; i++)
        {
            int index = tablet.CurrentPage * ItemsPerPage + i;
            slots[i].Setup(index < tablet.ShopItems.Count ? tablet.ShopItems[index] : null);
        }
    }

    internal void OpenCart()
    {
        Open(cartUI);
        int shown = 0;
        foreach (var item in tablet.ShopItems)
            if (item.Amount > 0 && shown < cart.Length) cart[shown++].Setup(item);
        while (shown < cart.Length) cart[shown++].Setup(null);
        totalPriceText.Text = Texts.Get("Tablet_Total", tablet.TotalPrice.ToString("0.00", CultureInfo.InvariantCulture));
        buyButton.Object.IsActive = tablet.TotalPrice > 0;
    }

    internal void OpenOrder() => Open(orderInProgressUI);

    void Open(Area page)
    {
        foreach (var other in (Area[])[shopUI, cartUI, orderInProgressUI]) other.Object.IsActive = other == page;
        ways.Object.IsActive = page != orderInProgressUI;
    }
}

/// <summary>A place in the shop: what it is, what it costs, and how many one wants.</summary>
sealed class TabletShopItemUI
{
    const float Picture = 190, Key = 84;

    readonly Area area;
    readonly Image image, soldOut;
    readonly Label priceText, amountText;
    TabletShopItem? shopItem;

    public TabletShopItemUI(DeviceScreen screen, Area area)
    {
        this.area = area;
        image = area.AddArea("picture").Place(Corner.Left, 8, 0, Picture, Picture).Object.Add<Image>(static it => it.KeepsShape = true);
        soldOut = area.AddIcon("cross", 120, Color.Hex(Palette.Tomato));
        soldOut.Area.Place(Corner.Left, 8 + (Picture - 120) / 2, 0, 120, 120);
        priceText = area.AddText("price", 58, FontWeight.Heavy);
        priceText.Area.Place(Corner.TopRight, 8, 20, 214, 80);
        amountText = area.AddText("amount", 58, FontWeight.Heavy);
        amountText.Area.Place(Corner.BottomRight, 8 + Key, 22, 214 - 2 * Key, Key);
        priceText.Across = amountText.Across = Align.Middle;
        AddKey("minus", 8 + 214 - Key, DecreaseAmount);
        AddKey("plus", 8, IncreaseAmount);

        void AddKey(string icon, float x, Action pressed)
        {
            var key = area.AddArea(icon).Place(Corner.BottomRight, x, 22, Key, Key);
            key.Object.Add<Image>(static it => (it.Radius, it.Tint) = (24, Color.Hex(Palette.Lagoon)));
            key.AddIcon(icon, 52, Color.Hex(Palette.Thread));
            screen.AddKey(key, pressed);
        }
    }

    /// <param name="item">Null: nothing is left for this place.</param>
    public void Setup(TabletShopItem? item)
    {
        shopItem = item;
        area.Object.IsActive = item != null;
        if (item == null) return;
        image.Picture = ThingPicture.Of(item.TabletShopItemSo.Kind);
        priceText.Text = $"$ {item.TabletShopItemSo.Price.ToString(CultureInfo.InvariantCulture)}";
        UpdateAmountText();
    }

    void IncreaseAmount() => Change(1);
    void DecreaseAmount() => Change(-1);

    void Change(int by)
    {
        shopItem!.Change(by);
        UpdateAmountText();
    }

    void UpdateAmountText()
    {
        amountText.Text = shopItem!.Amount.ToString(CultureInfo.InvariantCulture);
        soldOut.Area.Object.IsActive = priceText.IsStruck = shopItem.IsSoldOut;
        image.Tint = Color.White with { A = shopItem.IsSoldOut ? 0.4f : 1 };
    }
}

/// <summary>A line of the cart.</summary>
sealed class TabletCartItemUI
{
    readonly Area area;
    readonly Image image;
    readonly Label amountText;

    public TabletCartItemUI(Area area)
    {
        this.area = area;
        image = area.AddArea("picture").Place(Corner.Left, 0, 0, 86, 86).Object.Add<Image>(static it => it.KeepsShape = true);
        amountText = area.AddText("amount", 38, FontWeight.Heavy);
        amountText.Area.Place(Corner.Right, 0, 0, 46, 60);
    }

    public void Setup(TabletShopItem? item)
    {
        area.Object.IsActive = item != null;
        if (item == null) return;
        image.Picture = ThingPicture.Of(item.TabletShopItemSo.Kind);
        amountText.Text = $"x{item.Amount}";
    }
}
