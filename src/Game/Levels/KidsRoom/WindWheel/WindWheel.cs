namespace Skeinvale;

/// <summary>Counts full turns, whichever way, and back again. After enough of them its propeller belongs to who turned it.</summary>
public sealed class WindWheel : Component, IFrame
{
    public HingeJoint wheel = null!;
    public int cosmeticItemSo = 23;         // the propeller
    public int rotationThreshold = 10;      // full turns
    public SoundReference increaseRotationCounterSound = "event:/game/general/quest_progress_increment",
        decreaseRotationCounterSound = "event:/game/general/quest_progress_decrement";

    public readonly Signal rotationFinishedEvent = new(), rotationThresholdReachedEvent = new();

    bool rotationThresholdReached;
    int fullRotations;

    protected override void FirstFrame() =>
        rotationThresholdReached = CosmeticItemsController.Instance?.IsItemUnlocked(CosmeticItemsController.GetCosmeticItem(cosmeticItemSo))
            == true;

    public void Frame()
    {
        if (rotationThresholdReached) return;
        int now = (int)MathF.Floor(wheel.Angle / 360), before = fullRotations;
        if (now == before) return;
        fullRotations = now;
        bool isMore = Math.Abs(now) > Math.Abs(before);
        if ((isMore ? increaseRotationCounterSound : decreaseRotationCounterSound).Path is { } sound)
            Sounds.Play(sound, Transform.Position);
        if (isMore) rotationFinishedEvent.Raise();
        if (Math.Abs(now) < rotationThreshold) return;
        rotationThresholdReached = true;
        rotationThresholdReachedEvent.Raise();
    }
}
