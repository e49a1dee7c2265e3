using System.Runtime.InteropServices;

namespace Skeinvale;

/// <summary>An old radio that hears lost buttons. It wakes when few are missing; then its slider switches it on and off.</summary>
public sealed class CoinDetector : Singleton<CoinDetector>, IFrame
{
    public enum CoinDetectorState { Disabled = 0, Inactive = 1, Active = 2, Completed = 3 }

    public int coinThreshold = 90;                      // buttons of this room that wake it
    public float activationDistanceThreshold = 100;     // units: how far it hears
    /// <summary>Pulled back by its joint's spring as long as the radio sleeps.</summary>
    public MovableObject slider = null!;
    public ConfigurableJoint configurableJointSlider = null!;
    public float sliderActivationThreshold = 2.4f, sliderDeactivationThreshold = 1.2f;     // units from where it was at first
    public SoundEmitter coinDetectorSound = null!;

    /// <summary>The way to the nearest button, as a share of how far it hears; above 1 it hears nothing.</summary>
    public readonly Signal<float> OnMinDistanceUpdated = new();
    public readonly Signal<CoinDetectorState> OnStateChanged = new();
    public readonly Signal OnCoinDetectorUnlocked = new(), OnDeclined = new();

    readonly List<InteractableCoin> currentCoins = [];
    JointDrive pullsBack;
    bool sliderIsOn;

    public CoinDetectorState State { get; private set; }
    public int Found => CoinController.Instance?.GetCollectedCoinAmountInCurrentLevel() ?? 0;

    protected override void FirstFrame()
    {
        if (CoinController.Instance is not { } coins) return;
        // Where nothing is lost there is nothing to hear.
        if (!SceneController.ShowsStory)
        {
            Object.IsActive = false;
            return;
        }
        pullsBack = configurableJointSlider.SlideDrive;
        Begin();
        Listen(ProfileController.Instance!.OnProfileChanged, Begin);
        Listen(coins.OnCoinAmountChanged, _ => Count());
        Listen(Settings.CoinDetectorMode.OnChanged, () => Enter(State));
        Listen(Settings.CoinDetectorSound.OnChanged, () => Enter(State));
    }

    public void Frame()
    {
        float x = slider.Transform.LocalPosition.X;
        bool wasOn = sliderIsOn;
        sliderIsOn = sliderIsOn ? x >= sliderDeactivationThreshold : x > sliderActivationThreshold;
        if (sliderIsOn != wasOn) Switch();
        if (State != CoinDetectorState.Active) return;
        float distance = DistanceToNearest() / activationDistanceThreshold;
        OnMinDistanceUpdated.Raise(distance);
        coinDetectorSound.Set("coin_distance", Math.Clamp(distance, 0, 1));
        coinDetectorSound.Set("volume", distance <= 1 ? 1 : 0);
    }

    void Switch()
    {
        switch (State)
        {
            case CoinDetectorState.Disabled when sliderIsOn:
                slider.LetGo();
                Sounds.Play("event:/game/coin_detector/decline");
                OnDeclined.Raise();
                break;
            case CoinDetectorState.Inactive when sliderIsOn:
                Sounds.Play("event:/game/coin_detector/activate");
                Enter(CoinDetectorState.Active);
                break;
            case CoinDetectorState.Active when !sliderIsOn:
                Sounds.Play("event:/game/coin_detector/deactivate");
                Enter(CoinDetectorState.Inactive);
                break;
        }
    }

    /// <summary>As this profile left it.</summary>
    void Begin() => Enter(Found >= CoinController.TotalCoinsPerLevel
        ? CoinDetectorState.Completed
        : Found >= coinThreshold ? CoinDetectorState.Inactive
        : CoinDetectorState.Disabled);

    void Count()
    {
        if (State != CoinDetectorState.Completed && Found >= CoinController.TotalCoinsPerLevel) Enter(CoinDetectorState.Completed);
        else if (State == CoinDetectorState.Disabled && Found >= coinThreshold)
        {
            Enter(CoinDetectorState.Inactive);
            OnCoinDetectorUnlocked.Raise();
        }
        else OnStateChanged.Raise(State);
    }

    void Enter(CoinDetectorState state)
    {
        if (state == CoinDetectorState.Active && State != state)
        {
            currentCoins.Clear();
            currentCoins.AddRange(Scenes.FindAll<InteractableCoin>());
        }
        State = state;
        configurableJointSlider.SlideDrive = state == CoinDetectorState.Disabled ? pullsBack : default;
        bool isHeard = state == CoinDetectorState.Active && Settings.CoinDetectorMode.Value != CoinDetectorModeEnum.Visual;
        if (!isHeard) coinDetectorSound.Stop();
        else
        {
            coinDetectorSound.Set("coindetector_sound", (float)Settings.CoinDetectorSound.Value);
            if (!coinDetectorSound.IsPlaying) coinDetectorSound.Play();
        }
        OnStateChanged.Raise(state);
    }

    /// <summary>From the main player's spider; more than any room is long when there is none.</summary>
    float DistanceToNearest()
    {
        if (PlayerManager.MainPlayer is not { } player) return float.MaxValue;
        currentCoins.RemoveAll(static coin => !coin.IsAlive());
        var from = player.Transform.Position;
        float nearest = float.MaxValue;
        foreach (var coin in CollectionsMarshal.AsSpan(currentCoins))
            nearest = MathF.Min(nearest, Vector3.DistanceSquared(from, coin.Transform.Position));
        return MathF.Sqrt(nearest);
    }
}
