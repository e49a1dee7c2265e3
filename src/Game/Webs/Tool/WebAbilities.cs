namespace Skeinvale;

/// <summary>What may be done with webs: everything, until something is taken away.</summary>
sealed class WebAbilities
{
    readonly bool[] granted = [true, true, true, true, true];

    public bool Has(WebAbilityGate.WebAbility ability) => granted[(int)ability];

    /// <summary>Whoever may do something may aim as well.</summary>
    public void Grant(WebAbilityGate.WebAbility ability, bool isOn)
    {
        granted[(int)ability] = isOn;
        granted[(int)WebAbilityGate.WebAbility.Aiming] |= isOn;
    }
}
