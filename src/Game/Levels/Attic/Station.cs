namespace Skeinvale;

/// <summary>A place on the way where something is learned: whoever comes by reads one line, and everybody may do it from then on.</summary>
public sealed class Station : Component
{
    public string line = "";        // the key of its text
    public WebAbilityGate.WebAbility[] grants = [];
    public LessonLine card = null!;

    protected override void FirstFrame()
    {
        foreach (var ability in grants) WebAbilityGate.Grant(ability, false);
        Object.Get<PlayerZone>()!.onEntered.Add(Teach);
    }

    void Teach()
    {
        foreach (var ability in grants) WebAbilityGate.Grant(ability, true);
        card.Show(line);
    }
}
