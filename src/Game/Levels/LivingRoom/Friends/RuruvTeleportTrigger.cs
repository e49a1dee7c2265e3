namespace Skeinvale;

/// <summary>Whoever has heard of Diro from Ruruv and comes near Diro finds both: nobody saw how Ruruv got there.</summary>
public sealed class RuruvTeleportTrigger : Component, ITriggers
{
    public Transform ruruvTeleportTransform = null!;
    public string talkedToRuruvVariableName = "Ruruv.AskedForDiro", ruruvNextToDiroVariableName = "Ruruv.IsWithDiro";

    NPC ruruv = null!;
    bool ruruvTeleported;

    protected override void FirstFrame()
    {
        ruruv = DialogueActor.Find("Ruruv")!.GetAbove<NPC>()!;
        Listen(LevelSavingController.Instance!.OnRestored, () =>
        {
            if (Dialogue.Get<bool>(ruruvNextToDiroVariableName)) Teleport();
        });
    }

    void ITriggers.TriggerEntered(in Touch touch)
    {
        if (ruruvTeleported || !SceneController.IsInStory || !touch.Other.IsPlayer() || !Dialogue.Get<bool>(talkedToRuruvVariableName))
            return;
        Dialogue.Set(ruruvNextToDiroVariableName, true);
        Teleport();
    }

    void Teleport()
    {
        ruruvTeleported = true;
        ruruv.Settle(ruruvTeleportTransform.Position, ruruvTeleportTransform.Rotation);
        Object.IsActive = false;
    }
}
