namespace Skeinvale;

/// <summary>For whoever comes to the cannon: what it is for, how it is aimed, and where there are more stars for it.</summary>
sealed class StarTips : Component
{
    public StarShooter cannon = null!;
    public PlayerVisits desk = null!;
    /// <summary>Those that lie about from the beginning: by the stool, by the bed.</summary>
    public Star[] fallen = [];

    const string Reward = "KidsRoom_Reward";
    const float Again = 180;            // seconds
    const float AtHand = 24;            // units from its tray

    double quietUntil;

    protected override void FirstFrame()
    {
        if (!SceneController.ShowsStory) return;
        Listen(desk.onEntered, Welcome);
        Listen(cannon.onStarLoadedEvent, () => Show("KidsRoom_Aim", () => !cannon.IsStarLoaded, isNews: true, desk.Transform));
        // Whoever tips a lever doesn't see the sky.
        Listen(cannon.trajectory!.onPlaceFoundEvent,
            () => Show("KidsRoom_Aimed", () => !cannon.trajectory.IsOnTarget, isNews: true, desk.Transform));
        Listen(cannon.onStarMissedEvent, () => Show("KidsRoom_Missed", isNews: true));
        Listen(Scenes.Find<ShootingStars>()!.onStarPlacedEvent, SayWhereMoreAre);
        foreach (var poster in Scenes.FindAll<WantedPosterTrigger>()) Listen(poster.OnRewardConditionMet, _ => Show(Reward, isNews: true));
    }

    static void Show(string line, Func<bool>? isDone = null, bool isNews = false, Transform? place = null)
    {
        if (Quests.Get("KidsRoom/Stars") != QuestState.Success) Tips.Show(line, isDone, isNews, place);
    }

    void Welcome()
    {
        if (cannon.IsLoaded || Time.Now < quietUntil) return;
        quietUntil = Time.Now + Again;
        Show("KidsRoom_Cannon", () => cannon.IsLoaded, place: desk.Transform);
        SayWhereMoreAre();
    }

    /// <summary>First those that fell down, then what a poster has paid, then who is worth some.</summary>
    void SayWhereMoreAre()
    {
        var tray = cannon.reloadMagneticLockStar.Transform.Position;
        if (Loose().Exists(it => Vector3.Distance(it.Transform.Position, tray) < AtHand)) return;
        if (FallenOnes() is { Count: > 0 } lying)
            Show(lying.Count > 1 ? "Loop_WaitStars" : lying[0] == fallen[0] ? "KidsRoom_StarByStool" : "KidsRoom_StarByBed",
                () => FallenOnes().Count < lying.Count);
        else if (Loose().Count > 0) Show(Reward, () => cannon.IsLoaded);
        else Show("Loop_RogueStars", static () => Dialogue.Get<bool>("KidsRoom.GreenbeardIsCaught"));
    }

    static List<Star> Loose() => Scenes.FindAll<Star>().FindAll(static it => it.Object.Get<MagneticObject>() is { IsLocked: false });

    List<Star> FallenOnes() => Loose().FindAll(fallen.Contains);
}
