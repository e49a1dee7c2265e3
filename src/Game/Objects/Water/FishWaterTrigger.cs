namespace Skeinvale;

/// <summary>On whatever swims by itself: it knows which waters it is in, and does not float up as things do.</summary>
public sealed class FishWaterTrigger : Component
{
    public readonly Signal onWaterEntered = new(), onWaterExited = new();

    readonly List<WaterVolume> waterList = [];

    /// <summary>It is wet until it has left the last one.</summary>
    public bool IsInWater => waterList.Count > 0;

    /// <summary>Of the highest one.</summary>
    public float SurfaceY
    {
        get
        {
            float surface = float.MinValue;
            foreach (var water in waterList) surface = MathF.Max(surface, water.SurfaceY);
            return surface;
        }
    }

    public void Enter(WaterVolume water)
    {
        if (waterList.Contains(water)) return;
        waterList.Add(water);
        onWaterEntered.Raise();
    }

    public void Leave(WaterVolume water)
    {
        if (waterList.Remove(water)) onWaterExited.Raise();
    }
}
