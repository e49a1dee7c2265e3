namespace Skeinvale;

/// <summary>
/// One player's dressing room: the camera swings to a little stage, and whatever is changed there is worn at once, on the stage and in the
/// room. Nothing asks whether to save: what was chosen is kept, what was only tried comes back.
/// </summary>
public sealed class WardrobeControllerV3 : Component, IFrame
{
    const float SavesAfter = 0.4f;          // real seconds without a further change
    static readonly string[] thanks = ["UpDown", "V", "Yes", "Heart", "Applause"];

    public float controllerRotateFactor = 130, mobileRotateFactor = 20;     // degrees a second; for a pointer, at a pixel a frame

    public readonly Signal OnWardrobeClosed = new();

    PlayerContext? wardrobeOwner;
    PanelManager panelManager = null!;
    ItemSelectorV3 itemSelector = null!;
    CosmeticItemToggler itemPage = null!;
    ColorSelectorV3 colorSelector = null!;
    Outfit? chosen;     // and not kept yet
    float savesAt;
    float? pointerAt;
    bool isTurning;

    /// <summary>The first page.</summary>
    public SceneObject WardrobeMenu { get; private set; } = null!;
    public bool IsOpen { get; private set; }
    /// <summary>A colour is being turned: no button leaves the page.</summary>
    public bool IsEditingColor => colorSelector.Picker is { IsEditing: true };
    public PlayerContext? Owner => wardrobeOwner ?? MenuEventSystems.OwnerFor(this);
    WardrobeIslandInstance? OwnIsland => Owner?.CameraRig.OrNull()?.ResolveIsland();

    /// <summary>The spider in the room. What it wears is what there is to see.</summary>
    public SpiderCustomization? EditedSpider => (Owner?.Player.OrNull() ?? PlayerManager.MainPlayer)?.spiderCustomization;
    /// <summary>By its player's own wish, or because the whole house is spared spiders.</summary>
    public bool IsBall => EditedSpider is { ArachnophobiaMode: true };

    protected override void Created()
    {
        panelManager = Object.GetAbove<PanelManager>()!;
        var on = Object.Get<Area>()!;
        WardrobeMenu = Page<WardrobeMenuPage>().Object;
        itemPage = Page<CosmeticItemToggler>();
        itemSelector = Page<ItemSelectorV3>();
        colorSelector = Page<ColorSelectorV3>();

        T Page<T>() where T : WardrobePage, new() => on.AddPage<T>(this);
    }

    /// <summary>Does something to both spiders, the one in the room and the one on the stage.</summary>
    /// <param name="isChosen">It is worn from now on; else it is only tried.</param>
    public void Change(Action<SpiderCustomization> how, bool isChosen = true)
    {
        // Both are gone when the room is left with a page open.
        if (EditedSpider.OrNull() is not { } worn) return;
        how(worn);
        if (OwnIsland.OrNull() is { } island) how(island.Customization);
        if (!isChosen) return;
        (chosen, savesAt) = (worn.GenerateOutfit(), Time.RealNow + SavesAfter);
    }

    public void Wear(Outfit outfit, bool isChosen) => Change(spider =>
    {
        spider.ApplyOutfit(outfit);
        spider.Refresh();
    }, isChosen);

    /// <summary>Turns the stage until one sees well what is being changed; 0 is the spider's face.</summary>
    public void TurnTo(float side) => OwnIsland.OrNull()?.TurnTo(side);

    /// <summary>From where one sees best what is worn in this place.</summary>
    public float SideOf(CosmeticItemType type) => type switch
    {
        CosmeticItemType.Hat => 20,
        CosmeticItemType.Shoe => 55,
        CosmeticItemType.Accessory when EditedSpider is { WearsOnBack: true } => 145,
        _ => 0,
    };

    /// <summary>The spider shows that it likes what it was given.</summary>
    public void Please() =>
        OwnIsland.OrNull()?.Customization.bodyMovement.emotes.PerformEmote(thanks[Chance.Index(thanks.Length)], playSound: false);

    /// <summary>Whoever is about to open it need not wait for the stage and for many pictures then.</summary>
    public void Prepare()
    {
        if (Owner is { } owner) WardrobeIsland.Prepare(owner.Index);
        foreach (var item in Catalogue.All)
            if (item.Type != CosmeticItemType.Web && CosmeticItemsController.Instance!.IsItemUnlocked(item)) item.PreparePicture();
    }

