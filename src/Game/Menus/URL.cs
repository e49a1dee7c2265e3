namespace Skeinvale;

/// <summary>
/// Opens a page of the web when it is pressed. At events a browser would end the game for the next visitor, so nothing opens there.
/// </summary>
public sealed class URL : Component
{
    public string url = "";

    protected override void Created() => Object.Get<Selectable>()!.OnSubmitted.Add(OpenURL);

    public void OpenURL()
    {
        if (!SettingsController.EventMode) App.OpenLink(url);
    }
}
