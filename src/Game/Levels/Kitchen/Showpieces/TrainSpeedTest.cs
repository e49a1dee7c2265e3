namespace Skeinvale;

/// <summary>Lets toy trains run faster and faster, with a flash at every step.</summary>
public sealed class TrainSpeedTest : Component
{
    public SplineFollower[] splineFollowers = [];
    public float[] speedValues = [-30, -60, -150, -300, -600, -900, -1200, -1500];     // units a second
    public float startDelay = 5, speedInterval = 3;                                     // seconds

    const float Flash = 0.1f;       // seconds

    Image image = null!;
    Routine? ramp;

    protected override void Created()
    {
        image = Object.AddCanvas("flash", sorting: 30).Area.AddArea("white").Stretch().Object.Add<Image>();
        image.Tint = Color.White with { A = 0 };
    }

    protected override void FirstFrame() => SetSpeed(speedValues[0]);

    public void StartTrainSpeedRamp() => ramp = Run(Ramp());

    public void ResetTrainSpeed()
    {
        ramp?.Stop();
        SetSpeed(speedValues[0]);
    }

    IEnumerator<Wait> Ramp()
    {
        yield return Wait.Seconds(startDelay);
        foreach (float speed in speedValues)
        {
            Tween.Value(this, 1, 0, Flash, left => image.Tint = Color.White with { A = left });
            SetSpeed(speed);
            yield return Wait.Seconds(speedInterval);
        }
    }

    void SetSpeed(float speed)
    {
        foreach (var wagon in splineFollowers) wagon.Speed = speed;
    }
}
