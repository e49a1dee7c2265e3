namespace Skeinvale;

/// <summary>The pages of one menu: the one opened last is seen, and "back" returns to the one before.</summary>
public sealed class MenuPages : Component, IFrame
{
    const float AppearsIn = 0.3f, SmallAtFirst = 0.96f;

    /// <summary>Of the player whose menu it is; null: whoever sits in front of the screen.</summary>
    public PlayerActions? actions;
    /// <summary>"Back" on the first page.</summary>
    public readonly Signal Left = new();

    readonly List<SceneObject> open = [];
    bool isForAll;
    MenuSoundController sounds = null!;

    public Navigator Navigator { get; private set; } = null!;
    public PlayerActions Actions => actions!;

    protected override void Created()
    {
        isForAll = actions == null;
        actions ??= PlayerManager.SharedActions.Value;
        Navigator = Object.Add<Navigator>(it => it.Input = actions);
        sounds = Object.Add<MenuSoundController>(it => it.navigator = Navigator);
        Listen(Navigator.OnBack, Close);
        if (!isForAll) return;
        actions.Devices = null;
        (actions.spider.IsOn, actions.ui.IsOn) = (false, true);
        // Prompts show the buttons of whatever is in the player's hands.
        Listen(Devices.OnButton, static device => Glyphs.Assign(0, device));
    }

    protected override void Destroyed()
    {
        if (isForAll) actions!.ui.IsOn = false;
    }

    /// <summary>Under the loading picture nothing can be pressed.</summary>
    public void Frame() => Navigator.IsEnabled = !SceneController.IsLoading;

    /// <param name="first">What is selected there; the page exists when this is asked.</param>
    public void Open(SceneObject page, Func<Selectable>? first = null)
    {
        if (open.Count > 0) open[^1].IsActive = false;
        if (open.Count > 0) MusicController.Instance?.PageChangeSound();
        open.Add(page);
        sounds.ChangePanel();
        Show(page);
        Navigator.Enter(page, first?.Invoke());
    }

    /// <summary>The first page stays.</summary>
    public void Close()
    {
        if (open.Count < 2)
        {
            Left.Raise();
            return;
        }
        open[^1].IsActive = false;
        open.RemoveAt(open.Count - 1);
        sounds.ChangePanel();
        MusicController.Instance?.PageChangeSound();
        Show(open[^1]);
        Navigator.Leave();
    }

    void Show(SceneObject page)
    {
        page.IsActive = true;
        var group = page.Get<Group>() ?? page.Add<Group>();
        group.Alpha = 0;
        page.Transform.LocalScale = new Vector3(SmallAtFirst);
        Tween.Fade(group, 1, AppearsIn).Eased(Ease.OutQuint).RealTime();
        Tween.Scale(page.Transform, Vector3.One, AppearsIn).Eased(Ease.OutQuint).RealTime();
    }
}
