namespace Skeinvale;

/// <summary>
/// Counts full turns, whichever way, and back again, also from one visit to the next. After enough of them its propeller belongs to who
/// turned it.
/// </summary>
public sealed class WindWheel() : CountedQuest("KidsRoom/WindWheel", Needed), IFrame
{
    const int Needed = 10;

    public HingeJoint wheel = null!;
    public int cosmeticItemSo = 23;         // the propeller
    public int rotationThreshold = Needed;  // full turns
    public SoundReference increaseRotationCounterSound = "event:/game/general/quest_progress_increment",
        decreaseRotationCounterSound = "event:/game/general/quest_progress_decrement";

    public readonly Signal rotationFinishedEvent = new(), rotationThresholdReachedEvent = new();

    bool rotationThresholdReached;
    int fullRotations, turnedBefore;        // at earlier visits

    protected override void FirstFrame()
    {
        var propeller = CosmeticItemsController.GetCosmeticItem(cosmeticItemSo);
        rotationThresholdReached = CosmeticItemsController.Instance?.IsItemUnlocked(propeller) == true;
        if (SceneController.IsInStory) turnedBefore = CountDone();
    }

    public void Frame()
    {
        if (rotationThresholdReached) return;
        int now = (int)MathF.Floor(wheel.Angle / 360), before = fullRotations;
        if (now == before) return;
        fullRotations = now;
        bool isMore = Math.Abs(now) > Math.Abs(before);
        if ((isMore ? increaseRotationCounterSound : decreaseRotationCounterSound).Path is { } sound)
            Sounds.Play(sound, Transform.Position);
        if (isMore)
        {
            Count(null);
            rotationFinishedEvent.Raise();
        }
        else TakeBack();
        if (turnedBefore + Math.Abs(now) < rotationThreshold) return;
        rotationThresholdReached = true;
        rotationThresholdReachedEvent.Raise();
    }
}
