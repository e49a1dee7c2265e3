namespace Skeinvale;

/// <summary>The place of a flag. Held there upright for a moment, it stays.</summary>
public sealed class FlagTrigger : Component, IFrame, ITriggers
{
    public Transform flag = null!;
    public Cheer? particleEffect;
    public float positionThreshold = 10;        // units between both
    public float dotProductThreshold = 0.5f;    // of their up directions: it may lean by 60°
    public float positionDuration = 2;          // seconds
    public readonly Signal onFlagInPositionEvent = new();

    bool flagInRange;
    float positionTimer;

    protected override void Created() => positionTimer = positionDuration;

    void ITriggers.TriggerEntered(in Touch touch)
    {
        if (touch.Other.Object == flag.Object) flagInRange = true;
    }

    void ITriggers.TriggerLeft(in Touch touch)
    {
        if (touch.Other.Object == flag.Object) flagInRange = false;
    }

    public void Frame()
    {
        bool isHeldRight = flagInRange && Vector3.Distance(flag.Position, Transform.Position) < positionThreshold
            && Vector3.Dot(flag.Up, Transform.Up) > dotProductThreshold;
        positionTimer = isHeldRight ? positionTimer - Time.Delta : positionDuration;
        if (positionTimer > 0) return;
        particleEffect?.Show();
        onFlagInPositionEvent.Raise();
        Object.Destroy();
    }
}
