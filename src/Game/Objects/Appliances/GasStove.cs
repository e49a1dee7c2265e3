namespace Skeinvale;

/// <summary>Lights each of its rings while that ring's knob is turned up.</summary>
public sealed class GasStove : Component, IFrame
{
    public float areaOffThreshold = 0.1f, areaOnThreshold = 0.9f;
    public float initialValue;
    public HingeJoint[] knobs = [];

    /// <summary>Raised with the number of the ring.</summary>
    public readonly Signal<int> onAreaTurnedOn = new(), onAreaTurnedOff = new();

    bool[] areaIsOn = [];

    protected override void FirstFrame()
    {
        areaIsOn = new bool[knobs.Length];
        foreach (var knob in knobs)
            if (knob.IsEnabled) knob.TurnTo(initialValue);      // one that came off lies somewhere
    }

    public void Frame()
    {
        for (int i = 0; i < knobs.Length; i++)
        {
            // A knob that was torn off leaves its ring as it is.
            if (!knobs[i].IsAlive()) continue;
            float value = knobs[i].Value();
            if (areaIsOn[i] ? value >= areaOffThreshold : value <= areaOnThreshold) continue;
            areaIsOn[i] = !areaIsOn[i];
            (areaIsOn[i] ? onAreaTurnedOn : onAreaTurnedOff).Raise(i);
        }
    }
}
