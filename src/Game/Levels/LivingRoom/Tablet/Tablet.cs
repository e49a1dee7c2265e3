using System.Text.Json.Serialization;

namespace Skeinvale;

public struct TabletSaveData : IHasId
{
    public string id, name;
    /// <summary>1: on.</summary>
    public int state;
    /// <summary>What is in the cart, or paid and still to come: a name for each piece.</summary>
    public string[]? cart;
    public bool isDelivering;

    [JsonIgnore] public readonly string Id => id;
}

/// <summary>A thing in the shop, and how many of it somebody wants.</summary>
public sealed class TabletShopItem(TabletShopItemSo so)
{
    public TabletShopItemSo TabletShopItemSo => so;
    public int Amount { get; private set; }
    /// <summary>Of it as many as may lie about do.</summary>
    public bool IsSoldOut => LargestAmount == 0;

    int LargestAmount => Math.Clamp(so.InStock - SpawnableObjects.CountOf(so.Kind), 0, so.MaxAmount);

    public void Change(int by) => Amount = Math.Clamp(Amount + by, 0, LargestAmount);
    public void TakeOne() => Amount--;
}

/// <summary>A toy shop on a tablet. What is bought drops onto the mat a little later, for real.</summary>
public sealed class Tablet : Component, IHasSaveData<TabletSaveData>, IInitializable<TabletSaveData>
{
    public Transform orderSpawnPosition = null!;
    public float orderSpawnDelay = 5, orderSpawnInterval = 2;       // seconds

    public readonly Signal OnTurnOn = new(), OnTurnOff = new();
    public readonly Signal onDeliveryStartedEvent = new(), onDeliveryItemSpawnedEvent = new(), onDeliveryFinishedEvent = new();

    static readonly uint[] paints = [Palette.Coral, Palette.Lagoon, Palette.Marigold, Palette.Petal, Palette.Leaf];

    readonly List<TabletShopItem> shopItemList = [];
    TabletScreen screen = null!;
    int currentPage;

    public IReadOnlyList<TabletShopItem> ShopItems => shopItemList;
    public bool IsOn { get; private set; }
    public bool IsDelivering { get; private set; }
    public int CurrentPage => currentPage;
    int NumberOfPages => (shopItemList.Count + TabletScreen.ItemsPerPage - 1) / TabletScreen.ItemsPerPage;

    public float TotalPrice
    {
        get
        {
            float total = 0;
            foreach (var item in shopItemList) total += item.TabletShopItemSo.Price * item.Amount;
            return total;
        }
    }

    protected override void FirstFrame()
    {
        foreach (var item in ToyShop.FromTheStart) shopItemList.Add(new(item));
        foreach (var item in ToyShop.Unlockable)
            if (SaveController.Load(KeyOf(item), false, SaveData.Game)) shopItemList.Add(new(item));
        screen = Object.GetBelow<TabletScreen>()!;
        screen.Serve(this);
        OpenShopUI();
    }

    static string KeyOf(TabletShopItemSo item) => $"LivingRoom_{item.Name}_unlocked";

    /// <summary>From now on it is sold, also after this visit.</summary>
    public void AddShopItem(TabletShopItemSo item)
    {
        if (shopItemList.Exists(it => it.TabletShopItemSo == item)) return;
        shopItemList.Add(new(item));
        SaveController.Save(KeyOf(item), true, SaveData.Game);
        if (!IsDelivering) screen.ShowPage();
    }

    public void UnlockAllShopItems()
    {
        foreach (var item in ToyShop.Unlockable) AddShopItem(item);
    }

    public void ToggleOnOff()
    {
        IsOn = !IsOn;
        if (IsOn && !IsDelivering) screen.ShowPage();
        screen.SetPower(IsOn);
        (IsOn ? OnTurnOn : OnTurnOff).Raise();
    }

    public TabletSaveData GetSaveData() => new()
    {
        id = UniqueID.Of(this), name = Object.Name, state = IsOn ? 1 : 0, isDelivering = IsDelivering,
        cart = [.. shopItemList.SelectMany(static item => Enumerable.Repeat(item.TabletShopItemSo.Name, item.Amount))]
    };

    public void Initialize(TabletSaveData saved)
    {
        foreach (string name in saved.cart ?? []) shopItemList.Find(item => item.TabletShopItemSo.Name == name)?.Change(1);
        if (saved.isDelivering && TotalPrice > 0) Send();
        if (IsOn != (saved.state == 1)) ToggleOnOff();
    }

    public void OpenShopUI()
    {
        currentPage = 0;
        screen.OpenShop();
    }

    public void OpenShoppingCartUI() => screen.OpenCart();
    public void LoadNextPage() => Turn(1);
    public void LoadPreviousPage() => Turn(NumberOfPages - 1);

    void Turn(int by)
    {
        currentPage = (currentPage + by) % NumberOfPages;
        screen.ShowPage();
    }

    public void Buy()
    {
        if (IsDelivering || TotalPrice == 0) return;
        AchievementEvents.DollarsSpentInTablet(TotalPrice);
        Sounds.Play("event:/game/living_room/tablet_paid", Transform.Position);
        Send();
    }

    void Send()
    {
        IsDelivering = true;
        screen.OpenOrder();
        Run(Deliver());
    }

    IEnumerator<Wait> Deliver()
    {
        yield return Wait.Seconds(orderSpawnDelay);
        onDeliveryStartedEvent.Raise();
        foreach (var item in shopItemList.ToArray())        // somebody may brew meanwhile
        {
            if (item.Amount == 0) continue;
            yield return Wait.Seconds(orderSpawnInterval);
            while (item.Amount > 0)
            {
                item.TakeOne();
                Drop(item.TabletShopItemSo.Kind);
                yield return Wait.Seconds(item.TabletShopItemSo.SpawnInterval);
            }
        }
        IsDelivering = false;
        onDeliveryFinishedEvent.Raise();
        OpenShopUI();
    }

    void Drop(SpawnableObjectType kind)
    {
        if (SpawnableObjects.Spawn(kind, orderSpawnPosition.Position) is not { } it) return;
        it.Get<PrintableObject>()?.SetColor(Color.Hex(paints[Chance.Index(paints.Length)]));
        it.Get<RigidBody>()!.Twist(2 * Utils.RandomVector3(), PushKind.VelocityChange);
        onDeliveryItemSpawnedEvent.Raise();
    }
}
