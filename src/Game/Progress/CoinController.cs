namespace Skeinvale;

/// <summary>The profile's purse, and which buttons of this level it has found.</summary>
public sealed class CoinController : Singleton<CoinController>
{
    public const int TotalCoinsPerLevel = 100;
    const string TotalKey = "TotalCoinAmount", CurrentKey = "CurrentCoinAmount", CollectedKey = "_CollectedCoinsArray";

    public readonly record struct OnCoinAmountChangedEventArgs(int CoinAmount, bool CoinsAdded);

    public readonly Signal<OnCoinAmountChangedEventArgs> OnCoinAmountChanged = new();
    public readonly Signal OnAllCoinsCollectedInCurrentLevel = new();

    readonly bool[] collectedCoinsArray = new bool[TotalCoinsPerLevel];
    string scene = "";
    int totalCoinAmount;        // ever gained; spending does not lower it

    public int CurrentCoinAmount { get; private set; }

    protected override void Created()
    {
        base.Created();
        if (!IsInstance) return;
        scene = Scenes.Current;
        Load();
        Listen(ProfileController.Instance!.OnProfileChanged, Reload);
    }

    protected override void FirstFrame()
    {
        foreach (var coin in Scenes.FindAll<InteractableCoin>())
        {
            if (!IsNumber(coin.coinId))
                Log.Error($"A button cannot have the number {coin.coinId}: they go from 0 to {TotalCoinsPerLevel - 1}.", coin);
            Listen(coin.OnCoinCollected, it => AddCollectibleCoin(it.coinId, it.coinAmount));
        }
        HideFoundCoins();
    }

    public bool CoinAlreadyCollected(int coinId) => IsNumber(coinId) && collectedCoinsArray[coinId];
    public int GetCollectedCoinAmountInCurrentLevel() => collectedCoinsArray.AsSpan().Count(true);
    public bool CheckIfEnoughCoins(int amount) => CurrentCoinAmount >= amount;

    /// <summary>Outside the story nothing is gained.</summary>
    public void AddCollectibleCoin(int coinId, int amount)
    {
        if (!SceneController.IsInStory) return;
        if (amount <= 0)
        {
            Log.Error("Adding zero or negative coins is not allowed. Please check the coin source.", this);
            return;
        }
        if (!IsNumber(coinId))
        {
            Log.Error($"There is no button number {coinId}.", this);
            return;
        }
        if (collectedCoinsArray[coinId])
        {
            Log.Error("Coin already collected on this profile.", this);
            return;
        }
        collectedCoinsArray[coinId] = true;
        AddCoins(amount);
        if (GetCollectedCoinAmountInCurrentLevel() == TotalCoinsPerLevel) OnAllCoinsCollectedInCurrentLevel.Raise();
    }

    public void AddCoinsFromQuestReward(int amount)
    {
        if (amount != 0 && SceneController.IsInStory) AddCoins(amount);
    }

    public void AddCoins(int amount)
    {
        totalCoinAmount += amount;
        Change(CurrentCoinAmount + amount, added: true);
        AchievementEvents.CoinsCollected(totalCoinAmount);
    }

    public void UseCoins(int amount) => Change(CurrentCoinAmount - amount, added: false);

    public void SetCoins(int amount)
    {
        totalCoinAmount = amount;
        Change(amount, added: true);
        AchievementEvents.CoinsCollected(totalCoinAmount);
    }

    void Load()
    {
        var saved = SaveController.Load(scene + CollectedKey, new bool[TotalCoinsPerLevel], SaveData.Game);
        if (saved.Length != TotalCoinsPerLevel)
            Log.Warn(
                $"The buttons found in {scene} are a list of {saved.Length}, not of {TotalCoinsPerLevel}. "
                + $"Those missing count as not found.",
                this);
        Array.Clear(collectedCoinsArray);
        saved.AsSpan(0, Math.Min(saved.Length, TotalCoinsPerLevel)).CopyTo(collectedCoinsArray);
        totalCoinAmount = Math.Max(0, SaveController.Load(TotalKey, 0, SaveData.Game));
        CurrentCoinAmount = Math.Max(0, SaveController.Load(CurrentKey, 0, SaveData.Game));
        AchievementEvents.CoinsCollected(totalCoinAmount);
    }

    void Reload()
    {
        Load();
        HideFoundCoins();
        OnCoinAmountChanged.Raise(new(CurrentCoinAmount, CoinsAdded: false));
    }

    void HideFoundCoins()
    {
        foreach (var coin in Scenes.FindAll<InteractableCoin>(inactive: true))
            coin.Object.IsActive = SceneController.ShowsStory && IsNumber(coin.coinId) && !CoinAlreadyCollected(coin.coinId);
    }

    static bool IsNumber(int coinId) => coinId is >= 0 and < TotalCoinsPerLevel;

    void Change(int amount, bool added)
    {
        CurrentCoinAmount = amount;
        SaveController.Save(TotalKey, totalCoinAmount, SaveData.Game);
        SaveController.Save(CurrentKey, CurrentCoinAmount, SaveData.Game);
        SaveController.Save(scene + CollectedKey, collectedCoinsArray, SaveData.Game);
        OnCoinAmountChanged.Raise(new(amount, added));
    }
}
