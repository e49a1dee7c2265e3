namespace Skeinvale;

/// <summary>What a poster pays.</summary>
public sealed record WantedRewardSO(SpawnableObjectType RewardActor, int RewardQuantity);

/// <summary>Knows whom it looks for, and pays once.</summary>
public sealed class WantedPosterTrigger : Component, ITriggers
{
    public CharacterSO wantedCharacter = null!;
    public WantedRewardSO wantedRewardSO = new(SpawnableObjectType.StarKidsRoom, 3);

    public readonly Signal<WantedPosterTrigger> OnRewardConditionMet = new();

    bool rewardGiven;

    void ITriggers.TriggerEntered(in Touch touch)
    {
        if (rewardGiven || touch.Other.Object.GetAbove<WantedObject>()?.GetCharacterSo() != wantedCharacter) return;
        rewardGiven = true;
        OnRewardConditionMet.Raise(this);
    }
}
