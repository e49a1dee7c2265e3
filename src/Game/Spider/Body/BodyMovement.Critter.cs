namespace Skeinvale;

// Other animals to be, and what potions do to the body.
public sealed partial class BodyMovement
{
    public float crabBodyAngle = 90;   // degrees the model turns for a crab

    bool crabReversed;
    // Potions change these.
    float currentAncientPotionJumpForceMultiplier = 1, currentAncientPotionSpeedMultiplier = 1;

    public CritterModeType ActiveCritterMode => isPlayer ? OwnControlSettings.CritterMode : CritterModeType.Spider;
    public bool CrabModeActive => ActiveCritterMode == CritterModeType.Crab;
    public bool CentipedeModeActive => ActiveCritterMode == CritterModeType.Centipede;
    public bool EmotesAllowed => !CentipedeModeActive;

    void ApplyCritterMode()
    {
        root.LocalRotation = CrabModeActive ? Turn.Angles(0, crabBodyAngle, 0) : Quaternion.Identity;
        masterLegController.InvalidateGait();
        if (CentipedeModeActive)
            Log.Warn("BodyMovement: Critter Mode is Centipede but no Centipede Body is assigned on this spider, so there is nothing to build the chain.", this);
    }

    /// <summary>A crab asked to go backward keeps its heading and walks backward.</summary>
    float CrabSteering(float sideways, float forward)
    {
        if (!CrabModeActive || forward > 0.05f) crabReversed = false;
        else if (forward < -0.05f) crabReversed = true;
        return crabReversed ? -sideways : sideways;
    }
}
