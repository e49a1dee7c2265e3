namespace Skeinvale;

public sealed partial class ContactSheet
{
    /// <summary>Everything to wear, on somebody who wears it: without legs, which would stand before it, or on a single foot.</summary>
    static readonly (string Name, Action<SceneObject> Show)[] Clothes =
        [.. Catalogue.All.Select(static (item, number) => (item, number))
            .Where(static it => it.item.Type != CosmeticItemType.Web)
            .Select(static it => ($"worn {it.number} {it.item.displayName[5..]}", Wearing(it.item, it.number)))
        ];

    static Action<SceneObject> Wearing(CosmeticItemSo item, int number) => place =>
    {
        bool isShoe = item.Type == CosmeticItemType.Shoe;
        var look = SpiderLook.Of();
        look.legsEnabled = [isShoe, false, false, false, false, false, false, false];
        look.bodyEnabled = !isShoe;
        if (isShoe) look.shoeIndex = number;
        if (item.Type == CosmeticItemType.Hat) look.hatIndex = number;
        if (item.Type == CosmeticItemType.Eye) (look.eyeIndex, look.eyeEffects) = (number, []);
        if (item.Type == CosmeticItemType.Accessory) look.accessoryIndex = number;
        var scaled = place.Add("scaled",
            turn: new(0, item is CosmeticItemAccessorySo { accessorySo.accessory.isOnBody: true } ? 120 : 160, 0));
        var spider = scaled.Add(SpiderTemplate.Resident(look), "spider", isShoe ? new(-1, -0.3f, -1.1f) : new(0, -1.15f, -0.3f));
        spider.Rb.IsKinematic = spider.isWardrobeSpider = true;     // only looked at: what it wears shows what it can do
        (spider.IsEnabled, spider.BallOfWool.ballScaler!.Object.IsActive) = (false, false);      // it would look for ground
        spider.spiderCustomization.head.Object.IsActive = !isShoe;
        if (isShoe) spider.spiderCustomization.thighs[0].IsEnabled = spider.spiderCustomization.shins[0].IsEnabled = false;
        scaled.Transform.LocalScale = new Vector3(isShoe ? 12 : 4.6f);
    };
}
