namespace Skeinvale;

/// <summary>Knows who drank what, and ends it in time. It goes with the room, and everything drunk there with it.</summary>
public sealed class AncientPotionController : Singleton<AncientPotionController>
{
    const float EffectUpdateInterval = 1, LongestDuration = 3600;     // seconds

    readonly List<AncientPotionEffect> activeEffects = [];
    Routine? ticking;

    public IReadOnlyList<AncientPotionEffect> ActiveEffects => activeEffects;

    /// <summary>A second sip of the same makes it last longer.</summary>
    public void StartOrExtendEffect(AncientPotionEffectSo potion, PlayerContext drinker)
    {
        if (activeEffects.Find(it => it.Owner == drinker && it.Potion == potion) is { } running)
        {
            running.RemainingDuration = MathF.Min(running.RemainingDuration + potion.EffectDuration, LongestDuration);
            return;
        }
        Log.Info($"Effect {potion.EffectType} started!");
        activeEffects.Add(new AncientPotionEffect(potion, drinker));
        potion.Apply(drinker, true);
        ticking ??= Run(Tick());
        AchievementEvents.AncientPotionTried(potion.EffectType);
    }

    /// <summary>For who leaves, while spider and camera are still there.</summary>
    public void ClearEffectsFor(PlayerContext player)
    {
        for (int i = activeEffects.Count - 1; i >= 0; i--)
            if (activeEffects[i].Owner == player) End(i);
    }

    IEnumerator<Wait> Tick()
    {
        while (activeEffects.Count > 0)
        {
            yield return Wait.Seconds(EffectUpdateInterval);
            for (int i = activeEffects.Count - 1; i >= 0; i--)
                if ((activeEffects[i].RemainingDuration -= EffectUpdateInterval) < 0) End(i);
        }
        ticking = null;
    }

    void End(int index)
    {
        var ended = activeEffects[index];
        Log.Info($"Effect {ended.Potion.EffectType} ended!");
        activeEffects.RemoveAt(index);
        ended.Potion.Apply(ended.Owner, false);
    }
}

/// <summary>A potion at work in one player.</summary>
public sealed class AncientPotionEffect(AncientPotionEffectSo potion, PlayerContext owner)
{
    public AncientPotionEffectSo Potion => potion;
    public PlayerContext Owner => owner;
    /// <summary>Whole seconds; at 0 it works for one more.</summary>
    public float RemainingDuration { get; internal set; } = potion.EffectDuration;
}
