namespace Skeinvale;

/// <summary>Once round the kitchen, faster than the fly on the fridge.</summary>
public sealed class KitchenRaceController() : Race("Race")
{
    const string BestKnown = "Office.RaceTime";     // the time of the latest win, in seconds

    protected override void FirstFrame()
    {
        base.FirstFrame();
        Listen(OnMiniGameStopped, () =>
        {
            if (!IsBeaten) return;
            Dialogue.Set(BestKnown, Result);
            QuestController.Finish("Kitchen/Race");
        });
    }
}
