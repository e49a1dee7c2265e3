namespace Skeinvale;

/// <summary>Where nobody should be able to come: whoever does has earned a wink.</summary>
public sealed class OutsideRoomTrigger : Component, ITriggers
{
    void ITriggers.TriggerEntered(in Touch touch)
    {
        if (touch.Other.IsPlayer()) AchievementEvents.OutsideRoom();
    }
}
