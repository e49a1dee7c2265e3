namespace Skeinvale;

/// <summary>Three profiles, each with its own story: choose one, or empty one.</summary>
public sealed class ProfilePage : Component
{
    readonly ProfileButton[] buttons = new ProfileButton[ProfileController.Count];
    PanelManager panelManager = null!;
    SceneObject profileDeletionConfirmationCanvas = null!, deletionMessageCanvas = null!;
    Label confirmationText = null!, deletionMessage = null!, hold = null!;
    int profileToDelete;

    protected override void Created()
    {
        panelManager = Object.GetAbove<PanelManager>()!;
        var area = Object.Get<Area>()!;
        area.AddHeading("Menu_Whose Story");
        var thread = area.AddWashingLine();
        var line = area.AddRow("profiles", 60);
        for (int i = 0; i < buttons.Length; i++)
        {
            int profile = i + 1;
            buttons[i] = line.AddColumn($"profile {profile}", 24).Object.Add<ProfileButton>(button => button.profile = profile);
            buttons[i].OnChosen.Add(LoadProfile);
            buttons[i].OnDeleteAsked.Add(OpenDeletionConfirmation);
            buttons[i].OnCleared.Add(DeleteProfile);
        }
        hold = area.AddPrompts("Menu_Hold To Empty");
        CanvasScaleController.Follow(this, view =>
        {
            bool isWhole = view == CanvasScaleController.View.Whole;
            thread.Place(Corner.Top, 0, isWhole ? 212 : 90, 100, 10);
            line.Place(Corner.Top, 0, isWhole ? 292 : 132, isWhole ? 1518 : 1044, 660);
            if (isWhole) hold.Area.Place(Corner.BottomRight, 96, 40, 900, 60);
            else hold.Area.Place(Corner.BottomLeft, 24, 6, 600, 46);
            hold.Across = isWhole ? Align.End : Align.Start;
        });

        var canvas = Object.Transform.Parent!.Object.Get<Area>()!;
        profileDeletionConfirmationCanvas = canvas.AddQuestion("delete", "Menu_Keep", out confirmationText, "Menu_Delete", "bin",
            () => DeleteProfile(profileToDelete));
        deletionMessageCanvas = canvas.AddQuestion("deleted", "Menu_Understood", out deletionMessage);
    }

    /// <summary>One comes to the profile that is being played.</summary>
    protected override void Enabled()
    {
        SelectionManager.Of(Object).initialSelection = buttons[ProfileController.CurrentProfile - 1].Card;
        Listen(Glyphs.OnChanged, ShowHold);
        ShowHold();
    }

    /// <summary>No finger finds a button to hold; there is one to press below each card.</summary>
    void ShowHold() => hold.Object.IsActive = Devices.LastUsed is not TouchScreen;

    void LoadProfile(int profile)
    {
        ProfileController.Instance!.LoadProfile(profile);
        panelManager.GoBack();
    }

    void OpenDeletionConfirmation(int profile)
    {
        profileToDelete = profile;
        confirmationText.Text = Texts.Get("Menu_Really Delete", profile);
        panelManager.OpenPanel(profileDeletionConfirmationCanvas);
    }

    /// <summary>From what tells so, one comes back to the cards.</summary>
    void DeleteProfile(int profile)
    {
        ProfileController.Instance!.DeleteProfile(profile);
        bool wasAsked = panelManager.PeekStack() == profileDeletionConfirmationCanvas;
        deletionMessage.Text = Texts.Get("Menu_Is Empty", profile);
        // What could not be deleted is told by a notice of its own.
        if (!SaveController.HasProfile(profile)) panelManager.OpenPanel(deletionMessageCanvas, removeCurrentPanelFromStack: wasAsked);
        else if (wasAsked) panelManager.GoBack();
    }
}
