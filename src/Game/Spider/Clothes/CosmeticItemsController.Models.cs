namespace Skeinvale;

// Which models are worn, so that the others can go.
public sealed partial class CosmeticItemsController
{
    readonly Dictionary<IWearableModel, int> modelUsage = [];
    bool releaseSweepScheduled;

    /// <summary>Another spider wears it.</summary>
    public void AcquireModel(IWearableModel model) => modelUsage[model] = modelUsage.GetValueOrDefault(model) + 1;

    public void ReleaseModel(IWearableModel model)
    {
        if (modelUsage.TryGetValue(model, out int count)) modelUsage[model] = Math.Max(0, count - 1);
    }

    /// <summary>Lets go, a frame later, of what nobody wears by then.</summary>
    public void RequestReleaseUnusedModels()
    {
        if (releaseSweepScheduled) return;
        releaseSweepScheduled = true;
        Run(ReleaseUnusedModelsNextFrame());
    }

    IEnumerator<Wait> ReleaseUnusedModelsNextFrame()
    {
        yield return Wait.Frame;
        releaseSweepScheduled = false;
        foreach (var (model, count) in modelUsage.ToArray())
        {
            if (count > 0) continue;
            model.ReleaseModel();
            modelUsage.Remove(model);
        }
    }
}
