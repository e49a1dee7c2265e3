namespace Skeinvale;

/// <summary>Lands its spider when the trigger beside it meets ground.</summary>
public sealed class LandingTrigger : Component, ITriggers
{
    BodyMovement? bodyMovement;

    protected override void FirstFrame() => bodyMovement = Object.GetAbove<BodyMovement>();

    public void TriggerEntered(in Touch touch)
    {
        if (bodyMovement is { State: BodyMovement.MovementState.Jumping, Flight.JumpTimer: <= 0 }
            && bodyMovement.WhatIsGround.Has(touch.Other.Object.Layer))
            bodyMovement.PerformLanding();
    }
}
