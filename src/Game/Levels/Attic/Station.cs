namespace Skeinvale;

/// <summary>A place on the way where something is learned: whoever comes by reads one line, and everybody may do it from then on.</summary>
public sealed class Station : Component
{
    public string line = "";        // the key of its text; none where one learns without a word
    public Func<bool>? isDone;      // whether what it asks for is
    public WebAbilityGate.WebAbility[] grants = [];

    protected override void FirstFrame()
    {
        HUDController.Instance?.ResetForTutorial();
        foreach (var ability in grants) WebAbilityGate.Grant(ability, false);
        Object.Get<PlayerZone>()!.onEntered.Add(Teach);
    }

    /// <summary>Also at an earlier visit.</summary>
    public void Grant()
    {
        foreach (var ability in grants) WebAbilityGate.Grant(ability, true);
        if (HUDController.Instance is { } hints) RevealHints(hints);
    }

    void Teach()
    {
        Grant();
        if (line != "") Tips.Show(line, isDone);
    }

    void RevealHints(HUDController hints)
    {
        hints.SetTaskListControlsActive(true);
        foreach (var ability in grants)
            switch (ability)
            {
                case WebAbilityGate.WebAbility.Shooting:
                    hints.SetShootWebControlsActive(true);
                    break;
                case WebAbilityGate.WebAbility.QuickBuild:
                    hints.SetQuickBuildControlsActive(true);
                    break;
                case WebAbilityGate.WebAbility.Deletion:
                    hints.SetDeleteWebControlsActive(true);
                    break;
                case WebAbilityGate.WebAbility.Building:
                    hints.SetFixedAnchorControlsActive(true);
                    hints.SetMovingAnchorControlsActive(true);
                    hints.SetStopBuildingControlsActive(true);
                    break;
            }
    }
}
