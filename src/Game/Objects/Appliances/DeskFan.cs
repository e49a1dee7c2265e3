using System.Text.Json.Serialization;

namespace Skeinvale;

public struct DeskFanSaveData : IHasId
{
    public string id;
    public bool isActive;

    [JsonIgnore] public readonly string Id => id;
}

/// <summary>Switches a fan's wind on and off, and knows whom it carried.</summary>
public sealed class DeskFan : Component, IFrame, IHasSaveData<DeskFanSaveData>, IInitializable<DeskFanSaveData>
{
    public Spinner blade = null!;
    public WindArea windArea = null!;
    public bool activeAtStart = true;
    public float bladeRotationSpeed = 700;      // degrees per second

    public readonly Signal onTurnedOnEvent = new(), onTurnedOffEvent = new();

    const float RunsDown = 0.5f;        // seconds

    float change;

    public bool IsActive { get; private set; }

    protected override void Created() => Listen(windArea.OnPlayerEnteredWind, spider =>
        AchievementEvents.FanUsedByPlayer(PlayerManager.Instance?.GetContext(spider), UniqueID.Of(this).GetHashCode()));

    protected override void FirstFrame()
    {
        Turn(activeAtStart);
        blade.speed = IsActive ? bladeRotationSpeed : 0;
    }

    public void TurnOn() => Turn(true);
    public void TurnOff() => Turn(false);
    public void ToggleOnOff() => Turn(!IsActive);

    void Turn(bool on)
    {
        IsActive = on;
        windArea.SetActive(on);
        (on ? onTurnedOnEvent : onTurnedOffEvent).Raise();
    }

    public void Frame()
    {
        float goal = IsActive ? bladeRotationSpeed : 0;
        if (MathF.Abs(blade.speed - goal) > 1) blade.speed = Smoothing.Approach(blade.speed, goal, ref change, RunsDown, Time.Delta);
        else blade.speed = goal;
    }

    public DeskFanSaveData GetSaveData() => new() { id = UniqueID.Of(this), isActive = IsActive };

    public void Initialize(DeskFanSaveData saved) => Turn(saved.isActive);
}
