namespace Skeinvale;

/// <summary>Who is asked for a deed that is done here looks here once the talk is over: strangers searched half the room.</summary>
public sealed class ShownAfterTalk : Component
{
    public string quest = "";

    QuestState before;

    protected override void FirstFrame()
    {
        before = Quests.Get(quest);
        Listen(Quests.OnChanged, Show);
    }

    void Show()
    {
        var now = Quests.Get(quest);
        if (now == QuestState.Active && before != now) PlayerManager.MainCameraRig?.FollowCameraMouseLook.LookAfterTalk(Transform.Position);
        before = now;
    }
}
