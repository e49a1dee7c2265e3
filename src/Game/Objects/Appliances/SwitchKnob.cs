namespace Skeinvale;

/// <summary>A knob as a switch: on as soon as it is turned up a little, and then it tells how far.</summary>
public sealed class SwitchKnob : Activator, IFrame
{
    public bool initialState;
    public HingeJoint knob = null!;
    public float offThreshold = 0.1f, onThreshold = 0.2f;

    /// <summary>Raised with 0 to 1 while it is on.</summary>
    public readonly Signal<float> onValueChangedEvent = new();

    float valueOld;

    protected override void FirstFrame()
    {
        knob.TurnTo(initialState ? 1 : 0);
        SetActivated(initialState);
    }

    public void Frame()
    {
        if (!knob.IsAlive()) return;
        float value = knob.Value();
        bool tells = Activated;
        if (Activated ? value < offThreshold : value > onThreshold)
        {
            SetActivated(!Activated);
            tells = true;
        }
        if (tells && MathF.Abs(value - valueOld) > 0.0001f) onValueChangedEvent.Raise(value);
        valueOld = value;
    }
}
