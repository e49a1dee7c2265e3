namespace Skeinvale;

/// <summary>Gives toy trains their speed, as far as a lever is thrown. Switched off, they stand.</summary>
public sealed class TrainSpeedController : Component, IHasSaveData<SwitchSaveData>, IInitializable<SwitchSaveData>
{
    public SplineFollower[] splineFollowers = [];
    public float minSpeed = 0, maxSpeed = -150;     // units a second; below 0 they run backward

    bool isOn;

    public void TurnOn() => isOn = true;

    public void TurnOff()
    {
        SetTrainSpeed(0);
        isOn = false;
    }

    /// <param name="value">0 to 1.</param>
    public void SetTrainSpeed(float value)
    {
        if (!isOn) return;
        foreach (var wagon in splineFollowers) wagon.Speed = float.Lerp(minSpeed, maxSpeed, Math.Clamp(value, 0, 1));
    }

    /// <summary>Where it stood: what lies in its wagons stays in them.</summary>
    public SwitchSaveData GetSaveData() => SwitchSaveData.Of(this, isOn ? 1 : 0, (float)splineFollowers[0].Share);

    public void Initialize(SwitchSaveData saved)
    {
        isOn = saved.state == 1;
        double way = saved.amount - splineFollowers[0].Share;
        foreach (var wagon in splineFollowers) wagon.Share += way;
    }
}
