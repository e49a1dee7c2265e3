namespace Skeinvale;

/// <summary>Who made this, and on whose work it stands. The page passes by of its own accord.</summary>
public sealed class CreditsPage : Component
{
    const float Face = 130;

    /// <summary>Nobody yet.</summary>
    static readonly SupporterSO supporters = new();

    readonly Image[] faces = new Image[ProfileController.Count];
    Area page = null!;

    protected override void Created()
    {
        var area = Object.Get<Area>()!;
        area.AddHeading("Menu_Credits");
        var card = area.AddCard("card", 0, 0);
        CanvasScaleController.Follow(this, view => card.PlaceBelowHeading(view));
        page = card.AddScroll("page", 60, 46, 60, 46, gap: 8);
        AddFaces();
        AddLine("Credits_Team", 48);
        AddSupporters();
        AddLine("Credits_Helpers", 34);
        foreach (var helper in Helper.InTheGame) AddHelper(helper);
        AddLine("Credits_Workshop", 34);
        foreach (var helper in Helper.InTheWorkshop) AddHelper(helper);
        AddLine("Credits_Licences", 28);
        AddLine("Credits_You", 48);
        Object.Add<CreditsAutoScroll>(it =>
            (it.scrollRect, it.autoScrollSpeed, it.gamepadScrollSpeed) = (page.Object.GetAbove<Scroll>()!, 0.035f, 0.4f));
    }

    protected override void Enabled()
    {
        for (int i = 0; i < faces.Length; i++) faces[i].Picture = ProfilePictures.Of(i + 1, Settings.ArachnophobiaMode.Value);
    }

    void AddFaces()
    {
        var row = page.AddArea("faces");
        row.Size = new Vector2(0, Face + 20);
        for (int i = 0; i < faces.Length; i++)
            faces[i] = row.AddArea($"face {i + 1}").Place(Corner.Middle, (i - 1) * (Face + 24), 0, Face, Face).Object.Add<Image>();
    }

    void AddSupporters()
    {
        foreach (var kind in Enum.GetValues<CreditsPopulator.SupporterCategories>())
        {
            var heading = AddLine($"Credits_{kind}", 34);
            var names = page.AddArea($"{kind}").Object
                .Add<CreditsPopulator>(it => (it.supporterSo, it.supporterCategory) = (supporters, kind));
            names.Object.IsActive = heading.Object.IsActive = names.GetSupporterNamesFromSO().Length > 0;
        }
    }

    Label AddLine(string key, float size)
    {
        var line = page.AddText(key, size, FontWeight.Heavy);
        (line.Across, line.Down, line.Area.Size) = (Align.Middle, Align.End, new Vector2(0, size * 2.2f));
        return line;
    }

    void AddHelper(Helper helper)
    {
        var row = page.AddArea(helper.Name);
        row.Size = new Vector2(0, 80);
        row.AddText(helper.Name, 34, FontWeight.Bold).Area.Stretch(30, 0, 400, 36);
        row.AddText(helper.By, 27).Area.Stretch(30, 40, 400, 0);
        var licence = row.AddArea("licence").Place(Corner.Right, 30, 0, 360, 56);
        licence.Object.Add<Image>(static pill => pill.Box = Theme.Current.RowStyle);
        licence.Object.Add<Selectable>(static it => it.IsOnlyPointedAt = it.IsAside = true);
        licence.Object.Add<URL>(it => it.url = helper.Home);
        var word = licence.AddText(helper.Licence, 27, FontWeight.Bold);
        word.Area.Stretch(20, 0, 20, 0);
        word.Across = Align.Middle;
    }
}
