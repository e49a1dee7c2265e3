namespace Skeinvale;

// A break in the middle of a run has a card of its own.
public sealed partial class PauseMenu
{
    SceneObject? runPanel;
    IMinigame? run;

    void OpenInRun(IMinigame current)
    {
        run = current;
        runPanel ??= BuildRunPanel();
        panels.ClearStack();
        SelectionManager.Of(runPanel).Reset();
        panels.OpenPanel(runPanel);
        FadeDusk(1);
    }

    SceneObject BuildRunPanel()
    {
        var panel = PanelOn(view, "run");
        var card = AddBreakCard(panel);
        var buttons = card.AddColumn("buttons", fitsContent: true);
        buttons.AddButton("Menu_Go On", "play", ContinueGame);
        buttons.AddButton("Run_Again", "again", () => LeaveRun(static run => run.RestartMinigame()));
        buttons.AddButton("Run_Stop", "cross", () => LeaveRun(static run => run.CancelMinigame()));
        buttons.LinkInRing();
        return panel;
    }

    void LeaveRun(Action<IMinigame> how) => CloseMenuUi(() =>
    {
        GameController.Instance?.ContinueGame(owner);
        how(run!);
    });
}
