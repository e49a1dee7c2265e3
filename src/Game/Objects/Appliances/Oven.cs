namespace Skeinvale;

/// <summary>Heats up while its knob is turned up, glows, and cools down slowly.</summary>
public sealed class Oven : Component, IFrame
{
    public enum OvenState { Off, Heating, Max, CoolingDown }

    static readonly Color coldColor = new(0.3207547f, 0.3207547f, 0.3207547f), hotColor = new(0.6705883f, 0.2980392f, 0.2235294f);

    public float ovenOffThreshold = 0.1f, ovenOnThreshold = 0.9f;
    public float heatingSpeed = 0.2f, coolingSpeed = 0.1f;      // a second
    public float maxTemperatureIndicatorAngle = 135;            // degrees
    public float maxOvenLoopVolume = 0.5f;
    public HingeJoint knob = null!, door = null!;
    public Transform temperatureIndicator = null!;
    /// <summary>What glows. Painted white, it takes the colour of the heat.</summary>
    public MeshRenderer heatingElement = null!;
    /// <summary>Falls from there on what bakes.</summary>
    public Light glow = null!;
    public SoundEmitter ovenLoopSound = null!;

    public readonly Signal onOvenOffEvent = new(), onOvenOnEvent = new(), onOvenMaxEvent = new(), onOvenCoolingDownFinishedEvent = new();
    public readonly Signal onOvenOpenEvent = new(), onOvenCloseEvent = new();

    const float OpenAngle = 2, ShutAngle = 1;   // degrees
    const float Brightest = 4;

    bool isOpen;

    public OvenState State { get; private set; }
    public float Temperature { get; private set; }

    protected override void FirstFrame()
    {
        knob.TurnTo(0);
        SetTemperature(0);
    }

    public void Frame()
    {
        WatchDoor();
        float turned = knob.IsAlive() ? knob.Value() : 0;
        switch (State)
        {
            case OvenState.Off when turned > ovenOnThreshold:
                ovenLoopSound.Play();
                TurnOn();
                break;
            case OvenState.Heating or OvenState.Max when turned < ovenOffThreshold:
                State = OvenState.CoolingDown;
                onOvenOffEvent.Raise();
                break;
            case OvenState.Heating:
                SetTemperature(Temperature + heatingSpeed * Time.Delta);
                if (Temperature < 1) break;
                State = OvenState.Max;
                onOvenMaxEvent.Raise();
                break;
            case OvenState.CoolingDown when turned > ovenOnThreshold:
                TurnOn();
                break;
            case OvenState.CoolingDown:
                SetTemperature(Temperature - coolingSpeed * Time.Delta);
                if (Temperature > 0) break;
                State = OvenState.Off;
                ovenLoopSound.Stop();
                onOvenCoolingDownFinishedEvent.Raise();
                break;
        }
    }

    void TurnOn()
    {
        State = OvenState.Heating;
        onOvenOnEvent.Raise();
    }

    void WatchDoor()
    {
        if (!door.IsAlive()) return;
        float angle = MathF.Abs(door.Angle);
        if (isOpen ? angle >= ShutAngle : angle <= OpenAngle) return;
        isOpen = !isOpen;
        (isOpen ? onOvenOpenEvent : onOvenCloseEvent).Raise();
    }

    void SetTemperature(float to)
    {
        Temperature = Math.Clamp(to, 0, 1);
        ovenLoopSound.Set("volume", Temperature * maxOvenLoopVolume);
        (glow.IsEnabled, glow.Intensity) = (Temperature > 0, Temperature * Brightest);
        heatingElement.Set(ShaderValue.Color, Color.Mix(coldColor, hotColor, Temperature));
        temperatureIndicator.LocalRotation = Turn.About(Vector3.UnitY, maxTemperatureIndicatorAngle * (2 * Temperature - 1));
    }
}
