namespace Skeinvale;

/// <summary>What a spider has on of one kind: the same thing in each place for it.</summary>
sealed class Worn<T> where T : CosmeticItem
{
    public readonly List<T> Items = [];
    WearableModel<T>? model;

    /// <summary>Puts it on in place of what was there. False when it had that on already.</summary>
    public bool PutOn(WearableModel<T> next, ReadOnlySpan<Transform> places, Transform? onBall = null)
    {
        if (next == model) return false;
        CosmeticItemsController.Instance?.AcquireModel(next);
        TakeOff();
        model = next;
        foreach (var place in places) Items.Add(next.Reference.Spawn(place, prepare: static item => item.Fit(onBall: false)));
        if (onBall != null) Items.Add(next.Reference.Spawn(onBall, prepare: static item => item.Fit(onBall: true)));
        return true;
    }

    public void TakeOff()
    {
        foreach (var item in Items) item.Object.Destroy();
        Items.Clear();
        if (model != null) CosmeticItemsController.Instance?.ReleaseModel(model);
        model = null;
    }
}
