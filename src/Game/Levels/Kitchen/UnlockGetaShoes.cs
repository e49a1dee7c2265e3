namespace Skeinvale;

/// <summary>The bonsai has waited long for water, and thanks whoever brings it with wooden sandals.</summary>
public sealed class UnlockGetaShoes : Component
{
    public KitchenPlant bonsai = null!;
    public CosmeticItemSo getaShoes = null!;

    protected override void FirstFrame() => Listen(bonsai.OnPlantWateredEvent, _ => CosmeticItemsController.Instance!.Unlock(getaShoes));
}