    public void OpenWardrobe()
    {
        if (IsOpen || EditedSpider == null) return;
        IsOpen = true;
        wardrobeOwner = Owner;
        if (wardrobeOwner?.CameraRig.OrNull() is { } rig)
        {
            rig.SetPendingIslandOutfit(wardrobeOwner.Player.OrNull()?.spiderCustomization.GenerateOutfit());
            rig.EnableWardrobeCamera();
        }
        panelManager.OpenPanel(WardrobeMenu);
        TakeLesson();
    }

    /// <summary>Grandmother wanted no more than that one finds it; now she wants to see.</summary>
    public static void TakeLesson()
    {
        const string lesson = "Demo0.3/Tutorial/Customization";
        if (Quests.Get(lesson) != QuestState.Active) return;
        Quests.Set(lesson, QuestState.Success, entry: 1);
        Quests.Set(lesson, QuestState.Active, entry: 2);
    }

    public void CloseWardrobe()
    {
        if (!IsOpen) return;
        IsOpen = false;
        Keep();
        wardrobeOwner?.CameraRig.OrNull()?.DisableWardrobeCamera();
        wardrobeOwner = null;
        OnWardrobeClosed.Raise();
        CosmeticItemsController.Instance?.RequestReleaseUnusedModels();
    }

    /// <summary>One page back; from the first one out of the wardrobe.</summary>
    public void GoBack()
    {
        // Opened at a trunk it lies on no other menu, and whoever opened it closes it.
        if (panelManager is { onBack: { } leave } && panelManager.GetStackSize() == 1)
        {
            leave();
            return;
        }
        if (panelManager.PeekStack() == WardrobeMenu) CloseWardrobe();
        panelManager.GoBack();
    }

    public void OpenPanel(SceneObject panel) => panelManager.OpenPanel(panel);

    /// <summary>What has nothing to be changed can only be exchanged.</summary>
    public void OpenItemPage(CosmeticItemType type)
    {
        if (EditedSpider!.Worn(type).Model is { NumberOfColors: 0, NumberOfEffects: 0 })
        {
            OpenItemSelectorPanel(type);
            return;
        }
        itemPage.cosmetic = type;
        OpenPanel(itemPage.Object);
    }

    public void OpenItemSelectorPanel(CosmeticItemType type)
    {
        itemSelector.cosmetic = type;
        OpenPanel(itemSelector.Object);
    }

    public void OpenColorSelectorPanel(Colorable part)
    {
        colorSelector.SetPartToColor(part);
        OpenPanel(colorSelector.Object);
    }

    /// <summary>The colour from before the turning comes back.</summary>
    public void RevertColorEdit() => colorSelector.Picker?.RevertEdit();

    /// <summary>The room may be left, or the phone put away, in the middle of it.</summary>
    protected override void Disabled() => Keep();

    public void Frame()
    {
        if (chosen != null && Time.RealNow >= savesAt) Keep();
        if (!IsOpen || OwnIsland is not { } island) return;
        var actions = MenuEventSystems.ActionsFor(this);
        float stick = actions.controllerRotate.Value;
        if (stick != 0 && !IsEditingColor) island.Rotate(-stick * controllerRotateFactor);
        Vector2? pointer = Devices.Touch is { Fingers: [{ IsDown: true } finger, ..] } ? finger.Position
            : actions.pointerClick.IsHeld ? actions.pointerPosition.Stick : null;
        TurnBy(pointer, island);
    }

    /// <summary>A finger or the held mouse drags the spider round, unless it began on a button.</summary>
    void TurnBy(Vector2? pointer, WardrobeIslandInstance island)
    {
        bool isFree = pointer is { } place && MenuEventSystems.For(this)?.IsOverInterface(place) != true;
        if (pointerAt is not { } before) isTurning = isFree;
        else if (isTurning && isFree) island.TurnBy((before - pointer!.Value.X) * mobileRotateFactor / 60);
        pointerAt = pointer?.X;
    }

    void Keep()
    {
        if (chosen is { } outfit && Owner is { } owner) CosmeticItemsController.Instance?.SaveWornOutfit(owner.PlayerId, outfit);
        chosen = null;
    }
}
