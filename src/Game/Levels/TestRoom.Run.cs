namespace Skeinvale;

// The smallest run there is, and who dares the player.
public sealed partial class TestRoom
{
    static void AddRun(Stage stage, Vector3 at)
    {
        var key = stage.Add(Knobs.PushButton(Palette.Raspberry, 1.8f), "counting button", at);
        key.Object.Add<ButtonRun>(run => (run.key, run.seconds, run.scoreToBeat) = (key, 15, 8));
        DialogueTrigger.Add(stage.Add(Soft.Teddy(size: 0.4f), "little teddy", at + new Vector3(7, 0, 2), turn: -120).Object,
            "TestRoom/Dare", reach: 5);
    }
}

/// <summary>Who presses a button more often?</summary>
public sealed class ButtonRun() : Minigame("ButtonRun")
{
    public Activator key = null!;

    protected override void Created() => Listen(key.OnActivate, () => { if (IsOn) Score++; });
}
