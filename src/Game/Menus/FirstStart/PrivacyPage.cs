namespace Skeinvale;

/// <summary>Says in one sentence that nobody is told anything. Only who is old enough has something to agree to.</summary>
public sealed class PrivacyPage : Component
{
    const float Width = 1080, Inner = 860;

    /// <summary>Carries whether the player lets the game share how it is played.</summary>
    public readonly Signal<bool> OnAccepted = new();

    protected override void Created()
    {
        bool asks = ConsentManager.CanGiveConsent;
        var rowHeight = Theme.Current.RowHeight + Theme.Current.Gap;
        var card = Object.Get<Area>()!.AddCard("card", Width, (asks ? 3 : 2) * rowHeight + 330);
        card.Object.Add<FitsPage>();
        card.AddWeb(Corner.TopRight, 130);
        Write("First_Nobody", Theme.Current.Title, 52, 90);
        Write("First_Privacy", 32, 150, 100).Wraps = true;
        var rows = card.AddColumn("rows");
        rows.Place(Corner.Bottom, 0, 48, Inner, (asks ? 3 : 2) * rowHeight);
        AddLinks(rows.AddRow("links"));
        var allowAnalytics = asks ? rows.AddToggle("Setting_Row_AllowAnalytics", false) : null;
        var accept = rows.AddButton(asks
            ? "First_Agree"
            : "Menu_Understood", "play", () => OnAccepted.Raise(allowAnalytics is { IsOn: true }));
        SelectionManager.Of(Object).initialSelection = accept;

        Label Write(string key, float size, float top, float height)
        {
            var text = card.AddText(key, size, FontWeight.Heavy);
            text.Area.Place(Corner.Top, 0, top, Inner, height);
            text.Across = Align.Middle;
            return text;
        }
    }

    /// <summary>Both pages come with the game, so they can be read without a network.</summary>
    void AddLinks(Area row)
    {
        var canvas = Object.Transform.Parent!.Object.Get<Area>()!;
        Link("Privacy_Title", "padlock", PlainPage.AddPrivacy(canvas));
        Link("Terms_Title", "book", PlainPage.AddTerms(canvas));

        void Link(string key, string icon, SceneObject page) =>
            row.AddButton(key, icon, () => Object.GetAbove<PanelManager>()?.OpenPanel(page)).Area.Grows = 1;
    }
}
