using System.Text.Json.Serialization;

namespace Skeinvale;

/// <summary>How full a sink of a saved room was, and which drop hung at its tap.</summary>
public struct KitchenSinkSaveData : IHasId
{
    public string id, name;
    public float waterLevel;
    public string currentWaterOrbId;

    [JsonIgnore] public readonly string Id => id;
}

/// <summary>
/// The tap runs as far as its knob is turned. A plug in the drain lets the basin fill up to the overflow hole; with a plug in that one too
/// it runs over and floods the kitchen.
/// </summary>
public sealed class KitchenSink : Component, IFrame, IHasSaveData<KitchenSinkSaveData>, IInitializable<KitchenSinkSaveData>
{
    const float ClosedTap = 0.01f;

    // Units above the basin's ground, and units a second.
    public float minWaterLevel, maxWaterLevel, overflowLevel;
    public float maxWaterFlow = 1, waterDrainAmount = 1.6f;
    public float waterFallMaxHeight;
    public HingeJoint knob = null!;
    public WaterVolume water = null!;
    public Transform waterFall = null!;
    public Particles waterfallParticles = null!;
    public WaterOrbSpawner waterOrbSpawnerKitchen = null!;
    /// <summary>What it floods, if there is anything.</summary>
    public WaterKitchen? waterKitchen;

    public readonly Signal onStartEvent = new(), onDrainPlugEvent = new(), onDrainUnplugEvent = new();
    public readonly Signal onWaterFallStartEvent = new(), onWaterFallStopEvent = new();
    public readonly Signal onOverflowHoleCloseEvent = new(), onOverflowHoleOpenEvent = new();

    bool drainIsOpen = true, overflowHoleIsOpen = true;
    float waterLevel;

    public float WaterLevel => waterLevel;
    /// <summary>No water runs, and none stands in it.</summary>
    public bool IsDry => !waterFall.Object.IsActive && waterLevel <= minWaterLevel;

    protected override void FirstFrame()
    {
        knob.TurnTo(0);
        Show();
        onStartEvent.Raise();
    }

    public void Frame()
    {
        float open = knob.IsAlive() ? knob.Value() : 0;
        Fill(open * maxWaterFlow - (drainIsOpen ? waterDrainAmount : 0));
        Show();
        ShowFall(open > ClosedTap);
        if (open > ClosedTap) waterOrbSpawnerKitchen.TrySpawnWaterOrb();
    }

    void Fill(float net)
    {
        float before = waterLevel;
        waterLevel += net * Time.Delta;
        // The hole takes whatever comes, and what stands above it bit by bit.
        if (overflowHoleIsOpen && waterLevel > overflowLevel)
            waterLevel = MathF.Max(overflowLevel, MathF.Min(waterLevel, before - waterDrainAmount * Time.Delta));
        if (waterKitchen != null)
        {
            if (waterLevel > maxWaterLevel && net > 0 && !overflowHoleIsOpen) waterKitchen.StartFillingUp();
            else waterKitchen.StopFillingUp();
        }
        waterLevel = Math.Clamp(waterLevel, minWaterLevel, maxWaterLevel);
    }

    void Show()
    {
        water.Level = waterLevel;
        waterFall.LocalScale = new Vector3(1, waterFallMaxHeight - waterLevel, 1);
        waterfallParticles.Transform.LocalPosition = new Vector3(0, waterLevel - waterFallMaxHeight, 0);
    }

    void ShowFall(bool runs)
    {
        if (waterFall.Object.IsActive == runs) return;
        waterFall.Object.IsActive = runs;
        if (runs) waterfallParticles.Play();
        else waterfallParticles.Stop();
        (runs ? onWaterFallStartEvent : onWaterFallStopEvent).Raise();
    }

    public void CloseDrain()
    {
        drainIsOpen = false;
        onDrainPlugEvent.Raise();
    }

    public void OpenDrain()
    {
        drainIsOpen = true;
        onDrainUnplugEvent.Raise();
    }

    public void CloseOverflowHole()
    {
        overflowHoleIsOpen = false;
        onOverflowHoleCloseEvent.Raise();
    }

    public void OpenOverflowHole()
    {
        overflowHoleIsOpen = true;
        onOverflowHoleOpenEvent.Raise();
    }

    public string GetCurrentWaterOrbId => waterOrbSpawnerKitchen.CurrentWaterOrb is { } drop ? UniqueID.Of(drop) : "";

    public KitchenSinkSaveData GetSaveData() =>
        new() { id = UniqueID.Of(this), name = Object.Name, waterLevel = waterLevel, currentWaterOrbId = GetCurrentWaterOrbId };

    public void Initialize(KitchenSinkSaveData saved)
    {
        if (float.IsFinite(saved.waterLevel)) waterLevel = Math.Clamp(saved.waterLevel, minWaterLevel, maxWaterLevel);
        if (!string.IsNullOrEmpty(saved.currentWaterOrbId)
            && LevelSavingController.TryGetUniqueObjectById(saved.currentWaterOrbId, out var it) && it.Get<WaterOrb>() is { } drop)
            waterOrbSpawnerKitchen.SetCurrentWaterOrb(drop);
    }
}
