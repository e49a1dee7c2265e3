namespace Skeinvale;

/// <summary>What its player changes in the settings takes effect at a spider's next step.</summary>
sealed class ChangedChoices(BodyMovement spider)
{
    bool jumpsHigherWhenHeld, flips, isVisible = true;
    SurfaceInputMappingType mapping;
    CritterModeType critter;

    public void Notice()
    {
        if (Changed(ref jumpsHigherWhenHeld, spider.HeldJump.VariableJumpHeightActive)) spider.HeldJump.End();
        if (Changed(ref mapping, spider.ActiveMovementInputMapping)) spider.Hand.Way.ForgetMapping();
        if (Changed(ref isVisible, spider.SpiderVisible)) spider.Onlookers.Show();
        if (Changed(ref critter, spider.Critter.ActiveCritterMode)) spider.Critter.Become();
        spider.Critter.KeepLength();
        if (Changed(ref flips, spider.Flight.AerialAcrobaticsActive)) spider.Flight.PlaceCenterOfMass();
    }

    static bool Changed<T>(ref T old, T now)
    {
        if (EqualityComparer<T>.Default.Equals(old, now)) return false;
        old = now;
        return true;
    }
}
