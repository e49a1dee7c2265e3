namespace Skeinvale;

/// <summary>She flies to whoever comes to her plants: on her round she hardly passes within a minute, and is not easily caught.</summary>
sealed class PlantLover : Component
{
    public PlayerZone plants = null!;

    FlyingNPCHolder herself = null!;
    bool isCalled;

    protected override void FirstFrame()
    {
        if (!SceneController.ShowsStory) return;
        herself = Object.Get<FlyingNPCHolder>()!;
        Listen(plants.onEntered, Welcome);
        Listen(Dialogue.OnEnded, GoBack);
        if (Scenes.Find<CactusWateringQuest>() is not { } cactus) return;
        Listen(cactus.onUnasked, () =>
        {
            Tips.Show("Kitchen_AskSaffron", static () => Quests.Get("Kitchen/Cactus") != QuestState.Unassigned);
            Come();
        });
        // To see the flowers, and to say thank you. A talk that has just ended sends her off first.
        Listen(cactus.onWatered, () => After(1, Come));
    }

    void Welcome()
    {
        if (Quests.Get("Kitchen/Cactus") != QuestState.Unassigned) return;
        Come();
        const float again = 60;         // seconds: as long as she waits to be spoken to
        After(again, () => plants.IsArmed = true);
    }

    void Come()
    {
        isCalled = true;
        herself.StartFollowing();
    }

    /// <summary>Beside the spider she would hide it, and whoever else wants to be spoken to.</summary>
    void GoBack()
    {
        if (isCalled) herself.StopFollowing();
        isCalled = false;
    }
}
