namespace Skeinvale;

/// <summary>
/// A phone's first start: how old, what happens with what one does, and on to the menu. Whoever answered is never asked again.
/// </summary>
public sealed class MobileInitialization : Component
{
    const string Accepted = "PrivacyPolicyAndTermsAccepted";

    PanelManager panels = null!;
    Area canvas = null!;
    SceneObject loadingText = null!;

    protected override void Created()
    {
        panels = Object.Add<PanelManager>();
        canvas = Object.AddCanvas("questions", 1).Area;
        canvas.Object.Add<CanvasScaleController>(static it => it.tall = it.narrow = it.wide);
        var loading = canvas.AddText("First_Loading", 44, FontWeight.Heavy);
        loading.Area.Place(Corner.Bottom, 0, 120, 900, 80);
        (loading.Across, loading.Color, loading.Outline) = (Align.Middle, Theme.Current.Light, 10);
        loadingText = loading.Object;
        loadingText.IsActive = false;
    }

    protected override void FirstFrame()
    {
        Screen.CursorIsFree = true;
        if (!SaveController.Load("AgeGatingFinished", false, SaveData.General))
            panels.OpenPanel(canvas.AddPanel<AgePage>(page => page.OnConfirmed.Add(ConfirmAge)));
        else if (!SaveController.Load(Accepted, false, SaveData.General)) ShowPrivacyPolicy();
        else GoOn();
    }

    void ConfirmAge(int age)
    {
        ConsentManager.SaveAge(age);
        ShowPrivacyPolicy();
    }

    void ShowPrivacyPolicy() => panels.OpenPanel(canvas.AddPanel<PrivacyPage>(page => page.OnAccepted.Add(AcceptPrivacyPolicyAndTerms)),
        removeCurrentPanelFromStack: true);

    void AcceptPrivacyPolicyAndTerms(bool allowsAnalytics)
    {
        SaveController.Save(Accepted, true, SaveData.General);
        Settings.AllowAnalytics.Set(allowsAnalytics);
        panels.CloseCurrentPanel();
        GoOn();
    }

    void GoOn()
    {
        loadingText.IsActive = true;
        Listen(ConsentManager.ConsentApplied, _ => OnlineBootstrap.Instance?.SetPrivacyPolicyAndTermsAccepted());
        Run(ConsentManager.Setup());
    }
}
