namespace Skeinvale;

/// <summary>Tells its spider when it gets wet.</summary>
public sealed class WaterTrigger : Component, ITriggers
{
    BodyMovement? bodyMovement;

    protected override void Created() => bodyMovement = Object.GetAbove<BodyMovement>();

    public void TriggerEntered(in Touch touch) => Tell(touch, entering: true);
    public void TriggerLeft(in Touch touch) => Tell(touch, entering: false);

    void Tell(in Touch touch, bool entering)
    {
        if (touch.Other.Object.Tag == "Water") bodyMovement?.SetIsUnderwater(touch.Other, entering);
    }
}
