namespace Skeinvale;

/// <summary>Every widget on one screen, to look at and to try: once for all, or once for each of several players.</summary>
public sealed class Gallery(int players = 1) : SceneScript
{
    public override void Build(Stage stage)
    {
        for (int player = 0; player < players; player++)
        {
            var canvas = stage.Root.AddCanvas($"player {player + 1}");
            if (players > 1) canvas.Part = new Vector4(player % 2 / 2f, player < 2 ? 0.5f : 0, 0.5f, 0.5f);
            var backdrop = canvas.Area.AddArea("backdrop").Object.Add<Image>();
            backdrop.Tint = Color.Hex(player % 2 == 0 ? Palette.Denim : Palette.Coral);
            var settings = canvas.Area.AddCard("settings", 1080, 900).Place(Corner.Left, 60, 20, 1080, 900);
            if (players > 1) settings.Object.Get<Image>()!.Box = Theme.Current.CardStyle with { Stitch = MenuLook.PlayerColor(player) };
            AddRows(settings);
            AddLanguages(canvas.Area.AddCard("languages", 640, 900).Place(Corner.Right, 60, 20, 640, 900));
            canvas.Area.AddPrompts("Gallery_Prompts").Area.Place(Corner.BottomLeft, 70, 24, 1500, 60);
            canvas.Object.Add<GalleryPlayer>(it => (it.player, it.isAlone) = (player, players == 1));
        }
    }

    static void AddRows(Area card)
    {
        card.AddWeb(Corner.TopRight, 150);
        var title = card.AddText("Gallery_Title", Theme.Current.Title, FontWeight.Heavy);
        title.Area.Place(Corner.TopLeft, 60, 50, 700, 80);
        var tabs = card.AddRow("tabs", 12).Place(Corner.TopLeft, 60, 138, 900, 60);
        foreach (string page in (ReadOnlySpan<string>)["Gallery_Play", "Gallery_Music", "Gallery_Wardrobe"])
        {
            var tab = tabs.AddTab(page);
            tab.IsOpen = page == "Gallery_Music";
            tab.OnSubmitted.Add(tab, static opened =>
            {
                foreach (var one in opened.Transform.Parent!.Object.GetAllBelow<Tab>()) one.IsOpen = one == opened;
            });
        }
        var rows = card.AddScroll("rows", 50, 214, 50, 100);
        rows.AddSlider("Gallery_Music", 0, 100, 55);
        rows.AddChoice("Gallery_Language", LanguageNames(), 0).OnChanged.Add(static index => Texts.Language = Texts.Languages[index]);
        rows.AddToggle("Gallery_Subtitles", true);
        rows.AddTextField("Gallery_Name", "Thimble");
        rows.AddButton("Gallery_Play", "play");
        rows.AddToggle("Gallery_Mute", false);
        rows.AddButton("Gallery_Locked", "door").IsUsable = false;
        rows.AddSlider("Gallery_Size", 0, 1, 0.5f, whole: false);
        rows.AddButton("Gallery_Wardrobe", "hat");
        var note = card.AddText("Gallery_Note");
        note.Area.Place(Corner.BottomLeft, 60, 34, 960, 50);
    }

    static void AddLanguages(Area card)
    {
        var lines = card.AddColumn("lines", 4);
        lines.Stretch(44, 34, 30, 30);
        foreach (string language in Texts.Languages)
        {
            var line = lines.AddText(language, 30, FontWeight.Bold);
            line.Language = language;
            line.Text = Texts.In(language, "Gallery_Line");
            line.Area.Size = new Vector2(0, 52);
        }
        var task = lines.AddText("Gallery_Task", 30, FontWeight.Bold);
        task.IsStruck = true;
        for (int player = 0; player < 4; player++) card.AddBadge(player, 60).Place(Corner.BottomLeft, 44 + player * 76, 124, 60, 60);
        var bar = card.AddArea("bar").Place(Corner.BottomRight, 44, 146, 200, 16);
        bar.AddBar("progress", 0.6f, MenuLook.PlayerColor(1));
        for (int mood = 0; mood < 8; mood++)
            card.AddFace((Mood)mood, MenuLook.PlayerColor(mood % 4), 66).Place(Corner.BottomLeft, 40 + mood * 70, 40, 66, 66);
    }

    static string[] LanguageNames()
    {
        var names = new string[Texts.Languages.Count];
        for (int i = 0; i < names.Length; i++) names[i] = Texts.NameOf(Texts.Languages[i]);
        return names;
    }
}

/// <summary>Gives one gallery player a way through it.</summary>
sealed class GalleryPlayer : Component
{
    public int player;
    public bool isAlone;

    protected override void FirstFrame()
    {
        var actions = new MenuActions();
        if (!isAlone) actions.Devices = player < Devices.Gamepads.Count ? [Devices.Gamepads[player]] : [];
        var navigator = Object.Add<Navigator>(it => it.Input = actions);
        if (!isAlone) navigator.Only = Object;
        navigator.Selected = (Selectable?)Object.GetBelow<Slider>() ?? Object.GetBelow<Selectable>();
    }
}
