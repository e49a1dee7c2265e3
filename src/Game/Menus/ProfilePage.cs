using System.Globalization;

namespace Skeinvale;

/// <summary>Three profiles, each with its own story: choose one, or empty one.</summary>
public sealed class ProfilePage : Component
{
    readonly List<Action> refreshes = [];
    SceneObject question = null!;
    Label asked = null!;
    int toDelete;

    MenuPages Pages => Object.GetAbove<MenuPages>()!;

    protected override void Created()
    {
        var area = Object.Get<Area>()!;
        area.AddHeading("Menu_Whose Story");
        var line = area.AddRow("profiles", 40);
        line.Place(Corner.Middle, 0, 10, 1480, 620);
        for (int profile = 1; profile <= ProfileController.Count; profile++) AddProfile(line, profile);
        AddQuestion();
    }

    protected override void Enabled() => Refresh();

    void Refresh()
    {
        foreach (var refresh in refreshes) refresh();
    }

    void AddProfile(Area line, int profile)
    {
        var column = line.AddColumn($"profile {profile}", 20);
        column.Size = new Vector2(466, 0);
        var card = column.AddPictureCard("card", 466, () => Choose(profile));
        card.Area.Size = new Vector2(466, 520);
        var face = card.Area.AddArea("face").Place(Corner.Top, 0, 50, 230, 230).Object.Add<Image>();
        var title = Line(44, 300, FontWeight.Heavy);
        var level = Line(30, 366, FontWeight.Normal);
        var coins = Line(30, 420, FontWeight.Bold);
        column.AddButton("Menu_Delete", "cross", () => Ask(profile));
        refreshes.Add(() =>
        {
            face.Picture = ProfilePictures.Of(profile, Settings.ArachnophobiaMode.Value);
            title.Text = $"{Texts.Get("Menu_Profile")} {profile}";
            var saved = SaveController.Load("StoryLevel", "", SaveData.Game, profile);
            level.Key = saved == "" ? "Menu_New Game" : SceneController.GetLevelName(saved);
            coins.Text = string.Create(CultureInfo.InvariantCulture, $"<icon=star> {SaveController.Load("CurrentCoinAmount", 0, SaveData.Game, profile)}");
            card.Object.Get<Image>()!.Box = Theme.Current.SmallCardStyle with { Rim = profile == ProfileController.CurrentProfile ? Theme.Current.Accent : null, RimWidth = 6 };
        });

        Label Line(float size, float top, FontWeight weight)
        {
            var text = card.Area.AddText("", size, weight);
            text.Area.Place(Corner.Top, 0, top, 400, size * 1.5f);
            text.Across = Align.Middle;
            return text;
        }
    }

    void AddQuestion()
    {
        question = Object.Transform.Parent!.Object.Get<Area>()!.AddArea("delete").Object;
        question.IsActive = false;
        var card = question.Get<Area>()!.AddCard("card", 860, 420);
        asked = card.AddText("", 38, FontWeight.Bold);
        asked.Area.Place(Corner.Top, 0, 50, 740, 130);
        (asked.Wraps, asked.Across) = (true, Align.Middle);
        var buttons = card.AddColumn("buttons");
        buttons.Place(Corner.Bottom, 0, 50, 740, 172);
        buttons.AddButton("Menu_Keep", "heart", () => Pages.Close());
        buttons.AddButton("Menu_Delete", "cross", Delete);
    }

    void Choose(int profile)
    {
        ProfileController.Instance!.LoadProfile(profile);
        Pages.Close();
    }

    void Ask(int profile)
    {
        toDelete = profile;
        asked.Text = Texts.Get("Menu_Really Delete", profile);
        Pages.Open(question);
    }

    void Delete()
    {
        ProfileController.Instance!.DeleteProfile(toDelete);
        Pages.Close();
    }
}
