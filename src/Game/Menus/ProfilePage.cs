using System.Globalization;

namespace Skeinvale;

/// <summary>Three profiles, each with its own story: choose one, or empty one.</summary>
public sealed class ProfilePage : Component
{
    readonly List<Action> refreshes = [];
    readonly List<Selectable> cards = [];
    SceneObject question = null!;
    Label asked = null!;
    int toDelete;

    PanelManager Panels => Object.GetAbove<PanelManager>()!;

    protected override void Created()
    {
        var area = Object.Get<Area>()!;
        area.AddHeading("Menu_Whose Story");
        area.AddWashingLine(212);
        var line = area.AddRow("profiles", 60);
        line.Place(Corner.Top, 0, 292, 1518, 660);
        for (int profile = 1; profile <= ProfileController.Count; profile++) AddProfile(line, profile);
        AddQuestion();
    }

    protected override void Enabled() => Refresh();

    void Refresh()
    {
        foreach (var refresh in refreshes) refresh();
        SelectionManager.Of(Object).initialSelection = cards[ProfileController.CurrentProfile - 1];
    }

    void AddProfile(Area line, int profile)
    {
        const float width = 466, inner = 406;
        var column = line.AddColumn($"profile {profile}", 24);
        column.Size = new Vector2(width, 0);
        var card = column.AddPictureCard("card", width, () => Choose(profile));
        card.Area.Size = new Vector2(width, 540);
        cards.Add(card);
        var room = card.Area.AddArea("room").Place(Corner.Top, 0, 34, inner, inner * 9 / 16).Object.Add<Image>();
        room.Radius = 18;
        var plus = room.Area.AddIcon("plus", 90, Theme.Current.Off);
        plus.Area.Place(Corner.Top, 0, 42, 90, 90);
        var face = card.Area.AddArea("face").Place(Corner.Top, 0, 186, 150, 150).Object.Add<Image>();
        var title = Line(44, 342, FontWeight.Heavy);
        var level = Line(30, 404, FontWeight.Normal);
        var coins = Line(32, 452, FontWeight.Bold);
        var delete = column.AddButton("Menu_Delete", "bin", () => Ask(profile));
        refreshes.Add(() =>
        {
            bool isCalm = Settings.ArachnophobiaMode.Value;
            face.Picture = ProfilePictures.Of(profile, isCalm);
            title.Text = $"{Texts.Get("Menu_Profile")} {profile}";
            var saved = SaveController.Load("StoryLevel", "", SaveData.Game, profile);
            var place = saved == "" ? null : SceneController.GetLevelData(saved);
            level.Key = place?.LevelName ?? "Menu_New Game";
            room.Picture = place == null ? null : LevelPictures.Of(place, isCalm);
            room.Tint = room.Picture == null ? Theme.Current.Idle : Color.White;
            plus.Object.IsActive = room.Picture == null;
            coins.Text = string.Create(CultureInfo.InvariantCulture, $"<icon=star> {SaveController.Load("CurrentCoinAmount", 0, SaveData.Game, profile)}");
            coins.Object.IsActive = delete.Object.IsActive = SaveController.HasProfile(profile);
            card.Object.Get<Image>()!.Box = MenuParts.PictureCardStyle with { Rim = profile == ProfileController.CurrentProfile ? Theme.Current.Accent : null, RimWidth = 6 };
        });

        Label Line(float size, float top, FontWeight weight)
        {
            var text = card.Area.AddText("", size, weight);
            text.Area.Place(Corner.Top, 0, top, inner, size * 1.5f);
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
        buttons.AddButton("Menu_Keep", "heart", () => Panels.GoBack());
        buttons.AddButton("Menu_Delete", "bin", Delete);
    }

    void Choose(int profile)
    {
        ProfileController.Instance!.LoadProfile(profile);
        Panels.GoBack();
    }

    void Ask(int profile)
    {
        toDelete = profile;
        asked.Text = Texts.Get("Menu_Really Delete", profile);
        Panels.OpenPanel(question);
    }

    void Delete()
    {
        ProfileController.Instance!.DeleteProfile(toDelete);
        Panels.GoBack();
    }
}
