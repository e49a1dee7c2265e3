namespace Skeinvale;

/// <summary>A few plain sentences, each with a picture for those who cannot read yet.</summary>
public sealed class PlainPage : Component
{
    const float Width = 1080, Line = 94, Head = 108, Foot = 112;

    public string title = "";
    public (string Icon, string Text)[] lines = [];

    public static SceneObject AddPrivacy(Area on) => on.AddPanel<PlainPage>(static page => (page.title, page.lines) = ("Privacy_Title",
        [("padlock", "Privacy_Device"), ("heart", "Privacy_Adverts"), ("people", "Privacy_Share"), ("bin", "Privacy_Forget")]));

    public static SceneObject AddTerms(Area on) => on.AddPanel<PlainPage>(static page => (page.title, page.lines) = ("Terms_Title",
        [("play", "Terms_Play"), ("eyes", "Terms_Show"), ("cross", "Terms_Copy"), ("yarn", "Terms_Trouble")]));

    protected override void Created()
    {
        var card = Object.Get<Area>()!.AddCard("card", Width, Head + lines.Length * Line + Foot);
        card.Object.Add<FitsPage>();
        card.AddWeb(Corner.TopRight, 130);
        card.AddText(title, Theme.Current.Title, FontWeight.Heavy).Area.Place(Corner.TopLeft, 70, 24, 800, 84);
        for (int i = 0; i < lines.Length; i++)
        {
            float top = Head + i * Line;
            card.AddIcon(lines[i].Icon, 56, Theme.Current.Accent).Area.Place(Corner.TopLeft, 70, top + (Line - 56) / 2, 56, 56);
            var text = card.AddText(lines[i].Text, 30, FontWeight.Bold);
            text.Area.Place(Corner.TopLeft, 160, top, Width - 200, Line - 8);
            text.Wraps = true;
        }
        card.AddButton("First_Back", "back", () => Object.GetAbove<PanelManager>()?.GoBack()).Area
            .Place(Corner.Bottom, 0, 30, 520, Theme.Current.RowHeight);
    }
}
