namespace Skeinvale;

// While somebody talks, the main player's camera looks at both.
public sealed partial class CameraController
{
    public static void StartDialogue()
    {
        if (PlayerManager.MainCameraRig is not { } rig) return;
        rig.followCameraFollowTarget.SetFollowType(FollowTarget.FollowType.Dialogue);
        rig.followCameraMouseLook.ChooseTalkView();
    }

    public static void EndDialogue() => PlayerManager.MainCameraRig?.followCameraFollowTarget.SetFollowType(FollowTarget.FollowType.VisualRoot);

    /// <summary>Somebody else says something.</summary>
    public void LookAtSpeaker(bool cuts)
    {
        followCameraMouseLook.ChooseTalkView();
        if (!cuts) return;
        followCameraMouseLook.TakeTalkView();
        followCameraFollowTarget.Jump();
        driver.Jump();
    }
}
