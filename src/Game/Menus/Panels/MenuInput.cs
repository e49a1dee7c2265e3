namespace Skeinvale;

/// <summary>The hands on all menus below it: whose buttons count there, and what is selected.</summary>
public abstract class MenuInput : Component, IFrame
{
    bool isInterrupted;

    public Navigator Navigator { get; private set; } = null!;
    public MenuSoundController Sounds { get; private set; } = null!;
    public PlayerActions Actions { get; private protected set; } = null!;
    /// <summary>Null where a menu belongs to nobody.</summary>
    public virtual PlayerContext? Owner => null;
    /// <summary>Player 1's, or nobody's, which player 1 steers.</summary>
    public bool IsHosts => Owner is null or { Index: 0 };

    /// <summary>A page is being turned: no button counts.</summary>
    public bool IsInterrupted
    {
        get => isInterrupted;
        set
        {
            isInterrupted = value;
            SwitchButtons();
        }
    }

    /// <summary>False while the same buttons do something else, as walking.</summary>
    private protected abstract bool IsInMenu { get; }

    protected override void Created()
    {
        Navigator = Object.Add<Navigator>(it => it.Input = Actions);
        Sounds = Object.Add<MenuSoundController>(it => it.navigator = Navigator);
        Listen(SettingsController.OnSettingsUpdated, ApplyRules);
        Listen(PlayerManager.OnLocalPlayersChanged, ApplyRules);
    }

    public virtual void Frame() => SwitchButtons();

    /// <summary>A button that is held while they come on again must be let go first, so that one press does one thing.</summary>
    void SwitchButtons()
    {
        if (IsInMenu) Actions.ui.IsOn = !isInterrupted && !SceneController.IsLoading;
    }

    /// <summary>What is held now has done its deed, and must be let go before it does another.</summary>
    public void SpendPresses()
    {
        if (isInterrupted) return;
        IsInterrupted = true;
        IsInterrupted = false;
    }

    void ApplyRules() => ShowWhen.ApplyAll(this);
}
